/*
 * Fills and runs the dialog that asks whether a list of accessories is to be sold. Awake ties the
 * buttons to their handlers and sets the fixed texts; a Make call then fills in the count, the
 * copper and ticket totals, and the stock before and after, read from SVO.user_data. The overloads
 * that take a type or flags go through the plain one first and then set the titles and the warning
 * text. Nothing is sold here: a tap is only passed on to the callbacks the owner has set.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Asks before accessories are sold, and tells what they bring.</summary>
public sealed class AccessorySellDialogCtrl : AccessoryDialog
{
    [Wired] Text m_SellNum = null!;
    [Wired] Text m_CopperAddNum = null!, m_CopperBefore = null!, m_CopperAfter = null!;
    [Wired] Text m_ExchangeTicketAddNum = null!, m_ExchangeTicketBefore = null!, m_ExchangeTicketAfter = null!;
    [Wired] Text m_Warning = null!;
    [Wired] ButtonCtrl m_YesButton = null!, m_NoButton = null!;
    [Wired] Text m_MainTitle = null!, m_Title1 = null!, m_Title2 = null!;
    [Wired] Text m_AddCopperLabel = null!, m_StockCopperLabel = null!;

    Action? m_OnYesButtonCallback, m_OnNoButtonCallback;
    List<AccessoryData> m_SellList = [];

    protected override Action BackKey => OnNoButtonCallback;

    public void SetOnYesButtonCallback(Action? callback) => m_OnYesButtonCallback = callback;
    public void SetOnNoButtonCallback(Action? callback) => m_OnNoButtonCallback = callback;

    /// <summary>
    /// A tap is dropped while IsOpen is false, and nothing happens when no callback is set.
    /// </summary>
    public void OnYesButtonCallback()
    {
        if (IsOpen())
            m_OnYesButtonCallback?.Invoke();
    }

    public void OnNoButtonCallback()
    {
        if (IsOpen())
            m_OnNoButtonCallback?.Invoke();
    }

    protected override void Awake()
    {
        base.Awake();
        m_YesButton.SetOnPointerClickCallback(OnYesButtonCallback);
        m_NoButton.SetOnPointerClickCallback(OnNoButtonCallback);
        m_Title1.Value = text_mast_Proxy.Get_string("ACCESSORY_SELL_DIALOG_TITLE_1");
        m_Title2.Value = text_mast_Proxy.Get_string("ACCESSORY_SELL_DIALOG_TITLE_2");
        m_AddCopperLabel.Value = text_mast_Proxy.Get_string("ACCESSORY_SELL_DIALOG_ADD_COPPER");
        m_StockCopperLabel.Value = text_mast_Proxy.Get_string("ACCESSORY_SELL_DIALOG_STOCK_COPPER");
    }

    public void Make(List<AccessoryData> sellList)
    {
        m_SellList = sellList;
        m_SellNum.Value = sellList.Count.ToString(CultureInfo.InvariantCulture);
        // Each entry needs its master row here, since both sums read their prices from it.
        var rows = sellList.ConvertAll(static entry => entry.AccessoryVo.m_accessory_mast_VO!);
        // Prices are widened to long before they are added: three rows of 1,000,000,000 give
        // 3,000,000,000, which an int can't hold. An empty list gives 0 for both.
        var (copper, tickets) = (rows.Sum(static row => (long)row.sell_price), rows.Sum(static row => (long)row.sell_exchange_ticket));
        m_CopperAddNum.Value = copper.ToStringNumberDigit(OutGameConst.CopperStringLength);
        m_ExchangeTicketAddNum.Value = tickets.ToStringNumberDigit(OutGameConst.ExchangeTicketStringLength);
        var user = SVO.user_data;
        // The user data is only read. With 500 copper in stock and 120 from the sale, the two
        // values handed over are 500 and 620.
        AccessorySale.Show(user.copper_coin, user.copper_coin + copper, m_CopperBefore, m_CopperAfter);
        AccessorySale.Show(user.exchange_ticket, user.exchange_ticket + tickets, m_ExchangeTicketBefore, m_ExchangeTicketAfter);
        // One precious entry is enough to show the warning; an empty list hides it.
        m_Warning.Node.Active = sellList.Exists(static entry => entry.AccessoryVo.is_precious);
    }

    public void Make(int accessoryType, List<AccessoryData> sellList)
    {
        // Whatever is not Equip counts as a skill sale, so exactly one of the two flags passed on
        // is true.
        var isEquip = accessoryType == (int)SQ_AccessoryCtrl.AccessoryType.Equip;
        Make(sellList, !isEquip, isEquip);
    }

    /// <summary>For a sale of both kinds.</summary>
    public void Make(List<AccessoryData> sellList, bool hasSkill, bool hasEquip)
    {
        Make(sellList);
        // With neither flag set, the titles and the warning text stay as Awake or an earlier call
        // left them.
        if (!hasSkill && !hasEquip)
            return;
        m_MainTitle.Value = AccessorySale.TitleOf(hasSkill, hasEquip);
        m_Title1.Value = AccessorySale.TextOf(hasSkill, hasEquip, "ACCESSORY_SKILL_EQUIP_SELL_DIALOG_TITLE",
            "ACCESSORY_SELL_DIALOG_TITLE_1", "ACCESSORY_SELL_DIALOG_TITLE_3");
        m_Warning.Value = AccessorySale.TextOf(hasSkill, hasEquip, "ACCESSORY_SKILL_EQUIP_SELL_DIALOG_WARNING",
            "ACCESSORY_SKILLSELL_DIALOG_WARNING", "ACCESSORY_EQUIPSELL_DIALOG_WARNING");
    }
}
