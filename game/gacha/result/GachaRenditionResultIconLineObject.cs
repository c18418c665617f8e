/*
 * Spreads up to five prizes over the row's wired cells in order and switches off the cells left
 * without one.
 */
namespace Tomoshibi;

/// <summary>One line of a long list.</summary>
public sealed class GachaRenditionResultIconLineObject : Component
{
    public const int MAX_ICON_OBJECT_NUM = 5;

    [Wired] GachaRenditionResultIconParent[] m_IconObjectList = [];

    public void SetIcon(IReadOnlyList<GachaRenditionResultIconStruct> prizes)
    {
        // A longer list is ignored whole, so the row keeps what it showed before.
        if (prizes.Count > MAX_ICON_OBJECT_NUM)
            return;
        foreach (var (place, cell) in m_IconObjectList.Index())
        {
            cell.Node.Active = place < prizes.Count;
            if (place < prizes.Count)
                cell.Set(prizes[place]);
        }
    }
}
