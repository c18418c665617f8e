namespace Tomoshibi;

/// <summary>The page of stories: opens it, and lets a chosen story be told.</summary>
public sealed class SQ_CharacterInfo_Story : SQ_CharacterInfo_Base;
