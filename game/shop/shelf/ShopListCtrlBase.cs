/*
 * Lets a scrolling list slide in and out through a SlidingList, made in Awake and served in
 * Update. Opening and closing are requests; IsOpen, IsClose and IsCompleteSlide tell how far they
 * have come. Subclasses supply the rows by overriding the empty virtual methods.
 */
namespace Tomoshibi;

/// <summary>A list of goods that comes and goes while its rows follow one after another.</summary>
public abstract class ShopListCtrlBase : Component, ISlidingList, IInfiniteScrollSetup
{
    [Wired] protected InfiniteScroll m_InfiniteScroll = null!;
    [Wired] protected ScrollView m_ScrollRect = null!;
    [Wired] Animator m_Animator = null!;
    protected SlidingList m_Sliding = null!;

    /// <summary>
    /// SetSlideContents is handed over as a delegate to a virtual method, so SlidingList reaches
    /// the subclass's override.
    /// </summary>
    protected override void Awake() => m_Sliding = new(m_Animator, m_InfiniteScroll, m_ScrollRect, SetSlideContents);
    protected override void Update() => m_Sliding.Serve();

    public void OpenRq() => m_Sliding.OpenRq();
    public void CloseRq() => m_Sliding.CloseRq();
    public bool IsOpen() => m_Sliding.IsOpen;
    public bool IsClose() => m_Sliding.IsClose;
    public bool IsCompleteSlide() => m_Sliding.IsComplete;
    public void SetTime(float time) => m_Sliding.SetTime(time);
    public void SetActive(bool active) => Node.Active = active;

    public virtual void UpdateList(bool isScrollReset) { }
    public virtual void OnPostSetupItems() { }
    public virtual void OnUpdateItem(int itemIndex, Node obj) { }
    protected virtual void SetSlideContents() { }
}
