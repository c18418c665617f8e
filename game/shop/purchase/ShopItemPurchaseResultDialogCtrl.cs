/*
 * Fills and shows one result panel for credited coins, a received item, or a larger skill or equip
 * box. The instance methods for these write their texts first, mostly from the server data held in
 * SVO, and then go through Open, which picks the visible description and starts the panel. A tap
 * does not shut the panel by itself: OnClickClose hands control to the callback given at opening,
 * and CloseRq is a separate call. The two static methods use the common message dialog instead and
 * need no instance. Init has to run before the outer button answers.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Tells what a purchase has brought: gold coins, a thing that came with them, or a larger box.</summary>
public sealed class ShopItemPurchaseResultDialogCtrl : BaseDialogCtrl
{
    const int CoinDigits = 6;

    public enum DIALOG_TYPE { NONE, IAP, SKILL_EXTENSION, EQUIP_EXTENSION, IAP_ITEM_GET }

    [Wired] Animator m_Animator = null!;
    [Wired] Text m_TextExtensionMessage = null!, m_TextExtensionParam = null!,
        m_TextExtensionCurrentValue = null!, m_TextExtensionNextValue = null!, m_TextExtensionMaxParam = null!;
    [Wired] Text m_TextIapMessage = null!, m_TextIapValue = null!;
    [Wired] Text m_TextIapItemGetMessage = null!;
    [Wired] Node m_IapItemGetIconParent = null!;
    [Wired] Node m_ObjectIapDescriptionParent = null!, m_ObjectExtensionDescriptionParent = null!, m_ObjectIapItemGetParent = null!;
    [Wired] ButtonCtrl m_OuterDialogButton = null!;
    PanelSwitch? panel;
    cItemIconController m_IapItemGetIcon = null!;
    DIALOG_TYPE m_Type;
    Action? m_CallbackClose;

    /// <summary>
    /// Made on first use, when m_Animator has been wired. Back and the outer button both end in
    /// OnClickClose, so the two ways out behave alike.
    /// </summary>
    PanelSwitch Panel => panel ??= new(m_Animator, back: OnClickClose);

    public void SetActive(bool active) => Node.Active = active;
    public bool IsOpen() => Panel.IsOpen;
    /// <summary>
    /// A node that is not active in the scene counts as closed, whatever state the panel was left
    /// in.
    /// </summary>
    public bool IsClose() => !Node.ActiveInScene || Panel.IsClose;

    protected override void Update() => Panel.Serve();

    public void Init()
    {
        m_Type = DIALOG_TYPE.NONE;
        m_OuterDialogButton.SetOnPointerClickCallback(OnClickClose);
    }

    public void OpenRq(Action? callbackClose, bool isPlaySe)
    {
        m_CallbackClose = callbackClose;
        Panel.OpenRq();
        if (isPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
    }

    /// <summary>The coins of the last credit.</summary>
    public void OpenRqWithIap(Action? callbackClose)
    {
        m_TextIapMessage.Value = text_mast_Proxy.Format("SHOP_PURCHASE_IAP_RESULT_MESSAGE", SVO.purchase_sync_response.Coins);
        m_TextIapValue.Value = SVO.user_data.gold_coin.ToStringNumberDigit(CoinDigits);
        Open(DIALOG_TYPE.IAP, callbackClose);
    }

    public void OpenRqWithIapItemGet(string itemId, string itemName, string itemType,
        string iconType, RarityType rarityType, int getAmount, Action? callbackClose)
    {
        // The icon is borrowed from the pool at the first item and kept; later openings only
        // initialize it anew. OnDestroy gives it back.
        if (m_IapItemGetIcon == null)
            m_IapItemGetIcon = SA.m_ItemIconPoolCtrl.Request(m_IapItemGetIconParent);
        m_IapItemGetIcon.Initialize(cItemIconController.GetIconType(iconType, false), itemId, null,
            rarityType, Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);
        m_TextIapItemGetMessage.Value = text_mast_Proxy.Format("SHOP_IAP_ITEM_GET_TEXT", itemName, getAmount);
        Open(DIALOG_TYPE.IAP_ITEM_GET, callbackClose);
    }

    public void OpenRqWithSkillExtension(Action? callbackClose)
    {
        var (box, player) = (SVO.skill_extension_response, SVO.user_data);
        // The counts before and after come from the response, but the limit is checked against
        // user_data, which must therefore hold the new count by now. With a limit of 100, a count
        // of 100 shows the maximum text and 95 does not.
        ShowBox("SHOP_SKILL_EXTENSION_RESULT_LABEL", box.max_skl_accessory_cnt_before,
            box.max_skl_accessory_cnt_after, player.max_skl_accessory_cnt >= player.max_skl_accessory_cnt_limit);
        Open(DIALOG_TYPE.SKILL_EXTENSION, callbackClose);
    }

    public void OpenRqWithEquipExtension(Action? callbackClose)
    {
        var (box, player) = (SVO.equip_extension_response, SVO.user_data);
        ShowBox("SHOP_EQUIP_EXTENSION_RESULT_LABEL", box.max_equ_accessory_cnt_before,
            box.max_equ_accessory_cnt_after, player.max_equ_accessory_cnt >= player.max_equ_accessory_cnt_limit);
        Open(DIALOG_TYPE.EQUIP_EXTENSION, callbackClose);
    }

    /// <summary>The box can't grow any more.</summary>
    public static void OpenRqWithDisableExtension(int maxCount, Action? then = null) =>
        Tell(text_mast_Proxy.Format("SHOP_CANNOT_EXTENSION_MESSAGE", maxCount), then);

    /// <summary>Those of the player's age have spent what they may this month.</summary>
    public static void OpenRqCommonWithIapMonthlyError(int age, int limitAmount, Action? then = null)
    {
        var (youngest, grown) = (game_const_mast_Proxy.Get_int("PURCHASE_MIN_AGE"), game_const_mast_Proxy.Get_int("PURCHASE_MAX_AGE"));
        // The message names the upper end of the player's age group. If the two constants were 15
        // and 20, an age of 17 would give 19, while 15 or less would give 15.
        Tell(text_mast_Proxy.Format("SHOP_MONTHLY_ERROR_MESSAGE", age > youngest ? grown - 1 : youngest, limitAmount), then);
    }

    public void CloseRq()
    {
        Panel.CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
    }

    protected override void OnDestroy()
    {
        // Uses the field, not the property, so that a panel never opened is not created just to be
        // closed.
        panel?.CloseRq();
        if (m_IapItemGetIcon != null)
            SA.m_ItemIconPoolCtrl.Return(m_IapItemGetIcon);
    }

    /// <summary>Once an opening.</summary>
    void OnClickClose()
    {
        if (m_CallbackClose is not { } close)
            return;
        // Cleared before the call, so a second tap finds nothing to do, and a callback that opens
        // the panel again keeps the new callback it sets. An opening with a null callback ignores
        // taps here.
        m_CallbackClose = null;
        close();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
    }

    void ShowBox([TextKey] string label, int before, int after, bool isLargest)
    {
        m_TextExtensionMessage.Value = text_mast_Proxy.Get_string("SHOP_EXTENSION_RESULT_MESSAGE");
        m_TextExtensionParam.Value = text_mast_Proxy.Get_string(label);
        m_TextExtensionCurrentValue.Value = before.ToString(CultureInfo.InvariantCulture);
        m_TextExtensionNextValue.Value = after.ToString(CultureInfo.InvariantCulture);
        m_TextExtensionMaxParam.Value = text_mast_Proxy.Get_string("SHOP_EXTENSION_MAX_TEXT");
        m_TextExtensionMaxParam.Node.Active = isLargest;
    }

    void Open(DIALOG_TYPE type, Action? callbackClose)
    {
        // The type has to be set first, because UpdateParent reads it; the right description is
        // then in place before the panel starts to open.
        m_Type = type;
        UpdateParent();
        OpenRq(callbackClose, true);
    }

    void UpdateParent()
    {
        // At most one of the three parents is active. Both extensions share one, and NONE hides
        // them all.
        m_ObjectIapDescriptionParent.Active = m_Type == DIALOG_TYPE.IAP;
        m_ObjectExtensionDescriptionParent.Active = m_Type is DIALOG_TYPE.SKILL_EXTENSION or DIALOG_TYPE.EQUIP_EXTENSION;
        m_ObjectIapItemGetParent.Active = m_Type == DIALOG_TYPE.IAP_ITEM_GET;
    }

    static void Tell(string message, Action? then)
    {
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", message, center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE, then));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }
}
