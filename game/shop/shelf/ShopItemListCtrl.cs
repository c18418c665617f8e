/*
 * Keeps the goods of the chosen view that are still for sale and shows them in rows that are used
 * again and again. ChangeList filters into m_current, UpdateList gives the scroll the new count,
 * and OnUpdateItem fills a row by its index. A tap that counts stores row and entry, which the
 * purchase code reads later. CoRemove lets a sold-out entry fade before it leaves m_current.
 */
using System.Collections;
using static Tomoshibi.ShopItemListVO;
using static Tomoshibi.SQ_ShopCtrl;

namespace Tomoshibi;

/// <summary>The shelf: one list for all kinds of goods, and under it the pages that the law asks for.</summary>
public sealed class ShopItemListCtrl : ShopListCtrlBase
{
    [Wired] Node m_ObjectEmptyList = null!;
    [Wired] Text m_TextEmptyList = null!;
    [Wired] ButtonCtrl m_ButtonCommercialLaw = null!, m_ButtonSettlementFund = null!;
    Func<bool, bool>? m_CallbackContent;
    List<ShopItemVO> m_current = [];
    bool m_IsCreateList;

    ShopItemContentCtrl? m_SelectedContentCtrl;
    ShopItemVO? m_SelectedItemVO;

    /// <summary>
    /// Evaluated anew at each use, so it follows the rows as they change; inactive rows are left
    /// out.
    /// </summary>
    IEnumerable<ShopItemContentCtrl> ShopListItem =>
        m_InfiniteScroll.m_ItemList.Where(static row => row.Active).Select(static row => row.Get<ShopItemContentCtrl>()!);

    /// <summary>Chosen last; null before that.</summary>
    public ShopItemVO? GetSelectedItemVO() => m_SelectedItemVO;

    /// <param name="callbackContent">Gets whether the tapped entry costs money; says whether the tap counts.</param>
    public void Init(Func<bool, bool>? callbackContent, Action? callbackCommercial, Action? callbackSettlement)
    {
        m_CallbackContent = callbackContent;
        m_TextEmptyList.Value = text_mast_Proxy.Get_string("SHOP_ITEM_NO_LIST");
        m_ButtonCommercialLaw.SetOnPointerClickCallback(callbackCommercial);
        m_ButtonSettlementFund.SetOnPointerClickCallback(callbackSettlement);
    }

    /// <summary>What is still for sale there. The counter has no list here: the present one stays.</summary>
    public void ChangeList(VIEW view)
    {
        var goods = SVO.shop_item_list;
        if (view is not (VIEW.ITEM or VIEW.IAP or VIEW.COSTUME or VIEW.RECOMMENDED))
            return;
        var source = view switch
        {
            VIEW.ITEM => goods.ItemList,
            VIEW.IAP => SVO.shop_iap_list.IapList,
            VIEW.COSTUME => goods.CostumeList,
            _ => goods.RecommendedList
        };
        // FindAll makes a new list, so removing an entry here leaves the lists in SVO as they
        // were. A missing source becomes an empty list.
        m_current = source?.FindAll(static entry => entry.IsForSale) ?? [];
        UpdateList(true);
    }

    public override void UpdateList(bool isScrollReset)
    {
        m_ObjectEmptyList.Active = m_current.Count == 0;
        m_ScrollRect.Node.Active = m_current.Count > 0;
        // The scroll is set up at the first call and only updated after that.
        if (m_IsCreateList)
            m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_current.Count, isScrollReset);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_current.Count);
        m_IsCreateList = true;
    }

    public void RemoveItem(ShopItemVO entry) => m_current.Remove(entry);

    /// <summary>Its stock may have changed.</summary>
    public void UpdateSelectedContent()
    {
        if (m_SelectedContentCtrl != null)
            m_SelectedContentCtrl.UpdateStock();
    }

    /// <summary>Nothing is left of it: its row fades, and those below close up.</summary>
    public IEnumerator CoRemove(ShopItemVO entry)
    {
        // An entry that is not among the present goods, for instance after a change of tab, needs
        // no removal.
        if (!m_current.Contains(entry))
            yield break;
        var row = ShopListItem.FirstOrDefault(row => row.ShopItemVO == entry);
        // An entry scrolled out of sight may have no row; it is then removed without animation.
        if (row != null)
        {
            var below = ShopListItem.Where(other => other.IndexId > row.IndexId).ToList();
            row.FadeOut();
            // Gives the animator a frame to leave its rest state; asked at once,
            // IsAnimationPlaying could still be false.
            yield return null;
            while (row.IsAnimationPlaying)
                yield return null;
            foreach (var other in below)
                other.SildeIn();
            yield return null;
            // The rows below start together, so the first stands for them; with none below, the
            // wait ends at once.
            while (below is [var first, ..] && first.IsAnimationPlaying)
                yield return null;
        }
        // Removed only now, so that indexes hold during the animation. Of A, B and C without B,
        // the row at index 1 is filled with C, and the reset takes back its slide.
        RemoveItem(entry);
        UpdateList(false);
        foreach (var other in ShopListItem)
            other.AnimationReset();
    }

    public override void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public override void OnUpdateItem(int itemIndex, Node obj)
    {
        var row = obj.Get<ShopItemContentCtrl>()!;
        // An index outside the goods hides the row, and its slide is ended by force.
        obj.Active = itemIndex >= 0 && itemIndex < m_current.Count;
        if (!obj.Active)
        {
            row.GetSlideContent().SetForceFinish();
            return;
        }
        row.Init(m_current[itemIndex], (chosen, entry) =>
        {
            // The choice is stored only if the callback says true; without a callback nothing is
            // chosen.
            if (m_CallbackContent?.Invoke(entry.type == ViewType.IapItem) == true)
                (m_SelectedContentCtrl, m_SelectedItemVO) = (chosen, entry);
        }, itemIndex);
    }

    protected override void SetSlideContents() => m_Sliding.NameRows(static row => row.Get<ShopItemContentCtrl>()!.GetSlideContent());
}
