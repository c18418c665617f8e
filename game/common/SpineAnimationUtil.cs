/*
 * Steps through m_Datas each time the skeleton reports a completed animation, and calls OnComplete
 * once the last entry has completed.
 */
namespace Tomoshibi;

/// <summary>Plays a figure's animations one after another; the first already runs when the component starts.</summary>
public sealed class SpineAnimationUtil : Component
{
    [Wired] Skeleton m_Anim = null!;
    [Wired] AnimationData[] m_Datas = [];
    int m_Index;
    Action? m_OnComplete;

    public sealed class AnimationData
    {
        public bool m_IsLoop;
        public string m_AnimName = "";
    }

    public AnimationData CurrentData => m_Datas[m_Index];
    public bool IsEndData => m_Index >= m_Datas.Length - 1;
    public Action? OnComplete { set => m_OnComplete = value; }

    public Skeleton Anim
    {
        set
        {
            m_Anim.Completed -= Advance;
            m_Anim = value;
            m_Anim.Completed += Advance;
        }
    }

    protected override void Start()
    {
        // Detaching first keeps one subscription even if Anim was set before; two would skip an
        // entry.
        m_Anim.Completed -= Advance;
        m_Anim.Completed += Advance;
    }

    public void SetEnd() => m_OnComplete?.Invoke();

    void Advance(SkeletonTrack finished)
    {
        // Also true of an empty list, so CurrentData is not read there.
        if (IsEndData)
        {
            SetEnd();
            return;
        }
        m_Index++;
        m_Anim.Loops = CurrentData.m_IsLoop;
        m_Anim.AnimationName = CurrentData.m_AnimName;
    }
}
