/*
 * Handles the tap on the title and leads to the next scene. A tap is first checked for maintenance
 * and for an unfinished take-over; then an open purchase is looked for, the screen is closed and
 * the scene is chosen by tutorial progress. A failed recovery does not keep the player out, while
 * a successful one returns to the title for another tap.
 */
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// From the tap to the next scene, past a purchase that the player paid for and never got.
public sealed partial class SQ_GameStartCtrl
{
    /// <summary>From here on the first lesson is behind the player.</summary>
    const int TutorialPassed = 26;

    /// <summary>
    /// Has to be assigned before the first AskForOpenPurchase.
    /// </summary>
    PurchaseRecovery<MODE> recovery = null!;

    void OnTapScreen()
    {
        // Stands before the mode test, so a tap counts during maintenance whatever the mode. The
        // log-in starts over from the settings, and m_IsRetryLogin later spares the player a
        // second tap.
        if (m_IsMaintenance)
        {
            m_IsMaintenance = false;
            m_IsRetryLogin = true;
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
            m_Mode.Change(MODE.GET_STATIC_DATA_API_INIT);
            return;
        }
        if (m_Mode.Now != MODE.CLICK_LOOP)
            return;
        if (IsTakeoverUnfinished)
        {
            m_Mode.Change(MODE.TAKEOVER_DEVIATED_ID_DIALOG_INIT);
            return;
        }
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        SA.m_SoundManagerCtrl.PlayVoice(m_GameStartVoiceKey, 1f, 1f);
        m_Mode.Change(MODE.CHECK_RECOVER_IAP_INIT);
    }

    void AskForOpenPurchase()
    {
        // No platform player is known, so the player is asked whether to begin anew. With a number
        // known, the next branch tells of the moved account instead and returns to the title.
        if (m_Isinvaliduuid && platformPlayer == 0)
        {
            AskToBegin();
            return;
        }
        if (m_Isinvaliduuid)
        {
            m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
            Open(CommonDialogCtrl.TYPE_SMALL, Text("PLAYER_STAUS_TAKEOVER_TITLE"), Text("PLAYER_STAUS_TAKEOVER_NOTE", SVO.user_id),
                center: new("TEXT_CLOSE", () =>
                {
                    SA.m_CommonDialogCtrl.CloseRq();
                    m_Mode.Change(MODE.CLICK_INIT);
                }));
            return;
        }
        // A purchase that is not open but still waits to be credited also goes to recovery. The
        // last callback skips the payments and starts the game.
        recovery.AskStatus(MODE.CHECK_RECOVER_IAP_LOOP,
            isOpen => m_Mode.Change(isOpen || OpenPurchase.IsToBeCredited ? MODE.SHOW_RECOVER_IAP_INIT : MODE.GET_PAYMENTS_INIT),
            _ => m_Mode.Change(MODE.GAME_START_CLOSE_INIT));
    }

    void TellRecovery()
    {
        ShowDialogSuccessRecovery();
        SA.m_HeaderCtrl.UpdateGoldCoin();
        m_Mode.Change(MODE.CLICK_INIT);
    }

    void ShowDialogWithRecover(MODE nextMode) => Open(CommonDialogCtrl.TYPE_SMALL, Text("TEXT_CONFIRM"), Text("SHOP_IAP_EXIST_RECOVER_MESSAGE"),
        center: Closing("TEXT_CLOSE", COMMON_SE_CLOSE, () => m_Mode.Change(nextMode)));

    /// <summary>The game starts all the same; what is known of the purchase stays for the next time.</summary>
    void ShowDialogFailedRecovery()
    {
        // Leaves the waiting mode, so taps on the title do nothing until the dialog is closed.
        m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
        Tell(Text("PURCHASE_RECOVERY_FAILED_MESSAGE"), Closing("TEXT_CLOSE", COMMON_SE_CLOSE, () => m_Mode.Change(MODE.GAME_START_CLOSE_INIT)));
    }

    static void ShowDialogSuccessRecovery() => Tell(Text("PURCHASE_RECOVERY_SUCCESS_MESSAGE"), Closing("TEXT_CLOSE", COMMON_SE_CLOSE));

    void CloseScreen()
    {
        SA.m_ChangeViewLoadingCtrl.OpenRq(null);
        // Both switches count as on when never stored. Emotes 1 and shake 0 turn the physics off,
        // as does the reverse.
        SA.m_ShakePhysicsCtrl.SetActive(Preferences.GetInt(OutGameConst.settingEmoteAnimationSwitchKey, 1) == 1
            && Preferences.GetInt(OutGameConst.settingAccelerometerShakeSwitchKey, 1) == 1);
        m_Mode.Change(MODE.GAME_START_CLOSE_LOOP);
    }

    void GoToNextScene()
    {
        // AddDialogObject put the warning into the shared dialog; it is taken back under this
        // screen's node before the scene changes.
        if (m_CacheClearWarning != null)
            m_CacheClearWarning.Node.SetParent(Node, keepWorldPlace: false);
        var progress = SVO.user_data.ProgressOf(TutorialManager.CATEGORY.BATTLE);
        m_Mode.Stop();
        // Progress 26 loads the data scene, 25 still the one for new players.
        SA.m_SQManager.LoadAsync(progress >= TutorialPassed ? SQ.DATA_LOAD : SQ.NEW_PLAYER, null);
    }
}
