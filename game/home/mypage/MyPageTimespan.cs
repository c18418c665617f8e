namespace Tomoshibi;

/// <summary>The flat layers of the home background, from back to front.</summary>
public enum MyPageTimespan { hiru, yoru, chara_event }
