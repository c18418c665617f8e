namespace Tomoshibi;

/// <summary>Something is given, and taken with a word.</summary>
public sealed class SQ_CharacterInfo_Gift() : UnbuiltPage(CharacterInfo_Common.MODE.CHARACTER_GIFT_LOAD_INIT)
{
    public GiftingMessageCtrl? giftingMessageCtrl { get; private set; }
    /// <summary>A lesson ends with the next gift.</summary>
    public bool IsProgresGiftTutorial { get; set; }

    /// <summary>A lesson that asks for a gift ends here.</summary>
    protected override CharacterInfo_Common.MODE Next()
    {
        if (!IsProgresGiftTutorial)
            return base.Next();
        IsProgresGiftTutorial = false;
        m_CharacterInfo_Common.TutorialRecoverMode = base.Next();
        return CharacterInfo_Common.MODE.TUTORIAL_PROGRESS_API_INIT;
    }
}
