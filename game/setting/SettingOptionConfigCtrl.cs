/*
 * Labels the buttons for the support's page and for the purchase search and ties them to the
 * caller's callbacks. It does neither job itself and stores nothing; Init also hands the news
 * count to the badge, which therefore shows the number known at that moment until Init runs again.
 */
namespace Tomoshibi;

/// <summary>The support's page and the search for purchases that never arrived.</summary>
public sealed class SettingOptionConfigCtrl : Component
{
    [Wired] Text m_Title = null!;
    [Wired] ButtonCtrl m_InformationButton = null!;
    [Wired] NewCtrl m_New = null!;
    [Wired] ButtonCtrl m_PurchaseRecoveryButton = null!;
    [Wired] Text m_PurchaseRecoveryDescription = null!;

    public void Init(int newsCount, Action callbackInformation, Action callbackPurchaseRecovery)
    {
        m_Title.Value = text_mast_Proxy.Get_string("ETC_SETTING_TITLE");
        m_InformationButton.SetOnPointerClickCallback(callbackInformation, text_mast_Proxy.Get_string("ETC_SETTING_BUTTON"));
        m_New.Set(newsCount);
        m_PurchaseRecoveryButton.SetOnPointerClickCallback(callbackPurchaseRecovery, text_mast_Proxy.Get_string("ETC_SETTING_PURCHASE_RECOVERY_BUTTON"));
        m_PurchaseRecoveryDescription.Value = text_mast_Proxy.Get_string("ETC_SETTING_PURCHASE_RECOVERY_DESC");
    }
}
