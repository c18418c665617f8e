/*
 * Runs the title as one state machine. Update performs the step of the current mode, and the step
 * names the mode that follows; where a mode ends in INIT it often starts a request or a dialog,
 * and its LOOP waits for the outcome. The path leads through sounds and settings, game services,
 * the log-in with its session and user data, and the opening of the buttons. From there it goes on
 * to the check of an unfinished purchase, the closing of the screen and the next scene. Failures
 * reach HandleError, which picks a dialog or, during a maintenance, opens the buttons all the
 * same.
 */
using static Tomoshibi.CommonDialogCtrl;
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The title: shows itself, logs the device in behind its picture, waits for the tap and hands over to the next scene.</summary>
public sealed partial class SQ_GameStartCtrl : Component
{
    const string BGM_NAME = "bgm000001";
    const string VOICE_KEY_NAME = "title_logo_voice";

    [Wired] GameStartCtrl m_GameStartCtrl = null!;
    [Wired] GameStartButtonCtrl m_GameStartButtonCtrl = null!;
    [Wired(Optional = true)] Text? m_CacheClearWarning;
    [Wired] Node m_FullbackTransform = null!;
    [Wired] Node m_BackTransform = null!;
    [Wired] Node m_FlushTransform = null!;
    [Wired] Node m_NoRideOnSafeAreaParent = null!;

    readonly SceneModes<MODE> m_Mode;
    /// <summary>Where "try again" and the closing of a page lead. Few steps set it: the log-in is repeated as a whole.</summary>
    MODE m_RecoverMode;
    /// <summary>
    /// HandleError keeps the code of a failure here, maintenance excepted. ErrorFinish reads it
    /// later, when a dialog's button is pressed, to choose between waiting for a takeover, deleting
    /// the preferences and simply returning to the title.
    /// </summary>
    string m_ResponceCode = "";
    /// <summary>Nobody knows this device's account any more: taking over another one leads on.</summary>
    bool m_Isinvaliduuid;
    /// <summary>
    /// Set by HandleError on the maintenance code. The buttons still open then, but
    /// IsPossiblePlayGame answers no.
    /// </summary>
    bool m_IsMaintenance;
    bool m_IsBan;
    /// <summary>The player has tapped during a maintenance: the game starts as soon as the log-in succeeds.</summary>
    bool m_IsRetryLogin;

    /// <summary>
    /// HandleError is handed over once, here. Awaits in Update that need another reaction to a
    /// refusal pass a handler of their own, such as CreationRefused.
    /// </summary>
    public SQ_GameStartCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    protected override void Awake()
    {
        SA.poolDictionaryCtrl.Init();
        // The recovery of purchases moves the same m_Mode as the log-in, so its steps take their
        // turn in Update and never run beside another mode.
        recovery = new(m_Mode, _ => ShowDialogFailedRecovery());
        // A device that has stored no choice yet reads 1.
        m_PushSetting = Preferences.GetInt(OutGameConst.settingPushSwitchKey, 1);
    }

    protected override void Start()
    {
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("GAME_START_START");
    }

    /// <summary>Answers that come later find nobody waiting, and the shared dialog keeps nothing of the title's.</summary>
    protected override void OnDestroy()
    {
        m_Mode.Stop();
        // The warning is wired optionally, so a title without one has nothing to remove. Its whole
        // node goes, not the text alone.
        if (m_CacheClearWarning != null)
            Destroy(m_CacheClearWarning.Node);
    }

