/*
 * Leads through the recovery of a purchase by mode: Step starts what the current mode asks for,
 * and the callbacks handed to PurchaseRecovery move the mode on. The check comes first and goes on
 * to the present list whatever it finds, leaving its answer in m_IsExistRecover. Telling the
 * player, asking for products, recovering, syncing and awaiting the credit are later modes, and a
 * failure ends in a message that leads back to input.
 */
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_PresentBoxCtrl.MODE;

namespace Tomoshibi;

/// <summary>Whoever looks for a purchase that never came looks into this box: it is found and brought before anything else is done here.</summary>
sealed class PresentPurchases
{
    readonly SceneModes<SQ_PresentBoxCtrl.MODE> mode;
    readonly PurchaseRecovery<SQ_PresentBoxCtrl.MODE> recovery;

    public PresentPurchases(SceneModes<SQ_PresentBoxCtrl.MODE> mode)
    {
        this.mode = mode;
        recovery = new(mode, _ => Fail());
    }

    public bool m_IsExistRecover { get; private set; }

    public void Step()
    {
        switch (mode.Now)
        {
            case CHECK_RECOVER_IAP_INIT:
                // Both callbacks go through Enter, so the list is asked for either way.
                recovery.AskStatus(CHECK_RECOVER_IAP_LOOP, isAborted => Enter(isAborted || OpenPurchase.IsToBeCredited), _ => Enter(false));
                break;
            case SHOW_RECOVER_IAP_INIT:
                // Cleared as soon as it is acted on, so that one check does not lead here twice.
                m_IsExistRecover = false;
                recovery.Confirm(SHOW_RECOVER_IAP_LOOP, TellFound, () => mode.Change(INPUT_WAIT_INIT), _ => Fail());
                break;
            case IAP_LIST_API_INIT: recovery.AskProducts(IAP_LIST_API_LOOP, () => mode.Change(RUN_RECOVER_IAP_INIT)); break;
            case RUN_RECOVER_IAP_INIT: recovery.Recover(RUN_RECOVER_IAP_LOOP, IAP_SYNC_INIT); break;
            case IAP_SYNC_INIT: recovery.Sync(IAP_SYNC_LOOP); break;
            case IAP_SYNC_LOOP: recovery.AwaitCredit(() => mode.Change(FINISHED_RECOVER_INIT), _ => Fail()); break;
            case FINISHED_RECOVER_INIT:
                // Changed first, since Step would otherwise open the message again at its next
                // call.
                mode.Change(FINISHED_RECOVER_LOOP);
                SA.m_HeaderCtrl.UpdateGoldCoin();
                Tell(Text("PURCHASE_RECOVERY_SUCCESS_MESSAGE"));
                break;
        }
    }

    void TellFound() => Open(CommonDialogCtrl.TYPE_SMALL, Text("TEXT_CONFIRM"), Text("SHOP_IAP_EXIST_RECOVER_MESSAGE"),
        center: Closing("TEXT_CLOSE", COMMON_SE_CLOSE, () => mode.Change(IAP_LIST_API_INIT)));

    void Enter(bool isOpen)
    {
        m_IsExistRecover = isOpen;
        mode.Change(GET_PRESENT_LIST_INIT);
    }

    /// <summary>What is known of the purchase stays for the next time.</summary>
    void Fail()
    {
        mode.Change(ERROR_DIALOG_LOOP);
        Tell(Text("PURCHASE_RECOVERY_FAILED_MESSAGE"));
    }

    void Tell(string message) =>
        Open(CommonDialogCtrl.TYPE_SMALL, "", message, center: Closing("TEXT_CLOSE", COMMON_SE_CLOSE, () => mode.Change(INPUT_WAIT_INIT)));
}
