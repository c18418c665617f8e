/*
 * Offers boosts for silver or gold in a scrolling list and remembers which currency was chosen.
 * Init stores the callbacks, reads the offers from the shop data and sets up the list, or
 * refreshes it when it already exists. The list then asks OnUpdateItem for each row, which hands
 * the item to the row together with Choose, and the caller reads the choice through
 * GetSelectedItem or IsSelectedGold.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>More boosts, for silver or for gold.</summary>
public sealed class QuestBoostRecoverDialogCtrl : RefillDialogCtrl
{
    Action? m_CallbackPurchaseIap;
    List<BoostCurrencyItem> m_BoostCurrencyItems = [];
    BoostCurrencyItem? m_SelectedBoostCurrencyItem;
    /// <summary>
    /// Buttons and scroll are set up at the first Init; later ones take the shorter way and refresh
    /// the rows.
    /// </summary>
    bool m_IsCreateList;

    public BoostCurrencyItem? GetSelectedItem() => m_SelectedBoostCurrencyItem;
    /// <summary>
    /// False, too, while nothing has been chosen.
    /// </summary>
    public bool IsSelectedGold() => m_SelectedBoostCurrencyItem?.Type == SVO.CURRENCY_GOLD;

    /// <param name="callbackPurchaseIap">The player has to buy gold first.</param>
    public void Init(Action? callbackContent, Action? callbackPurchaseIap, Action? callbackClose)
    {
        m_ScrollRect.StopMovement();
        (m_CallbackContent, m_CallbackPurchaseIap, m_CallbackClose) = (callbackContent, callbackPurchaseIap, callbackClose);
        m_TextTitle.Value = text_mast_Proxy.Get_string("QUEST_BOOST_RECOVER_LIST_TITLE");
        m_TextMessage.Value = text_mast_Proxy.Get_string("QUEST_BOOST_RECOVER_LIST_MESSAGE");
        // The spread runs the iterator here, so amounts and prices are those at the moment of
        // opening, until the next Init.
        m_BoostCurrencyItems = [.. Offers()];
        if (m_IsCreateList)
        {
            m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_BoostCurrencyItems.Count, true);
            return;
        }
        m_IsCreateList = true;
        SetPlaySe(true);
        m_ButtonClose.SetOnPointerClickCallback(OnClickCloseButton);
        m_OuterDialogButton.SetOnPointerClickCallback(OnClickCloseButton);
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_BoostCurrencyItems.Count);
    }

    public override void OnUpdateItem(int itemIndex, Node obj)
    {
        // An index outside the offers hides the row: with two offers, 0 and 1 are shown.
        obj.Active = itemIndex >= 0 && itemIndex < m_BoostCurrencyItems.Count;
        if (obj.Active)
            obj.Get<QuestBoostRecoverContentCtrl>()!.Init(m_BoostCurrencyItems[itemIndex], Choose, m_CallbackPurchaseIap);
    }

    void Choose(QuestBoostRecoverContentCtrl row, BoostCurrencyItem item)
    {
        m_CallbackContent?.Invoke();
        m_SelectedBoostCurrencyItem = item;
    }

    static IEnumerable<BoostCurrencyItem> Offers()
    {
        // The first shop entry of this category gives both prices; without one the list stays
        // empty.
        if (SVO.gold_shop.gold_shop_list.Find(static offer => offer.category == "expboost") is not { } offer)
            yield break;
        // A price of zero means that this currency isn't offered, so there are from zero to two
        // rows, silver before gold.
        if (offer.silver_coin != 0)
            yield return Offer(SVO.CURRENCY_SILVER, SVO.user_data.silver_coin, offer.silver_coin,
                "CURRENCY_SILVER_NAME", "QUEST_BOOST_RECOVER_ITEM_DESCRIPTION_FORMAT");
        if (offer.gold_coin != 0)
            yield return Offer(SVO.CURRENCY_GOLD, SVO.user_data.gold_coin, offer.gold_coin,
                "CURRENCY_GOLD_NAME", "QUEST_BOOST_RECOVER_ITEM_DESCRIPTION_GOLD_COIN_FORMAT");

        // In the description's format, {0} is the price and {1} the number of boosts.
        BoostCurrencyItem Offer(string type, int held, int price, [TextKey] string name, [TextKey] string description) => new()
        {
            Type = type, OwnCount = held, UseCount = price, Amount = offer.apply_num,
            ItemName = text_mast_Proxy.Get_string(name),
            ItemDescription = string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string(description), price, offer.apply_num),
        };
    }
}
