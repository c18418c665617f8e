using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// A purchase that was paid for and never arrived. What is known of it stays stored until it has been credited, so that the search can be repeated.
public sealed partial class SQ_SettingCtrl
{
    Dictionary<string, object?> response_InAppGetPayments = [];
    BaseProxy m_BaseProxy = new();

    void AskForOpenPurchase() => m_Mode.Ask(MODE.CHECK_RECOVER_IAP_LOOP, GlimmetAPIProxy.GetInAppPurchasingStatus, answer =>
    {
        if (!GlimmetAPIProxy.IsExistTransaction(answer))
        {
            m_Mode.Change(MODE.GET_PAYMENTS_INIT);
            return;
        }
        OpenPurchase.NotePaid(GlimmetAPIProxy.GetProductIdByResponse(answer));
        m_Mode.Change(MODE.IAP_LIST_API_INIT);
    }, _ => RecoveryFailed());

    void AskPayments() => m_Mode.Ask(MODE.GET_PAYMENTS_LOOP, static (answered, refused) => GlimmetAPIProxy.InAppGetPayments("", answered, refused), answer =>
    {
        response_InAppGetPayments = new(answer);
        m_Mode.Change(MODE.GET_PAYMENTS_NEX2);
    }, _ => RecoveryFailed());

    void CheckLastPayment() => m_Mode.Change(OpenPurchase.NoteLastPayment(response_InAppGetPayments) ? MODE.IAP_LIST_API_INIT : MODE.GET_PAYMENTS_SKIP);

    void AskProducts() => m_Mode.Ask(MODE.IAP_LIST_API_LOOP, GlimmetAPIProxy.GetInAppGetProducts, answer =>
    {
        SVO.shop_iap_list = new(answer, ShopItemListVO.ViewType.IapItem);
        m_Mode.Change(MODE.RUN_RECOVER_IAP_INIT);
    });

    void RecoverPurchase() => m_Mode.Ask(MODE.RUN_RECOVER_IAP_LOOP, GlimmetAPIProxy.InAppRecover, answer =>
    {
        OpenPurchase.NotePaid(GlimmetAPIProxy.GetProductIdByResponseRecover(answer));
        m_Mode.Change(MODE.IAP_SYNC_INIT);
    }, _ => RecoveryFailed());

    void SyncPurchase()
    {
        SA.m_APILoadingCtrl.OpenRq();
        m_Mode.Change(MODE.IAP_SYNC_LOOP);
        m_BaseProxy = OpenPurchase.Sync();
    }

    void TakeCredit()
    {
        OpenPurchase.Close();
        m_Mode.Change(MODE.FINISHED_RECOVER_INIT);
    }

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

    static void Tell([TextKey] string key) => MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(key), center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE));
}
