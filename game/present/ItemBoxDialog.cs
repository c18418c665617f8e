/*
 * Shows one item, accessory, shop good, exchange offer or currency in a dialog that is used again
 * and again. Init comes first and loads the button texts; then one of the Make methods fills icon,
 * words, limit and buttons, and OpenRq shows the result. A quest key can be used from here:
 * Recover sends the request, and its answer leads through QuestKeySuccess or QuestKeyFailed to a
 * message. m_ClickLock holds the buttons from the tap until that message is dismissed or the
 * dialog is filled anew.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Tells about one thing: what it is for, until when, and what can be done about it. Filled anew each time, then opened.</summary>
public sealed class ItemBoxDialog : BaseDialogCtrl
{
    /// <summary>
    /// Local Y of m_OffsetGroup without and with the centre button; SetButtonActive picks one.
    /// </summary>
    public const float NO_BUTTON_OFFSET = 0f, BUTTON_OFFSET = 48f;

    /// <summary>
    /// Decides whether the centre button appears, and with which text and colour; only
    /// RecoverButton is red.
    /// </summary>
    public enum ButtonType { OnlyClose, RecoverButton, DropListButton, AccessoryListButton }

    [Wired] Animator m_Animator = null!;
    [Wired] cItemBoxIconCtrl m_ItemBoxIconCtrl = null!;
    [Wired] Text m_NameText = null!, m_InfoText = null!, m_LimitTimeText = null!;
    /// <summary>For what a shop says about its goods.</summary>
    [Wired(Optional = true)] Text? m_ShopInfoText;
    [Wired] ButtonCtrl m_CenterButton = null!;
    [Wired] Text m_CenterButtonText = null!;
    [Wired] Sprite m_WhiteButtonSprite = null!, m_RedButtonSprite = null!;
    /// <summary>Around the dialog, and the mark on its corner; both do the same.</summary>
    [Wired] ButtonCtrl m_OuterDialogButton = null!, m_CloseButton = null!;
    [Wired] Node m_OffsetGroup = null!;

    /// <summary>
    /// OnDestroy reads the field and not Panel, so a dialog that never needed a panel builds none
    /// while going away.
    /// </summary>
    PanelSwitch? panel;
    SQ_ItemBoxCtrl? m_Sq_ItemBoxCtrl;
    ItemBoxCtrl? m_ItemBoxCtrl;
    string m_RecoverText = "", m_DropLocationListText = "", m_OkText = "",
        m_AccessoryListText = "", m_ExchangeTicketNameText = "", m_ExchangeTicketDescText = "";
    /// <summary>
    /// On while a request or a closing is under way; Recover and CloseOnce check it themselves, the
    /// other callbacks rely on the buttons being disabled.
    /// </summary>
    bool m_ClickLock;

    /// <summary>There as soon as it is asked for: the dialog may be hidden still.</summary>
    PanelSwitch Panel => panel ??= new(m_Animator, back: Close);

    public string InfoText
    {
        get => m_InfoText.Value;
        // Hides the shop text as well, so a dialog last used for goods shows an item's words
        // again.
        set => ShowInfo(value, m_InfoText, m_ShopInfoText);
    }

    public string ShopInfoText
    {
        // Without a shop text field both properties share m_InfoText.
        get => (m_ShopInfoText == null ? m_InfoText : m_ShopInfoText).Value;
        set
        {
            if (m_ShopInfoText == null)
                InfoText = value;
            else
                ShowInfo(value, m_ShopInfoText, m_InfoText);
        }
    }

    public bool IsOpen() => Panel.IsOpen;
    /// <summary>
    /// A hidden node counts as closed, whatever state the panel is in.
    /// </summary>
    public bool IsClose() => !Node.ActiveInScene || Panel.IsGone;

    protected override void Update() => Panel.Serve();

    /// <summary>A way out may lead on from the open dialog.</summary>
    protected override void OnDestroy() => panel?.CloseRq();

    /// <param name="itemBoxScene">The page on which items can be used, with its tabs; null everywhere else.</param>
    public void Init(SQ_ItemBoxCtrl? itemBoxScene, ItemBoxCtrl? itemBox)
    {
        (m_Sq_ItemBoxCtrl, m_ItemBoxCtrl) = (itemBoxScene, itemBox);
        m_RecoverText = text_mast_Proxy.Get_string("ITEM_BOX_DIALOG_RECOVER_ITEM_BUTTON");
        m_DropLocationListText = text_mast_Proxy.Get_string("DROP_LOCATION_LIST");
        m_OkText = text_mast_Proxy.Get_string("TEXT_OK");
        m_AccessoryListText = text_mast_Proxy.Get_string("ITEM_BOX_EXCHANGE_TICKET_BUTTON");
        m_ExchangeTicketNameText = text_mast_Proxy.Get_string("CURRENCY_EXCHANGE_TICKET_NAME");
        m_ExchangeTicketDescText = text_mast_Proxy.Get_string("CURRENCY_EXCHANGE_TICKET_DESCRIPTION");
        SetClickLock(false);
    }

    /// <param name="isItemBox">The item may be used from here.</param>
    /// <param name="okCallback">Instead of closing.</param>
    /// <param name="dropLocationCallback">Is given the item's id.</param>
    public void Make(ItemVO itemVO, bool isItemBox, Action? okCallback, Action<string>? dropLocationCallback)
    {
        // CloseOnce leaves the lock on, so every filling has to lift it.
        SetClickLock(false);
        m_ItemBoxIconCtrl.Make(m_Sq_ItemBoxCtrl, itemVO, null, null);
        m_ItemBoxIconCtrl.SetIcon();
        var row = item_mast_Proxy.GetItemMasterFromID(itemVO.item_id);
        // An id missing from the table gives null here, which SetWords turns into the words for
        // unknown things.
        SetWords(row?.name, row?.description.ToCorrectLine());
        ShowLimit(itemVO.validation_to_time);
        // The first match wins: a quest key outside the item box falls to the default even with a
        // drop callback, and a gift without one gets OnlyClose too. The key's close buttons ignore
        // okCallback and use CloseOnce.
        switch (itemVO.item_type)
        {
            case "quest_key" when isItemBox:
                SetButtonActive(ButtonType.RecoverButton, CloseOnce, () => Recover(itemVO.item_id));
                break;
            case "gft" or "gift" or "gch" or "gacha_ticket" or "mat" or "material" when dropLocationCallback is not null:
                SetButtonActive(ButtonType.DropListButton, okCallback, () => dropLocationCallback(itemVO.item_id));
                break;
            default:
                SetButtonActive(ButtonType.OnlyClose, okCallback, null);
                break;
        }
    }

    public void Make(AccessoryVO accessoryVO, Action? closeCallback)
    {
        SetClickLock(false);
        m_ItemBoxIconCtrl.Make(m_Sq_ItemBoxCtrl, accessoryVO, null, null);
        m_ItemBoxIconCtrl.SetIcon();
        SetWords(accessoryVO.m_accessory_mast_VO?.accessory_name, accessoryVO.accessory_desc);
        // 0 hides the limit that the last item may have left.
        ShowLimit(0L);
        SetButtonActive(ButtonType.OnlyClose, closeCallback, null);
    }

    /// <summary>Goods may have a name and words of their own.</summary>
    public void Make(ShopItemListVO.ShopItemVO shopItemVO, bool isShowOwnNum)
    {
        // Filled as a plain item first, so goods without a row in the shop table keep the item's
        // own words.
        MakeForCloseOnly(shopItemVO.item_id, isShowOwnNum);
        if (shop_mast_Proxy.GetItemMasterFromGoodsId(shopItemVO.goods_id) is not { } row)
            return;
        m_NameText.Value = row.name;
        ShopInfoText = row.desc.ToCorrectLine();
    }

    /// <summary>An offer of the exchange counter has its own name, words and end.</summary>
    public void Make(ExchangerVO offer, ItemVO itemVO, Action? closeCallback)
    {
        // The item's filling comes first because it writes its own words and limit, which the
        // offer then replaces. An offer's end of 0 hides the limit even if the item has one.
        Make(itemVO, false, closeCallback, null);
        ShowLimit(offer.validation_to_time, "EXCHANGE_ITEM_EXPIRATION_DATE");
        if (offer.m_exchange_mast_VO is { } row)
            SetWords(row.name, row.description.ToCorrectLine());
    }

    /// <param name="isShowOwnNum">With the number that the player has.</param>
    public void MakeForCloseOnly(string itemId, bool isShowOwnNum)
    {
        // Three sources in turn: the player's own stack if wanted and found, an item of count 0
        // made from the table, or a bare one that has little but its id. For the last Make finds
        // no row either and shows the words for unknown things.
        var item = (isShowOwnNum ? SVO.item_list.GetItemVoFromId(itemId) : null)
            ?? (item_mast_Proxy.GetItemMasterFromID(itemId) is { } row ? ItemBoxProxy.GetItemVo(row, 0) : new(itemId, "", 0, 0L, 0));
        Make(item, false, null, null);
    }

    /// <summary>The exchange ticket, whatever the type.</summary>
    public void MakeForCurrency(ItemInfoUtil.UserCurrencyType userCurrencyType, Action? okCallback, Action? accessoryListCallback)
    {
        SetClickLock(false);
        // The type picks the icon alone; name and words stay those of the ticket.
        m_ItemBoxIconCtrl.MakeForCurrency(userCurrencyType);
        m_ItemBoxIconCtrl.SetIcon();
        m_NameText.Value = m_ExchangeTicketNameText;
        InfoText = m_ExchangeTicketDescText;
        ShowLimit(0L);
        // Who is with the accessories already has no way there.
        SetButtonActive(accessoryListCallback is null ? ButtonType.OnlyClose : ButtonType.AccessoryListButton, okCallback, accessoryListCallback);
    }

    public void OpenRq()
    {
        // Activated before the request, since IsClose reports a hidden node as closed.
        Node.Active = true;
        Panel.OpenRq();
    }

    public void CloseRq() => Panel.CloseRq();

    public void SetClickLock(bool enable)
    {
        m_ClickLock = enable;
        foreach (var button in (ButtonCtrl[])[m_OuterDialogButton, m_CloseButton, m_CenterButton])
            button.SetInteractiveExceptColor(!enable);
    }

    public void AllSpriteRelease()
    {
        // Only the callbacks go; the next filling sets them again through SetButtonActive.
        foreach (var button in (ButtonCtrl[])[m_OuterDialogButton, m_CloseButton, m_CenterButton])
            button.SetOnPointerClickCallback(null);
    }

    public void QuestKeySuccess()
    {
        CloseRq();
        // Reads the stock as it stands once the answer is in: with a max of 5, a curr of 5 or more
        // gives the text for full, 4 the ordinary one. Without a stock the ordinary one is used as
        // well.
        var key = SVO.user_data.quest_key is { } stock && stock.curr >= stock.max ? "ITEM_BOX_RECOVERY_FULL_COMPLETE" : "ITEM_BOX_RECOVERY_COMPLETE";
        Tell("QUEST_ACT_POINT_RECOVER_TITLE", text_mast_Proxy.Get_string(key));
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }

    /// <summary>A code without words of its own gets those of every error.</summary>
    public void QuestKeyFailed()
    {
        // Closing does not lift the lock; the callback given to whichever error dialog opens does.
        CloseRq();
        var code = ItemBoxProxy.m_QuestKeyRecovery.GetErrorCode();
        var message = internal_app_error_text_Proxy.Get_string(code);
        if (message.IsNullOrNullStringOrEmpty())
            SA.m_APIErrorDialogCtrl.OpenErrorDialog(code, _ => SetClickLock(false), "", true);
        else
            Tell("TEXT_ERROR", message);
    }

    /// <summary>
    /// The lock ends in the callback, when the player confirms, and not when the message appears.
    /// The callback also has to close the common dialog itself.
    /// </summary>
    void Tell([TextKey] string title, string message) =>
        SA.m_CommonDialogCtrl.OpenRq(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string(title), message, false, "", null, true, m_OkText, () =>
        {
            SetClickLock(false);
            SA.m_CommonDialogCtrl.CloseRq();
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        }, false, "", null, false, true);

    /// <summary>One unit of the stack for action points. The sign of waiting keeps the player here until the answer.</summary>
    void Recover(string itemId)
    {
        // Checked and set before the request goes out, so a second tap cannot spend a second unit
        // while the first is pending.
        if (m_ClickLock)
            return;
        SetClickLock(true);
        SA.m_HadoopLogManager.Add("ITEM_BOX_CLICK_ITEM_USE");
        SA.m_APILoadingCtrl.OpenRq();
        // Scene and item box may both be null, hence the checks. On success UsedItemUpdate
        // refreshes or removes the stack's icon and the header shows the new points; on failure
        // neither is touched.
        ItemBoxProxy.QuestKeyRecovery(itemId, 1, () =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            if (m_Sq_ItemBoxCtrl != null)
                m_Sq_ItemBoxCtrl.ModeChange(SQ_ItemBoxCtrl.MODE.QUEST_KEY_SUCCESS_INIT);
            QuestKeySuccess();
            if (m_ItemBoxCtrl != null)
                m_ItemBoxCtrl.UsedItemUpdate(itemId);
            SA.m_HeaderCtrl.UpdateActPoint();
        }, () =>
        {
            QuestKeyFailed();
            SA.m_APILoadingCtrl.CloseRq();
        });
        // Stands outside the callbacks, so the sound does not wait for the answer.
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
    }

    void CloseOnce()
    {
        // A second tap while the dialog is closing does nothing: the first one locks, and the next
        // Make unlocks.
        if (m_ClickLock)
            return;
        SetClickLock(true);
        Close();
    }

    /// <summary>
    /// Also the panel's back action, and what the close buttons do when a filling gives no
    /// callback.
    /// </summary>
    void Close()
    {
        CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
    }

    /// <summary>What no table knows has no name.</summary>
    void SetWords(string? name, string? info)
    {
        // A missing name stands for an unknown thing, so info passed along with it is dropped; a
        // known name with null info shows an empty text.
        m_NameText.Value = name ?? text_mast_Proxy.Get_string("CONCEAL_TEXT");
        InfoText = name is null ? text_mast_Proxy.Get_string("ITEM_BOX_UNKNOWN") : info ?? "";
    }

    /// <summary>Unix milliseconds; 0 never ends.</summary>
    void ShowLimit(long time, [TextKey] string key = "ITEM_BOX_EXPIRATION_DATE")
    {
        // Hidden before any conversion, so 0 never shows up as a date in 1970.
        m_LimitTimeText.Node.Active = time > 0;
        if (time <= 0)
            return;
        var end = TimeUtil.ConvertUnixtimeToLocalDateTime(time);
        // The text behind the key has to take its parts in this order, down to the minute.
        m_LimitTimeText.Value = text_mast_Proxy.Format(key, end.Year, end.Month, end.Day, end.Hour, end.Minute);
    }

    /// <summary>
    /// Leaves just one of the two fields visible; hidden is null where the dialog has no shop text.
    /// </summary>
    static void ShowInfo(string info, Text shown, Text? hidden)
    {
        shown.Value = info;
        shown.Node.Active = true;
        if (hidden != null)
            hidden.Node.Active = false;
    }

    /// <summary>
    /// Sets all three callbacks at once, so no action of the previous thing remains on a button; a
    /// null closeCallback falls back to Close.
    /// </summary>
    void SetButtonActive(ButtonType type, Action? closeCallback, Action? centerCallback)
    {
        m_OuterDialogButton.SetOnPointerClickCallback(closeCallback ?? Close);
        m_CloseButton.SetOnPointerClickCallback(closeCallback ?? Close);
        m_CenterButton.SetOnPointerClickCallback(centerCallback);
        m_CenterButton.Node.Active = type != ButtonType.OnlyClose;
        m_OffsetGroup.SetLocalPositionY(type == ButtonType.OnlyClose ? NO_BUTTON_OFFSET : BUTTON_OFFSET);
        SetButtonImage(type);
    }

    /// <summary>
    /// OnlyClose also gets the white sprite and the drop list text, which stay unseen because its
    /// button is hidden.
    /// </summary>
    void SetButtonImage(ButtonType type)
    {
        var isRecovery = type == ButtonType.RecoverButton;
        m_CenterButton.SetImageSprite(isRecovery ? m_RedButtonSprite : m_WhiteButtonSprite);
        CommonDialogCtrl.SetButtonTextColor(m_CenterButtonText, isRecovery ? CommonDialogCtrl.BUTTON_TYPE_RED : CommonDialogCtrl.BUTTON_TYPE_NONE);
        m_CenterButtonText.Value = type switch
        {
            ButtonType.RecoverButton => m_RecoverText,
            ButtonType.AccessoryListButton => m_AccessoryListText,
            _ => m_DropLocationListText
        };
    }
}
