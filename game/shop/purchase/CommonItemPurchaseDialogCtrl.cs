/*
 * Takes the player's choice of count and coins for one good. Init connects the buttons and borrows
 * the item icon, and must run before OpenRqWithItem, which stores the good, sets the count's
 * range, fills the texts and opens the panel. A coin button notes the currency and tells the owner
 * whether the coins suffice, but neither buys nor closes. The owner therefore calls CloseRq
 * itself, and UpdateAfterBuy once the purchase has gone through.
 */
namespace Tomoshibi;

/// <summary>
/// Lets the player choose how many of a good to buy, and with which coins. Its owner asks again, buys, and tells it with <see cref="UpdateAfterBuy"/>.
/// The actions for buying and for closing run once an opening.
/// </summary>
public sealed partial class CommonItemPurchaseDialogCtrl : BaseDialogCtrl
{
    public enum DIALOG_TYPE { NONE, ITEM }

    public enum PURCHASE_TYPE { SILVER, GOLD, COPPER }

    [Wired] Animator m_Animator = null!;
    [Wired] Node m_ParentItemIconCtrl = null!;
    [Wired] CommonSelectNumButtonCtrl m_SelectNumButton = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!;
    [Wired] ButtonCtrl m_ButtonPurchaseGold = null!;
    [Wired] ButtonCtrl m_ButtonPurchaseSilverOn = null!;
    [Wired] ButtonCtrl m_ButtonPurchaseCopper = null!;
    [Wired] ButtonCtrl m_ButtonIteminfo = null!;
    PanelSwitch? panel;
    Action<bool>? m_CallbackPurchase;
    Action? m_CallbackClose;
    Action<ShopItemListVO.ShopItemVO>? m_CallbackShopItemInfo;
    DIALOG_TYPE m_DialogType;
    PURCHASE_TYPE m_PurchaseType;
    cItemIconController m_ItemIcon = null!;
    /// <summary>
    /// An empty good stands here until the first opening, so that reading it earlier doesn't meet
    /// null.
    /// </summary>
    ShopItemListVO.ShopItemVO m_ShopItemVO = new();

    /// <summary>
    /// Made at first use, with the back action leading to the same handler as the close button.
    /// </summary>
    PanelSwitch Panel => panel ??= new(m_Animator, back: OnClickClose);

    public ShopItemListVO.ShopItemVO ShopItemVO => m_ShopItemVO;

    /// <summary>Sold out.</summary>
    public bool IsFull() => m_ShopItemVO is { max_stock_num: not -1, stock_num: 0 };
    public bool IsPurchasedGold() => m_PurchaseType == PURCHASE_TYPE.GOLD;
    /// <summary>
    /// Reads the coins last chosen, which outlast closing; before any choice it is silver, the
    /// first value of the enum.
    /// </summary>
    public string GetPurchaseCurrency() =>
        m_PurchaseType switch { PURCHASE_TYPE.GOLD => SVO.CURRENCY_GOLD, PURCHASE_TYPE.COPPER => SVO.CURRENCY_COPPER, _ => SVO.CURRENCY_SILVER };
    public int GetSelectedCount() => m_SelectNumButton.SelectedCount;
    public string GetSelectItemName() => shop_mast_Proxy.GetItemMasterFromGoodsId(m_ShopItemVO.goods_id)?.name ?? "";

    public void SetActive(bool active) => Node.Active = active;
    public bool IsOpen() => Panel.IsOpen;
    public bool IsClose() => Panel.IsClose;

    protected override void Update() => Panel.Serve();

    public void Init()
    {
        m_TextOwnItemParam.Value = text_mast_Proxy.Get_string("TEXT_STOCK_NUM");
        m_TextItemOwnCountParam.Value = text_mast_Proxy.Get_string("SHOP_ITEM_OWN_LABEL");
        m_TextButtonPurchaseSilver.Value = text_mast_Proxy.Get_string("SHOP_PURCHASE_SILVER_BUTTON_LABEL");
        m_TextButtonPurchaseCopper.Value = text_mast_Proxy.Get_string("SHOP_PURCHASE_COPPER_BUTTON_LABEL");
        // Asked for once, so a second Init doesn't take another icon from the pool.
        if (m_ItemIcon == null)
            m_ItemIcon = SA.m_ItemIconPoolCtrl.Request(m_ParentItemIconCtrl);
        m_ButtonClose.SetOnPointerClickCallback(OnClickClose);
        m_ButtonPurchaseGold.SetOnPointerClickCallback(OnClickPurchaseWithGoldCoin);
        m_ButtonPurchaseSilverOn.SetOnPointerClickCallback(OnClickPurchaseWithSilverCoin);
        m_ButtonPurchaseCopper.SetOnPointerClickCallback(OnClickPurchaseWithCopperCoin);
        m_ButtonIteminfo.SetOnPointerClickCallback(OnClickPurchaseWithIteminfo);
        m_SelectNumButton.Init(_ => UpdateSelectCountButton());
    }

