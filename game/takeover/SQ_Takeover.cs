/*
 * Runs the takeover as a chain of modes: each Update looks at m_Mode and starts the step that
 * belongs to it, and steps, answers and taps move on by changing the mode. StartLink or StartLogin
 * begins; the scene asks which sign-ins are linked, shows the view and waits in CLICK_LOOP until
 * OnCallbackLink turns a tap into the next step. From there chains run for linking, unlinking,
 * passphrases and restoring an account. SQClose asks for the end, and Leave unloads the scene.
 */
using static Tomoshibi.CommonDialogCtrl;
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// Moves accounts between devices. Linking prepares the present account, from the menu; logging in fetches one, from the title.
/// The view closes for each dialog; what follows the closing in the same step decides where the scene goes.
/// </summary>
public sealed partial class SQ_Takeover : Component
{
    /// <summary>
    /// Seconds a player who has come back may still wait for the sign-in's answer before
    /// ResumeAfterBrowser steps in.
    /// </summary>
    const double RETURN_APPLICATION_WAIT_MAX_SEC = 5.0;
    /// <summary>
    /// Choose keeps one of these in m_ProcessId with each tap that is accepted; PROCESS_NONE stands
    /// until the first.
    /// </summary>
    const int PROCESS_NONE = 0, PROCESS_PASSPHRASE = 1, PROCESS_TWITTER = 2, PROCESS_LINE = 3, PROCESS_APPLE = 4;
    const int START_TYPE_LINK = 1, START_TYPE_LOGIN = 2;
    /// <summary>So often the scene asks how the account is linked; then it gives up.</summary>
    const int MostRefusals = 3;

    [Wired] TakeoverViewCtrl m_TakeoverViewCtrl = null!;
    [Wired] TakeoverGetPassphraseDialog m_TakeoverGetPassphraseDialog = null!;
    [Wired] TakeoverGetPassphraseConfirmDialog m_TakeoverGetPassphraseConfirmDialog = null!;
    [Wired] TakeoverInputPassphraseDialog m_TakeoverInputPassphraseDialog = null!;

    Action? m_CallbackLoginSuccess;
    Action? m_CallbackTakeoverDevitedId;
    readonly SceneModes<MODE> m_Mode = new(MODE.ERROR_DIALOG_LOOP);
    int m_ProcessId = PROCESS_NONE;
    int m_StartType;
    /// <summary>
    /// One count for the Apple, Twitter and LINE questions together.
    /// </summary>
    int refusals;
    /// <summary>
    /// False also where nothing was asked, such as Apple when its sign-in is not enabled, or all
    /// three when the device has no account yet.
    /// </summary>
    bool m_IsAppleLinkage, m_IsTwitterLinkage, m_IsLineLinkage;
    /// <summary>The player has come back from the browser, and when.</summary>
    bool m_IsReturnApplication;
    /// <summary>
    /// Clock.RealTime of the latest pause, return or counted touch. It matters only while
    /// m_IsReturnApplication is set.
    /// </summary>
    double m_ReturnApplicationTime;

    public static SQ_Takeover? Instance { get; private set; }

    protected override void Awake() => Instance = this;

    protected override void Start()
    {
        m_TakeoverGetPassphraseDialog.SetActive(false);
        m_TakeoverGetPassphraseConfirmDialog.SetActive(false);
        m_TakeoverInputPassphraseDialog.SetActive(false);
    }

