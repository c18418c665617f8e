namespace Tomoshibi;

/// <summary>The lantern is cared for.</summary>
public sealed class SQ_CharacterInfo_Burnish : SQ_CharacterInfo_Base;
