/*
 * Shows the coin products in a scrolling list beside the gold the player owns, and passes taps on
 * to its owner. Init wires the buttons and builds the list; after that the owner opens and closes
 * the panel, while Update drives it frame by frame. Rows are filled on request from the shared
 * product list, so UpdateList has to follow a change in it. Nothing is bought here: the owner
 * reads the id of the tapped product.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The products of the store as a dialog over any scene.</summary>
public sealed class ShopIapListDialogCtrl : BaseDialogCtrl, IInfiniteScrollSetup
{
    const int CoinDigits = 6;

    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Animator m_Animator = null!;
    [Wired] Text m_TextOwnGoldValue = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!, m_ButtonCommercialLaw = null!, m_ButtonSettlementFund = null!;
    PanelSwitch? panel;
    Action? m_CallbackClose, m_CallbackIapContent;
    bool m_IsCreateList, m_IsPlaySe;
    ShopItemListVO.ShopItemVO? m_ShopItemVO;

    PanelSwitch Panel => panel ??= new(m_Animator, back: OnClickCloseButton);
    static List<ShopItemListVO.ShopItemVO> Products => SVO.shop_iap_list.IapList ?? [];

    /// <summary>
    /// 0 until a product has been tapped; afterwards the last one tapped, even when the dialog has
    /// been closed.
    /// </summary>
    public int GetSelectedIapId() => m_ShopItemVO?.id ?? 0;
    public void SetPlaySe(bool isPlaySe) => m_IsPlaySe = isPlaySe;
    public void SetActive(bool active) => Node.Active = active;
    public bool IsOpen() => Panel.IsOpen;
    public bool IsClose() => Panel.IsClose;

    protected override void Update()
    {
        Panel.Serve();
        // It always opens at its first product.
        if (!IsOpen())
            ToTop();
    }

    protected override void OnDestroy() => panel?.CloseRq();

    public void Init(Action? callbackIapContent, Action? callbackClose, Action? callbackCommercial, Action? callbackSettlement)
    {
        if (SVO.IsIphoneX())
            Node.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
        m_IsPlaySe = true;
        (m_CallbackIapContent, m_CallbackClose) = (callbackIapContent, callbackClose);
        UpdateGold();
        m_ButtonClose.SetOnPointerClickCallback(OnClickCloseButton);
        m_ButtonCommercialLaw.SetOnPointerClickCallback(callbackCommercial);
        m_ButtonSettlementFund.SetOnPointerClickCallback(callbackSettlement);
        UpdateList();
    }

    public void UpdateGold() => m_TextOwnGoldValue.Value = SVO.user_data.gold_coin.ToStringNumberDigit(CoinDigits);

    public void UpdateList()
    {
        // The scroll is set up once, by the first call; later calls only give it the new count.
        if (m_IsCreateList)
            m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, Products.Count, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, Products.Count);
        m_IsCreateList = true;
        m_ScrollRect.StopMovement();
    }

    public void OpenRq()
    {
        Panel.OpenRq();
        if (m_IsPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
    }

    public void CloseRq()
    {
        Panel.CloseRq();
        if (m_IsPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // The scroll may ask for rows beyond the list: with 3 products, 0 to 2 are filled, while
        // -1 and 3 are hidden.
        obj.Active = itemIndex >= 0 && itemIndex < Products.Count;
        if (obj.Active)
            obj.Get<ShopItemContentCtrl>()!.Init(Products[itemIndex], (_, product) =>
            {
                // Stored before the callback runs, so that the owner can ask for the selected id
                // inside it.
                m_ShopItemVO = product;
                m_CallbackIapContent?.Invoke();
            }, itemIndex);
    }

    void OnClickCloseButton()
    {
        // Without a callback the button and the back key do nothing, and make no sound either.
        if (m_CallbackClose is not { } close)
            return;
        close();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
    }

    void ToTop()
    {
        m_ScrollRect.StopMovement();
        m_InfiniteScroll.Node.AnchoredPosition = m_InfiniteScroll.Node.AnchoredPosition with { Y = 0f };
    }
}
