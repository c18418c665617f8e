namespace Tomoshibi;

/// <summary>Something is given, and taken with a word.</summary>
public sealed class SQ_CharacterInfo_Gift : SQ_CharacterInfo_Base
{
    public GiftingMessageCtrl? giftingMessageCtrl { get; private set; }
    /// <summary>A lesson ends with the next gift.</summary>
    public bool IsProgresGiftTutorial { get; set; }
}
