namespace Tomoshibi;

/// <summary>
/// A list that slides in and out. Its owner shows it, fills it, asks it to open and tells it each frame how long it has been moving,
/// until it is open and its rows are at rest.
/// </summary>
public abstract class QuestBaseListCtrl : Component, ISlidingList
{
    [Wired] protected InfiniteScroll m_InfiniteScroll = null!;
    [Wired] protected ScrollView m_ScrollRect = null!;
    [Wired] protected Node m_NotExistListText = null!;
    /// <summary>For a banner that can't be had.</summary>
    [Wired] protected Sprite m_NonSprite = null!;
    [Wired] protected Animator m_Animator = null!;
    /// <summary>What moves with the frame.</summary>
    [Wired] protected Node m_SlideAnimationParent = null!;
    protected SlidingList m_Sliding = null!;
    protected bool m_IsCreateList;

    protected override void Awake() => m_Sliding = new(m_Animator, m_InfiniteScroll, m_ScrollRect, SetSlideContents);
    protected override void Update() => m_Sliding.Serve();

    public virtual void OpenRq() => m_Sliding.OpenRq();
    public virtual void RightOpenRq() => m_Sliding.RightOpenRq();
    /// <param name="moveTab">Whether what stands above the list leaves with it.</param>
    public virtual void CloseRq(bool moveTab) => m_Sliding.CloseRq();
    public virtual void RightCloseRq() => m_Sliding.RightCloseRq();
    public bool IsOpen() => m_Sliding.IsOpen;
    public bool IsClose() => m_Sliding.IsClose;
    public bool IsRightClose() => m_Sliding.IsRightClose;
    /// <param name="time">Seconds since the list began to move.</param>
    public void SetTime(float time) => m_Sliding.SetTime(time);
    public bool IsCompleteSlide() => m_Sliding.IsComplete;

    /// <summary>Names the rows that are about to move.</summary>
    protected virtual void SetSlideContents() { }

    protected void MoveWithFrame(Node part, bool moves)
    {
        part.SetParent(moves ? m_SlideAnimationParent : Node, keepWorldPlace: false);
        part.MoveToBack();
    }

    /// <summary>Lays out that many rows from the top on, or says that there are none.</summary>
    protected void ShowRows(IInfiniteScrollSetup source, int count)
    {
        m_NotExistListText.Active = count == 0;
        m_ScrollRect.Node.Active = count > 0;
        m_InfiniteScroll.UpdateList(source, m_InfiniteScroll.Node, count, true);
    }
}
