/*
 * Runs the settings screen as a chain of modes: Update looks at m_Mode once a frame and starts the
 * step that is due. Begin loads a voice and asks for the number of replies from support,
 * BuildScreen then sets up the panels, and the page opens and listens for taps. Each tap on a
 * button of the scene leads into a side chain for push messages, the support page, purchase
 * recovery or leaving. These chains, except leaving, come back to CLICK_INIT, and m_ClickLock
 * keeps a second button from starting another meanwhile.
 */
using static Tomoshibi.Adx2Const;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The settings. Each panel keeps its own; the scene turns push messages, opens the support's page and looks for lost purchases.</summary>
public sealed partial class SQ_SettingCtrl : Component
{
    const string VOICE_KEY = "setting_voice";

    [Wired] Node m_BGParent = null!;
    [Wired] Node m_UIParent = null!;
    [Wired] SettingEmoteAnimationConfigCtrl m_EmoteAnimationCtrl = null!;
    [Wired] SettingAccelerometerInputConfigCtrl m_AccelerometerInputCtrl = null!;
    [Wired] SettingDamageSizeCtrl m_DamageSizeCtrl = null!;
    [Wired] SettingAdvEventConfigCtrl m_AdvEventConfigCtrl = null!;
    [Wired] SettingBackground3dConfigCtrl m_Background2dConfigCtrl = null!;
    [Wired] SettingSoundConfigCtrl m_SoundConfigCtrl = null!;
    [Wired] SettingPushNotificationConfigCtrl m_PushNotificationConfigCtrl = null!;
    [Wired] SettingPerformanceSkipConfigCtrl m_PerformanceSkipConfigCtrl = null!;
    [Wired] SettingOptionConfigCtrl m_OptionConfigCtrl = null!;
    [Wired] SettingDownloadConfigCtrl m_SettingDownloadConfigCtrl = null!;
    [Wired] SettingDebugConfigCtrl m_DebugConfigCtrl = null!;

    readonly SceneModes<MODE> m_Mode;
    /// <summary>
    /// Keeps its default unless the download button was pressed; CLOSE_LOOP reads it to choose the
    /// next scene.
    /// </summary>
    MODE m_AfterCloseMode;
    /// <summary>While a button's work runs, the others do nothing.</summary>
    readonly ClickLock m_ClickLock = new();
    PageFrame<MODE> page = null!;
    int m_InquiryCount;
    /// <summary>The screen stands already: only the badge is to be renewed.</summary>
    bool m_IsUpdateInquiryApi;

    /// <summary>
    /// CLICK_INIT serves as the mode for errors, so the page goes on listening while the error
    /// dialog is open.
    /// </summary>
    public SQ_SettingCtrl() => m_Mode = new(MODE.CLICK_INIT, HandleError);

    protected override void Awake()
    {
        page = new(m_Mode, m_ClickLock, OnReturnButtonClickCallback);
        recovery = new(m_Mode, _ => RecoveryFailed());
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
    }

    protected override void Start()
    {
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("SETTING_START");
    }

    protected override void OnDestroy() => page.End();

