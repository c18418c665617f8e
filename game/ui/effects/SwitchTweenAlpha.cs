/*
 * Runs one ratio up and down between 0 and 1 and gives it to the group whose turn it is, while the
 * other stays at 0. Init sets the times and starts with group A; a speed of 0 or an inactive group
 * halts Update where it is. It runs on unscaled time.
 */
namespace Tomoshibi;

/// <summary>Shows two groups in turn: one fades in, stays and fades out, then the other. Idle until <see cref="Init"/>.</summary>
public sealed class SwitchTweenAlpha : Component
{
    [Wired] CanvasGroup m_CanvasGroupA = null!;
    [Wired] CanvasGroup m_CanvasGroupB = null!;
    float m_DelayTime, m_Speed, m_Ratio, m_Direction, m_DelayElapsedTime;
    bool m_IsDelay, m_IsSwitch;

    public void Init(float delay, float speed)
    {
        m_IsSwitch = m_IsDelay = false;
        m_DelayElapsedTime = m_Ratio = 0f;
        m_DelayTime = delay;
        m_Speed = speed;
        m_Direction = 1f;
    }

    public void ResetCanvasGroups() => m_CanvasGroupA.Alpha = m_CanvasGroupB.Alpha = 1f;

    protected override void Update()
    {
        if (m_Speed <= 0f || !m_CanvasGroupA.Node.Active || !m_CanvasGroupB.Node.Active)
            return;
        if (m_IsDelay)
        {
            m_DelayElapsedTime += Clock.UnscaledDelta;
            m_IsDelay = m_DelayElapsedTime < m_DelayTime;
        }
        else
            MoveRatio();
        (m_CanvasGroupA.Alpha, m_CanvasGroupB.Alpha) = m_IsSwitch ? (0f, m_Ratio) : (m_Ratio, 0f);
    }

    void MoveRatio()
    {
        // A speed of 2 takes the ratio from 0 to 1 in half a second.
        m_Ratio = Math.Clamp(m_Ratio + Clock.UnscaledDelta * m_Direction * m_Speed, 0f, 1f);
        if (m_Ratio >= 1f)
        {
            m_Direction = -1f;
            m_IsDelay = true;
            m_DelayElapsedTime = 0f;
        }
        else if (m_Ratio <= 0f)
        {
            // The turn changes only at ratio 0, when both groups are invisible, so the swap can't
            // be seen.
            m_Direction = 1f;
            m_IsSwitch = !m_IsSwitch;
        }
    }
}
