/*
 * Feeds titles to an endlessly scrolling grid whose few cells are reused. SetList stores the
 * titles and sets up the grid, and OnUpdateItem fills a cell when an index comes into view.
 */
namespace Tomoshibi;

/// <summary>Titles on the shelves of a cabinet, four to each.</summary>
public sealed class AwardScrollCtrl : GridLayoutInfiniteScroll
{
    List<AwardVO> m_ContentList = [];

    /// <summary>Is told whose icon was tapped.</summary>
    public Action<string>? m_OnButtonCallback { get; set; }

    public void SetList(List<AwardVO> awards)
    {
        // Stored before the grid is set up, so that cells updated from then on index the new list.
        m_ContentList = awards;
        InitForLimited(awards.Count, true);
    }

    public void ReturnAllPoolIcon()
    {
        foreach (var cell in m_TwoAxisInfiniteScroll.m_ItemList)
        {
            cell.Active = false;
            cell.Get<AwardContentCtrl>()!.ReturnPoolIcon();
        }
    }

    public override void OnUpdateItem(int itemIndex, Node obj)
    {
        base.OnUpdateItem(itemIndex, obj);
        // The base call settles whether the cell is in use; only then is itemIndex looked up in
        // the list.
        if (obj.Active)
            obj.Get<AwardContentCtrl>()!.MakeIcon(m_ContentList[itemIndex], m_OnButtonCallback);
    }
}
