/*
 * Steps through m_Datas on the node's Skeleton. SetIndex starts a row, and then Update (time or
 * trigger) or the skeleton's Completed event moves on, as the row's m_Next says. An index at or
 * past the end of m_Datas means that it is over and raises OnComplete. Awake only fetches the
 * skeleton and listens, so playing begins with ResetAnim, SetIndex or one of the SetNext calls.
 */
namespace Tomoshibi;

/// <summary>Plays animations one after another on its figure: a start, a loop until it is told to go on, an end.</summary>
public sealed class BattleSpineAnimator : Component
{
    public enum NEXT_CONDITION { NON, END_ANIME, TIME, TRIGGER, END_ANIME_OR_TRIGGER }

    public sealed class Data
    {
        public bool m_IsLoop;
        public string m_AnimName = "";
        public NEXT_CONDITION m_Next;
        /// <summary>Seconds, for <see cref="NEXT_CONDITION.TIME"/>.</summary>
        public float m_Param;
    }

    [Wired] Data[] m_Datas = [];
    int m_Index;
    Skeleton m_Anim = null!;
    float m_TimeCount;
    bool m_Trigger;

    /// <summary>The last one is over, or nothing more shall come.</summary>
    public event Action? OnComplete;

    public Data CurrentData => m_Datas[m_Index];
    public bool IsEndData => m_Index >= m_Datas.Length;

    protected override void Awake()
    {
        m_Anim = Get<Skeleton>()!;
        m_Anim.Rebuilt += Listen;
        Listen();
    }

    /// <summary>An effect that is used again resets its figure, which then tells nobody anything.</summary>
    void Listen()
    {
        // Removing first keeps a single subscription, whether or not the rebuild dropped the old
        // one.
        m_Anim.Completed -= AnimationCompleted;
        m_Anim.Completed += AnimationCompleted;
    }

    protected override void Update()
    {
        if (IsEndData)
            return;
        // Inside a battle the unscaled battle time counts, elsewhere the smoothed clock.
        m_TimeCount += SQ_BattleCtrl.Instance is var battle && battle != null ? battle.GameDeltTimeNoScale : Clock.SmoothDelta;
        switch (CurrentData.m_Next)
        {
            case NEXT_CONDITION.TIME when m_TimeCount >= CurrentData.m_Param:
            case NEXT_CONDITION.END_ANIME_OR_TRIGGER when m_Trigger:
                SetNext();
                break;
            case NEXT_CONDITION.TRIGGER when m_Trigger:
                m_Trigger = false;
                SetNext();
                break;
        }
    }

    void AnimationCompleted(SkeletonTrack track)
    {
        // IsEndData is asked first because CurrentData would index past the array.
        if (!IsEndData && CurrentData.m_Next is NEXT_CONDITION.END_ANIME or NEXT_CONDITION.END_ANIME_OR_TRIGGER)
            SetNext();
    }

    public void ResetAnim()
    {
        m_Trigger = false;
        SetIndex(0);
    }

    public void SetIndex(int index)
    {
        m_Index = index;
        if (IsEndData)
            SetEnd();
        else
            Play();
    }

    public void SetNext() => SetIndex(m_Index + 1);
    public void SetTrigger() => m_Trigger = true;
    public void SetEnd() => OnComplete?.Invoke();

    public void SetNextLoopAnim()
    {
        // Min keeps the start within what FindIndex accepts: with three rows and m_Index 3 it
        // searches from 3, finds nothing and leaves the figure as it is.
        var next = Array.FindIndex(m_Datas, Math.Min(m_Index + 1, m_Datas.Length), static data => data.m_IsLoop);
        if (next >= 0)
            SetIndex(next);
    }

    void Play()
    {
        m_Anim.Play(0, CurrentData.m_AnimName, CurrentData.m_IsLoop);
        m_TimeCount = 0f;
    }
}
