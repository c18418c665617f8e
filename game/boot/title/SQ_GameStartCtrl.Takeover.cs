/*
 * Opens the take-over scene and repairs a take-over that the platform knows but the game's server
 * does not. The repair tells the player, fetches a new linkage token, activates the device with
 * it, clears the marks and loads the user data again. Failures of either request meet in
 * CountFailedRepair, which allows a retry until the count in SVO reaches its limit. The stored
 * mark key_TakeoverDeviatedId makes a tap on the title lead here instead of into the game.
 */
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// Taking over an account, and the repair of a take-over that stopped between the platform and the game's server.
public sealed partial class SQ_GameStartCtrl
{
    /// <summary>
    /// Counts failures, not retries: the first and second may be tried again, the third ends the
    /// repair.
    /// </summary>
    const int TAKEOVER_RETRY_MAX_COUNT = 3;

    /// <summary>
    /// Read from Preferences by TellUnfinishedTakeover. It fills the name into the messages and
    /// picks the one for success.
    /// </summary>
    string m_TakeoverDevitedIdForAppName = "";

    /// <summary>
    /// CheckSession writes 1 when the account's number differs from that of the platform's player.
    /// </summary>
    static bool IsTakeoverUnfinished => Preferences.GetInt(OutGameConst.key_TakeoverDeviatedId) != 0;
    static bool CanRepairTakeover => SVO.m_DeviatedIdRetryCount < TAKEOVER_RETRY_MAX_COUNT;

    /// <summary>
    /// Success loads the user data of the new account. A take-over that stopped halfway goes to the
    /// repair while tries are left; otherwise the mode stays unchanged.
    /// </summary>
    void OpenTakeover() => LoadTakeover(() => m_Mode.Change(MODE.GET_USER_DATA_API_INIT), () =>
    {
        if (CanRepairTakeover)
            m_Mode.Change(MODE.TAKEOVER_DEVIATED_ID_DIALOG_INIT);
    });

    static void LoadTakeover(Action callbackSuccess, Action callbackTakeoverDeviatedId)
    {
        // Covers the screen and blocks touches while the scene is loading.
        SA.m_APILoadingCtrl.OpenRq();
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        SA.m_SQManager.LoadAsyncAdditive(SQ.TAKEOVER, () =>
        {
            if (SQ_Takeover.Instance == null)
                return;
            SQ_Takeover.Instance.StartLogin();
            SQ_Takeover.Instance.SetCallbackLoginSuccess(callbackSuccess);
            SQ_Takeover.Instance.SetCallbackTakeoverDeviatedId(callbackTakeoverDeviatedId);
        });
    }

    void TellUnfinishedTakeover()
    {
        // Has to be read before Format below, which puts the name into the text.
        m_TakeoverDevitedIdForAppName = Preferences.GetText(OutGameConst.key_TakeoverDeviatedIdForAppName);
        m_Mode.Change(MODE.TAKEOVER_DEVIATED_ID_DIALOG_LOOP);
        Tell(Format("TAKEOVER_DEVIATED_ID"), Closing("TEXT_CLOSE", COMMON_SE_CANCEL, () => m_Mode.Change(MODE.TAKEOVER_GLIMMET_GET_LINKAGE_TOKEN_INIT)));
    }

    void AskTakeoverToken()
    {
        // True means the debug setting has already counted a failure and shown its dialog, so no
        // request may follow.
        if (!DebugDeviatedIdError(SVO.DeviatedIdErrorMode.GET_TOKEN))
            m_Mode.Ask(MODE.TAKEOVER_GLIMMET_GET_LINKAGE_TOKEN_LOOP, GlimmetAPIProxy.GetLinkagePlayerToken_Call, answer =>
            {
                // The new token must be stored before the device is activated in the next step.
                TakeToken(answer);
                m_Mode.Change(MODE.TAKEOVER_ACTIVATE_DEVICE_API_INIT);
            }, error => CountFailedRepair(error.ErrorCode));
    }

    void ActivateDevice()
    {
        if (!DebugDeviatedIdError(SVO.DeviatedIdErrorMode.ACTIVATE_DEVICE))
            m_Mode.Call(MODE.TAKEOVER_ACTIVATE_DEVICE_API_LOOP, AuthProxy.GetActivateDevice);
    }

    void TakeoverRepaired()
    {
        SQ_Takeover.NoteActivation();
        SQ_Takeover.FinishReset();
        // A later take-over starts again with all its tries.
        SVO.m_DeviatedIdRetryCount = 0;
        m_Mode.Change(MODE.TAKEOVER_SUCCESS_DIALOG_INIT);
    }

    void CountFailedRepair(string code)
    {
        // Raised before the test: the second failure gives 2, below 3, and offers a retry; the
        // third gives 3 and shows the final dialog.
        SVO.m_DeviatedIdRetryCount++;
        if (CanRepairTakeover)
            HandleError(code);
        else
            ShowTakeoverInformationDialog();
    }

    void ShowTakeoverInformationDialog()
    {
        m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
        Tell(Format("TAKE_OVER_DEVIATED_ID_RETRY"), new("TEXT_CLOSE", () =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
            ErrorFinish();
        }));
    }

    void TellTakeoverSuccess()
    {
        m_Mode.Change(MODE.TAKEOVER_SUCCESS_DIALOG_LOOP);
        // An empty or unknown name falls to the passphrase message. Closing any of them loads the
        // user data of the account taken over.
        Tell(m_TakeoverDevitedIdForAppName switch
        {
            OutGameConst.takeoverAppNameApple => Text("TAKEOVER_SUCCESS_APPLE_LOGIN_MESSAGE"),
            OutGameConst.takeoverAppNameTwiiter => Text("TAKEOEVER_SUCCESS_TWITTER_LOGIN_MESSAGE"),
            OutGameConst.takeoverAppNameLine => Text("TAKEOEVER_SUCCESS_LINE_LOGIN_MESSAGE"),
            _ => Text("TAKEOEVER_SUCCESS_PASSPHRASE_LOGIN_MESSAGE"),
        }, Closing("TEXT_CLOSE", COMMON_SE_CANCEL, () => m_Mode.Change(MODE.GET_USER_DATA_API_INIT)));
    }

    /// <summary>
    /// Plays a failure of the given step if the debug mode names it. The result tells the caller
    /// whether to leave out the real request.
    /// </summary>
    bool DebugDeviatedIdError(SVO.DeviatedIdErrorMode errorMode)
    {
        if (SVO.m_DeviatedDebugModde != errorMode)
            return false;
        CountFailedRepair("testError");
        return true;
    }

    string Format([TextKey(From = TextSource.BuiltIn)] string key) => Text(key, m_TakeoverDevitedIdForAppName);

    static void Tell(string message, Choice choice) => Open(CommonDialogCtrl.TYPE_SMALL, "", message, center: choice);
}
