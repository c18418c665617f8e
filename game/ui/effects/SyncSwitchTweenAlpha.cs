/*
 * Derives the alpha of the current group from where the real time falls in a repeating cycle:
 * stay, fade out, stay hidden, fade in. Awake works out the length of the cycle and shows the
 * first group; Update then finds the phase in each frame. No elapsed time is stored, but the group
 * index and the last phase are, and the index moves on once in each hidden phase.
 */
namespace Tomoshibi;

/// <summary>Shows groups in turn by the real-time clock, so that every list row with the same times changes at the same moment.</summary>
public sealed class SyncSwitchTweenAlpha : Component
{
    [Wired(Optional = true)] float m_BeforeFadeOutDelay;
    [Wired(Optional = true)] float m_BeforeFadeInDelay;
    [Wired(Optional = true)] float m_FadeTime;
    [Wired(Optional = true)] bool m_IsSwitch;
    [Wired] List<CanvasGroup> m_CanvasGroupList = [];
    bool m_IsInit;
    int m_CanvasGroupNum;
    readonly int m_MotionCanvasGroupMaxNum = 2;
    FadeState m_FadeState;
    double m_FadeAllMotionTime;

    public enum FadeState { BeforeFadeOutDelay, FadeOut, BeforeFadeInDelay, FadeIn }

    /// <summary>A row may be held still before it is shown for the first time.</summary>
    public bool IsFade { get; set; } = true;

    protected override void Awake()
    {
        // With delays of 2 and 1 and a fade of 0.5 the cycle lasts 4 seconds; at 2.25 the alpha is
        // 0.5 on the way out, at 3.75 it is 0.5 on the way in.
        m_FadeAllMotionTime = m_BeforeFadeOutDelay + m_FadeTime + m_BeforeFadeInDelay + m_FadeTime;
        // Leaving m_IsInit false keeps Update from dividing by a zero fade time or indexing an
        // empty list.
        if (m_FadeTime <= 0f || m_CanvasGroupList.Count == 0)
            return;
        ShowOnly(m_CanvasGroupNum);
        m_IsInit = true;
    }

    protected override void Update()
    {
        if (m_IsInit && IsFade)
            Show(Clock.RealTime % m_FadeAllMotionTime);
    }

    public void Reset(bool isAllView)
    {
        m_CanvasGroupNum = 0;
        if (!isAllView)
            ShowOnly(0);
        else
            foreach (var group in m_CanvasGroupList)
                group.Alpha = 1f;
    }

    public void ChangeCanvasNum()
    {
        // With five groups the index still goes 0, 1, 0; with one it stays 0. Without m_IsSwitch
        // the same group fades out and in again.
        if (m_IsSwitch)
            m_CanvasGroupNum = m_CanvasGroupNum + 1 >= Math.Min(m_MotionCanvasGroupMaxNum, m_CanvasGroupList.Count) ? 0 : m_CanvasGroupNum + 1;
    }

    void Show(double time)
    {
        if (time < m_BeforeFadeOutDelay)
        {
            Show(FadeState.BeforeFadeOutDelay, 1f);
            return;
        }
        time -= m_BeforeFadeOutDelay;
        if (time < m_FadeTime)
        {
            Show(FadeState.FadeOut, 1f - (float)(time / m_FadeTime));
            return;
        }
        time -= m_FadeTime;
        if (time < m_BeforeFadeInDelay)
        {
            // Must be read before Show overwrites m_FadeState. The outgoing group is set to 0
            // first, then the index moves, once per phase and not once per frame.
            var isFirst = m_FadeState != FadeState.BeforeFadeInDelay;
            Show(FadeState.BeforeFadeInDelay, 0f);
            if (isFirst)
                ChangeCanvasNum();
            return;
        }
        time -= m_BeforeFadeInDelay;
        if (time < m_FadeTime)
            Show(FadeState.FadeIn, (float)(time / m_FadeTime));
    }

    void Show(FadeState state, float alpha)
    {
        m_FadeState = state;
        m_CanvasGroupList[m_CanvasGroupNum].Alpha = alpha;
    }

    void ShowOnly(int shown)
    {
        for (var i = 0; i < m_CanvasGroupList.Count; i++)
            m_CanvasGroupList[i].Alpha = i == shown ? 1f : 0f;
    }
}
