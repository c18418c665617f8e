/*
 * Moves a scroll view's normalized position towards a target that belongs to a page index. Init
 * sets the page counts and the first page; after that a turn or the end of a drag picks hIndex and
 * a new targetPosition, and Update draws the view closer until Arrive settles the page, the arrows
 * and the end callback. While a finger drags, Update leaves the position alone. m_SrcHIndex holds
 * the page that a move starts from and catches up with hIndex on arrival.
 */
namespace Tomoshibi;

/// <summary>Makes pages of a scroll view: by drag, flick, arrow or on its own it comes to rest on a whole one.</summary>
public sealed partial class ScrollSelector : Component, IBeginDrag, IEndDrag
{
    /// <summary>Nobody waits longer for a page to arrive.</summary>
    const float LongestMove = 1f;

    int hIndex, vIndex;
    /// <summary>
    /// Where arrows and flicks count from in a list with ends. It stays behind hIndex during a
    /// move, so that Turn can tell whether the page changes.
    /// </summary>
    int m_SrcHIndex;
    /// <summary>
    /// The number of pages in each direction, not an index; with 0 that axis keeps the position it
    /// has.
    /// </summary>
    int m_HorizontalIndex, m_VerticalIndex;
    [Wired(Optional = true)] float m_Smooth = 10f;
    Vector2 targetPosition;
    /// <summary>
    /// Normalized distance from one page to the next: five pages give 0.25, so index 3 rests at
    /// 0.75.
    /// </summary>
    float hPerPage, vPerPage;
    bool dragging;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired(Optional = true)] float m_MaxDistanceStop = 0.009f;
    [Wired(Optional = true)] float m_NeedMoveSizeRate = 0.2f;
    [Wired(Optional = true)] bool m_IsJustSnap;
    [Wired(Optional = true)] public bool m_IsUseTimerScroll;
    float m_TimerScroll;
    [Wired(Optional = true)] float m_TimerScrollInterval = 15f;
    ButtonCtrl? m_ArrowLeftButton, m_ArrowRightButton;
    float m_TimerFlick;
    [Wired(Optional = true)] float m_TimerFlickMax = 0.5f;
    [Wired(Optional = true)] float m_FlickDistanceMin = 0.2f;
    Vector2 m_StartPos;
    public bool m_IsInfiniteScroll;
    Action? m_CallbackStartMove, m_CallbackEndMove;
    /// <summary>
    /// m_IsMoving keeps the arrows from turning again, m_IsEndScrollTime stops the approach once a
    /// page has arrived, and m_IsScrollMove makes Update call Arrive even if the view already
    /// stands at its target.
    /// </summary>
    bool m_IsMoving, m_IsEndScrollTime, m_IsScrollMove;
    float m_ScrollLimitTime;

    /// <summary>Endless lists count on below 0 and above the number of pages.</summary>
    public int m_CurrentHorizontalIndex { get => hIndex; set => hIndex = value; }
    public int m_CurrentVerticalIndex { get => vIndex; set => vIndex = value; }
    public bool IsDragging => dragging;
    public bool moving => m_IsMoving;
    public bool isEndScrollTime => m_IsEndScrollTime;
    public bool isScrollMove => m_IsScrollMove;

    bool IsAtTarget => Vector2.DistanceSquared(m_ScrollRect.NormalizedPosition, targetPosition) < 1e-10f;

    protected override void Awake() => m_ScrollRect.NormalizedPosition = targetPosition;

    /// <summary>Whoever starts on another page than the first and turns by arrows calls <see cref="SetSrcHIndex"/> after this.</summary>
    public void Init(int a_HorizontalIndex, int a_VerticalIndex, ButtonCtrl? a_arrowL, ButtonCtrl? a_arrowR, int a_InitHorizontalIndex, int a_InitVerticalIndex)
    {
        m_TimerScroll = 0f;
        m_StartPos = Vector2.Zero;
        (hIndex, vIndex, m_SrcHIndex) = (a_InitHorizontalIndex, a_InitVerticalIndex, 0);
        (m_HorizontalIndex, m_VerticalIndex) = (a_HorizontalIndex, a_VerticalIndex);
        m_IsScrollMove = m_IsMoving = dragging = m_IsInfiniteScroll = false;
        (hPerPage, vPerPage) = (PartOf(a_HorizontalIndex), PartOf(a_VerticalIndex));
        targetPosition = GetSnapPosition();
        m_ScrollRect.NormalizedPosition = targetPosition;
        (m_ArrowLeftButton, m_ArrowRightButton) = (a_arrowL, a_arrowR);
        UpdateArrow();

        // A single page rests at 0.
        static float PartOf(int pages) => pages > 1 ? 1f / (pages - 1) : 0f;
    }

    /// <summary>For recycling lists, which have no first and no last page.</summary>
    public void InitWithInfiniteScroll(int a_HorizontalIndex, int a_VerticalIndex,
        ButtonCtrl? a_arrowL, ButtonCtrl? a_arrowR, int a_InitHorizontalIndex, int a_InitVerticalIndex)
    {
        Init(a_HorizontalIndex, a_VerticalIndex, a_arrowL, a_arrowR, a_InitHorizontalIndex, a_InitVerticalIndex);
        m_IsInfiniteScroll = true;
        UpdateArrow();
    }

    public void SetCallbackStartMove(Action? action) => m_CallbackStartMove = action;
    public void SetCallbackEndMove(Action? action) => m_CallbackEndMove = action;
    public void SetSrcHIndex() => m_SrcHIndex = hIndex;
    public void SetEnabledScrollRect(bool flag) => m_ScrollRect.Enabled = flag;

    public Vector2 GetSnapPosition()
    {
        var now = m_ScrollRect.NormalizedPosition;
        return new(
            m_ScrollRect.Horizontal && m_HorizontalIndex > 0 ? hPerPage * hIndex : now.X,
            m_ScrollRect.Vertical && m_VerticalIndex > 0 ? vPerPage * vIndex : now.Y);
    }

    public void UpdateArrow()
    {
        if (m_ArrowLeftButton == null || m_ArrowRightButton == null)
            return;
        var hasOthers = m_HorizontalIndex > 1;
        m_ArrowLeftButton.Node.Active = hasOthers && (m_IsInfiniteScroll || hIndex != 0);
        m_ArrowRightButton.Node.Active = hasOthers && (m_IsInfiniteScroll || hIndex != m_HorizontalIndex - 1);
    }

    public void OnHorizontalNext(bool a_IsLoop)
    {
        var last = m_HorizontalIndex - 1;
        // With five pages and m_SrcHIndex at 4, the next page is 0 if a_IsLoop is set and
        // otherwise 4 again, which only pulls the view back into place.
        if (!m_IsMoving)
            Turn(m_IsInfiniteScroll ? hIndex + 1 : m_SrcHIndex < last ? m_SrcHIndex + 1 : a_IsLoop ? 0 : last);
    }

    public void OnHorizontalPrev(bool a_IsLoop)
    {
        if (!m_IsMoving)
            Turn(m_IsInfiniteScroll ? hIndex - 1 : m_SrcHIndex > 0 ? m_SrcHIndex - 1 : a_IsLoop ? m_HorizontalIndex - 1 : 0);
    }

    void Turn(int page)
    {
        hIndex = page;
        targetPosition = GetSnapPosition();
        m_TimerScroll = m_ScrollLimitTime = 0f;
        dragging = m_IsEndScrollTime = false;
        m_IsScrollMove = true;
        // At an end without a loop the page stays the same: the start callback is not called and
        // the arrows are not locked, but the view still moves back to its target.
        m_IsMoving = hIndex != m_SrcHIndex;
        if (m_IsMoving)
            m_CallbackStartMove?.Invoke();
    }

    protected override void Update()
    {
        if (dragging)
        {
            m_TimerFlick += Clock.Delta;
            return;
        }
        if (!m_IsEndScrollTime && !IsAtTarget)
            Approach();
        else if (!m_IsEndScrollTime && m_IsScrollMove)
            Arrive();
        if (!m_IsUseTimerScroll)
            return;
        m_TimerScroll += Clock.Delta;
        if (m_TimerScroll < m_TimerScrollInterval)
            return;
        // The step counts from m_SrcHIndex, which must be the page now aimed at.
        m_SrcHIndex = hIndex;
        OnHorizontalNext(true);
        // A page that turns by itself keeps nobody from using the arrows.
        m_IsMoving = m_IsScrollMove = false;
        m_TimerScroll = 0f;
    }

    void Approach()
    {
        m_ScrollLimitTime += Clock.Delta;
        // Each frame covers a share of what is left: with m_Smooth at 10 and a frame of 0.02
        // seconds, a fifth. The clamp keeps a long frame from overshooting.
        var position = Vector2.Lerp(m_ScrollRect.NormalizedPosition, targetPosition, Math.Clamp(m_Smooth * Clock.Delta, 0f, 1f));
        m_ScrollRect.NormalizedPosition = position;
        if (Vector2.Distance(position, targetPosition) >= m_MaxDistanceStop && m_ScrollLimitTime <= LongestMove)
            return;
        // The last bit is jumped, since a share of the rest would only creep nearer.
        m_ScrollRect.NormalizedPosition = targetPosition;
        Arrive();
    }

    /// <summary>Also the end of a drag that has moved nothing, as with a single page.</summary>
    void Arrive()
    {
        m_IsEndScrollTime = true;
        m_SrcHIndex = hIndex;
        UpdateArrow();
        // The callback can already read the new page and arrows. The moving flags fall only after
        // it, so a turn asked for there at the end of an arrow's move is ignored.
        m_CallbackEndMove?.Invoke();
        if (m_IsUseTimerScroll)
            m_TimerScroll = 0f;
        m_IsScrollMove = m_IsMoving = false;
    }
}
