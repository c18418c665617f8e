/*
 * Shows how many accessories were sold and the player's coins and exchange tickets before and
 * after. Make reads the amounts from SVO.m_AccessorySaleResponseVO, so it must be called once the
 * sale's answer has been folded in. The close button, the area outside and the back key all lead
 * to one method, which hands over to the callback that the owner has set.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What a sale has brought, as the server answered.</summary>
public sealed class AccessoryResultSellCtrl : AccessoryDialog
{
    [Wired] Text m_SellNum = null!;
    [Wired] Text m_CopperBefore = null!, m_CopperAfter = null!;
    [Wired] Text m_ExchangeTicketBefore = null!, m_ExchangeTicketAfter = null!;
    [Wired] ButtonCtrl m_CloseButton = null!, m_OuterDialogButton = null!;
    [Wired] Text m_MainTitle = null!, m_Title = null!, m_StockCopperLabel = null!;

    /// <summary>
    /// While this is null, closing by button or back key does nothing, as the dialog does not close
    /// itself here.
    /// </summary>
    Action? m_OnCloseButtonCallback;

    protected override Action BackKey => OnCloseButtonCallback;

    public void SetOnCloseButtonCallback(Action? callback) => m_OnCloseButtonCallback = callback;
    public void SetText(string text) => m_Title.Value = text;

    public void OnCloseButtonCallback()
    {
        // Input that arrives while the dialog is not open is dropped, so the callback does not run
        // for it.
        if (IsOpen())
            m_OnCloseButtonCallback?.Invoke();
    }

    protected override void Awake()
    {
        base.Awake();
        m_CloseButton.SetOnPointerClickCallback(OnCloseButtonCallback);
        m_OuterDialogButton.SetOnPointerClickCallback(OnCloseButtonCallback);
        // A title to begin with; Make replaces it once the kind of what was sold is known.
        SetText(text_mast_Proxy.Get_string("ACCESSORY_EQUIPSELL_RESULT_TITLE"));
        m_StockCopperLabel.Value = text_mast_Proxy.Get_string("ACCESSORY_SELL_DIALOG_STOCK_COPPER");
    }

    public override void Open()
    {
        base.Open();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    /// <summary>
    /// Any type other than Equip counts as a skill.
    /// </summary>
    public void Make(int accessoryType, int sellNum)
    {
        var isEquip = accessoryType == (int)SQ_AccessoryCtrl.AccessoryType.Equip;
        Make(sellNum, !isEquip, isEquip);
    }

    /// <summary>For a sale of both kinds.</summary>
    public void Make(int sellNum, bool hasSkill, bool hasEquip)
    {
        // With neither kind given, both titles stay as they are and only the numbers change. With
        // both, the shared wording is chosen.
        if (hasSkill || hasEquip)
        {
            m_MainTitle.Value = AccessorySale.TitleOf(hasSkill, hasEquip);
            SetText(AccessorySale.TextOf(hasSkill, hasEquip, "ACCESSORY_SKILL_EQUIP_SELL_RESULT_TITLE",
                "ACCESSORY_SKILLSELL_RESULT_TITLE", "ACCESSORY_EQUIPSELL_RESULT_TITLE"));
        }
        m_SellNum.Value = sellNum.ToString(CultureInfo.InvariantCulture);
        var answer = SVO.m_AccessorySaleResponseVO;
        // The amounts are the server's, not counted from the sale; AccessorySale.Show caps what is
        // displayed.
        AccessorySale.Show(answer.copper_coin_before, answer.copper_coin_after, m_CopperBefore, m_CopperAfter);
        AccessorySale.Show(answer.exchange_ticket_before, answer.exchange_ticket_after, m_ExchangeTicketBefore, m_ExchangeTicketAfter);
    }
}
