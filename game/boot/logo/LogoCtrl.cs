/*
 * Fades one picture in, holds it and fades it out by writing m_alpha to the CanvasGroup in Update.
 * The owner calls Run to begin and then polls IsFinish or IsFinishOrNone; until Run the mode is
 * NONE and the picture stays invisible. SkipOn may come at any time, even before Run, and is not
 * taken back.
 */
namespace Tomoshibi;

/// <summary>One picture of the start: comes, stays for two seconds, goes. A tap ends it at once.</summary>
public sealed class LogoCtrl : Component
{
    public enum MODE { NONE, START, FADE_IN, LOOP, FADE_OUT, FINISH }

    const float FADE_IN_PER_SEC = 2f;
    const float LOOP_SEC = 2f;
    const float FADE_OUT_PER_SEC = 2f;
    const float SPEED_COE_NORMAL = 1f;
    const float SPEED_COE_HIGH = 2f;

    MODE m_Mode;
    CanvasGroup m_CanvasGroup = null!;
    float m_alpha;
    float m_LoopSec;
    bool m_IsSkip;
    float m_SpeedCoe = SPEED_COE_NORMAL;

    protected override void Awake()
    {
        m_CanvasGroup = Node.Ensure<CanvasGroup>();
        m_CanvasGroup.Alpha = 0f;
        if (SVO.IsIphoneX())
            SA.m_CommonCanvasCtrl.SetActionIphoneXBackground(true, true, true);
    }

    protected override void Update()
    {
        var step = m_SpeedCoe * Clock.SmoothDelta;
        switch (m_Mode)
        {
            case MODE.START:
                m_alpha = m_LoopSec = 0f;
                // A picture skipped before its start goes straight to FINISH and is never shown.
                m_Mode = m_IsSkip ? MODE.FINISH : MODE.FADE_IN;
                break;
            // This case must stand before the plain FADE_IN and LOOP cases, or they would take the
            // frame and the skip would go unseen.
            case MODE.FADE_IN or MODE.LOOP when m_IsSkip:
                m_Mode = MODE.FADE_OUT;
                break;
            case MODE.FADE_IN:
                // At 2 per second the picture is full after about half a second; a frame of 0.1 s
                // adds 0.2. Min stops it at exactly 1.
                m_alpha = Math.Min(m_alpha + FADE_IN_PER_SEC * step, 1f);
                if (m_alpha >= 1f)
                    m_Mode = MODE.LOOP;
                break;
            case MODE.LOOP:
                m_LoopSec += Clock.SmoothDelta;
                if (m_LoopSec * m_SpeedCoe >= LOOP_SEC)
                    m_Mode = MODE.FADE_OUT;
                break;
            case MODE.FADE_OUT:
                m_alpha = m_IsSkip ? 0f : Math.Max(m_alpha - FADE_OUT_PER_SEC * step, 0f);
                if (m_alpha <= 0f)
                    m_Mode = MODE.FINISH;
                break;
        }
        m_CanvasGroup.Alpha = m_alpha;
    }

    public void Run() => m_Mode = MODE.START;
    public bool IsFinish() => m_Mode == MODE.FINISH;
    /// <summary>
    /// NONE counts as done for a picture that was never run, which would otherwise be waited for
    /// without end.
    /// </summary>
    public bool IsFinishOrNone() => m_Mode is MODE.NONE or MODE.FINISH;

    public void SkipOn()
    {
        m_SpeedCoe = SPEED_COE_HIGH;
        m_IsSkip = true;
    }
}
