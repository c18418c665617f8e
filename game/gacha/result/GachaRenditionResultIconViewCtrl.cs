/*
 * Fades and scales a canvas group over 0.3 seconds. StartFadeIn and StartFadeOut go through Begin,
 * Update advances the time, and Show turns it into alpha and scale.
 */
namespace Tomoshibi;

/// <summary>Lets all prizes go at once, and come again: they fade and shrink together.</summary>
public sealed class GachaRenditionResultIconViewCtrl : Component
{
    public enum MODE { NONE, WAIT, FADE_IN, FADE_OUT }

    const float FADE_TIME = 0.3f;

    [Wired] CanvasGroup m_CanvasGroup = null!;
    float m_CurrentTime;
    Action? m_Callback;
    MODE m_Mode = MODE.WAIT;

    public bool IsFadeIn() => m_Mode == MODE.WAIT && m_CanvasGroup.Alpha >= 1f;
    public bool IsFadeOut() => m_Mode == MODE.WAIT && m_CanvasGroup.Alpha <= 0f;

    public void StartFadeIn(Action? callback) => Begin(MODE.FADE_IN, callback);
    public void StartFadeOut(Action? callback) => Begin(MODE.FADE_OUT, callback);

    void Begin(MODE mode, Action? callback)
    {
        // A start during a running fade is dropped together with its callback.
        if (m_Mode != MODE.WAIT)
            return;
        (m_Mode, m_Callback, m_CurrentTime) = (mode, callback, 0f);
        Show(0f);
    }

    protected override void Update()
    {
        if (m_Mode == MODE.WAIT)
            return;
        m_CurrentTime += Clock.Delta;
        // The cap keeps a late frame from overshooting: 0.15 seconds give 0.5, 0.4 seconds give 1.
        Show(Math.Min(m_CurrentTime / FADE_TIME, 1f));
        if (m_CurrentTime < FADE_TIME)
            return;
        // WAIT comes before the callback, so the callback may start the next fade without Begin
        // refusing it.
        m_Mode = MODE.WAIT;
        m_Callback?.Invoke();
    }

    void Show(float share)
    {
        m_CanvasGroup.Alpha = m_Mode == MODE.FADE_OUT ? 1f - share : share;
        Node.LocalScale = new(m_CanvasGroup.Alpha);
    }
}
