namespace Tomoshibi;

/// <summary>How a list of players is sorted, and whom it shows.</summary>
public class FollowSortVO
{
    public enum FollowSort_Order
    {
        DESCENDING,
        ASCENDING,
    }

    public enum ViewFilter_Type
    {
        BlockList,
        Max,
    }

    public int m_SortKind;
    public int m_SortOrderMode;
    /// <summary>True for who is shown.</summary>
    public List<bool> m_ViewFilter = [true];

    public void Copy(FollowSortVO a_FollowSortVO)
    {
        (m_SortKind, m_SortOrderMode) = (a_FollowSortVO.m_SortKind, a_FollowSortVO.m_SortOrderMode);
        m_ViewFilter = [.. a_FollowSortVO.m_ViewFilter];
    }
}
