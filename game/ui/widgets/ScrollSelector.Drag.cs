namespace Tomoshibi;

public sealed partial class ScrollSelector
{
    public void OnBeginDrag(PointerEvent pointer)
    {
        m_IsScrollMove = dragging = true;
        m_SrcHIndex = hIndex;
        StartCheckFlick(Vector2.Zero);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (dragging && !Flick(pointer.Travel.X) && !IsAtTarget)
        {
            UpdateIndex();
            targetPosition = GetSnapPosition();
        }
        m_IsEndScrollTime = dragging = false;
        m_ScrollLimitTime = 0f;
        if (m_IsUseTimerScroll)
            m_TimerScroll = 0f;
    }

    /// <summary>Hidden, it hears of no finger that leaves, and would never turn again.</summary>
    protected override void OnDisable()
    {
        if (dragging)
            m_IsEndScrollTime = dragging = false;
    }

    /// <summary>For owners that hand drags on to the pages. Like the end of a flick, in canvas units.</summary>
    public void StartCheckFlick(Vector2 startPos) => (m_TimerFlick, m_StartPos) = (0f, startPos);

    /// <summary>A short quick drag turns one page, however little of it was drawn.</summary>
    public bool Flick(float endX)
    {
        if (m_TimerFlick >= m_TimerFlickMax || MathF.Abs(m_StartPos.X - endX) <= m_FlickDistanceMin)
            return false;
        if (m_StartPos.X > endX)
            OnHorizontalNext(false);
        else
            OnHorizontalPrev(false);
        return true;
    }

    /// <summary>The page that the drag has led to.</summary>
    public void UpdateIndex()
    {
        if (m_IsInfiniteScroll)
            return;
        var position = m_ScrollRect.NormalizedPosition;
        if (m_ScrollRect.Horizontal && m_HorizontalIndex > 0)
            hIndex = PageAt(position.X, hPerPage, hIndex, m_HorizontalIndex);
        if (m_ScrollRect.Vertical && m_VerticalIndex > 0)
            vIndex = PageAt(position.Y, vPerPage, vIndex, m_VerticalIndex);
    }

    int PageAt(float position, float perPage, int current, int pages)
    {
        if (perPage == 0f)
            return 0;
        var moved = position - perPage * current;
        if (moved == 0f)
            return current;
        var place = position / perPage;
        var turns = MathF.Abs(moved) >= perPage * m_NeedMoveSizeRate;
        var page = m_IsJustSnap ? MathF.Round(place) : moved > 0f == turns ? MathF.Ceiling(place) : MathF.Floor(place);
        return Math.Clamp((int)page, 0, pages - 1);
    }
}
