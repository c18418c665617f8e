/*
 * Ends the search for a lost purchase that Update steps through: success and failure each show a
 * message and return to CLICK_INIT, where the buttons work again. Success also renews the gold in
 * the header.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// A purchase that was paid for and never arrived.
public sealed partial class SQ_SettingCtrl
{
    PurchaseRecovery<MODE> recovery = null!;

    void TellRecovery()
    {
        Tell("PURCHASE_RECOVERY_SUCCESS_MESSAGE");
        SA.m_HeaderCtrl.UpdateGoldCoin();
        m_Mode.Change(MODE.CLICK_INIT);
    }

    void RecoveryFailed()
    {
        Tell("PURCHASE_RECOVERY_FAILED_MESSAGE");
        m_Mode.Change(MODE.CLICK_INIT);
    }

    static void Tell([TextKey] string key) =>
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(key), center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE));
}
