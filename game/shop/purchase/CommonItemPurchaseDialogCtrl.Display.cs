/*
 * Works out and writes what the purchase dialog shows. ShowItem writes what depends on the good
 * alone, UpdateAll the stock, sale and coins, and UpdateSelectCountButton what changes with the
 * chosen count. The numbers come from m_ShopItemVO, the selected count and the player's data in
 * SVO, so the good and the range of the count must be set before UpdateAll. The IsEnough methods
 * serve the buttons here as well as the handlers of their clicks.
 */
using System.Globalization;

namespace Tomoshibi;

public sealed partial class CommonItemPurchaseDialogCtrl
{
    const int CoinDigits = 6;

    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    [Wired] Text m_TextTitle = null!;
    [Wired] Text m_TextOwnItemParam = null!;
    [Wired] Text m_TextOwnItemValue = null!;
    [Wired] Text m_TextOwnItemAfterValue = null!;
    [Wired] Text m_TextOwnSilverCoinValue = null!;
    [Wired] Text m_TextOwnSilverCoinAfterValue = null!;
    [Wired] Node m_ObjectSilverParent = null!;
    [Wired] Text m_TextOwnGoldCoinValue = null!;
    [Wired] Text m_TextOwnGoldCoinAfterValue = null!;
    [Wired] Node m_ObjectGoldParent = null!;
    [Wired] Text m_TextOwnCopperCoinValue = null!;
    [Wired] Text m_TextOwnCopperCoinAfterValue = null!;
    [Wired] Node m_ObjectCopperParent = null!;
    [Wired] Text m_TextItemName = null!;
    [Wired] Text m_TextItemDescription = null!;
    [Wired] Node m_ObjectItemDescriptionParent = null!;
    /// <summary>What is left of the good.</summary>
    [Wired] Text m_TextItemOwnCountParam = null!;
    [Wired] Text m_TextItemOwnCountValue = null!;
    [Wired] Text m_TextButtonPurchaseGold = null!;
    [Wired] Text m_TextButtonPurchaseSilver = null!;
    [Wired] Text m_TextButtonPurchaseCopper = null!;
    [Wired] Text m_TextSaleValue = null!;
    [Wired] Node m_ObjectSaleParent = null!;

    /// <summary>
    /// The price is widened before it is multiplied, so the total is worked out as a long. The
    /// result may be negative, which means the coins don't suffice: 500 coins, a price of 200 and a
    /// count of 3 give -100.
    /// </summary>
    long SilverAfter => SVO.user_data.silver_coin - (long)m_ShopItemVO.silver_price * GetSelectedCount();
    long CopperAfter => SVO.user_data.copper_coin - (long)m_ShopItemVO.copper_price * GetSelectedCount();
    long GoldAfter => SVO.user_data.gold_coin - (long)m_ShopItemVO.gold_price * GetSelectedCount();

    /// <summary>The question before the purchase.</summary>
    public string GetConfirmMessage()
    {
        // Goes by the coins last chosen, so it is to be asked after a purchase button has set
        // m_PurchaseType. Silver is the default.
        var (currency, price) = m_PurchaseType switch
        {
            PURCHASE_TYPE.GOLD => (text_mast_Proxy.Get_string("SHOP_GOLD_CURRENCY"), m_ShopItemVO.gold_price),
            PURCHASE_TYPE.COPPER => (text_mast_Proxy.Get_string("SHOP_COPPER_CURRENCY"), m_ShopItemVO.copper_price),
            _ => (text_mast_Proxy.Get_string("SHOP_SILVER_CURRENCY"), m_ShopItemVO.silver_price),
        };
        // The text's placeholders are filled in this order: currency, total price, name, count. At
        // a price of 200 and a count of 3 the total is 600.
        return string.Format(culture, text_mast_Proxy.Get_string("SHOP_ITEM_PURCHASE_CONFIRM_MESSAGE"),
            currency, (long)price * GetSelectedCount(), m_TextItemName.Value, GetSelectedCount());
    }

    /// <summary>The player's coins may have changed.</summary>
    public void UpdateCurrency()
    {
        m_TextOwnSilverCoinValue.Value = SVO.user_data.silver_coin.ToStringNumberDigit(CoinDigits);
        // Copper goes through GetDispCopperCoin for display, but CopperAfter and IsEnoughCopper
        // reckon with the player's own number.
        m_TextOwnCopperCoinValue.Value = OutGameUtility.GetDispCopperCoin(SVO.user_data.copper_coin).ToStringNumberDigit(OutGameConst.CopperStringLength);
        m_TextOwnGoldCoinValue.Value = SVO.user_data.gold_coin.ToStringNumberDigit(CoinDigits);
    }

    /// <summary>Who has none never has enough, not even for what costs nothing.</summary>
    bool IsEnoughSilver() => SVO.user_data.silver_coin != 0 && SilverAfter >= 0;
    /// <summary>
    /// Spending everything is allowed: 300 coins for a total of 300 leave 0, which is enough, while
    /// a total of 301 is not.
    /// </summary>
    bool IsEnoughCopper() => SVO.user_data.copper_coin != 0 && CopperAfter >= 0;
    bool IsEnoughGold() => SVO.user_data.gold_coin != 0 && GoldAfter >= 0;

