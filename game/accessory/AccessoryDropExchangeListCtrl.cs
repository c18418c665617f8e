/*
 * Shows the exchange offers of goods type sol in a scrolling list and remembers the one that was
 * tapped. The owner calls CheckExistsSoulTypeGoodsInExchangeList first, then Make, and UpdateList
 * when the offers or the display type change. Both fill m_SelectList, and the scroll then asks
 * OnUpdateItem to draw each row from it by index. A tap goes from the row to Choose, which stores
 * the offer and the row before it tells the owner. Opening and closing are requests that Update
 * serves through the PanelSwitch.
 */
namespace Tomoshibi;

/// <summary>What can be had for things that the player has gathered: everything, or only what can be paid now.</summary>
public sealed class AccessoryDropExchangeListCtrl : Component, IInfiniteScrollSetup
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Node m_ObjectEmptyList = null!;
    [Wired] ButtonCtrl m_ExchangeEnableButton = null!;
    [Wired] Image m_ExchangeEnableButtonImage = null!;
    [Wired] Sprite m_ExchangeEnableButtonSprite_Selected = null!, m_ExchangeEnableButtonSprite_Unselected = null!;
    [Wired] Animator m_DropExchangeButtonAnimator = null!;

    readonly List<ExchangerVO> m_SelectList = [];
    Action? m_CallbackContent;
    Animator? m_Animator;
    PanelSwitch? panel;
    bool m_IsDispEnableButton;
    ExchangerVO? m_SelectedExchangerVO;
    /// <summary>There is nothing of the kind at all.</summary>
    bool m_IsNotExistExchangeItems = true;

    /// <summary>
    /// Made at first use, and m_Animator is set along with it. Open and Close rely on that
    /// animator, so the panel must have been used before either is called.
    /// </summary>
    PanelSwitch Panel => panel ??= new(m_Animator = Get<Animator>());

    /// <summary>The row that was tapped last.</summary>
    public AccessoryDropExchangeContentCtrl? m_SelectedContentCtrl { get; private set; }

    /// <summary>
    /// Refilling the list does not change the choice. It stays until another row is tapped or the
    /// owner sets it through UpdateSelectedItemVO.
    /// </summary>
    public ExchangerVO? GetSelectedItemVO() => m_SelectedExchangerVO;
    public void UpdateSelectedItemVO(ExchangerVO? offer) => m_SelectedExchangerVO = offer;

    public bool IsOpen() => Panel.IsOpen;
    public bool IsClose() => !Node.ActiveInScene || Panel.IsClose;

    public void OpenRq()
    {
        // An inactive node counts as closed in IsClose, so it is switched on before the request.
        Node.Active = true;
        Panel.OpenRq();
    }

    public void CloseRq() => Panel.CloseRq();
    public void Open() => m_Animator!.SetTrigger("Open");
    public void Close() => m_Animator!.SetTrigger("Close");

    protected override void Awake() => m_ExchangeEnableButton.SetTitle(text_mast_Proxy.Get_string("ACCESSORY_EXCHANGEABLE"));
    protected override void Update() => Panel.Serve(Open, Close);

    /// <summary>
    /// Has to run before Make: the flag starts as true, and while it is true Fill leaves the list
    /// empty.
    /// </summary>
    public void CheckExistsSoulTypeGoodsInExchangeList() =>
        m_IsNotExistExchangeItems = !SVO.m_ExchangerList.Exists(static offer => offer.goods_type == ExchangerVO.GoodsType.sol);

    /// <param name="callbackContent">A row was tapped; the list knows which.</param>
    /// <param name="callbackToggle">The player wants to see the others.</param>
    public void Make(Action? callbackContent, Action? callbackToggle, ExchangerDisplayType type)
    {
        m_CallbackContent = callbackContent;
        m_ExchangeEnableButton.SetOnPointerClickCallback(callbackToggle);
        // Lets OpenDropEnableButton play its animation once more for the new list.
        m_IsDispEnableButton = false;
        // Without rows the scroll is not set up at all; UpdateList does that when the first rows
        // appear.
        if (Fill(type))
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_SelectList.Count);
    }

    public void UpdateList(ExchangerDisplayType type)
    {
        if (!Fill(type))
            return;
        // A list that was empty from the start has no rows yet.
        if (m_InfiniteScroll.isInitListComplete)
            m_InfiniteScroll.UpdateList(this, m_ScrollRect.Content!, m_SelectList.Count, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_SelectList.Count);
    }

    /// <summary>False when there is no row.</summary>
    bool Fill(ExchangerDisplayType type)
    {
        m_SelectList.Clear();
        if (!m_IsNotExistExchangeItems)
            CreateExchangeList(type);
        // The notice for an empty list and the scroll view are opposites, so exactly one of them
        // is on.
        m_ObjectEmptyList.Active = m_SelectList.Count == 0;
        m_ScrollRect.Node.Active = m_SelectList.Count > 0;
        return m_SelectList.Count > 0;
    }

    public void CreateExchangeList(ExchangerDisplayType type)
    {
        // Fill has cleared the list already, but this method is public and would otherwise add the
        // same offers twice when called by itself.
        m_SelectList.Clear();
        m_SelectList.AddRange(SVO.m_ExchangerList.Where(offer => offer.goods_type == ExchangerVO.GoodsType.sol && IsAddableIntoList(offer, type)));
    }

    /// <summary>
    /// All lets each offer through. Any other type asks for both the materials and remaining stock,
    /// so an offer that the player can pay for but that has no stock left is listed only under All.
    /// </summary>
    public static bool IsAddableIntoList(ExchangerVO offer, ExchangerDisplayType type) =>
        type == ExchangerDisplayType.All || (IsExchangeMaterial(offer.consume_item_info)
            && Shop_ExchangeItemListCtrl.IsExchangeStock(offer.term_times, offer.stock_num_per_term));

    /// <summary>The player has all of it.</summary>
    public static bool IsExchangeMaterial(string consume_item_info) =>
        ExchangerMaterialItemData.ListOf(consume_item_info).TrueForAll(static material => material.IsFullMaterial());

    /// <summary>The button that chooses comes in once for each list.</summary>
    public void OpenDropEnableButton()
    {
        // UpdateList does not reset the flag, so changing the filter doesn't play the animation
        // again.
        if (m_IsDispEnableButton)
            return;
        m_IsDispEnableButton = true;
        m_DropExchangeButtonAnimator.SetTrigger("Open");
    }

    public void ChangeSpriteDisplayButton(bool selected) =>
        m_ExchangeEnableButtonImage.Sprite = selected ? m_ExchangeEnableButtonSprite_Selected : m_ExchangeEnableButtonSprite_Unselected;

    /// <summary>
    /// Connects the drawing of rows to the scroll; until this has run, OnUpdateItem isn't called
    /// through it.
    /// </summary>
    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        var row = obj.Get<AccessoryDropExchangeContentCtrl>()!;
        // The scroll may ask for places beyond the list. With three offers, indexes 0 to 2 are
        // drawn, while -1 and 3 hide the row and end its slide at once.
        obj.Active = itemIndex >= 0 && itemIndex < m_SelectList.Count;
        if (obj.Active)
            row.Init(m_SelectList[itemIndex], Choose);
        else
            row.GetSlideContent().SetForceFinish();
    }

    /// <summary>
    /// The callback carries no argument, so both fields must be set before it runs; the owner reads
    /// them from there.
    /// </summary>
    void Choose(AccessoryDropExchangeContentCtrl row, ExchangerVO offer)
    {
        (m_SelectedExchangerVO, m_SelectedContentCtrl) = (offer, row);
        m_CallbackContent?.Invoke();
    }
}
