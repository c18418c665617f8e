/*
 * Writes a canvas group's alpha from a curve over the share of the cycle that has passed. Each
 * Update moves the time on, runs the callback if a cycle has ended, and then sets the alpha.
 * Without a canvas group, or with a cycle time of 0 or less, nothing happens.
 */
namespace Tomoshibi;

/// <summary>Makes its canvas group pulse, and tells of each cycle's end. Disabling the component holds the pulse.</summary>
public sealed class CanvasGroupBlinkCtrl : Component
{
    [Wired(Optional = true)] BlinkType m_BlinkType;
    [Wired] float m_BlinkTime;
    /// <summary>Keeps time with all others on the screen that have it set.</summary>
    [Wired(Optional = true)] bool m_UseGlobalTime;
    CanvasGroup? m_CanvasGroup;
    float m_ElapsedTime;
    Action? m_EndOneCycleCallback;

    /// <summary>
    /// At shares 0, 0.25 and 0.5 AbsSinCurve gives 0, 1, 0 and so pulses twice a cycle.
    /// AbsHarfSinCurve gives 0, about 0.71, 1 and pulses once. AbsCosCurve falls from 1 to 0 by the
    /// half, and ReverseAbsCosCurve rises from 0 to 1.
    /// </summary>
    public enum BlinkType { AbsSinCurve, AbsHarfSinCurve, AbsCosCurve, ReverseAbsCosCurve }

    protected override void Awake() => m_CanvasGroup = Get<CanvasGroup>();

    protected override void Update()
    {
        if (m_CanvasGroup == null || m_BlinkTime <= 0f)
            return;
        if (AdvanceToEnd())
            m_EndOneCycleCallback?.Invoke();
        m_CanvasGroup.Alpha = AlphaAt(m_BlinkType, m_ElapsedTime / m_BlinkTime);
    }

    public void SetEndOneCycleCallback(Action? callback) => m_EndOneCycleCallback = callback;

    /// <summary>
    /// Drops the callback too, so whoever uses the pulse again has to set it anew.
    /// </summary>
    public void Reset()
    {
        if (m_CanvasGroup != null)
            m_CanvasGroup.Alpha = 1f;
        m_ElapsedTime = 0f;
        m_EndOneCycleCallback = null;
    }

    /// <summary>Opacity at a share of the cycle.</summary>
    public static float AlphaAt(BlinkType type, float share) => type switch
    {
        BlinkType.AbsSinCurve => MathF.Abs(MathF.Sin(2f * MathF.PI * share)),
        BlinkType.AbsHarfSinCurve => MathF.Abs(MathF.Sin(MathF.PI * share)),
        BlinkType.AbsCosCurve => MathF.Abs(MathF.Cos(MathF.PI * share)),
        BlinkType.ReverseAbsCosCurve => 1f - MathF.Abs(MathF.Cos(MathF.PI * share)),
        _ => 1f,
    };

    bool AdvanceToEnd()
    {
        var before = m_ElapsedTime;
        if (m_UseGlobalTime)
        {
            m_ElapsedTime = (float)Clock.RealTime % m_BlinkTime;
            // The remainder only falls when a cycle has wrapped: with a cycle of 2 it goes from
            // 1.9 to 0.1.
            return before > m_ElapsedTime;
        }
        m_ElapsedTime += Clock.Delta;
        if (m_ElapsedTime < m_BlinkTime)
            return false;
        // Keeps what runs over, so that cycles don't drift: with a cycle of 1, 0.95 plus 0.1
        // leaves 0.05.
        m_ElapsedTime -= m_BlinkTime;
        return true;
    }
}
