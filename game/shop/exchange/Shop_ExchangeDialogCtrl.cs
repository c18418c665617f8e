/*
 * Runs the choice of a count for one offer and keeps price, button and message in step with it.
 * InitDialog connects the buttons, SetInformation fills in an offer, and LoadIcons adds the
 * material icons afterwards. A new count arrives in OnChangeSelectNum, goes through
 * CountItemNumber to the material items as a difference, and ends in UpdateExchangeButtonAndText.
 * The dialog sends no request itself: it only calls the actions it was given, and their owner
 * reads countNumber and selectedExchangerVo.
 */
using static Tomoshibi.ItemInfoUtil;

namespace Tomoshibi;

/// <summary>Asks how often to exchange. Whoever opens it exchanges, closes it, and gives it the offer as it is afterwards.</summary>
public sealed class Shop_ExchangeDialogCtrl : StandardDialogCtrl
{
    [Wired] Text m_TitleText = null!, m_ExchangeMessageText = null!;
    [Wired] Shop_ExchangerItem m_ExchangerItem = null!;
    /// <summary>One of the two is shown.</summary>
    [Wired] ButtonCtrl m_ExchangeButtonOn = null!, m_ExchangeButtonOff = null!;
    [Wired(Optional = true)] ButtonCtrl? m_OuterDialogButton, m_ItemConfirmDetailsButton;
    [Wired] CommonSelectNumButtonCtrl m_SelectNumButton = null!;
    [Wired] ExchangerMaterialItem[] m_MaterialItems = [];
    [Wired] Node[] m_MaterialItemRectTransforms = [];
    [Wired] Node m_MaterialItemActiveRoot = null!, m_MaterialItemInactiveRoot = null!;

    /// <summary>
    /// Runs parallel to m_MaterialItems: the same index means the same material, which LoadIcons
    /// relies on.
    /// </summary>
    List<ItemInfoData> itemInfoDatas = [];
    ExchangerVO? m_ExchangerVo;
    int m_MaterialCount, m_OverLimitCount;
    bool m_IsSetItem;
    Action? m_ExchangeAction, m_CloseAction, m_OnClickItemDetailsButtonCallback;

    public int countNumber { get; set; } = OutGameConst.exchangerSelectCountlowerLimit;
    public ExchangerVO? selectedExchangerVo => m_ExchangerVo;

    protected override Action BackKey => OnClickCloseButton;