    /// <param name="callbackPurchase">Gets whether the player has enough of the chosen coins.</param>
    public void OpenRqWithItem(ShopItemListVO.ShopItemVO shopItemVO, Action<bool>? callbackPurchase,
        Action? callbackClose, Action<ShopItemListVO.ShopItemVO>? callbackShopItemInfo, bool isPlaySe)
    {
        m_DialogType = DIALOG_TYPE.ITEM;
        m_ShopItemVO = shopItemVO;
        // Fills the texts before the panel opens, so that the previous good isn't seen.
        ShowItem();
        // Must come before UpdateAll, which reads the selected count. With 7 left the range ends
        // at 7; with unlimited stock and a stock_num of 0 it ends at purchaseMaxCount; sold out,
        // the upper end is 0.
        m_SelectNumButton.SetRange(1, CountLimit);
        UpdateAll();
        OpenRq(callbackPurchase, callbackClose, callbackShopItemInfo, isPlaySe);
    }

    /// <summary>
    /// Opens with whatever good is already set, and puts fresh callbacks in place of those used up
    /// or left from last time.
    /// </summary>
    public void OpenRq(Action<bool>? callbackPurchase, Action? callbackClose, Action<ShopItemListVO.ShopItemVO>? callbackShopItemInfo, bool isPlaySe)
    {
        Panel.OpenRq();
        (m_CallbackPurchase, m_CallbackClose, m_CallbackShopItemInfo) = (callbackPurchase, callbackClose, callbackShopItemInfo);
        if (isPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    public void CloseRq(bool isPlaySe)
    {
        Panel.CloseRq();
        if (isPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
    }

    /// <summary>The chosen count has been bought.</summary>
    public void UpdateAfterBuy()
    {
        // Taken off before SetRange, which may change the selected count. With 5 left and 2
        // bought, 3 remain and the new range is 1 to 3.
        m_ShopItemVO.stock_num -= GetSelectedCount();
        m_SelectNumButton.SetRange(1, CountLimit);
        UpdateAll();
    }

    protected override void OnDestroy()
    {
        Panel.CloseRq();
        // The icon belongs to the pool and is only borrowed here.
        SA.m_ItemIconPoolCtrl.Return(m_ItemIcon);
    }

    /// <summary>What is left, or as many as may be bought at once.</summary>
    int CountLimit => m_ShopItemVO.stock_num > 0 ? m_ShopItemVO.stock_num : IsFull() ? 0 : OutGameConst.purchaseMaxCount;

    void OnClickClose()
    {
        if (m_CallbackClose is not { } close)
            return;
        // Cleared before the call, so that a second tap does nothing and a callback that opens the
        // dialog again doesn't lose its new one.
        m_CallbackClose = null;
        close();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
    }

    void OnClickPurchaseWithSilverCoin()
    {
        // Asked again at the click, so the callback for silver, as for copper, only ever gets
        // true; false can come from gold alone.
        if (IsEnoughSilver())
            Purchase(PURCHASE_TYPE.SILVER, true);
    }

    void OnClickPurchaseWithCopperCoin()
    {
        if (IsEnoughCopper())
            Purchase(PURCHASE_TYPE.COPPER, true);
    }

    void OnClickPurchaseWithGoldCoin()
    {
        // While is_obt_progress is set, too little gold brings up an error dialog and not the
        // owner's callback, which stays in place for another try. Once a choice has been made, the
        // null check keeps that dialog from appearing.
        if (m_CallbackPurchase is not null && SVO.common_defines.is_obt_progress && !IsEnoughGold())
            SA.m_CommonDialogCtrl.OpenShopOBTError(null);
        else
            Purchase(PURCHASE_TYPE.GOLD, IsEnoughGold());
    }

    void OnClickPurchaseWithIteminfo()
    {
        // Not cleared like the other two, since the details may be looked at again and again
        // during one opening.
        if (m_CallbackShopItemInfo is not { } show)
            return;
        show(m_ShopItemVO);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    void Purchase(PURCHASE_TYPE type, bool isEnough)
    {
        // A click on a sold-out good leaves the callback in place.
        if (m_CallbackPurchase is not { } purchase || IsFull())
            return;
        m_CallbackPurchase = null;
        // Set before the callback runs, as the owner then asks for the currency and the confirm
        // message, and both depend on it.
        m_PurchaseType = type;
        purchase(isEnough);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }
}
