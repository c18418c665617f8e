namespace Tomoshibi;

/// <summary>The place of a list beside the page; it has nothing to do.</summary>
public sealed class SQ_CharacterInfo_SortableCharacterList : SQ_CharacterInfo_Base;