    /// <summary>
    /// The places that the current offer fills. Those behind them may still hold numbers of an
    /// earlier offer and must stay out of every sum and test.
    /// </summary>
    ReadOnlySpan<ExchangerMaterialItem> Used => m_MaterialItems.AsSpan(0, m_MaterialCount);

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            Node.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
        base.Awake();
    }

    /// <param name="detailsComfirmAction">Without one there is no button for it.</param>
    public void InitDialog(Action? exchangeAction, Action? closeAction, Action? detailsComfirmAction)
    {
        m_TitleText.Value = text_mast_Proxy.Get_string("EXCHANGE_DIALOG_TITLE");
        (m_ExchangeAction, m_CloseAction, m_OnClickItemDetailsButtonCallback) = (exchangeAction, closeAction, detailsComfirmAction);
        m_ExchangeButtonOn.SetOnPointerClickCallback(OnClickExchangeButton);
        // The grey button gets neither a callback nor input, so a tap on it does nothing.
        m_ExchangeButtonOff.SetOnPointerClickCallback(null);
        m_ExchangeButtonOff.SetInteractiveExceptColor(false);
        if (m_OuterDialogButton != null)
            m_OuterDialogButton.SetOnPointerClickCallback(OnClickCloseButton);
        if (m_CancellButton != null)
            m_CancellButton.SetOnPointerClickCallback(OnClickCloseButton);
        m_SelectNumButton.Init(OnChangeSelectNum);
        // Anything added below this return runs only in dialogs that have a details button.
        if (m_ItemConfirmDetailsButton == null)
            return;
        m_ItemConfirmDetailsButton.Node.Active = detailsComfirmAction is not null;
        m_ItemConfirmDetailsButton.SetOnPointerClickCallback(OnClickItemDetailsButton);
    }

    /// <summary>
    /// Swaps the callback alone; whether the button is visible was settled in InitDialog.
    /// </summary>
    public void RegisterDetailsComfirmDialogCallback(Action? callback) => m_OnClickItemDetailsButtonCallback = callback;
    public void OnClickExchangeButton() => m_ExchangeAction?.Invoke();
    public void OnClickCloseButton() => m_CloseAction?.Invoke();
    public void OnClickItemDetailsButton() => m_OnClickItemDetailsButtonCallback?.Invoke();

    /// <param name="exchangerVo">Null empties the dialog.</param>
    /// <param name="OnMaterialClickCallback">Gets the item, or the kind of coin.</param>
    public void SetInformation(ExchangerVO? exchangerVo, Action<ItemVO?, UserCurrencyType>? OnMaterialClickCallback, bool isStockView)
    {
        m_IsSetItem = exchangerVo is not null;
        m_ExchangerItem.Node.Active = m_IsSetItem;
        if (exchangerVo is null)
        {
            Reset();
            return;
        }
        // The count goes back to its lowest value because Init puts the materials back to the
        // price of one exchange; the two must start together.
        countNumber = OutGameConst.exchangerSelectCountlowerLimit;
        if (exchangerVo is CharaSurpriseTicketExchangerVO ticket)
            m_ExchangerItem.SetSuprizeItemInformation(ticket,
                gacha_exchange_bridge_mast_Proxy.GetMastByGachaControlID(ticket.gacha_control_id), false, false, false);
        else
            m_ExchangerItem.SetInformation(exchangerVo, false, false, isStockView, false);
        // The order from here on matters. The materials must be set up before the limit is worked
        // out, as the limit divides by their price, and m_ExchangerVo must be the new offer, as
        // the limit reads its stock. The limit in turn has to exist before the items and the
        // selector receive it.
        SetMaterialIcons(exchangerVo, OnMaterialClickCallback);
        m_ExchangerVo = exchangerVo;
        SetPositionMaterialItem(m_MaterialCount);
        m_OverLimitCount = GetOverLimitCountNumber();
        // A sold-out offer, say 5 of 5 used, has a limit of 0; the items still get room for one
        // exchange, so the price stays visible.
        foreach (var item in Used)
            item.SetOverLimitNum(Math.Max(m_OverLimitCount, 1));
        m_SelectNumButton.SetRange(countNumber, m_OverLimitCount);
        UpdateExchangeButtonAndText();
    }

    public void SetMaterialIcons(ExchangerVO exchangerVo, Action<ItemVO?, UserCurrencyType>? OnMaterialClickCallback)
    {
        itemInfoDatas = ExchangerMaterialItemData.ListOf(exchangerVo.consume_item_info).ConvertAll(static material => material.ItemInfoData!);
        // Materials beyond the places in the dialog are dropped, and they count neither for the
        // limit nor for the test of payment.
        m_MaterialCount = Math.Min(itemInfoDatas.Count, m_MaterialItems.Length);
        // Items and exchange tickets pass taps on; coins get no callback, so a tap on them leads
        // nowhere.
        for (var i = 0; i < m_MaterialCount; i++)
            m_MaterialItems[i].Init(itemInfoDatas[i],
                itemInfoDatas[i].UserCurrencyType is UserCurrencyType.None or UserCurrencyType.ExchangeTicket ? OnMaterialClickCallback : null);
    }

    /// <summary>The places that are used stand side by side, the others out of sight.</summary>
    public void SetPositionMaterialItem(int count)
    {
        for (var i = 0; i < m_MaterialItemRectTransforms.Length; i++)
            m_MaterialItemRectTransforms[i].SetParent(i < count ? m_MaterialItemActiveRoot : m_MaterialItemInactiveRoot, keepWorldPlace: false);
    }

    /// <summary>One more than the player can pay, to show what is missing; never more than there are.</summary>
    public int GetOverLimitCountNumber()
    {
        var most = OutGameConst.exchangerMaxChangeCount;
        // Without a stock limit only the general maximum and the materials count. With a stock of
        // 10 and 8 used, at most 2 remain.
        if (m_ExchangerVo is { stock_num_per_term: >= 1 } offer)
            most = Math.Min(most, offer.stock_num_per_term - offer.term_times);
        // The scarcest material decides: 100 held at a price of 30 allows 3, which gives 4 here.
        // Valid only while the items stand at the price of one exchange.
        foreach (var item in Used)
            most = Math.Min(most, item.GetMaxCount() + 1);
        return most;
    }

    /// <summary>Everything that is needed is there.</summary>
    public bool IsOverlimitMaterialItem()
    {
        // An offer without materials counts as payable, as there is nothing to refuse it.
        foreach (var item in Used)
            if (!item.IsFullMaterial())
                return false;
        return true;
    }

    /// <summary>
    /// The selector has already changed and reports its former count, so going from 3 to 5 passes
    /// on 2. After the dialog was emptied, changes are ignored.
    /// </summary>
    public void OnChangeSelectNum(int beforeNum)
    {
        if (m_IsSetItem)
            CountItemNumber(m_SelectNumButton.SelectedCount - beforeNum);
    }

    /// <summary>
    /// Adds to the count without limiting it, while the items limit their need. A caller must stay
    /// within the selector's range, or count and price drift apart.
    /// </summary>
    public void CountItemNumber(int num)
    {
        countNumber += num;
        SetItemCountDisplay(num);
    }

    public void CountNumberPlus(int num) => CountItemNumber(num);

    public void SetItemCountDisplay(int num)
    {
        UpdateExchangeMaterialNum(num);
        UpdateExchangeButtonAndText();
    }

    /// <summary>
    /// More is allowed as long as the present count can be paid, which lets the count go one step
    /// past that. With 100 held at a price of 30, a step from 3 is allowed, and from 4 no longer.
    /// </summary>
    public bool IsOverOrLowerNum(ExchangerCountType type) => type switch
    {
        ExchangerCountType.Plus or ExchangerCountType.PlusTen => IsOverlimitMaterialItem(),
        ExchangerCountType.Minus or ExchangerCountType.MinusTen => countNumber > OutGameConst.exchangerSelectCountlowerLimit,
        _ => true,
    };

    /// <summary>
    /// UpdateNum expects an amount of material, not a count: 2 more exchanges at a price of 30 add
    /// 60.
    /// </summary>
    public void UpdateExchangeMaterialNum(int num)
    {
        foreach (var item in Used)
            item.UpdateNum(num * item.LowerLimitNecessaryNum);
    }

    public void UpdateExchangeButtonAndText()
    {
        // Being used up outranks being unpayable in the message, and a stock of 0 never counts as
        // used up.
        var isUsedUp = m_ExchangerVo is { stock_num_per_term: > 0 } offer && offer.term_times >= offer.stock_num_per_term;
        var isPayable = IsOverlimitMaterialItem();
        ShowAnswer(isPayable && !isUsedUp,
            isUsedUp ? "EXCHANGE_DIALOG_NO_EXCAHNGEABLE_MESSAGE" : isPayable ? "EXCHANGE_DIALOG_MESSAGE_EXCHANGE" : "EXCHANGE_DIALOG_MESSAGE_WARNING");
    }

    /// <summary>Once the dialog is open.</summary>
    public void LoadIcons()
    {
        // Needs SetInformation first, because Init hides the icons that this shows again.
        for (var i = 0; i < m_MaterialCount; i++)
            m_MaterialItems[i].LoadImage(itemInfoDatas[i]);
    }

    public void Reset()
    {
        // Has to come before m_MaterialCount becomes 0, since Used would then be empty and the
        // icons would stay visible.
        foreach (var item in Used)
            item.UnLoadImage();
        itemInfoDatas = [];
        m_MaterialCount = 0;
        countNumber = OutGameConst.exchangerSelectCountlowerLimit;
        m_ExchangerItem.Reset();
        SetPositionMaterialItem(0);
        ShowAnswer(false, "EXCHANGE_DIALOG_MESSAGE_WARNING");
    }

    /// <summary>
    /// Switches both buttons together, so exactly one of them is active after each call.
    /// </summary>
    void ShowAnswer(bool canExchange, [TextKey] string message)
    {
        m_ExchangeButtonOn.Node.Active = canExchange;
        m_ExchangeButtonOff.Node.Active = !canExchange;
        m_ExchangeMessageText.Value = text_mast_Proxy.Get_string(message);
    }
}