    protected override void Update()
    {
        // At most one case runs in a frame, and a mode it sets is looked at in a later one. A LOOP
        // whose "when" condition fails matches no case, so the frame passes without effect and the
        // same mode is tested again in the next.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.GLIMMET_INITIALIZED: StartPlatform(); break;
            case MODE.LOAD_INTERNAL_SOUND_INIT: LoadSounds(); break;
            case MODE.LOAD_INTERNAL_SOUND_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading: m_Mode.Change(MODE.FIRST_GET_STATIC_DATA_API_INIT); break;
            case MODE.FIRST_GET_STATIC_DATA_API_INIT: AskSettingsFirst(); break;
            case MODE.FIRST_GET_STATIC_DATA_API_LOOP:
                // Success and refusal both end in TakeSettingsFirst, told apart by the flag, so
                // that method decides what a refusal means. The second request for the same
                // settings, in GET_STATIC_DATA_API_LOOP, passes no handler for one.
                m_Mode.Await(CommonProxy.m_GetStaticData, () => TakeSettingsFirst(true), _ => TakeSettingsFirst(false));
                break;
            case MODE.GPGS_SYSTEM_INIT: ActivateGameServices(); break;
            case MODE.GPGS_LOGIN_START: SignInToGameServices(); break;
            case MODE.GPGS_LOGIN_LOOP when !PGpgsUtil.IsBusy():
                // Asked only when the sign-in is no longer busy, because before that the answer is
                // not final. A signed-in player leads to BTN_OFF, anybody else to BTN_ON.
                m_Mode.Change(PGpgsUtil.IsAuthenticated() ? MODE.GPGS_LOGIN_BTN_OFF : MODE.GPGS_LOGIN_BTN_ON);
                break;
            case MODE.GPGS_LOGIN_BTN_ON: OfferGameServices(true); break;
            case MODE.GPGS_LOGIN_BTN_OFF: OfferGameServices(false); break;
            case MODE.GPGS_SYSTEM_FINISH: m_Mode.Change(MODE.LOAD_INIT); break;
            case MODE.LOAD_INIT: LoadScreen(); break;
            case MODE.LOAD_LOOP when IsScreenLoaded: BeginMusic(); break;
            case MODE.GAME_START_OPEN_INIT: OpenScreen(); break;
            case MODE.GAME_START_OPEN_LOOP when IsScreenOpen: LeaveComics(); break;
            case MODE.BEFORE_CALL_APIS_INIT: m_Mode.Change(MODE.GET_STATIC_DATA_API_INIT); break;
            case MODE.GET_STATIC_DATA_API_INIT: AskSettingsAgain(); break;
            case MODE.GET_STATIC_DATA_API_LOOP: m_Mode.Await(CommonProxy.m_GetStaticData, MODE.GLIMMET_GET_PLAYER_STATUS_INIT); break;

            case MODE.GLIMMET_GET_PLAYER_STATUS_INIT: AskPlayerStatus(); break;
            case MODE.GLIMMET_CREATE_PLAYER_INIT: BeginJourney(); break;
            case MODE.GLIMMET_GET_LINKAGE_TOKEN_INIT: AskToken(); break;
            case MODE.CREATE_UUID_INIT: m_Mode.Call(MODE.CREATE_UUID_LOOP, AuthProxy.CreateUUID_Call); break;
            case MODE.CREATE_UUID_LOOP: m_Mode.Await(AuthProxy.m_CreateUUID, MODE.GET_USER_DATA_API_INIT, CreationRefused); break;
            case MODE.CREATE_SESSION_INIT: m_Mode.Call(MODE.CREATE_SESSION_LOOP, AuthProxy.CreateSession_Call); break;
            case MODE.CREATE_SESSION_LOOP: m_Mode.Await(AuthProxy.m_CreateSession, CheckSession); break;
            case MODE.ERROR_CHECK_DIALOG_INIT: TellDebugUser(); break;
            case MODE.UPDATE_GLIMMET_TOKEN_INIT: m_Mode.Call(MODE.UPDATE_GLIMMET_TOKEN_LOOP, AuthProxy.UpdateGlimmetToken_Call); break;
            case MODE.UPDATE_GLIMMET_TOKEN_LOOP:
                // A renewed token leads to the user data, unless a takeover is unfinished and can
                // also be repaired: then the dialog, a takeover token and the activation of the
                // device come first. An unfinished takeover beyond repair goes on to the user data
                // like any other log-in.
                m_Mode.Await(AuthProxy.m_UpdateGlimmetToken,
                    () => m_Mode.Change(IsTakeoverUnfinished && CanRepairTakeover ? MODE.TAKEOVER_DEVIATED_ID_DIALOG_INIT : MODE.GET_USER_DATA_API_INIT));
                break;
            case MODE.GET_USER_DATA_API_INIT: AskUserData(); break;
            case MODE.GET_USER_DATA_API_LOOP: m_Mode.Await(MemberProxy.m_GetUserData, TakeUserData); break;
            case MODE.LOAD_USERDATA_TO_GLIMMET_INIT: AskProfile(); break;

            case MODE.GET_INQUIRY_COUNT_API_INIT: AskInquiryCount(); break;
            case MODE.GET_FCM_TOKEN_GLIMMET_API_INIT: AskPushTokens(); break;
            case MODE.GET_FCM_TOKEN_FIREBASE_INIT: AskDeviceForPushToken(); break;
            case MODE.ACCEPT_PUSH_NOTIFICATION_INIT: RegisterPushToken(); break;
            case MODE.BAN_USER_CHECK_INIT: CheckRestriction(); break;
            // An unknown account has no links to ask about, so it skips the LINE and mission steps
            // and goes straight to the buttons.
            case MODE.BAN_USER_CHECK_LOOP: m_Mode.Change(m_Isinvaliduuid ? MODE.GAME_START_BUTTON_OPEN_INIT : MODE.GET_LINE_LINK_STATUS_INIT); break;
            case MODE.GET_LINE_LINK_STATUS_INIT: AskLineLink(); break;
            case MODE.GET_SNS_MISSION_STATUS_INIT: AskLinkMissions(); break;
            case MODE.GET_SNS_MISSION_STATUS_LOOP: m_Mode.Await(AchievementProxy.EventAchievementListProxy, CheckLinkMissions); break;
            case MODE.TWITTER_LINK_STATUS_CHECK_INIT: AskTwitterLink(); break;
            case MODE.SNS_LINK_MISSION_API_INIT: m_Mode.Call(MODE.SNS_LINK_MISSION_API_LOOP, () => MemberProxy.SNSLinkCall(m_LinkSNSType)); break;
            case MODE.SNS_LINK_MISSION_API_LOOP: m_Mode.Await(MemberProxy.m_SNSLinkProxy, TakeLinkMission, LinkMissionRefused); break;
            case MODE.GAME_START_BUTTON_OPEN_INIT: OpenButtons(); break;
            // The log-in's path pauses here until the buttons have opened; only then does
            // GoOnFromButtons choose the way on.
            case MODE.GAME_START_BUTTON_OPEN_LOOP when m_GameStartButtonCtrl.IsOpen(): GoOnFromButtons(); break;

            // CLICK_LOOP has no case in this switch: the title rests in it until something outside
            // Update sets another mode.
            case MODE.CLICK_INIT: m_Mode.Change(MODE.CLICK_LOOP); break;
            case MODE.INFORMATION_WEB_VIEW_OPEN_INIT: OpenInquiry(); break;
            case MODE.NEWS_INIT: OpenNews(); break;
            // The title waits for the tap again once the page is open, not once it is closed.
            case MODE.NEWS_LOOP when SA.m_WebViewCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.TERMS_OF_SERVICE_WEBVIEW_INIT: OpenTerms(); break;
            case MODE.DELETE_ALL_RESOURCES_DIALOG_INIT: AskForCacheClear(); break;
            case MODE.DELETE_ALL_RESOURCES_CONFIRM_DIALOG_INIT: ConfirmCacheClear(); break;
            case MODE.DELETE_ALL_RESOURCES_INIT: ClearCache(); break;
            case MODE.MAINTENANCE_INIT: ShowMaintenance(MODE.NEWS_INIT); break;

            case MODE.TAKEOVER_DEVIATED_ID_DIALOG_INIT: TellUnfinishedTakeover(); break;
            case MODE.TAKEOVER_GLIMMET_GET_LINKAGE_TOKEN_INIT: AskTakeoverToken(); break;
            case MODE.TAKEOVER_ACTIVATE_DEVICE_API_INIT: ActivateDevice(); break;
            case MODE.TAKEOVER_ACTIVATE_DEVICE_API_LOOP: m_Mode.Await(AuthProxy.m_ActivateDevice, TakeoverRepaired, CountFailedRepair); break;
            case MODE.TAKEOVER_SUCCESS_DIALOG_INIT: TellTakeoverSuccess(); break;

            case MODE.CHECK_RECOVER_IAP_INIT: AskForOpenPurchase(); break;
            // With nothing in Tried there is no payment to ask about, and the title goes by way of
            // GET_PAYMENTS_SKIP to its closing. Otherwise the payments are asked, and only a paid
            // one leads to the recovery dialog.
            case MODE.GET_PAYMENTS_INIT: m_Mode.Change(OpenPurchase.Tried.Length == 0 ? MODE.GET_PAYMENTS_SKIP : MODE.GET_PAYMENTS_NEXT); break;
            case MODE.GET_PAYMENTS_NEXT:
                recovery.AskPayments(MODE.GET_PAYMENTS_LOOP, isPaid => m_Mode.Change(isPaid ? MODE.SHOW_RECOVER_IAP_INIT : MODE.GET_PAYMENTS_SKIP));
                break;
            case MODE.GET_PAYMENTS_SKIP: m_Mode.Change(MODE.GAME_START_CLOSE_INIT); break;
            case MODE.SHOW_RECOVER_IAP_INIT:
                recovery.Confirm(MODE.SHOW_RECOVER_IAP_LOOP, () => ShowDialogWithRecover(MODE.RUN_RECOVER_IAP_INIT),
                    () => m_Mode.Change(MODE.GET_PAYMENTS_SKIP), _ => ShowDialogFailedRecovery());
                break;
            // The order is fixed: recover, ask for the products, synchronise, then wait for the
            // credit. A refused product list goes to HandleError with its code, while a missing
            // credit shows the dialog of a failed recovery.
            case MODE.RUN_RECOVER_IAP_INIT: recovery.Recover(MODE.RUN_RECOVER_IAP_LOOP, MODE.IAP_LIST_API_INIT); break;
            case MODE.IAP_LIST_API_INIT:
                recovery.AskProducts(MODE.IAP_LIST_API_LOOP, () => m_Mode.Change(MODE.RUN_RECOVER_IAP_NEXT), error => HandleError(error.ErrorCode));
                break;
            case MODE.RUN_RECOVER_IAP_NEXT: m_Mode.Change(MODE.IAP_SYNC_INIT); break;
            case MODE.IAP_SYNC_INIT: recovery.Sync(MODE.IAP_SYNC_LOOP); break;
            case MODE.IAP_SYNC_LOOP: recovery.AwaitCredit(() => m_Mode.Change(MODE.FINISHED_RECOVER_INIT), _ => ShowDialogFailedRecovery()); break;
            case MODE.FINISHED_RECOVER_INIT: TellRecovery(); break;
            case MODE.GAME_START_CLOSE_INIT: CloseScreen(); break;
            // Waits for the loading view, so that the change of scene happens behind it.
            case MODE.GAME_START_CLOSE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): m_Mode.Change(MODE.FINISH); break;
            case MODE.FINISH: GoToNextScene(); break;

