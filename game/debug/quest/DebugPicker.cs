/*
 * Shows rows in a scroll that asks for them by index. ShowRows sets the scroll up the first time
 * and only updates it later. OnPostSetupItems gives the scroll OnUpdateItem, which lets the
 * subclass fill a node.
 */
namespace Tomoshibi;

/// <summary>A list of rows to choose from.</summary>
public abstract class DebugPicker<TRow> : Component, IInfiniteScrollSetup
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;

    bool m_IsCreatedList;
    IReadOnlyList<TRow> rows = [];

    protected abstract void Fill(Node item, TRow row);

    protected void ShowRows(IReadOnlyList<TRow> shown)
    {
        // Set before the scroll is touched, because its callbacks read it.
        rows = shown;
        if (m_IsCreatedList)
            m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, rows.Count, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, rows.Count);
        m_IsCreatedList = true;
    }

    public void SetActiveScroll(bool isActive) => m_ScrollRect.Node.Active = isActive;

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    /// <summary>
    /// An index outside the rows hides its node: with three rows, -1 and 3 stay empty.
    /// </summary>
    public void OnUpdateItem(int itemIndex, Node obj)
    {
        obj.Active = itemIndex >= 0 && itemIndex < rows.Count;
        if (obj.Active)
            Fill(obj, rows[itemIndex]);
    }
}
