/*
 * Shows a room's progress as a bar with a percentage for each side, and animates a change in it.
 * Init puts everything at rest on a starting value. StartAnimation then runs a chain in which each
 * step starts the next: the background darkens, the copied particles fly to the edge, Follow moves
 * the bar, and Settle stops the effects and lifts the dark. While m_IsGaugeMoving is set, Update
 * redraws the numbers and edge lights from m_CurrentValue.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>How much of a room is won: the bar between the player's side and the other. It moves when lights have flown into its edge.</summary>
public sealed class ContinualBattleRoomSuppressionGaugeCtrl : BaseGaugeCtrl
{
    const int PERCENTAGE_CHAR_SIZE = 18;
    const float m_Time = 0.5f, m_TimeDelay = 0.15f, m_CopyParticleDelayTimer = 0.25f, Darkness = 0.75f;

    [Wired] ParticleSystem m_SarvekParticle = null!, m_EnemyParticle = null!, m_HibanaParticle = null!;
    [Wired] CopyCircleParticleSystem m_CopyParticle = null!;
    [Wired] ImageFadeCtrl m_BlackBg = null!;
    [Wired] Text m_SarvekPercentage = null!, m_EnemyPercentage = null!;
    [Wired] ButtonCtrl m_AllResetButton = null!, m_CertificateButton = null!;
    [Wired] Animator m_Animator = null!;
    /// <summary>So much of the lists' room it takes.</summary>
    [Wired] float m_ContBattleUIHeight;
    float m_TargetGauge;
    bool m_IsGaugeMoving;

    /// <summary>
    /// Checks both the faded-out state and that no fade is still running, since Settle's fade-out
    /// is the last step of the chain.
    /// </summary>
    public bool IsAnimationComplete() => m_BlackBg.IsFadeOut() && !m_BlackBg.IsFade();
    public void OpenRq() => m_Animator.SetTrigger("FrameIn");
    public void CloseRq() => m_Animator.SetTrigger("FrameOut");
    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
    public float GetUIHeight() => m_ContBattleUIHeight;
    public void SetActiveAllResetButton(bool isActive) => m_AllResetButton.Node.Active = isActive;
    public void SetInteractiveAllResetButton(bool isInteractive) => m_AllResetButton.SetInteractive(isInteractive);
    public void SetOnAllOnResetButtonClickCallback(Action? callback) => m_AllResetButton.SetOnPointerClickCallback(callback);
    public void SetCertificateButtonClickCallBack(Action? callback) => m_CertificateButton.SetOnPointerClickCallback(callback);

    public void Init(float currentValue, bool stopParticle)
    {
        Init(currentValue, null, false);
        m_IsGaugeMoving = false;
        m_BlackBg.SetMaxAlpha(Darkness);
        m_CopyParticle.Stop();
        m_SarvekParticle.Stop();
        m_EnemyParticle.Stop();
        ShowSpark(false);
        ShowValue();
        // The reset button is offered only at a full bar, a value of 1 or more.
        SetActiveAllResetButton(currentValue >= 1f);
        SetInteractiveAllResetButton(currentValue >= 1f);
    }

    /// <summary>The light of the side that gains flies in, then the bar follows.</summary>
    public void StartAnimation(float fTo)
    {
        m_TargetGauge = fTo;
        ShowSpark(false);
        // An unchanged value counts as rising, so it uses the m_SarvekParticle light and its
        // sound.
        var isRising = m_CurrentValue <= m_TargetGauge;
        var light = isRising ? m_SarvekParticle : m_EnemyParticle;
        m_CopyParticle.SetCopyParticleTarget(light.Node);
        m_BlackBg.FadeIn(() =>
        {
            // The bar's movement hangs on this callback, so it is handed over before Play.
            m_CopyParticle.Init(() => StartRoutine(Follow(light)));
            m_CopyParticle.Play();
            if (SA.m_SoundManagerCtrl != null)
                SA.m_SoundManagerCtrl.PlaySE(isRising ? "se538" : "se539", 1f, 1f);
        });
    }

    protected override void Update()
    {
        base.Update();
        if (m_IsGaugeMoving)
            ShowValue();
        // The copied particles are stepped by hand here each frame, whether or not the bar is
        // moving.
        m_CopyParticle.Advance();
    }

    IEnumerator Follow(ParticleSystem light)
    {
        light.Play();
        yield return Wait.Seconds(m_CopyParticleDelayTimer);
        // Must be set before the bar runs, or the percentages and lights would stay at the old
        // value until Settle.
        m_IsGaugeMoving = true;
        ShowSpark(true);
        Run(m_CurrentValue, FillOf(m_TargetGauge), m_Time, () => StartRoutine(Settle()), null, 0f, TweenEaseType.easeInQuad);
    }

    IEnumerator Settle()
    {
        ShowSpark(false);
        yield return Wait.Seconds(m_TimeDelay);
        m_SarvekParticle.Stop();
        m_EnemyParticle.Stop();
        m_IsGaugeMoving = false;
        // One last redraw, because Update stops doing it once the flag is cleared.
        ShowValue();
        m_BlackBg.FadeOut();
    }

    void ShowSpark(bool isShown)
    {
        m_HibanaParticle.Node.Active = isShown;
        if (isShown)
            m_HibanaParticle.Play();
    }

    /// <summary>Both sides, and the lights at the edge between them.</summary>
    void ShowValue()
    {
        var width = m_GaugeImage.Node.Rect.Width;
        // Positions are measured from the bar's middle: with a width of 400, a value of 0.75 gives
        // X = 300 - 200 = 100, and 0 gives the left end, -200.
        foreach (var light in (ParticleSystem[])[m_SarvekParticle, m_EnemyParticle, m_HibanaParticle])
            light.Node.LocalPosition = light.Node.LocalPosition with { X = width * m_CurrentValue - width * 0.5f };
        var (ours, theirs) = Percentages(m_CurrentValue);
        m_SarvekPercentage.Value = Percentage(ours);
        m_EnemyPercentage.Value = Percentage(theirs);
    }

    /// <summary>Whole numbers that make a hundred together: what was cut off goes to the larger side.</summary>
    internal static (int Ours, int Theirs) Percentages(float value)
    {
        var ours = value * 100f;
        var theirs = 100f - ours;
        // Cutting off both fractions can lose one point. For 0.255 the shares are 25.5 and 74.5,
        // cut to 25 and 74, which make 99, so the larger side gets the point: 25 and 75. At 0.5
        // both are whole and nothing is added.
        var rest = (int)ours + (int)theirs <= 99 ? 1 : 0;
        return ours > theirs ? ((int)ours + rest, (int)theirs) : ((int)ours, (int)theirs + rest);
    }

    static string Percentage(int value) =>
        string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string("CONTINUAL_BATTLE_GAUGE_PERCENTAGE"), value, PERCENTAGE_CHAR_SIZE);
}
