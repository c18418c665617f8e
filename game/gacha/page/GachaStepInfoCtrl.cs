/*
 * Init takes the new number and decides whether it is shown at once or with an effect. In the
 * second case the old digits stay until Update finds the fade of the screen gone and calls
 * PlayEffect, which changes the digits and starts the effect on a second set of images. Update
 * also hides that set when it has finished.
 */
namespace Tomoshibi;

/// <summary>The number of a step or of a box. When it goes up, it grows and fades once the screen is uncovered.</summary>
public sealed class GachaStepInfoCtrl : Component
{
    const int MAX_NUM = 999;
    const int Unknown = -1;

    [Wired] Image m_OneDigitImage = null!, m_TenDigitImage = null!, m_HundredDigitImage = null!;
    [Wired] Node m_EffectObject = null!;
    [Wired] Image m_EffectOneDigitImage = null!, m_EffectTenDigitImage = null!, m_EffectHundredDigitImage = null!;
    [Wired] List<Sprite> m_NumberSprites = [];
    string m_CurrentGachaGroupId = "";
    int m_CurrentStep = Unknown;
    bool m_IsPlayEffectAnimation;
    FadeZoomEffect[] effects = [];

    protected override void Awake()
    {
        effects = [.. from image in (Image[])[m_EffectOneDigitImage, m_EffectTenDigitImage, m_EffectHundredDigitImage] select image.Get<FadeZoomEffect>()];
        m_TenDigitImage.Node.Active = m_HundredDigitImage.Node.Active = m_EffectObject.Active = false;
    }

    public void Init(string gachaGroupId, int newStep)
    {
        m_EffectObject.Active = false;
        // While the node is hidden the new number isn't taken over, so it still counts as a change
        // at an Init when it is visible.
        if (Node.ActiveInScene && newStep != m_CurrentStep)
        {
            // The effect needs an earlier number of the same group. The first number, or one of
            // another group, is set directly.
            m_IsPlayEffectAnimation = m_CurrentStep != Unknown && gachaGroupId == m_CurrentGachaGroupId;
            m_CurrentStep = newStep;
            if (!m_IsPlayEffectAnimation)
                SetDigitToImage(newStep, m_HundredDigitImage, m_TenDigitImage, m_OneDigitImage);
        }
        m_CurrentGachaGroupId = gachaGroupId;
    }

    /// <summary>
    /// Expects the sprites in the order 0 to 9. Leading zeros are hidden, inner ones stay: 7 shows
    /// one digit, 105 shows 1, 0 and 5, and 1200 is held at 999.
    /// </summary>
    public void SetDigitToImage(int step, Image hundredImage, Image tenImage, Image oneImage)
    {
        var value = Math.Min(step, MAX_NUM);
        (hundredImage.Node.Active, tenImage.Node.Active) = (value > 99, value > 9);
        (hundredImage.Sprite, tenImage.Sprite, oneImage.Sprite) = (m_NumberSprites[value / 100], m_NumberSprites[value / 10 % 10], m_NumberSprites[value % 10]);
    }

    protected override void Update()
    {
        if (m_IsPlayEffectAnimation && SA.m_CommonCanvasCtrl.IsFade2DOut())
            PlayEffect();
        // Digits that the number doesn't need are inactive and count as finished, or a short
        // number would never end its effect.
        if (m_EffectObject.Active && Array.TrueForAll(effects, static effect => !effect.Node.Active || effect.IsEnd))
            m_EffectObject.Active = false;
    }

    void PlayEffect()
    {
        // Taken down first, so Update starts the effect once for each change.
        m_IsPlayEffectAnimation = false;
        m_EffectObject.Active = true;
        SetDigitToImage(m_CurrentStep, m_HundredDigitImage, m_TenDigitImage, m_OneDigitImage);
        SetDigitToImage(m_CurrentStep, m_EffectHundredDigitImage, m_EffectTenDigitImage, m_EffectOneDigitImage);
        foreach (var effect in effects)
        {
            effect.Reset();
            effect.OnStart();
        }
        SA.m_SoundManagerCtrl.PlaySE("se050", 1f, 1f);
    }
}
