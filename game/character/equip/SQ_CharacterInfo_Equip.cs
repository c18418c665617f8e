namespace Tomoshibi;

/// <summary>Skills and tools are put on.</summary>
public sealed class SQ_CharacterInfo_Equip : SQ_CharacterInfo_Base;
