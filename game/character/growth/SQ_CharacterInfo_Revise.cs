namespace Tomoshibi;

/// <summary>Souls are lit.</summary>
public sealed class SQ_CharacterInfo_Revise() : UnbuiltPage(CharacterInfo_Common.MODE.CHARACTER_REVISE_UI_LOAD_INIT);
