/*
 * Builds an item for each owned background and keeps the mark on the chosen one. Make creates the
 * items while there are none and otherwise only refreshes them. SetButtonCallback supplies the
 * click handler, and SelectListContents moves the mark only when that handler answers true.
 */
namespace Tomoshibi;

/// <summary>The places that the player owns. It marks and tells the choice; showing and keeping it are others' business.</summary>
public sealed class ChangeBackgroundCtrl : Component
{
    const string ItemTypeBackground = "bg";

    [Wired] Node m_changeBackgroundItemPrefab = null!;
    [Wired] Node m_StatusObject = null!;
    [Wired] Node m_Parent = null!;
    [Wired] ButtonCtrl m_DecisionButtonCtrl = null!, m_CancelButtonCtrl = null!;

    /// <summary>False when the choice is not taken.</summary>
    Func<string, bool>? m_itemClickAction;
    ChangeBackgroundItem[] m_ChangeBackgroundItemArray = [];

    public Node statusObject => m_StatusObject;

    public void SetButtonCallback(Action decision, Action cancel, Func<string, bool> itemClick)
    {
        m_DecisionButtonCtrl.SetOnPointerClickCallback(decision);
        m_CancelButtonCtrl.SetOnPointerClickCallback(cancel);
        m_itemClickAction = itemClick;
    }

    public void Make()
    {
        // A filled array is kept, so the indexes that the items were given stay valid.
        if (m_ChangeBackgroundItemArray.Length == 0)
            m_ChangeBackgroundItemArray = [.. SVO.item_list.items.Where(static item => item.item_type == ItemTypeBackground)
                .Select((item, i) => CreateItem(i, item.item_id))];
        foreach (var item in m_ChangeBackgroundItemArray)
        {
            // The viewed person may be another one than at the last call, so the comparison is
            // renewed before the mark is drawn from it.
            item.Refresh();
            item.ChangeSprite(item.isInitialBackground);
        }
    }

    /// <summary>The person's own place stands first.</summary>
    ChangeBackgroundItem CreateItem(int index, string bg_id)
    {
        var item = Node.Copy(m_changeBackgroundItemPrefab, m_Parent).Get<ChangeBackgroundItem>()!;
        item.Init(index, bg_id, SelectListContents);
        // Only the node moves; the array keeps its order, so the index still finds this item.
        if (bg_id == SVO.on_view_chara.m_chara_mast_VO?.default_bg)
            item.Node.MoveToBack();
        return item;
    }

    void SelectListContents(int index, string bg_id)
    {
        // A missing handler gives null, which counts as a refusal like false.
        if (m_itemClickAction?.Invoke(bg_id) != true)
            return;
        foreach (var (i, item) in m_ChangeBackgroundItemArray.Index())
            item.ChangeSprite(i == index);
    }

    public void SetInitialBackground(string bg_id)
    {
        foreach (var item in m_ChangeBackgroundItemArray)
            item.SetInitialBackground(bg_id);
    }
}