    void ShowItem()
    {
        m_TextTitle.Value = text_mast_Proxy.Get_string("SHOP_PURCHASE_ITEM_DIALOG_TITLE");
        m_TextItemName.Value = GetSelectItemName();
        m_TextItemDescription.Value = shop_mast_Proxy.GetItemMasterFromGoodsId(m_ShopItemVO.goods_id)?.desc.ToCorrectLine() ?? "";

        // Without a table row the icon falls back to the type for other items and to rarity 0.
        var row = item_mast_Proxy.GetItemMasterFromID(m_ShopItemVO.item_id);
        var type = row is null ? cItemIconController.TYPE_ITEM_OTHER : cItemIconController.GetIconType(row.icon_type, false);
        // Box extensions are drawn as UR, whatever rarity their row has.
        var rarity = item_mast_Proxy.IsEquipExtensionItem(m_ShopItemVO.item_id) || item_mast_Proxy.IsSkillExtensionItem(m_ShopItemVO.item_id) ? RarityType.UR
            : (RarityType)(row?.rarity ?? 0);
        m_ItemIcon.Initialize(type, m_ShopItemVO.item_id, null, rarity, Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);
        m_ItemIcon.SetActiveRarity(false);
    }

    void UpdateAll()
    {
        // A max_stock_num of -1 stands for unlimited stock, so a text takes the place of the
        // number.
        m_TextItemOwnCountValue.Value = m_ShopItemVO.max_stock_num == -1
            ? text_mast_Proxy.Get_string("SHOP_ITEM_OWN_INFINITE_VALUE") : m_ShopItemVO.stock_num.ToString(culture);
        UpdateSale();
        UpdateCurrency();
        UpdateSelectCountButton();
        m_ObjectItemDescriptionParent.Active = m_DialogType == DIALOG_TYPE.ITEM;
    }

    /// <summary>
    /// Runs from UpdateAll and, through the callback set in Init, when the count changes. The
    /// buttons belong here because a higher count can make the coins too few.
    /// </summary>
    void UpdateSelectCountButton()
    {
        m_TextOwnSilverCoinAfterValue.Value = AfterPurchase(SilverAfter);
        m_TextOwnCopperCoinAfterValue.Value = AfterPurchase(CopperAfter);
        m_TextOwnGoldCoinAfterValue.Value = AfterPurchase(GoldAfter);
        UpdatePurchaseButtons();

        // An item the player doesn't have isn't in the list and counts as 0.
        var owned = SVO.item_list.GetItemVoFromId(m_ShopItemVO.item_id)?.cnt ?? 0;
        m_TextOwnItemValue.Value = owned.ToString(culture);
        // One purchase may hold several items: owning 10 and buying 2 with an item_count of 5
        // gives 20.
        m_TextOwnItemAfterValue.Value = (owned + GetSelectedCount() * m_ShopItemVO.item_count).ToString(culture);
    }

    void UpdatePurchaseButtons()
    {
        // A price of 0 means the good isn't sold for that currency, and its display is hidden.
        m_ObjectSilverParent.Active = m_ShopItemVO.silver_price > 0;
        m_ObjectCopperParent.Active = m_ShopItemVO.copper_price > 0;
        m_ObjectGoldParent.Active = m_ShopItemVO.gold_price > 0;
        m_ButtonPurchaseSilverOn.SetInteractiveWithChild(IsEnoughSilver() && !IsFull());
        m_ButtonPurchaseCopper.SetInteractiveWithChild(IsEnoughCopper() && !IsFull());
        // Gold stays clickable when the coins don't suffice, unlike silver and copper, because
        // that click leads on to the offer of buying gold coins. The label tells the two cases
        // apart.
        m_ButtonPurchaseGold.SetInteractiveWithChild(!IsFull());
        m_TextButtonPurchaseGold.Value = text_mast_Proxy.Get_string(IsEnoughGold()
            ? "SHOP_PURCHASE_GOLD_BUTTON_LABEL" : "SHOP_PURCHASE_NOT_ENOUGH_GOLD_BUTTON_LABEL");
    }

    void UpdateSale()
    {
        m_ObjectSaleParent.Active = m_ShopItemVO.is_discount;
        // The end of the sale is worked out only for a discounted good; otherwise the hidden text
        // keeps its old value.
        if (!m_ShopItemVO.is_discount)
            return;
        var end = TimeUtil.ConvertUnixtimeToLocalDateTime(m_ShopItemVO.discount_to);
        m_TextSaleValue.Value = string.Format(culture,
            text_mast_Proxy.Get_string("SHOP_DISCOUNT_EVENT_LIMIT_FORMAT"), end.Month, end.Day, end.Hour, end.Minute);
    }

    /// <summary>
    /// Exactly 0 is shown as a number; a shortage is shown as text, never as a negative number.
    /// </summary>
    static string AfterPurchase(long coins) => coins < 0 ? text_mast_Proxy.Get_string("SHOP_PURCHASE_SHOP_NOT_ENOUGH") : coins.ToString(culture);
}
