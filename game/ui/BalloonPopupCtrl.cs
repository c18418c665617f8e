namespace Tomoshibi;

/// <summary>A few words over somebody's head.</summary>
public sealed class BalloonPopupCtrl : Component
{
    const float LetterWidth = 18f, Margins = 60f;

    [Wired] Animator m_Animator = null!;
    [Wired] Text m_BalloonText = null!;
    [Wired] Image m_BalloonFrameImage = null!;
    [Wired] Node m_BalloonFrameImageRect = null!;
    [Wired] Sprite m_SelfFrameSprite = null!;
    [Wired] Sprite m_OtherFrameSprite = null!;

    public void Initialize() { }

    /// <param name="text">One line.</param>
    /// <param name="isSelf">One of the player's own people speaks.</param>
    public void PlayBalloonPopup(string text, bool isSelf)
    {
        m_BalloonFrameImageRect.SetSizeDeltaWidth(LetterWidth * text.Length + Margins);
        m_BalloonText.Value = text;
        m_BalloonFrameImage.Sprite = isSelf ? m_SelfFrameSprite : m_OtherFrameSprite;
        m_Animator.Play("BalloonPopupOpen");
    }
}
