namespace Tomoshibi;

/// <summary>Souls are lit.</summary>
public sealed class SQ_CharacterInfo_Revise : SQ_CharacterInfo_Base;
