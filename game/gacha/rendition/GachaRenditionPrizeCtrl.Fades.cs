/*
 * Takes a shown prize away in three fades, each with its own flag: the figure through its colour
 * object, the picture with its rarity by a countdown, and the name by the alpha of its group.
 * PrizeFadeOutRq raises the flags, Update moves what is flagged, and IsPrizeFadeOut waits for the
 * last. The name can also fade alone, either way.
 */
namespace Tomoshibi;

/// <summary>The prize goes before the next one comes; its name comes and goes on its own.</summary>
public sealed partial class GachaRenditionPrizeCtrl
{
    const float FADE_SPEED = 0.4f;

    float m_CurrentRemainTime, m_ElapsedTime, m_StartValue, m_TargetValue;
    bool m_MiniCharaFadeOutRq, m_PrizeImageFadeOutRq, m_PrizeNameFadeRq;

    /// <summary>
    /// A name that is fading in holds this back too, for both directions share one flag.
    /// </summary>
    public bool IsPrizeFadeOut() => !m_MiniCharaFadeOutRq && !m_PrizeImageFadeOutRq && !m_PrizeNameFadeRq;
    public bool IsPrizeNameFadeOut() => m_PrizeNameParentCanvasGroup.Alpha <= 0f;
    public bool IsPrizeNameFadeIn() => m_PrizeNameParentCanvasGroup.Alpha >= 1f;

    public void PrizeFadeOutRq()
    {
        m_MiniCharaFadeOutRq = m_PrizeImageFadeOutRq = true;
        if (m_SpineGameObject != null)
            m_BattleEventObjectColor.ColorToUpdate(Color.White.WithAlpha(0f), FADE_SPEED, 1f);
        m_CurrentRemainTime = FADE_SPEED;
        m_Radiance.GoOut();
        PrizeNameFadeOutRq();
    }

    public void PrizeNameFadeOutRq() => FadeName(0f);
    public void PrizeNameFadeInRq() => FadeName(1f);

    /// <summary>
    /// Starts from the present alpha, so turning round at 0.5 makes no jump.
    /// </summary>
    void FadeName(float target) => (m_TargetValue, m_StartValue, m_ElapsedTime, m_PrizeNameFadeRq) = (target, m_PrizeNameParentCanvasGroup.Alpha, 0f, true);

    void EndFades() => m_MiniCharaFadeOutRq = m_PrizeImageFadeOutRq = m_PrizeNameFadeRq = false;

    protected override void Update()
    {
        if (m_MiniCharaFadeOutRq)
            FadeMiniChara();
        if (m_PrizeImageFadeOutRq)
            FadePicture();
        if (!m_PrizeNameFadeRq)
            return;
        m_ElapsedTime += Clock.Delta;
        // The step that lowers the flag also sets the exact target, so the tests against 0 and 1
        // hold.
        m_PrizeNameFadeRq = m_ElapsedTime < FADE_SPEED;
        m_PrizeNameParentCanvasGroup.Alpha = m_PrizeNameFadeRq ? float.Lerp(m_StartValue, m_TargetValue, m_ElapsedTime / FADE_SPEED) : m_TargetValue;
    }

    void FadeMiniChara()
    {
        if (m_SpineGameObject != null)
            m_BattleEventObjectColor.UpdateManual(Clock.Delta);
        // Without a figure the fade is over at once.
        if (m_SpineGameObject != null && m_BattleEventObjectColor.Current.A > 0f)
            return;
        m_MiniCharaFadeOutRq = false;
        ReturnMiniChara();
    }

    void FadePicture()
    {
        m_CurrentRemainTime -= Clock.Delta;
        // With 0.1 of 0.4 seconds left the alpha is 0.25.
        m_PrizeImage.Color = m_PrizeRarityImage.Color = m_PrizeImage.Color.WithAlpha(Math.Max(m_CurrentRemainTime / FADE_SPEED, 0f));
        if (m_CurrentRemainTime > 0f)
            return;
        m_PrizeImageFadeOutRq = false;
        m_PrizeImage.Sprite = m_PrizeRarityImage.Sprite = m_SpacerSprite;
    }
}
