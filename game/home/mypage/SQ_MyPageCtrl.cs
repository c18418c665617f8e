using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>The home page: brings everything up to date, builds the page, plays what is due, then waits for the player.</summary>
public sealed partial class SQ_MyPageCtrl : Component
{
    const string MYPAGE_VOICE_KEY = "mypage_voice";
    const string EVENT_VOICE_KEY = "event_voice";
    const string BGM_NAME = "bgm002001";
    const int REQUEST_RELEASE_USER_LEVEL = 5;

    [Wired(Optional = true)] MyPageUI? m_MyPageUI;
    [Wired(Optional = true)] Node? m_MyPageMessageParent;
    [Wired] Node m_MessageImageRect = null!;
    [Wired] MyPageBGCtrl? m_MyPageBGCtrl;
    [Wired] MyPageTickerCtrl? m_MyPageTickerCtrl;
    [Wired] MyPageUICtrl? m_MyPageUICtrl;
    [Wired] MyPageBannerCarouselScroll? m_MyPageBannerCarouselScroll;
    [Wired] CharacterViewMessageCtrl? m_CharacterViewMessageCtrl;
    [Wired] EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] CharacterViewInputCtrl? m_CharacterViewInputCtrl;
    [Wired] Node m_HeaderParent = null!;
    [Wired] Node m_RequestParent = null!;
    [Wired] MyPageTouchMaskCtrl m_MyPageTouchMaskCtrl = null!;
    [Wired] FatigueAndLeftMessageCtrl? m_FatigueAndLeftMessageCtrl;
    [Wired] MyPageConfirmReviewDialog m_MyPageConfirmReviewDialog = null!;
    [Wired(Optional = true)] CommonSelectBGCtrl? m_CommonSelectBGCtrl;
    [Wired] Node m_BackgroundArea = null!;
    [Wired] EmoteVoiceSynchronicity m_EmoteVoiceSynchronicity = null!;

    MODE m_Mode;
    /// <summary>Picks the next scene once the page is closed.</summary>
    MODE m_AfterCloseMode;
    /// <summary>Where the player's "try again" leads.</summary>
    MODE m_RecoverMode;
    RequestStartEndRenditionCtrl? m_RequestEndRenditionCtrl;
    EmoteCtrl? m_EmoteCtrl;
    readonly MyPageEmotePosCtrl m_EmotePosCtrl = new();
    readonly List<UnReadOpeningEventData> m_UnReadOpeningEventDatas = [];
    readonly List<RequestSlotVO> m_CompletedRequestSlots = [];
    bool m_DailyLoginPlayFatigueEvent, m_DailyLoginPlayLeftEvent, m_ProposalEvent;
    bool m_IsDailyFirstLogin;
    bool m_ClickLock = true;
    bool m_isOpenCommonMenu;
    string m_CurrentBgmName = "";
    string m_NaviCharaId = "";
    static readonly float m_EmoteScaleRate = OutGameConst.MypageEmoteScale / OutGameConst.MypageEmoteBaseScale;

    /// <summary>Opening stories remain.</summary>
    public bool IsCompleteUnReadEvent => m_UnReadOpeningEventDatas.Count > 0;
    /// <summary>People have come back whom the player has not welcomed.</summary>
    public bool IsCompleteQuests => m_CompletedRequestSlots.Count > 0 && SVO.m_IsPlaySetting_HomeCompletedReq != 0;
    public bool IsEventSequence => m_ProposalEvent || m_DailyLoginPlayFatigueEvent || m_DailyLoginPlayLeftEvent || IsCompleteQuests || IsCompleteUnReadEvent;
    public bool IsFatigueAndLeftEvent => m_IsFatigueAndLeftEvent;

    static bool HasTickerEntries => SVO.mypageDataVo.marqueeDatas.Count > 0;
    bool IsTickerShown => HasTickerEntries && !IsCompleteUnReadEvent && !m_ProposalEvent && !m_DailyLoginPlayFatigueEvent && !m_DailyLoginPlayLeftEvent;
    bool IsTickerReady => !IsTickerShown || m_MyPageTickerCtrl!.IsOpen();

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            m_BackgroundArea.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    protected override void Start()
    {
        ModeChange(MODE.START);
        SA.m_HadoopLogManager.Add("MY_PAGE_START");
    }

    protected override void OnDestroy()
    {
        m_Mode = MODE.NONE;
        foreach (var slot in (BaseProxy[])[MemberProxy.m_GetMypage, MemberProxy.m_TutorialProgress, MemberProxy.m_GetTutorialSkipReward, RequestProxy.m_Check, RequestProxy.m_Proposal, QuestProxy.m_ScenarioReadCall])
            slot.Reset();
        AllDestroyGameObjectAndCtrl();
        SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        if (!SA.m_CommonDialogCtrl.IsClose())
            SA.m_CommonDialogCtrl.CloseRq();
        if (SA.m_TutorialManager != null)
            SA.m_TutorialManager.RemoveCanvasWithMyPage(null, null, SA.m_HeaderCtrl.GetObjectWithMenuButton());
    }

    protected override void OnPause(bool paused) => m_EmotePosCtrl.OnApplicationPauseManual(paused);

    protected override void Update()
    {
        PushByShaking();
        switch (m_Mode)
        {
            case MODE.START: Begin(); break;
            case MODE.GET_CHARACTER_LIST_API_INIT: Call(MODE.GET_CHARACTER_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.GET_CHARACTER_LIST_API_LOOP: Await(CharaProxy.m_List, () => ModeChange(MODE.MYPAGE_API_INIT)); break;
            case MODE.MYPAGE_API_INIT: Call(MODE.MYPAGE_API_LOOP, MemberProxy.GetMypageData); break;
            case MODE.MYPAGE_API_LOOP: Await(MemberProxy.m_GetMypage, TakeMypageData); break;
            case MODE.REQUEST_CHECK_API_INIT: Call(MODE.REQUEST_CHECK_API_LOOP, RequestProxy.Check); break;
            case MODE.REQUEST_CHECK_API_LOOP: Await(RequestProxy.m_Check, TakeFinishedRequests); break;
            case MODE.REQUEST_PROPOSAL_API_INIT: Call(MODE.REQUEST_PROPOSAL_API_LOOP, RequestProxy.Proposal); break;
            case MODE.REQUEST_PROPOSAL_API_LOOP: Await(RequestProxy.m_Proposal, TakeProposal); break;
            case MODE.SET_FATIGUE_AND_LEFT_EVENT: DecideGreetings(); break;

            case MODE.UI_LOAD_INIT: LoadHeader(); break;
            case MODE.UI_LOAD_LOOP when m_MyPageUI != null && SA.m_HeaderCtrl != null: ModeChange(MODE.UI_CREATE_INIT); break;
            case MODE.UI_CREATE_INIT: BuildPage(); break;
            case MODE.UI_CREATE_LOOP when IsPageBuilt: ModeChange(MODE.MINI_CHARA_LOAD_INIT); break;
            case MODE.MINI_CHARA_LOAD_INIT: LoadMiniCharas(); break;
            case MODE.MINI_CHARA_LOAD_LOOP when m_IsLoadedMiniChara: ModeChange(MODE.BANNER_CREATE_INIT); break;
            case MODE.BANNER_CREATE_INIT: CreateBanners(); break;
            case MODE.BANNER_CREATE_LOOP when m_MyPageBannerCarouselScroll!.IsLoadCompleted(): ModeChange(MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK); break;
            case MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK: ModeChange(m_MyPageBannerCarouselScroll!.GetErrorUrlList().Count > 0 ? MODE.BANNER_LOAD_ERROR_DIALOG_OPEN : MODE.UI_OPEN_INIT); break;
            case MODE.BANNER_LOAD_ERROR_DIALOG_OPEN: TellMissingBanner(); break;
            case MODE.UI_OPEN_INIT: OpenPage(); break;
            case MODE.UI_OPEN_LOOP when IsPageOpen: GoOnFromOpening(); break;

            case MODE.HOME_NEWS_BANNER_INIT: AskNewsPage(); break;
            case MODE.HOME_NEWS_BANNER_WAIT: CloseSilentBalloon(); break;
            case MODE.HOME_NEWS_BANNER_CLOSE_LOOP when !SA.m_WebViewCtrl.IsOpen(): LeaveNewsPage(); break;
            case MODE.UNINSTALL_WARNING_DIALOG_OPEN_INIT: WarnBeforeUninstall(); break;
            case MODE.LINE_LINK_WARNING_DIALOG_OPEN_INIT: DrawLineLinkWarningDialog(); break;
            case MODE.MYPAGE_OPEN_MESSAGE_OPEN_LOOP when !SA.m_SoundManagerCtrl.IsPlayingAnyVoice():
                m_CharacterViewMessageCtrl!.CloseRq();
                ModeChange(MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP);
                break;
            case MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP when m_CharacterViewMessageCtrl!.IsClose(): PickNextEvent(); break;

            case MODE.READ_EVENT_API_INIT: MarkOpeningStoryRead(); break;
            case MODE.READ_EVENT_API_LOOP: Await(QuestProxy.m_ScenarioReadCall, DropOpeningStory); break;
            case MODE.COMPLETE_REQUEST_RENDITION_LOAD_INIT: LoadReturn(); break;
            case MODE.COMPLETE_REQUEST_RENDITION_LOAD_LOOP when !m_RequestEndRenditionCtrl!.IsLoading() && !SA.m_SoundManagerCtrl.m_IsLoading: ChangeBehindMask(MODE.COMPLETE_REQUEST_RENDITION_PLAY_INIT); break;
            case MODE.COMPLETE_REQUEST_RENDITION_PLAY_INIT: PlayReturn(); break;
            case MODE.COMPLETE_REQUEST_RENDITION_PLAY_LOOP when m_RequestEndRenditionCtrl!.m_IsOpen: ModeChange(MODE.COMPLETE_REQUEST_RENDITION_END_WAIT); break;
            case MODE.COMPLETE_REQUEST_RENDITION_END_WAIT when m_RequestEndRenditionCtrl!.IsClose() && !SA.m_SoundManagerCtrl.IsPlayingAnyVoice(): EndReturn(); break;
            case MODE.COMPLETE_REQUEST_RENDITION_END when !SA.m_SoundManagerCtrl.m_IsLoading: ChangeBehindMask(MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP); break;
            case MODE.ADV_EVENT_START_INIT: LoadStory(); break;
            case MODE.ADV_EVENT_START_WAIT or MODE.ADV_EVENT_LOOP when m_SqAdventureCtrl != null && m_SqAdventureCtrl!.IsFinish: OnFinishAdventure(); break;
            case MODE.MYPAGE_REOPEN_INIT: ReopenPage(); break;
            case MODE.MYPAGE_REOPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade() && SA.m_HeaderCtrl.IsOpen() && m_MyPageUICtrl!.IsOpen() && IsTickerReady: ChangeBehindMask(MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP); break;

            case MODE.ADV_EVENT_OPEN_INIT: PrepareGreetings(); break;
            case MODE.ADV_EVENT_OPEN_LOOP when SA.m_CommonCanvasCtrl.IsFade2DIn(): Await(CharaProxy.m_List, () => ChangeBehindMask(MODE.FATIGUE_AND_LEFT_EVENT_INIT)); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_INIT: CallGreeter(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_LOOP when m_EmoteCtrl!.IsLoadedFile() && m_MyPageBGCtrl!.isLoadedBackground && !SA.m_SoundManagerCtrl.m_IsLoading: BeginGreeting(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_OPEN_INIT when IsStageClear: FillGreeting(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): SpeakGreeting(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_CLOSE_INIT:
                SA.m_CommonCanvasCtrl.Fade2DIn();
                ModeChange(MODE.FATIGUE_AND_LEFT_EVENT_CLOSE_LOOP);
                break;
            case MODE.FATIGUE_AND_LEFT_EVENT_CLOSE_LOOP when SA.m_CommonCanvasCtrl.IsFade2DIn(): ModeChange(MODE.FATIGUE_AND_LEFT_EVENT_INIT); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_END_INIT: RestorePage(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_END_LOOP when IsPageRestored:
                SA.m_CommonCanvasCtrl.Fade2DOut();
                ModeChange(MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP);
                break;

            case MODE.COMMON_MENU_OPEN_INIT:
                SA.m_TutorialManager.InitWithMyPage();
                ModeChange(MODE.COMMON_MENU_OPEN_LOOP);
                break;
            case MODE.COMMON_MENU_OPEN_LOOP when SA.m_CommonMenuCtrl.IsOpen(): PointIntoMenu(); break;
            case MODE.CLOSE_INIT: ClosePage(); break;
            case MODE.CLOSE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen() && SA.m_CommonCanvasCtrl.IsFade2DIn(): LeavePage(); break;
            case MODE.CLICK_INIT:
                m_ClickLock = false;
                m_InputWaitElapseTime = m_LeftAnimPlayTime = 0f;
                ModeChange(MODE.CLICK_LOOP);
                break;
            case MODE.CLICK_LOOP when !SA.m_WebViewCtrl.IsOpen(): Idle(); break;

            case MODE.TUTORIAL_CHECK: CheckTutorial(); break;
            case MODE.TUTORIAL_LOAD_INIT: LoadTutorial(); break;
            case MODE.TUTORIAL_LOAD_LOOP when SA.m_TutorialManager != null:
                SA.m_APILoadingCtrl.CloseRq();
                ModeChange(MODE.TUTORIAL_INIT);
                break;
            case MODE.TUTORIAL_INIT: BeginGuide(); break;
            case MODE.TUTORIAL_REWARD_API_INIT: Call(MODE.TUTORIAL_REWARD_API_LOOP, MemberProxy.GetTutorialSkipReward); break;
            case MODE.TUTORIAL_REWARD_API_LOOP: Await(MemberProxy.m_GetTutorialSkipReward, () => ModeChange(MODE.TUTORIAL_REWARD_FINISH_API_INIT)); break;
            case MODE.TUTORIAL_REWARD_FINISH_API_INIT:
                ModeChange(MODE.TUTORIAL_REWARD_FINISH_API_LOOP);
                SendFinishRewardTutorial();
                break;
        }
    }

    public void ModeChange(MODE mode)
    {
        m_Mode = mode;
        if (SA.m_SQManager != null)
            SA.m_SQManager.SetCurrentSQMode(mode.ToString());
    }

    public void AfterCloseModeChange(MODE mode) => m_AfterCloseMode = mode;

    /// <summary>A retry of the call comes back to the step that makes it.</summary>
    void Call(MODE waiting, Action call)
    {
        SA.m_APILoadingCtrl.OpenRq();
        m_RecoverMode = m_Mode;
        ModeChange(waiting);
        call();
    }

    /// <summary>What comes next opens the overlay again if it waits too; it never shows in between.</summary>
    void Await(BaseProxy slot, Action succeeded) => slot.Await(succeeded, HandleError);

    public void HandleError(string responceCode)
    {
        ModeChange(MODE.ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(responceCode, type =>
        {
            // Without a retry, a page that stands goes on; one that lacks what it is made of can't.
            if (type == APIErrorDialogCtrl.ERROR_TYPE.COMMON || m_RecoverMode is MODE.CLICK_INIT or MODE.HOME_NEWS_BANNER_CLOSE_LOOP)
                ModeChange(m_RecoverMode);
            else
                SA.m_SQManager.ReturnTitle();
        }, "", true);
    }

    void ChangeBehindMask(MODE mode)
    {
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        ModeChange(mode);
    }

    void PlayBGM(string name)
    {
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(name))
            SA.m_SoundManagerCtrl.PlayBGM(name);
    }

    void SetInteractive(bool isInteractive)
    {
        SA.m_HeaderCtrl.SetInteractiveHeaderButtons(isInteractive);
        m_MyPageUICtrl!.SetButtonsInteractive(isInteractive);
        m_MyPageBannerCarouselScroll!.SetBannerInteractive(isInteractive);
    }

    void OpenTicker()
    {
        m_MyPageTickerCtrl!.Pause(false);
        m_MyPageTickerCtrl.OpenRq();
    }

    void AllDestroyGameObjectAndCtrl()
    {
        if (MiniCharaManagerCtrl.Instance != null)
            MiniCharaManagerCtrl.Instance!.ReturnAll();
        MemUtil.SafeDestroy(ref m_MyPageUI);
        MemUtil.SafeDestroyGameObject(ref m_MyPageMessageParent);
        MemUtil.SafeDestroy(ref m_MyPageBGCtrl);
        MemUtil.SafeDestroy(ref m_MyPageTickerCtrl);
        MemUtil.SafeDestroy(ref m_MyPageUICtrl);
        MemUtil.SafeDestroy(ref m_MyPageBannerCarouselScroll);
        MemUtil.SafeDestroy(ref m_CharacterViewMessageCtrl);
        if (m_RequestEndRenditionCtrl != null)
            m_RequestEndRenditionCtrl!.Node.SetParent(null);
        MemUtil.SafeDestroy(ref m_RequestEndRenditionCtrl);
        MemUtil.SafeDestroy(ref m_FatigueAndLeftMessageCtrl);
        MemUtil.SafeDestroy(ref m_CommonSelectBGCtrl);
        MemUtil.SafeDestroy(ref m_CharacterViewInputCtrl);
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.UnloadCharaSongBGM();
    }
}
