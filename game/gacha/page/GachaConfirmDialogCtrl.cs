/*
 * Fills the dialog that asks before a draw, showing the money before and after it and the number
 * of draws.
 */
namespace Tomoshibi;

/// <summary>The question before a draw: what there is, and what will be left.</summary>
public sealed class GachaConfirmDialogCtrl : StandardDialogCtrl
{
    [Wired] MoneyDisplayCtrl m_BeforeMoneyDisplay = null!, m_AfterMoneyDisplay = null!;
    [Wired] Text GachaCountText = null!;
    [Wired] ButtonCtrl m_ButtonCommercialLaw = null!;

    /// <summary>
    /// Sets every part anew, so the dialog can be filled again for another button. Both money texts
    /// come ready-made; nothing is reckoned here.
    /// </summary>
    public void SetDisplay(GachaButtonType a_GachaButtonType, string a_BeforeMoneyText, string a_AfterMoneyText, int a_GachaCount, Sprite? currencyIcon)
    {
        m_BeforeMoneyDisplay.Init(a_GachaButtonType, a_BeforeMoneyText, currencyIcon);
        m_AfterMoneyDisplay.Init(a_GachaButtonType, a_AfterMoneyText, currencyIcon);
        GachaCountText.Value = text_mast_Proxy.Format("GACHA_SPIN_CHECK", a_GachaCount);
        // Both buttons must be there by now, as neither is checked for null.
        m_DecisionButton!.SetTitle(text_mast_Proxy.Get_string("TEXT_YES"));
        m_CancellButton!.SetTitle(text_mast_Proxy.Get_string("TEXT_NO"));
        // Only gold is ever bought.
        m_ButtonCommercialLaw.Node.Active = a_GachaButtonType == GachaButtonType.GOLD_COIN_BUTTON;
        // Bound for all currencies, but it can be pressed only while the button is shown.
        m_ButtonCommercialLaw.SetOnPointerClickCallback(static () => SA.m_CommonMenuCtrl.LoadCommonWebView(SVO.COMMERCIAL_URL_KEY),
            text_mast_Proxy.Get_string("GACHA_COMMERCIAL_LAW_INFO_TEXT"));
    }
}