    protected override void OnDestroy()
    {
        // Somebody else has led the player away.
        if (m_Mode.Now != MODE.NONE)
        {
            // Leave takes both down itself before it stops the mode. This is for a scene destroyed
            // in the middle of a step, whose mask would go on blocking taps in the next one.
            SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
            SetIphoneBackGround(false);
        }
        m_Mode.Stop();
        // A sign-in that is still open in the browser would keep the platform from everybody else, for minutes.
        GlimmetAPIProxy.ClearCallbackWithTwitter();
        GlimmetAPIProxy.ClearCallbackWithLine();
        // Another scene's Awake may have put itself here already, so only the own entry is
        // cleared.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    /// <summary>Whoever leaves again is still signing in.</summary>
    protected override void OnPause(bool paused)
    {
        // The list of modes belongs to the one pattern, so !paused applies to all four browser
        // steps. Going away, or coming back in another mode, clears the flag.
        m_IsReturnApplication = !paused && m_Mode.Now is MODE.TWITTER_LINK_API_LOOP or MODE.LINE_LINK_API_LOOP
            or MODE.GLIMMET_CREATE_PLAYER_FROM_TWITTER_LOOP or MODE.GLIMMET_CREATE_PLAYER_FROM_LINE_LOOP;
        m_ReturnApplicationTime = Clock.RealTime;
    }

    public void StartLink() => Begin(START_TYPE_LINK);
    public void StartLogin() => Begin(START_TYPE_LOGIN);
    public void SetCallbackLoginSuccess(Action? callback) => m_CallbackLoginSuccess = callback;
    public void SetCallbackTakeoverDeviatedId(Action? callback) => m_CallbackTakeoverDevitedId = callback;

    /// <summary>
    /// Modes without a case, such as CLICK_LOOP, do nothing here and wait for a callback to change
    /// them. A case with a when is passed over until its dialog reports that it is open or closed.
    /// One call handles one mode, so a change made in a step is taken up by the next call.
    /// </summary>
    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.GET_APPLE_STATUS_INIT: AskAppleLink(); break;
            case MODE.GET_TWITTER_STATUS_INIT: AskTwitterLink(); break;
            case MODE.GET_LINE_STATUS_INIT: AskLineLink(); break;
            case MODE.WARNING_SNS_LINK_INIT: WarnAboutLoss(); break;
            case MODE.TAKE_OVER_INIT: InitView(); break;
            case MODE.TAKE_OVER_DIALOG_INIT: OpenView(); break;
            // Waits for nothing: the call after the opening already leads on to the taps.
            case MODE.TAKE_OVER_DIALOG_LOOP: m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.CLICK_INIT: ListenToTaps(); break;
            case MODE.CLOSE: Leave(); break;

            // A Twitter link passes four stages: the platform's call, the wait for the browser,
            // the note for the mission and the message. LINE goes the same way below.
            case MODE.TWITTER_LINK_API_INIT:
                Link(MODE.TWITTER_LINK_API_LOOP, GlimmetAPIProxy.LinkWithTwitter, MODE.TWITTER_LINK_MISSION_API_INIT,
                    GlimmetAPIProxy.LinkWithTwitterAfterOAuth, GlimmetAPIProxy.ClearCallbackWithTwitter);
                break;
            case MODE.TWITTER_LINK_API_LOOP: ResumeAfterBrowser(GlimmetAPIProxy.LinkWithTwitterAfterOAuth); break;
            case MODE.TWITTER_LINK_MISSION_API_INIT: NoteLink(TWITTER_LINK, MODE.TWITTER_LINK_MISSION_API_LOOP); break;
            case MODE.TWITTER_LINK_MISSION_API_LOOP: AwaitNote(MODE.TWITTER_LINK_MISSION_API_INIT, MODE.TWITTER_LINK_FINISH_INIT); break;
            case MODE.TWITTER_LINK_FINISH_INIT: TellResult("TAKEOVER_SUCCESS_TWITTER_LINK_MESSAGE", MODE.TWITTER_LINK_FINISH_LOOP); break;
            // Unlinking is asked twice, in two dialogs, before the platform is called; LINE and
            // Apple keep the same order.
            case MODE.TWITTER_UNLINK_CONFIRM_INIT:
                AskToUnlink("TAKEOVER_DIALOG_TWITTER_UNLINK_MESSAGE", MODE.TWITTER_UNLINK_CONFIRM_LOOP, MODE.TWITTER_UNLINK_CONFIRM2_INIT);
                break;
            case MODE.TWITTER_UNLINK_CONFIRM2_INIT: AskAgain(MODE.TWITTER_UNLINK_CONFIRM2_LOOP, MODE.TWITTER_UNLINK_API_INIT); break;
            case MODE.TWITTER_UNLINK_API_INIT: Unlink(MODE.TWITTER_UNLINK_API_LOOP, GlimmetAPIProxy.UnLinkWithTwitter, MODE.TWITTER_UNLINK_FINISH_INIT); break;
            case MODE.TWITTER_UNLINK_FINISH_INIT: TellResult("TAKEOVER_SUCCESS_TWITTER_UNLINK_MESSAGE", MODE.TWITTER_UNLINK_FINISH_LOOP); break;

            case MODE.LINE_LINK_API_INIT:
                Link(MODE.LINE_LINK_API_LOOP, GlimmetAPIProxy.LinkWithLine, MODE.LINE_LINK_MISSION_API_INIT,
                    GlimmetAPIProxy.LinkWithLineAfterOAuth, GlimmetAPIProxy.ClearCallbackWithLine);
                break;
            case MODE.LINE_LINK_API_LOOP: ResumeAfterBrowser(GlimmetAPIProxy.LinkWithLineAfterOAuth); break;
            case MODE.LINE_LINK_MISSION_API_INIT: NoteLink(LINE_LINK, MODE.LINE_LINK_MISSION_API_LOOP); break;
            case MODE.LINE_LINK_MISSION_API_LOOP: AwaitNote(MODE.LINE_LINK_MISSION_API_INIT, MODE.LINE_LINK_FINISH_INIT); break;
            case MODE.LINE_LINK_FINISH_INIT: TellResult("TAKEOVER_SUCCESS_LINE_LINK_MESSAGE", MODE.LINE_LINK_FINISH_LOOP); break;
            case MODE.LINE_UNLINK_CONFIRM_INIT:
                AskToUnlink("TAKEOVER_DIALOG_LINE_UNLINK_MESSAGE", MODE.LINE_UNLINK_CONFIRM_LOOP, MODE.LINE_UNLINK_CONFIRM2_INIT);
                break;
            case MODE.LINE_UNLINK_CONFIRM2_INIT: AskAgain(MODE.LINE_UNLINK_CONFIRM2_LOOP, MODE.LINE_UNLINK_API_INIT); break;
            case MODE.LINE_UNLINK_API_INIT: Unlink(MODE.LINE_UNLINK_API_LOOP, GlimmetAPIProxy.UnLinkWithLine, MODE.LINE_UNLINK_FINISH_INIT); break;
            case MODE.LINE_UNLINK_FINISH_INIT: TellResult("TAKEOVER_SUCCESS_LINE_UNLINK_MESSAGE", MODE.LINE_UNLINK_FINISH_LOOP); break;

            // Apple has no browser to come back from and no mission to note, so its link leads
            // straight to the message.
            case MODE.APPLE_LINK_API_INIT: Link(MODE.APPLE_LINK_API_LOOP, GlimmetAPIProxy.LinkWithApple, MODE.APPLE_LINK_FINISH_INIT); break;
            case MODE.APPLE_LINK_FINISH_INIT: TellResult("TAKEOVER_SUCCESS_APPLE_LINK_MESSAGE", MODE.APPLE_LINK_FINISH_LOOP); break;
            case MODE.APPLE_UNLINK_CONFIRM_INIT:
                AskToUnlink("TAKEOVER_DIALOG_APPLE_UNLINK_MESSAGE", MODE.APPLE_UNLINK_CONFIRM_LOOP, MODE.APPLE_UNLINK_CONFIRM2_INIT);
                break;
            case MODE.APPLE_UNLINK_CONFIRM2_INIT: AskAgain(MODE.APPLE_UNLINK_CONFIRM2_LOOP, MODE.APPLE_UNLINK_API_INIT); break;
            case MODE.APPLE_UNLINK_API_INIT: Unlink(MODE.APPLE_UNLINK_API_LOOP, GlimmetAPIProxy.UnLinkWithApple, MODE.APPLE_UNLINK_FINISH_INIT); break;
            case MODE.APPLE_UNLINK_FINISH_INIT: TellResult("TAKEOVER_SUCCESS_APPLE_UNLINK_MESSAGE", MODE.APPLE_UNLINK_FINISH_LOOP); break;

            case MODE.PASSPHRASE_GET_CONFIRM_DIALOG_OPEN_INIT: OfferPassphrase(); break;
            case MODE.PASSPHRASE_GET_CONFIRM_DIALOG_CLOSE_INIT:
                Close(m_TakeoverGetPassphraseConfirmDialog, MODE.PASSPHRASE_GET_CONFIRM_DIALOG_CLOSE_LOOP);
                break;
            // Without the when, the view would come back while the dialog is still closing.
            case MODE.PASSPHRASE_GET_CONFIRM_DIALOG_CLOSE_LOOP when m_TakeoverGetPassphraseConfirmDialog.IsClose():
                GoBackToView(m_TakeoverGetPassphraseConfirmDialog);
                break;
            case MODE.PASSPHRASE_GET_API_INIT: IssuePassphrase(); break;
            case MODE.PASSPHRASE_GET_RESULT_DIALOG_OPEN_INIT: ShowPassphrase(); break;
            case MODE.PASSPHRASE_GET_RESULT_DIALOG_CLOSE_INIT: Close(m_TakeoverGetPassphraseDialog, MODE.PASSPHRASE_GET_RESULT_DIALOG_CLOSE_LOOP); break;
            // Once the words have been shown the scene ends, whereas the other two passphrase
            // dialogs lead back to the view.
            case MODE.PASSPHRASE_GET_RESULT_DIALOG_CLOSE_LOOP when m_TakeoverGetPassphraseDialog.IsClose(): SQClose(); break;
            case MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT: AskForPassphrase(); break;
            // CLICK_INIT lifts the touch mask, so the fields take input only after the dialog is
            // fully open.
            case MODE.PASSPHRASE_INPUT_DIALOG_OPEN_LOOP when m_TakeoverInputPassphraseDialog.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.PASSPHRASE_INPUT_DIALOG_CLOSE_INIT: Close(m_TakeoverInputPassphraseDialog, MODE.PASSPHRASE_INPUT_DIALOG_CLOSE_LOOP); break;
            case MODE.PASSPHRASE_INPUT_DIALOG_CLOSE_LOOP when m_TakeoverInputPassphraseDialog.IsClose(): GoBackToView(m_TakeoverInputPassphraseDialog); break;
            case MODE.PASSPHRASE_INPUT_CONFRIM_DIALOG_OPEN_INIT: ConfirmRestore(); break;

            case MODE.GLIMMET_CREATE_PLAYER_FROM_PASSPHRASE_INIT: RestoreFromPassphrase(); break;
            case MODE.GLIMMET_CREATE_PLAYER_FROM_TWITTER_INIT: RestoreFromTwitter(); break;
            case MODE.GLIMMET_CREATE_PLAYER_FROM_TWITTER_LOOP: ResumeAfterBrowser(GlimmetAPIProxy.CallCreatePlayerFromTwitterAfterOAuth); break;
            case MODE.GLIMMET_CREATE_PLAYER_FROM_LINE_INIT: RestoreFromLine(); break;
            case MODE.GLIMMET_CREATE_PLAYER_FROM_LINE_LOOP: ResumeAfterBrowser(GlimmetAPIProxy.CallCreatePlayerFromLineAfterOAuth); break;
            case MODE.APPLE_LOGIN_INIT: RestoreFromApple(); break;
            case MODE.GLIMMET_GET_LINKAGE_TOKEN_INIT: AskToken(); break;
            // Call sends the request; the LOOP mode then looks for its result with each Update and
            // hands it to TakeActivation or ActivationRefused.
            case MODE.ACTIVATE_DEVICE_API_INIT: m_Mode.Call(MODE.ACTIVATE_DEVICE_API_LOOP, AuthProxy.GetActivateDevice); break;
            case MODE.ACTIVATE_DEVICE_API_LOOP: m_Mode.Await(AuthProxy.m_ActivateDevice, TakeActivation, ActivationRefused); break;
            case MODE.TAKE_OVER_SUCCESS_INIT: TellSuccess(); break;
        }
    }

    /// <summary>
    /// The recover mode is where the scene goes on after the error, such as the same question again
    /// or CLOSE.
    /// </summary>
    void HandleError(string responceCode, MODE recover, bool isPlaySe = true)
    {
        m_Mode.HandleError(responceCode, recover);
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(isPlaySe);
    }

    void Begin(int startType)
    {
        m_TakeoverViewCtrl.Init();
        SetIphoneBackGround(true);
        m_StartType = startType;
        if (SVO.user_id == 0)
        {
            // Nobody has begun a journey here: there are no links to ask for, and nothing is lost.
            SA.m_APILoadingCtrl.CloseRq();
            m_Mode.Change(MODE.TAKE_OVER_INIT);
            return;
        }
        // The questions run one after another, Apple, Twitter, LINE, each answer starting the
        // next. Without Apple sign-in the chain begins at Twitter.
        m_Mode.Change(SVO.IsAppleSignInEnable ? MODE.GET_APPLE_STATUS_INIT : MODE.GET_TWITTER_STATUS_INIT);
    }

    void AskAppleLink() => m_Mode.Ask(MODE.GET_APPLE_STATUS_LOOP, GlimmetAPIProxy.GetAppleLinkageStatus, answer =>
    {
        m_IsAppleLinkage = DictionaryUtil.GetBool(answer, "apple_linkage");
        m_Mode.Change(MODE.GET_TWITTER_STATUS_INIT);
    }, error =>
    {
        m_IsAppleLinkage = false;
        // A system too old for this sign-in is taken as not linked. It doesn't count as a refusal,
        // and the chain goes on.
        if (error.ErrorCode == "SIGN_IN_WITH_APPLE_UNAVAILABLE_UNDER_IOS_13")
            m_Mode.Change(MODE.GET_TWITTER_STATUS_INIT);
        else
            StatusRefused(error.ErrorCode, MODE.GET_APPLE_STATUS_INIT);
    });

    void AskTwitterLink() => m_Mode.Ask(MODE.GET_TWITTER_STATUS_LOOP, GlimmetAPIProxy.GetTwitterLinkageStatus, answer =>
    {
        m_IsTwitterLinkage = DictionaryUtil.GetBool(answer, "twitter_linkage");
        m_Mode.Change(MODE.GET_LINE_STATUS_INIT);
    }, error => StatusRefused(error.ErrorCode, MODE.GET_TWITTER_STATUS_INIT));

    void AskLineLink() => m_Mode.Ask(MODE.GET_LINE_STATUS_LOOP, GlimmetAPIProxy.GetLineLinkageStatus, answer =>
    {
        m_IsLineLinkage = DictionaryUtil.GetBool(answer, "line_linkage");
        // The warning is for logging in only, and a single link is enough to leave it out: with
        // LINE alone linked, isLost is false and the view comes next.
        var isLost = m_StartType == START_TYPE_LOGIN && !m_IsAppleLinkage && !m_IsTwitterLinkage && !m_IsLineLinkage;
        m_Mode.Change(isLost ? MODE.WARNING_SNS_LINK_INIT : MODE.TAKE_OVER_INIT);
    }, error => StatusRefused(error.ErrorCode, MODE.GET_LINE_STATUS_INIT));

    /// <summary>
    /// The count goes up before it is compared: at 1 and 2 the question is asked again, at 3 the
    /// scene closes. Refusals of different questions add up, so two from Twitter and one from LINE
    /// already end it.
    /// </summary>
    void StatusRefused(string code, MODE again) => HandleError(code, ++refusals < MostRefusals ? again : MODE.CLOSE);

    /// <summary>The account that is on this device can't be fetched back later.</summary>
    void WarnAboutLoss()
    {
        // The background goes while the dialog asks, and comes back only if the player goes on.
        SetIphoneBackGround(false);
        m_Mode.Change(MODE.WARNING_SNS_LINK_LOOP);
        Open(TYPE_MIDDLE, Text("TAKEOVER_SNS_LINE_WARNING_DIALOG_TITLE"), Text("TAKEOVER_SNS_LINE_WARNING_DIALOG_MESSAGE"),
            left: Closing("TEXT_NO", COMMON_SE_CLOSE, SQClose),
            right: new("TEXT_YES", () =>
            {
                // The dialog is only asked to close here; InitView waits in TAKE_OVER_INIT until
                // it has done so.
                SA.m_CommonDialogCtrl.CloseRq();
                SetIphoneBackGround(true);
                m_Mode.Change(MODE.TAKE_OVER_INIT);
            }));
        SetTakeOverDialogLayout();
    }

    static void SetTakeOverDialogLayout() => PreferNo();

    void InitView()
    {
        SetIphoneBackGround(true);
        var isLogin = m_StartType == START_TYPE_LOGIN;
        // Returning leaves the mode as it is, so the next Update tries again until the warning has
        // gone. Linking shows no warning first and doesn't wait.
        if (isLogin && !SA.m_CommonDialogCtrl.IsClose())
            return;
        // CloseViewQuietly may have muted the view the last time, so its sound is switched on for
        // each new opening.
        m_TakeoverViewCtrl.SetPlaySe(true);
        if (isLogin)
            m_TakeoverViewCtrl.InitWithLogin(m_IsAppleLinkage, m_IsTwitterLinkage, m_IsLineLinkage, OnCallbackLink, SQClose);
        else
            m_TakeoverViewCtrl.InitWithLink(m_IsAppleLinkage, m_IsTwitterLinkage, m_IsLineLinkage, OnCallbackLink, SQClose);
        SA.m_HadoopLogManager.Add(isLogin ? "TAKEOVER_LOGIN_START" : "TAKEOVER_LINK_START");
        m_Mode.Change(MODE.TAKE_OVER_DIALOG_INIT);
    }

    void OpenView()
    {
        m_TakeoverViewCtrl.OpenRq();
        m_Mode.Change(MODE.TAKE_OVER_DIALOG_LOOP);
    }

    /// <summary>Closes the view without its sound: the dialog that follows has its own.</summary>
    void CloseViewQuietly()
    {
        m_TakeoverViewCtrl.SetPlaySe(false);
        // CloseRq calls back into SQClose, which sets CLOSE. Whoever wants to go on must set his
        // own mode after this call; set before it, that mode would be overwritten and the scene
        // would unload.
        m_TakeoverViewCtrl.CloseRq();
    }

    void ListenToTaps()
    {
        // Taps reach the view from here on, and CLICK_LOOP is the one mode in which OnCallbackLink
        // accepts them.
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        m_Mode.Change(MODE.CLICK_LOOP);
    }

    void OnCallbackLink(int code)
    {
        // An accepted tap changes the mode at once, so a second one, on the same button or
        // another, ends here and can't start a step beside the first.
        if (m_Mode.Now != MODE.CLICK_LOOP)
            return;
        switch (code)
        {
            case TakeoverViewCtrl.TYPE_TWITTER_LINK: Choose(PROCESS_TWITTER, MODE.TWITTER_LINK_API_INIT); break;
            case TakeoverViewCtrl.TYPE_LINE_LINK: Choose(PROCESS_LINE, MODE.LINE_LINK_API_INIT); break;
            case TakeoverViewCtrl.TYPE_PASSPHRASE_LINK: Choose(PROCESS_PASSPHRASE, MODE.PASSPHRASE_GET_CONFIRM_DIALOG_OPEN_INIT); break;
            case TakeoverViewCtrl.TYPE_APPLE_LINK: Choose(PROCESS_APPLE, MODE.APPLE_LINK_API_INIT); break;
            case TakeoverViewCtrl.TYPE_TWITTER_LOGIN: Choose(PROCESS_TWITTER, MODE.GLIMMET_CREATE_PLAYER_FROM_TWITTER_INIT); break;
            case TakeoverViewCtrl.TYPE_LINE_LOGIN: Choose(PROCESS_LINE, MODE.GLIMMET_CREATE_PLAYER_FROM_LINE_INIT); break;
            case TakeoverViewCtrl.TYPE_PASSPHRASE_LOGIN:
                // The dialog plays its own opening sound, so the view is muted and the dialog is
                // not.
                m_TakeoverViewCtrl.SetPlaySe(false);
                m_TakeoverInputPassphraseDialog.SetPlaySe(true);
                Choose(PROCESS_PASSPHRASE, MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT);
                break;
            case TakeoverViewCtrl.TYPE_APPLE_LOGIN: Choose(PROCESS_APPLE, MODE.APPLE_LOGIN_INIT); break;
            case TakeoverViewCtrl.TYPE_TWITTER_UNLINK: Choose(PROCESS_TWITTER, MODE.TWITTER_UNLINK_CONFIRM_INIT); break;
            case TakeoverViewCtrl.TYPE_LINE_UNLINK: Choose(PROCESS_LINE, MODE.LINE_UNLINK_CONFIRM_INIT); break;
            case TakeoverViewCtrl.TYPE_APPLE_UNLINK: Choose(PROCESS_APPLE, MODE.APPLE_UNLINK_CONFIRM_INIT); break;
        }
    }

    /// <summary>
    /// The step doesn't run inside the tap; it starts when Update next looks at the mode.
    /// </summary>
    void Choose(int process, MODE next)
    {
        m_ProcessId = process;
        m_Mode.Change(next);
    }

    /// <summary>
    /// A player who came back without signing in gets his view back: the platform is told to finish, once.
    /// Beside a browser that lies next to the game he only comes back by touching it.
    /// </summary>
    void ResumeAfterBrowser(Action resume)
    {
        // A touch or Escape counts as the return only while none is noted. Otherwise each further
        // touch would start the wait anew, and it might never run out.
        if (!m_IsReturnApplication && (Input.WasPressed(Key.Escape) || Input.Touches.Any(static touch => touch.Phase == TouchPhase.Began)))
            (m_IsReturnApplication, m_ReturnApplicationTime) = (true, Clock.RealTime);
        // After a return at 100.0 nothing happens at 104.9, and from 105.0 on the platform is told
        // to finish. If an answer changes the mode earlier, Update no longer comes here.
        if (!m_IsReturnApplication || Clock.RealTime - m_ReturnApplicationTime < RETURN_APPLICATION_WAIT_MAX_SEC)
            return;
        // Without this, resume would be called again with each Update. A new return or touch
        // starts another five seconds.
        m_IsReturnApplication = false;
        resume();
    }

    /// <summary>
    /// Serves as the view's close callback and as the No of the warning. It only sets the mode and
    /// leaves the unloading to Leave, so code that runs straight after it can still choose another
    /// way.
    /// </summary>
    void SQClose()
    {
        m_Mode.Change(MODE.CLOSE);
        SetIphoneBackGround(false);
    }

    /// <summary>
    /// The device is asked about here, so callers may switch the background on any phone, and as
    /// often as they like.
    /// </summary>
    static void SetIphoneBackGround(bool set)
    {
        if (SVO.IsIphoneX())
            SA.m_CommonCanvasCtrl.SetActionIphoneXBackground(set, false, false);
    }

    void Leave()
    {
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        SetIphoneBackGround(false);
        // Any value but 0 under this key calls the callback, while the scene is still there; at 0
        // the scene leaves without a word.
        if (Preferences.GetInt(OutGameConst.key_TakeoverDeviatedId) != 0)
            m_CallbackTakeoverDevitedId?.Invoke();
        // Stopped before the unloading, so that OnDestroy doesn't take this for a player led away
        // by somebody else.
        m_Mode.Stop();
        SA.m_SQManager.Unload(SQ.TAKEOVER);
    }
}
