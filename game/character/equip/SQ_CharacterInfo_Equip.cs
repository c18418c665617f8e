namespace Tomoshibi;

/// <summary>Skills and tools are put on.</summary>
public sealed class SQ_CharacterInfo_Equip() : UnbuiltPage(CharacterInfo_Common.MODE.CHARACTER_EQUIP_INFO_OPEN_INIT_FIRST);
