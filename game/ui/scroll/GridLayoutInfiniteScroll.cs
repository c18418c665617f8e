/*
 * Connects a two-axis recycling grid with a count of cells. InitForLimited stores the count and
 * hands itself to the grid as its source; the callbacks then size the content and hide objects
 * without a cell.
 */
namespace Tomoshibi;

/// <summary>Drives a grid for a number of cells; who derives from it fills them.</summary>
public class GridLayoutInfiniteScroll : Component, IInfiniteScrollSetup
{
    [Wired] protected TwoAxisInfiniteScroll m_TwoAxisInfiniteScroll = null!;
    [Wired(Optional = true)] protected ScrollView m_ScrollRect = null!;
    [Wired(Optional = true)] protected ScrollView? m_CustomScrollRect;
    protected int m_ContentNum;

    public void InitForLimited(int contentNum, bool isResetScrollPos)
    {
        // Stored before the grid is set up, since both callbacks read it.
        m_ContentNum = contentNum;
        var scrollView = m_CustomScrollRect != null ? m_CustomScrollRect : m_ScrollRect;
        m_TwoAxisInfiniteScroll.InitForLimited(this, scrollView, contentNum);
        if (isResetScrollPos)
            m_TwoAxisInfiniteScroll.ResetScrollPos(scrollView);
    }

    public virtual void OnPostSetupItems()
    {
        m_TwoAxisInfiniteScroll.onUpdateItem = OnUpdateItem;
        var line = m_TwoAxisInfiniteScroll.SubAxisItemCount;
        // Rounds up to whole lines: 10 cells at 4 per line need 3.
        m_TwoAxisInfiniteScroll.SetLength(m_TwoAxisInfiniteScroll.ItemScale * ((m_ContentNum + line - 1) / line));
    }

    public virtual void OnUpdateItem(int itemIndex, Node obj) => obj.Active = itemIndex >= 0 && itemIndex < m_ContentNum;
}
