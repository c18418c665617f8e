namespace Tomoshibi;

/// <summary>The lantern is cared for.</summary>
public sealed class SQ_CharacterInfo_Burnish() : UnbuiltPage(CharacterInfo_Common.MODE.CHARA_BURNISH_API_INIT);