            case MODE.ERROR_FINISH:
                // Stopped before leaving, as in OnDestroy, so that answers still on their way no
                // longer move the title.
                m_Mode.Stop();
                SA.m_SQManager.ReturnTitle();
                break;
        }
    }

    /// <summary>
    /// A player without a ban record can play: the comparison with true turns null into false.
    /// </summary>
    public bool IsCannotPlayGameWithAccountBan() => SVO.user_data.accountBanVo?.IsCannotPlay() == true;
    public bool IsPossiblePlayGame() => !m_IsMaintenance && !IsCannotPlayGameWithAccountBan();

    /// <summary>
    /// Sorts a failure three ways. A maintenance opens the buttons without a dialog, a changed
    /// device gets a dialog of its own, and any other code goes to m_Mode together with the mode
    /// for another try and ErrorFinish as the way out.
    /// </summary>
    public void HandleError(string responceCode)
    {
        if (responceCode == APIErrorDialogCtrl.ERROR_CODE_MAINTENANCE)
        {
            // This branch returns before m_ResponceCode is written, so a code from an earlier
            // failure stays there.
            m_IsMaintenance = true;
            m_Mode.Change(MODE.GAME_START_BUTTON_OPEN_INIT);
            return;
        }

        m_ResponceCode = responceCode;
        if (responceCode == "errors.createsession.already_changed_device")
            ShowErrorChangedDevice(responceCode);
        else
            m_Mode.HandleError(responceCode, m_RecoverMode, ErrorFinish);
    }

    /// <summary>
    /// Ends an error according to the stored code. An invalid uuid is the one case that keeps the
    /// title running, because the player can still take over another account; the other codes lead
    /// to ERROR_FINISH and a fresh title.
    /// </summary>
    public void ErrorFinish()
    {
        if (SA.m_CommonDialogCtrl.IsOpen())
            SA.m_CommonDialogCtrl.CloseRq();
        if (m_ResponceCode == "errors.createsession.invaliduuid")
        {
            WaitForTakeover();
            return;
        }
        // Deleted before the mode changes, so that the title which starts next does not log in
        // with what this device had stored.
        if (m_ResponceCode == "errors.createsession.already_changed_device")
            OutGameUtility.DeletePlayerPrefs();
        m_Mode.Change(MODE.ERROR_FINISH);
    }

    public void ShowErrorChangedDevice(string responseCode)
    {
        // Update has no case for this mode, so the log-in stands still until one of the two
        // buttons is pressed.
        m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
        // A code without a row gives null for both values of the message instead of failing at
        // this point.
        var row = internal_app_error_text_Proxy.GetById(responseCode);
        Open(TYPE_SMALL, "", Text("ERROR_MESSAGE_FORMAT", row?.text_ja.ToCorrectLine(), row?.discrimination_code),
            left: new("TEXT_OK", () =>
            {
                ErrorFinish();
                SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
                SA.m_CommonDialogCtrl.CloseRq();
            }),
            right: new("TEXT_INQUIRY", () =>
            {
                // Called first for its deleting and closing. The ERROR_FINISH it sets is replaced
                // two lines further on, before Update can see it, and m_RecoverMode brings the
                // title back to it when the inquiry page closes.
                ErrorFinish();
                m_RecoverMode = MODE.ERROR_FINISH;
                m_Mode.Change(MODE.INFORMATION_WEB_VIEW_OPEN_INIT);
            }));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }

    /// <summary>
    /// Speaks up only while the server type is None; with a type set, the call does nothing.
    /// </summary>
    public static void OpenErrorDialog()
    {
        if (SVO.server_define_type == ServerDefineType.None)
            Open(TYPE_ERROR, Text("ERROR_APPLICATION_TITLE"), Text("NOT_DEFINED_SERVER_TYPE"), center: new("TEXT_CLOSE", SA.m_CommonDialogCtrl.CloseRq));
    }

    /// <summary>
    /// The button opens the store and plays its sound; its handler does not ask the dialog to
    /// close.
    /// </summary>
    public static void ShowConfirmAppDownload() =>
        Open(TYPE_SMALL, Text("UPDATE_APP_DIALOG_TITLE"), Text("UPDATE_APP_DIALOG_MESSAGE"), center: new("GO_TO_STORE_BUTTON_TEXT", static () =>
        {
            Device.OpenBrowser(SVO.common_defines.store_url ?? "");
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        }));
}
