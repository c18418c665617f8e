/*
 * Moves the node between its resting place and one shifted by m_Offset times the row's index. A
 * set-up method fixes both ends and the duration, OnStartSlide lets FixedUpdate run, and SetTime
 * supplies the time that FixedUpdate turns into a position. SlideInSetUp comes first, because
 * SlideOutSetUp reckons its goal from the m_To that it leaves.
 */
namespace Tomoshibi;

/// <summary>Slides one row of a list in or out. The list prepares all rows, starts them and tells each frame how much time has passed.</summary>
public sealed class SlideContentCtrl : Component
{
    const float ShortestTime = 0.1f;

    [Wired(Optional = true)] float m_SlideInTime = 0.3f;
    [Wired(Optional = true)] float m_SlideOutTime = 0.3f;
    /// <summary>Each further row takes so much longer to come, and less to go.</summary>
    [Wired(Optional = true)] float m_OffsetTime = 0.03f;
    [Wired(Optional = true)] Vector3 m_Offset;
    Vector3 m_From, m_To;
    float m_CurrentTime, m_EndTime;
    bool m_IsSlideOut, m_IsSetUp, m_IsStart;

    public bool IsStart => m_IsStart;
    public bool m_IsEnd { get; set; }

    Vector3 Place { get => new(Node.AnchoredPosition, 0f); set => Node.AnchoredPosition = new(value.X, value.Y); }

    public void SlideInSetUp(int iIndex)
    {
        if (m_IsSetUp)
            return;
        var rest = Place;
        SetUp(isOut: false, m_SlideInTime + m_OffsetTime * iIndex, rest + m_Offset * iIndex, rest);
    }

    public void SlideOutSetUp(int iIndex)
    {
        // With the default times row 2 leaves in 0.24 seconds; row 7 would get 0.09 and is held at
        // 0.1, so later rows cannot reach zero or less.
        if (!m_IsSetUp)
            SetUp(isOut: true, Math.Max(m_SlideOutTime - m_OffsetTime * iIndex, ShortestTime), Place, m_To - m_Offset * iIndex);
    }

    void SetUp(bool isOut, float time, Vector3 from, Vector3 to)
    {
        (m_IsSlideOut, m_CurrentTime, m_EndTime, m_From, m_To) = (isOut, 0f, time, from, to);
        m_IsStart = m_IsEnd = false;
        m_IsSetUp = true;
    }

    public void OnStartSlide() => m_IsStart = true;
    public void SetTime(float iTime) => m_CurrentTime = iTime;
    public bool IsFInish() => m_IsEnd || !m_IsSetUp;

    public void SetForceFinish()
    {
        m_IsSetUp = false;
        m_IsEnd = true;
        // The resting place in both cases: a slide out starts there, a slide in ends there.
        Place = m_IsSlideOut ? m_From : m_To;
    }

    public void Reset() => Place = m_From;

    protected override void FixedUpdate()
    {
        if (!m_IsStart || m_IsEnd)
            return;
        var ratio = Math.Min(m_CurrentTime / m_EndTime, 1f);
        m_IsEnd = ratio == 1f;
        // While the slide runs, further set-ups are refused; its end admits the next one.
        m_IsSetUp = !m_IsEnd;
        Place = Vector3.Lerp(m_From, m_To, ratio);
        // The row returns to its resting place, which the next SlideInSetUp reads as its goal.
        if (m_IsEnd && m_IsSlideOut)
            Reset();
    }
}
