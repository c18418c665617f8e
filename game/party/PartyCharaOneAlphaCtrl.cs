/*
 * Fades a place out or in by moving through the modes. FadeOut or FadeIn sets an INIT mode, the
 * next Update shows the start alpha and goes to the LOOP mode, and the loop ends in FADE_FINISHED.
 * Init has to come first, because it takes hold of the figure that stands there now. IsFinished
 * stays true until another mode is set.
 */
namespace Tomoshibi;

/// <summary>Lets somebody leave or come into a place, figure and words together.</summary>
public sealed class PartyCharaOneAlphaCtrl : Component
{
    public enum MODE { NONE, FADE_OUT_INIT, FADE_OUT_LOOP, FADE_IN_INIT, FADE_IN_LOOP, FADE_FINISHED }

    /// <summary>Fades in a second.</summary>
    [Wired(Optional = true)] float FADE_SPEED = 5f;
    [Wired] CanvasGroup m_CanvasGroup = null!;
    /// <summary>What stays when one follows another.</summary>
    [Wired] CanvasGroup[] m_IgnoreCanvasGroups = null!;
    BattleEventObjectColor? m_BattleEventObjectColor;
    MODE m_Mode;
    float m_Ratio;

    public void Init(PartyCharaOneCtrl place)
    {
        var figure = place.GetMiniCharaGameObject();
        // An empty place has no figure, and Show then fades only the canvas group.
        m_BattleEventObjectColor = figure == null ? null : new();
        m_BattleEventObjectColor?.Init(figure!);
        ModeChange(MODE.NONE);
    }

    public void FadeOut() => ModeChange(MODE.FADE_OUT_INIT);
    public void FadeIn() => ModeChange(MODE.FADE_IN_INIT);
    public bool IsFinished() => m_Mode == MODE.FADE_FINISHED;
    public void ModeChange(MODE mode) => m_Mode = mode;
    public void SetCanvasGroupAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    public void SetIgnoreCanvasGroups(bool ignore)
    {
        foreach (var group in m_IgnoreCanvasGroups)
            group.IgnoresParentGroups = ignore;
    }

    protected override void Update()
    {
        switch (m_Mode)
        {
            case MODE.FADE_OUT_INIT: Begin(1f, MODE.FADE_OUT_LOOP); break;
            case MODE.FADE_IN_INIT: Begin(0f, MODE.FADE_IN_LOOP); break;
            case MODE.FADE_OUT_LOOP: Show(1f - Advance()); break;
            case MODE.FADE_IN_LOOP: Show(Advance()); break;
        }
    }

    void Begin(float alpha, MODE then)
    {
        m_Ratio = 0f;
        Show(alpha);
        ModeChange(then);
    }

    float Advance()
    {
        // With the default 5 a second a fade takes 0.2 s. Unscaled time keeps it running when game
        // time is slowed or stopped.
        m_Ratio = MathF.Min(m_Ratio + Clock.UnscaledDelta * FADE_SPEED, 1f);
        if (m_Ratio >= 1f)
            ModeChange(MODE.FADE_FINISHED);
        return m_Ratio;
    }

    void Show(float alpha)
    {
        SetCanvasGroupAlpha(alpha);
        m_BattleEventObjectColor?.Set(Color.White.WithAlpha(alpha));
    }
}
