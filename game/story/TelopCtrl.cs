/*
 * Scrolls a text node sideways inside a narrower frame, one state at a time in Update. Play and
 * Stop both put the text back to its start and the state to PRE_MOVE; Update goes on from there
 * only after Play, and only if the text is wider than the frame. END has no case in Update, so the
 * text rests there.
 */
namespace Tomoshibi;

/// <summary>A title that is too long for its frame: it waits, runs to its end, waits, and stands at its beginning again until <see cref="Play"/>.</summary>
public sealed class TelopCtrl : Component
{
    const float PRE_MOVE_IDLE_TIME = 1f, END_MOVE_IDLE_TIME = 2f, MOVE_PER_SEC = 48f;

    public enum STATE { PRE_MOVE, MOVE, END_MOVE, END }

    [Wired] Node m_TickerRangeTransform = null!;
    [Wired] Node m_TextTransform = null!;
    /// <summary>What the outline adds on each side.</summary>
    [Wired(Optional = true)] float m_OutLineOffs;
    Vector2 m_TickerPosition;
    float m_IdlingTime;
    bool m_IsPlay;

    public STATE MoveState { get; private set; }
    public float TextWidth => m_TextTransform.Size.X + 2f * m_OutLineOffs;
    /// <summary>
    /// A text 300 wide with an outline of 4 counts as 308; in a frame of 200 the overhang is 108,
    /// so X runs from 4 to just below -108, about 2.3 seconds at 48 a second.
    /// </summary>
    float Overhang => TextWidth - m_TickerRangeTransform.Size.X;

    protected override void Awake() => m_TickerPosition = m_TextTransform.AnchoredPosition;

    public bool IsNeedsScroll() => m_IsPlay && Overhang > 0f;

    public void Play() => Restart(isPlay: true);
    public void Stop() => Restart(isPlay: false);

    public void ResetTickerPosition()
    {
        m_TickerPosition.X = m_OutLineOffs;
        m_TextTransform.AnchoredPosition = m_TickerPosition;
        m_IdlingTime = 0f;
    }

    protected override void Update()
    {
        if (!IsNeedsScroll())
            return;
        m_TextTransform.AnchoredPosition = m_TickerPosition;
        switch (MoveState)
        {
            case STATE.PRE_MOVE:
                // Both waits share one clock: not set back here, its 1 second would shorten the 2
                // at the end to 1.
                if (HasIdled(PRE_MOVE_IDLE_TIME))
                    (MoveState, m_IdlingTime) = (STATE.MOVE, 0f);
                break;
            case STATE.MOVE when m_TickerPosition.X >= -Overhang:
                m_TickerPosition.X -= MOVE_PER_SEC * Clock.SmoothDelta;
                break;
            case STATE.MOVE:
                MoveState = STATE.END_MOVE;
                break;
            case STATE.END_MOVE when HasIdled(END_MOVE_IDLE_TIME):
                ResetTickerPosition();
                MoveState = STATE.END;
                break;
        }
    }

    /// <summary>
    /// Adds a frame's time at each call, so it may be asked only once a frame.
    /// </summary>
    bool HasIdled(float seconds)
    {
        m_IdlingTime += Clock.SmoothDelta;
        return m_IdlingTime >= seconds;
    }

    void Restart(bool isPlay)
    {
        ResetTickerPosition();
        MoveState = STATE.PRE_MOVE;
        m_IsPlay = isPlay;
    }
}