    protected override void Update()
    {
        // Kept as soon as the finger is lifted: nobody knows how long the program lives.
        if (Input.Touches.Count == 0)
            Preferences.Save();
        // Modes ending in INIT mostly start something and move on at once, so that it is not
        // started again in the next frame. A waiting mode without a case, such as CLICK_LOOP, is
        // left by a callback; a case with a condition is tried again in each frame until it holds.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            // Waits until the sound manager has finished loading, which includes the voice that
            // Begin has just asked for.
            case MODE.GET_INQUIRY_COUNT_API_INIT when !SA.m_SoundManagerCtrl.m_IsLoading: AskInquiryCount(); break;
            case MODE.LOAD_INIT: BuildScreen(); break;
            case MODE.LOAD_LOOP: m_Mode.Change(MODE.SETTING_INIT); break;
            case MODE.SETTING_INIT: OpenScreen(); break;
            case MODE.SETTING_LOOP when page.IsOpen: m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.INFORMAITON_WEB_VIEW_OPEN_INIT: OpenInquiry(); break;
            case MODE.CLICK_INIT: page.Listen(MODE.CLICK_LOOP); break;

            case MODE.GET_FCM_TOKEN_GLIMMET_API_INIT: AskPlatformForPushToken(); break;
            case MODE.GET_FCM_TOKEN_FIREBASE_INIT: AskDeviceForPushToken(); break;
            case MODE.PUSH_NORTIFICATION_SETTING_INIT: TurnPush(); break;

            case MODE.CHECK_RECOVER_IAP_INIT:
                // If the status says open, the product list comes next; otherwise the payments are
                // looked at first. Both ways meet again at IAP_LIST_API_INIT.
                recovery.AskStatus(MODE.CHECK_RECOVER_IAP_LOOP, isOpen => m_Mode.Change(isOpen ? MODE.IAP_LIST_API_INIT : MODE.GET_PAYMENTS_INIT));
                break;
            // Without a purchase noted as tried there is nothing to ask the payments about, so
            // that call is left out.
            case MODE.GET_PAYMENTS_INIT: m_Mode.Change(OpenPurchase.Tried.Length == 0 ? MODE.GET_PAYMENTS_SKIP : MODE.GET_PAYMENTS_NEXT); break;
            case MODE.GET_PAYMENTS_NEXT: recovery.AskPayments(MODE.GET_PAYMENTS_LOOP, _ => m_Mode.Change(MODE.GET_PAYMENTS_SKIP)); break;
            case MODE.GET_PAYMENTS_SKIP: m_Mode.Change(MODE.IAP_LIST_API_INIT); break;
            case MODE.IAP_LIST_API_INIT:
                // A refused product list opens the error dialog, not the message of a failed
                // recovery.
                recovery.AskProducts(MODE.IAP_LIST_API_LOOP, () => m_Mode.Change(MODE.RUN_RECOVER_IAP_INIT), error => HandleError(error.ErrorCode));
                break;
            case MODE.RUN_RECOVER_IAP_INIT: recovery.Recover(MODE.RUN_RECOVER_IAP_LOOP, MODE.IAP_SYNC_INIT); break;
            case MODE.IAP_SYNC_INIT: recovery.Sync(MODE.IAP_SYNC_LOOP); break;
            // This waiting mode has a case of its own because the credit has to be looked for
            // frame after frame until it arrives or fails.
            case MODE.IAP_SYNC_LOOP: recovery.AwaitCredit(() => m_Mode.Change(MODE.FINISHED_RECOVER_INIT), _ => RecoveryFailed()); break;
            case MODE.FINISHED_RECOVER_INIT: TellRecovery(); break;

            case MODE.CLOSE_INIT:
                // Saved once more here, since the save above is passed over while a finger is on
                // the screen.
                Preferences.Save();
                page.Cover(MODE.CLOSE_LOOP);
                break;
            case MODE.CLOSE_LOOP when page.IsCovered:
                // The download button leads to DATA_LOAD; the return button leaves
                // m_AfterCloseMode alone and so leads to MY_PAGE.
                page.GoTo(m_AfterCloseMode == MODE.DATA_DOWNLOAD_LOOP ? SQ.DATA_LOAD : SQ.MY_PAGE, m_AfterCloseMode);
                break;
        }
    }

    /// <summary>The screen stays usable under the message; only "try again" leads elsewhere.</summary>
    public void HandleError(string responceCode) => m_Mode.HandleError(responceCode, type =>
    {
        // Any other answer leaves the mode as it is, so the player simply goes on using the
        // screen.
        if (type == APIErrorDialogCtrl.ERROR_TYPE.COMMON && m_Mode.Recover != MODE.NONE)
            m_Mode.Change(m_Mode.Recover);
    });

    void Begin()
    {
        page.Enter(m_BGParent);
        LoadVoice();
        m_IsUpdateInquiryApi = false;
        m_Mode.Change(MODE.GET_INQUIRY_COUNT_API_INIT);
    }

    /// <summary>The player's companion lets him hear how loud voices are.</summary>
    static void LoadVoice()
    {
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        // Without a companion in the main place no voice is loaded, and the one unloaded above
        // stays away.
        if (SVO.user_data.favorite.chara_array[(int)FavoriteCharaIndex.MAIN] is { } companion)
            SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_KEY, companion.voice_key_id);
    }

    /// <summary>The screen opens in any case, if need be without the number.</summary>
    void AskInquiryCount() => m_Mode.Ask(MODE.GET_INQUIRY_COUNT_API_LOOP, GlimmetAPIProxy.GetInquiryResponsesNumber, answer =>
    {
        m_InquiryCount = DictionaryUtil.GetInt(answer, "num_replies");
        // On the first pass BuildScreen sets up the options itself, after this answer. Later the
        // screen is standing, so the panel is set up again here to show the new number.
        if (m_IsUpdateInquiryApi)
            InitOptions();
        m_Mode.Change(m_IsUpdateInquiryApi ? MODE.LOAD_LOOP : MODE.LOAD_INIT);
    }, error =>
    {
        m_InquiryCount = 0;
        HandleError(error.ErrorCode);
        // Must follow HandleError, which has just set CLICK_INIT. On the first pass that would
        // leave the screen unbuilt, so LOAD_INIT replaces it and the screen is built under the
        // dialog; on a renewal CLICK_INIT is right and stays.
        if (!m_IsUpdateInquiryApi)
            m_Mode.Change(MODE.LOAD_INIT);
    });

    void BuildScreen()
    {
        page.ShowHeader(m_UIParent, "SETTING_TITLE", menu: SA.m_CommonMenuCtrl.OpenRq);
        m_EmoteAnimationCtrl.Init();
        m_AccelerometerInputCtrl.Init(SetOnOffText);
        m_DamageSizeCtrl.Init();
        m_AdvEventConfigCtrl.Init(SetOnOffText);
        m_Background2dConfigCtrl.Init(SetOnOffText);
        m_SoundConfigCtrl.Init();
        InitPush();
        // Lets the animation panel lock the accelerometer switch, which belongs to another panel.
        m_EmoteAnimationCtrl.m_setAccelerometerLockCallback = m_AccelerometerInputCtrl.LockSwitch;
        m_SettingDownloadConfigCtrl.Init(OnDownloadButtonClickCallback);
        m_DebugConfigCtrl.Node.Active = false;
        m_PerformanceSkipConfigCtrl.Init(SetOnOffText);
        // Needs m_InquiryCount, which is settled by now: the number from the answer, or 0 after a
        // refusal.
        InitOptions();
        SA.m_SoundManagerCtrl.PlayBGM(OutGameConst.settingBgmName);
        m_Mode.Change(MODE.LOAD_LOOP);
    }

    void InitOptions() => m_OptionConfigCtrl.Init(m_InquiryCount, OnInformationButtonCallBack, OnRecoveryButtonClickCallback);

    public static void SetOnOffText(Text? text, bool isOn) => SettingSwitchCtrl.SetOnOffText(text, isOn);

    void OpenScreen()
    {
        page.Open();
        m_Mode.Change(MODE.SETTING_LOOP);
    }

    void OnReturnButtonClickCallback() => page.Take(COMMON_SE_CANCEL, MODE.CLOSE_INIT);

    void OnDownloadButtonClickCallback() => page.Take(COMMON_SE_OK, () =>
    {
        // Noted before the change of mode, because closing takes several frames and the target is
        // read at its end.
        m_AfterCloseMode = MODE.DATA_DOWNLOAD_LOOP;
        m_Mode.Change(MODE.CLOSE_INIT);
    });

    void OnInformationButtonCallBack() => TakeSilently(MODE.INFORMAITON_WEB_VIEW_OPEN_INIT);
    void OnRecoveryButtonClickCallback() => TakeSilently(MODE.CHECK_RECOVER_IAP_INIT);

    void TakeSilently(MODE next)
    {
        // Does nothing while another button's work holds the lock. Unlike page.Take, it is given
        // no sound to play.
        if (m_ClickLock.Take())
            m_Mode.Change(next);
    }

    /// <summary>
    /// While the platform is busy with another call, Ask leaves the mode alone and Update tries
    /// again in the next frame. A refusal goes to HandleError, as given in the constructor.
    /// </summary>
    void OpenInquiry() => m_Mode.Ask(MODE.INFORMAITON_WEB_VIEW_OPEN_LOOP, GlimmetAPIProxy.GetInformationURL_Call, answer =>
    {
        SA.m_WebViewCtrl.SetUrl(DictionaryUtil.GetString(answer, "url_with_token"));
        SA.m_WebViewCtrl.OpenReqWithCloseCallback(() =>
        {
            // Set before the count is asked for again: the player may have read replies, and the
            // flag makes the answer renew the badge instead of building the screen a second time.
            m_IsUpdateInquiryApi = true;
            m_Mode.Change(MODE.GET_INQUIRY_COUNT_API_INIT);
        });
    });
}
