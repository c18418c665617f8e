/*
 * Runs the gacha page as one state machine: each call of Update looks at the current mode and acts
 * on it, mostly through a helper. An INIT mode starts something, and its LOOP partner waits for a
 * condition or a callback. The lists are loaded first, then the page is built, placed and opened,
 * and it rests in INPUT_WAIT_LOOP. A press starts another flow, which comes back to
 * INPUT_WAIT_INIT, reloads the lists or leaves through CLOSE_INIT. The helpers made in Awake share
 * the mode, and several also share the click lock and the visit.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The gate where lights are swung: which draws there are, what they cost and who may come.</summary>
public sealed partial class SQ_GachaCtrl : BaseSQ
{
    public const string BGM_NAME = "bgm008001", TUTORIAL_BGM_NAME = "t_bgm008001", TUTORIAL_BGM = "bgm000001";
    public const string VOICE_LOAD_KEY = "gacha_info_voice";

    [Wired] GachaTopScreenCtrl m_GachaTopScreenCtrl = null!;
    [Wired] Node m_BGLayer = null!, m_HeaderLayer = null!, m_DialogLayer = null!;
    [Wired] ButtonCtrl m_MenuButton = null!;
    [Wired] Animator m_Bell = null!;
    [Wired] GachaCarouselScroll m_GachaCarouselScroll = null!;
    [Wired] GachaBannerHorizontalScroller m_BannerScroller = null!;
    [Wired] GachaHistoryCtrl m_GachaHistoryCtrl = null!;
    [Wired] GachaInfoFrameCtrl m_GachaInfoFrameCtrl = null!;
    [Wired] GachaStepInfoDialog m_GachaStepInfoDialog = null!;
    [Wired] GachaHelpViewCtrl m_GachaHelpViewCtrl = null!;
    [Wired] GachaBoxItemListCtrl m_BoxItemListCtrl = null!;
    [Wired] GachaConfirmDialogCtrl m_GachaConfirmDialogCtrl = null!;
    /// <summary>Lies over the page while it doesn't listen.</summary>
    [Wired] Node m_ClickLockImage = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    readonly GachaVisit visit = new();
    PageFrame<MODE> page = null!;
    GachaLesson lesson = null!;
    GachaBoxes boxes = null!;
    GachaLists lists = null!;
    GachaPapers papers = null!;
    GachaRecord record = null!;
    GachaDraw draw = null!;
    GachaShow show = null!;
    bool m_HasResumedFromBackground, m_WasPutAway;

    public SQ_GachaCtrl() => m_Mode = new(MODE.ERROR_FINISH, HandleError);

    public override void Run() => m_Mode.Change(MODE.START);
    public override bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.RETURN_MY_PAGE;
    /// <summary>
    /// Names no exit, so Leave uses what m_AfterCloseMode holds, which is MODE.CLOSE at the start.
    /// </summary>
    public override void CloseRq() => m_Mode.Change(MODE.CLOSE_INIT);

    protected override void Awake()
    {
        // The order counts, because the constructors get the values the fields hold at that
        // moment: page comes before lesson, draw and show, and lesson and boxes before lists.
        // Moved up, a helper would be handed null.
        page = new(m_Mode, m_ClickLock, OnReturnButtonClickCallback);
        lesson = new(m_Mode, page, visit, m_GachaTopScreenCtrl, m_GachaCarouselScroll, Node);
        boxes = new(m_Mode, m_ClickLock, visit, m_GachaCarouselScroll, m_BoxItemListCtrl);
        lists = new(m_Mode, visit, lesson, boxes);
        papers = new(m_Mode, m_ClickLock, m_GachaCarouselScroll, m_GachaInfoFrameCtrl, m_GachaStepInfoDialog, m_GachaHelpViewCtrl, m_DialogLayer);
        record = new(m_Mode, m_ClickLock, m_GachaCarouselScroll, m_GachaHistoryCtrl);
        draw = new(m_Mode, page, m_ClickLock, visit, m_GachaTopScreenCtrl, m_GachaCarouselScroll, m_GachaConfirmDialogCtrl, m_Bell);
        show = new(this, m_Mode, page, visit, m_GachaTopScreenCtrl, m_BGLayer, m_GachaInfoFrameCtrl, m_BoxItemListCtrl);
    }

    protected override void Start()
    {
        if (SVO.IsIphoneX())
            SA.m_CommonCanvasCtrl.SetIphoneXFullScreen(m_BGLayer);
        Run();
    }

    /// <summary>Whoever only looks at another window keeps his page.</summary>
    protected override void OnPause(bool paused)
    {
        // Compares with the state noted at the last call, so it must come before that note is
        // renewed. Put away and then resumed raises the flag; a pause during which the window was
        // not put away doesn't. Once raised, it stays until the page has dealt with it.
        m_HasResumedFromBackground |= !paused && m_WasPutAway;
        m_WasPutAway = Frame.IsPutAway;
    }

    protected override void OnDestroy()
    {
        page.End();
        // The scene can go while the info dialog is open, and then CloseInfo has not unloaded its
        // voice.
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
    }

    protected override void Update()
    {
        // The mode is read once, so a change made inside a case is acted on at the next call. A
        // mode whose "when" doesn't hold matches nothing and is tried again next time.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.GACHA_LIST_API_INIT: lists.AskGachas(); break;
            case MODE.GACHA_LIST_API_LOOP: m_Mode.Await(GachaProxy.m_GachaList, lists.TakeGachas, HandleLoadError); break;
            // In the tutorial the return from a draw comes in by the SKIP mode, so the list
            // already held is sorted again without asking the server.
            case MODE.GACHA_LIST_API_SKIP or MODE.GACHA_LIST_API_END: lists.Sort(); break;
            case MODE.BOX_GACHA_LIST_API_INIT: lists.AskBox(); break;
            case MODE.BOX_GACHA_LIST_API_LOOP: m_Mode.Await(GachaProxy.m_GachaBoxCheck, lists.TakeBox, HandleLoadError); break;
            case MODE.ITEM_LIST_API_INIT: m_Mode.Call(MODE.ITEM_LIST_API_LOOP, static () => ItemBoxProxy.List()); break;
            case MODE.ITEM_LIST_API_LOOP: m_Mode.Await(ItemBoxProxy.m_List, () => m_Mode.Change(MODE.GLIMMET_GET_TOKUSHO_URL_INIT), HandleLoadError); break;
            case MODE.GLIMMET_GET_TOKUSHO_URL_INIT: lists.AskForLegalNotice(); break;
            case MODE.DATA_LOAD_INIT: Build(); break;
            // Three things load side by side here: the top screen, the resonance dialog and the
            // sounds. ShowFirst must wait for the slowest.
            case MODE.DATA_LOAD_LOOP when m_GachaTopScreenCtrl.IsLoadCompleted && papers.IsBuilt && !SA.m_SoundManagerCtrl.m_IsLoading: ShowFirst(); break;
            case MODE.UI_OPEN_INIT: Open(); break;
            case MODE.UI_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): GoOnFromOpening(); break;
            case MODE.GACHA_LIST_UPDATE_INIT: TellUpdate(); break;
            case MODE.GACHA_EMPTY_LIST_ERROR_DIALOG_INIT: TellEmpty(); break;

            case MODE.GACHA_SPIN_CHECK_OPEN_INIT: draw.OpenConfirm(); break;
            case MODE.GACHA_SPIN_CHECK_CLOSE_INIT: draw.CloseConfirm(); break;
            case MODE.GACHA_SPIN_CHECK_CLOSE_LOOP when draw.IsConfirmClose: draw.GoOnFromConfirm(); break;
            case MODE.GACHA_SPIN_API_INIT when draw.HasBellRung: draw.Spin(); break;
            case MODE.GACHA_SPIN_API_LOOP: m_Mode.Await(GachaProxy.m_GachaSpin, draw.TakeAnswer, HandleSpinError); break;
            case MODE.GACHA_CEILING_SUBSTRACTION_ANIM_INIT: draw.CountDown(); break;
            case MODE.SHOP_IAP_LIST_INIT: draw.OpenIapList(); break;

            // Waits for the curtain, because Load hides the page as soon as the stage is there.
            case MODE.GACHA_RENDITION_LOAD_INIT when page.IsCovered: show.Load(); break;
            case MODE.GACHA_RENDITION_LOAD_LOOP when GachaShow.IsLoaded: show.Begin(); break;
            // The stage plays over the page by itself, and the page just waits for input
            // underneath. The stage or its callbacks set the next mode when it is time.
            case MODE.GACHA_RENDITION_INIT or MODE.GACHA_RESULT_LOOP: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            // A mere step on the way to the result list, which is opened at the next call.
            case MODE.GACHA_RENDITION_LOOP: m_Mode.Change(MODE.GACHA_RESULT_INIT); break;
            case MODE.GACHA_RESULT_INIT: show.OpenResult(); break;
            case MODE.GACHA_RENDITION_CLOSE_INIT when page.IsCovered: show.Close(); break;
            case MODE.GACHA_RENDITION_CLOSE_LOOP when GachaShow.IsGone: show.Return(); break;

            case MODE.GACHA_BOX_ITEM_LIST_OPEN_INIT: boxes.OpenList(); break;
            case MODE.GACHA_BOX_ITEM_LIST_OPEN_LOOP when boxes.IsListAtRest: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.GACHA_BOX_ITEM_LIST_CLOSE_INIT: boxes.CloseList(); break;
            case MODE.GACHA_BOX_ITEM_LIST_CLOSE_LOOP when boxes.IsListAtRest:
                // The flag decides whether the box list's closing leads back to the page as it
                // stands or through a full reload.
                m_Mode.Change(visit.m_IsUpdateGachaList ? MODE.GACHA_LIST_API_INIT : MODE.INPUT_WAIT_INIT);
                break;
            case MODE.GACHA_BOX_RESET_CHECK_INIT: boxes.AskForReset(); break;
            // An answer alone isn't enough to go on: the dialog is shared, so the flow also waits
            // until it has closed before anything else may use it. The news dialog below follows
            // the same two steps.
            case MODE.GACHA_BOX_RESET_CHECK_LOOP when boxes.IsAnswered: m_Mode.Change(MODE.GACHA_BOX_RESET_CHECK_CLOSE_LOOP); break;
            case MODE.GACHA_BOX_RESET_CHECK_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose(): boxes.GoOnFromQuestion(); break;
            case MODE.GACHA_BOX_RESET_INIT: boxes.Reset(); break;
            case MODE.GACHA_BOX_RESET_LOOP: m_Mode.Await(GachaProxy.m_GachaBoxReset, boxes.TellReset); break;
            case MODE.GACHA_BOX_RESET_NOTIFICATION_DIALOG_INIT: boxes.TellNews(); break;
            case MODE.GACHA_BOX_RESET_NOTIFICATION_DIALOG_LOOP when boxes.IsAnswered: m_Mode.Change(MODE.GACHA_BOX_RESET_NOTIFICATION_DIALOG_CLOSE_LOOP); break;
            case MODE.GACHA_BOX_RESET_NOTIFICATION_DIALOG_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose(): boxes.GoOnFromNews(); break;

            case MODE.GACHA_HISTORY_LIST_API_INIT: record.Ask(); break;
            case MODE.GACHA_HISTORY_LIST_API_LOOP: m_Mode.Await(GachaProxy.m_GachaHistory, record.Show, record.Refuse); break;
            case MODE.GACHA_HISTORY_OPEN_INIT: record.Open(); break;
            case MODE.GACHA_HISTORY_CLOSE_INIT: record.Close(); break;
            case MODE.GACHA_HISTORY_CLOSE_LOOP when record.IsClose: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;

            // Opening has no LOOP case here, since OpenInfo gives the dialog a callback that ends
            // the wait. Closing passes null instead and is polled two lines down. The step dialog
            // and the history work the same way.
            case MODE.GACHA_INFO_OPEN_INIT: papers.OpenInfo(); break;
            case MODE.GACHA_INFO_CLOSE_INIT: papers.CloseInfo(); break;
            case MODE.GACHA_INFO_CLOSE_LOOP when papers.IsInfoClose: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.GACHA_INFO_VOICE_LOAD_INIT: papers.LoadVoice(); break;
            case MODE.GACHA_INFO_VOICE_LOAD_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading: papers.Speak(); break;
            case MODE.RESONANCE_BUFF_DIALOG_LOAD_INIT: papers.LoadResonance(); break;
            case MODE.RESONANCE_BUFF_DIALOG_LOAD_LOOP when papers.IsResonanceLoaded: m_Mode.Change(MODE.RESONANCE_BUFF_DIALOG_OPEN_INIT); break;
            case MODE.RESONANCE_BUFF_DIALOG_OPEN_INIT: papers.OpenResonance(); break;
            case MODE.RESONANCE_BUFF_DIALOG_OPEN_LOOP when papers.IsResonanceOpen: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.RESONANCE_BUFF_DIALOG_CLOSE_INIT: papers.CloseResonance(); break;
            case MODE.RESONANCE_BUFF_DIALOG_CLOSE_LOOP when papers.IsResonanceClose: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.GACHA_STEP_INFO_OPEN_INIT: papers.OpenSteps(); break;
            case MODE.GACHA_STEP_INFO_CLOSE_INIT: papers.CloseSteps(); break;
            case MODE.GACHA_STEP_INFO_CLOSE_LOOP when papers.IsStepsClose: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.GACHA_BOX_INFO_LOAD_INIT: papers.LoadHelp(); break;
            case MODE.GACHA_BOX_INFO_LOAD_LOOP when papers.IsHelpLoaded: papers.EndLoadingHelp(); break;
            case MODE.GACHA_BOX_INFO_ERROR_DIALOG_LIST_CHECK: papers.CheckHelp(); break;
            case MODE.GACHA_BOX_INFO_ERROR_DIALOG_OPEN: papers.TellMissingHelp(); break;
            case MODE.GACHA_BOX_INFO_OPEN_INIT: papers.OpenHelp(); break;
            case MODE.GACHA_BOX_INFO_OPEN_LOOP when papers.IsHelpOpen: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.GACHA_BOX_INFO_CLOSE_INIT: papers.HideHelp(); break;
            case MODE.GACHA_BOX_INFO_CLOSE_LOOP when papers.IsHelpClose: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.TOKUSHO_WEB_VIEW_OPEN_INIT: papers.OpenLegalNotice(lists.m_TokushoUrl); break;
            case MODE.PROBABILITY_WEB_VIEW_OPEN_INIT: papers.RequestProbabilityWebView(); break;
            // The "when" belongs to both modes, not just the second.
            case MODE.TOKUSHO_WEB_VIEW_OPEN_LOOP or MODE.PROBABILITY_WEB_VIEW_OPEN_LOOP when !SA.m_WebViewCtrl.IsOpenRq:
                m_Mode.Change(MODE.INPUT_WAIT_INIT);
                break;

            case MODE.TUTORIAL_NAVI_LOAD_INIT: lesson.LoadNavigator(); break;
            case MODE.TUTORIAL_NAVI_LOAD_LOOP when GachaLesson.IsLoaded: lesson.TakeNavigator(); break;
            case MODE.TUTORIAL_NAVI_OPEN_INIT: lesson.Open(); break;
            case MODE.TUTORIAL_NAVI_OPEN_LOOP when lesson.IsOpen: lesson.Speak(); break;
            case MODE.TUTORIAL_NAVI_CLOSE_INIT: lesson.Close(); break;
            case MODE.TUTORIAL_NAVI_CLOSE_LOOP when lesson.IsClose: lesson.GoOn(); break;
            case MODE.TUTORIAL_PROGRESS_API_INIT: lesson.SendProgress(); break;
            case MODE.TUTORIAL_PROGRESS_API_LOOP: m_Mode.Await(MemberProxy.m_TutorialProgress, lesson.EndDraw, lesson.HandleError); break;
            case MODE.TUTORIAL_CLOSE_INIT: lesson.CoverScreen(); break;
            case MODE.TUTORIAL_CLOSE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): lesson.Leave(); break;

            case MODE.INPUT_WAIT_INIT:
                // A return from the background during a load or an opening is dropped here. Only
                // one that comes while the page waits for input makes Idle reload the lists.
                m_HasResumedFromBackground = false;
                page.Listen(MODE.INPUT_WAIT_LOOP);
                break;
            case MODE.INPUT_WAIT_LOOP: Idle(); break;
            case MODE.CLOSE_INIT: Close(); break;
            case MODE.CLOSE_LOOP when page.IsCovered: Leave(); break;
        }
        // Comes after the switch, so the image shows the lock as this call has left it.
        m_ClickLockImage.Active = m_ClickLock.IsOn;
    }

    /// <summary>The page stands, and goes on.</summary>
    public override void HandleError(string responceCode)
    {
        // Without this a failed call would leave the page deaf to "back" and the menu, which both
        // test the flag.
        visit.m_IsGachaAnimation = false;
        m_Mode.HandleError(responceCode, m_Mode.Recover);
    }

    void HandleSpinError(string responceCode)
    {
        // The draw hears of the failure first, then the common path clears the animation flag and
        // deals with the code.
        draw.EndFailed(responceCode);
        HandleError(responceCode);
    }

    /// <summary>Without its lists there is no page: they are asked for again, or the title is the way out.</summary>
    void HandleLoadError(string responceCode) => m_Mode.HandleError(responceCode, m_Mode.Recover, SA.m_SQManager.ReturnTitle);

    void Begin()
    {
        page.Enter();
        lists.Begin();
    }

    void Build()
    {
        // Build runs again after each reload of the lists, not only on entering, so what is set up
        // here must bear being set twice.
        m_Mode.Change(MODE.DATA_LOAD_LOOP);
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        // The sound of turning pages stays off while the code itself places the banner, and
        // GoOnFromOpening turns it on again.
        m_BannerScroller.SetPlayPageChangeSE(false);
        if (!visit.IsTutorial)
        {
            m_GachaCarouselScroll.SetViewedBoxGachaIdList(lists.m_ViewedBoxGachaIdList);
            m_GachaCarouselScroll.SetViewedNotBoxGachaIdList(lists.m_ViewedNotBoxGachaIdList);
        }
        // The order of the callbacks matters. Several take no arguments, so two that were swapped
        // would still compile and open the wrong dialog.
        m_GachaTopScreenCtrl.Init(lists.m_GachaBoxItemList, draw.AddGoldCoinCallback, record.GachaHistoryButtonCallBack, papers.ProbabilityButtonCallBack,
            papers.GachaInfoOpenButtonCallback, papers.GachaStepInfoOpenButtonCallback,
            papers.GachaHelpViewOpenButtonCallback, boxes.BoxGachaResetButtonCallback, boxes.BoxGachaItemListButtonCallback);
        m_GachaTopScreenCtrl.GetSpecificSaleButton().SetOnPointerClickCallback(papers.TokushoButtonCallBack);
        // The arrows get three functions, to read, take and free the page's own lock, so a banner
        // turn and a button press shut each other out.
        m_BannerScroller.SetArrowButtonCallback(() => m_ClickLock.IsOn, () => m_ClickLock.IsOn = true, () => m_ClickLock.IsOn = false);
        papers.Build();
        record.Build();
        page.ShowHeader(m_HeaderLayer, "GACHA_TITLE", isWhole: false);
        m_MenuButton.SetOnPointerClickCallback(OnMenuButtonClickCallback);
        // The tutorial has its own path, so the menu must not lead away from it; "back" is refused
        // for the same reason.
        m_MenuButton.SetInteractive(!visit.IsTutorial);
    }

    void ShowFirst()
    {
        PlayBGM(visit.NeedToOpenTutorialNavi ? TUTORIAL_BGM : BGM_NAME);
        // With a box in hand, or with an unchanged list, the carousel is set to the place the
        // banner scroller finds. Otherwise it keeps its own index. The banner reads that index in
        // the next line, so this has to be settled first.
        if (boxes.IsInHand || !m_BannerScroller.IsChangedGachaList())
            m_GachaCarouselScroll.SetPageIndex(m_BannerScroller.FindCurrent());
        m_BannerScroller.Init(m_GachaCarouselScroll.GetPageIndex());
        m_GachaCarouselScroll.InitGachaTopImage();
        m_Mode.Change(visit.IsTutorial ? MODE.TUTORIAL_NAVI_LOAD_INIT : MODE.UI_OPEN_INIT);
    }

    void Open()
    {
        page.Open();
        m_GachaTopScreenCtrl.SetGachaButtonCallBack(draw.OnClickGachaButton);
        // The page is back, so presses count again, also after a draw that led here by a reload.
        visit.m_IsGachaAnimation = false;
        m_Mode.Change(MODE.UI_OPEN_LOOP);
    }

    void GoOnFromOpening()
    {
        m_BannerScroller.SetPlayPageChangeSE(true);
        // The first match wins: the tutorial's navigator, then a draw that was not seen, then news
        // of box resets, and last plain waiting.
        if (visit.NeedToOpenTutorialNavi)
            m_Mode.Change(MODE.TUTORIAL_NAVI_OPEN_INIT);
        else if (UnseenDraw.IsNoted && !visit.IsTutorial)
            record.LookForUnseen();
        else
            m_Mode.Change(boxes.m_IsShowBoxGachaResetAlertDialog ? MODE.GACHA_BOX_RESET_NOTIFICATION_DIALOG_INIT : MODE.INPUT_WAIT_INIT);
    }

    void Idle()
    {
        // Must come first, because it writes the lock anew. After GoTo it could undo the lock that
        // GoTo has just taken.
        UpdateClickLock();
        if (m_HasResumedFromBackground)
        {
            // Cleared even while a draw is playing, so a return during the animation is forgotten
            // and doesn't cause a reload later on.
            m_HasResumedFromBackground = false;
            if (!visit.m_IsGachaAnimation)
                GoTo(MODE.GACHA_LIST_API_INIT);
        }
        else if (!visit.m_IsGachaAnimation && m_GachaCarouselScroll.IsUpdateGahca)
            GoTo(MODE.GACHA_LIST_UPDATE_INIT);
        else if (m_GachaCarouselScroll.m_IsAutoOpenGachaHelp)
            GoTo(MODE.GACHA_BOX_INFO_LOAD_INIT);

        void GoTo(MODE next)
        {
            // Locked before the mode changes, so a press that arrives before the next Update can't
            // replace the new mode with its own.
            m_ClickLock.IsOn = true;
            m_Mode.Change(next);
        }
    }

    /// <summary>Nothing is pressed on a page that goes or comes.</summary>
    void UpdateClickLock() => m_ClickLock.IsOn = m_BannerScroller.IsMovingBanner || !m_GachaCarouselScroll.IsExitChangeGacha;

    void TellUpdate()
    {
        // Update has no case for this mode. The way out is the dialog's button, which loads the
        // lists again.
        m_Mode.Change(MODE.GACHA_LIST_UPDATE_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("GACHA_LIST_UPDATE_MESSAGE"),
            center: MessageDialog.Closing("GACHA_CLOSE", COMMON_SE_CLOSE, () => m_Mode.Change(MODE.GACHA_LIST_API_INIT)));
    }

    void TellEmpty()
    {
        // The empty answer can come before the page has ever opened, with the loading screens
        // still up, and they would hide the message.
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_TipLoadingCtrl.CloseRq();
        m_Mode.Change(MODE.GACHA_EMPTY_LIST_ERROR_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(visit.IsTutorial ? "TUTORIAL_GACHA_EMPTY_LIST" : "GACHA_EMPTY_LIST"),
            center: MessageDialog.Closing("GACHA_CLOSE", COMMON_SE_CLOSE, () =>
                CloseTo(visit.IsTutorial ? MODE.RETURN_TITLE : MODE.RETURN_MY_PAGE)));
        SA.m_CommonDialogCtrl.SetCenterButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
    }

    public void OnReturnButtonClickCallback()
    {
        // Take stands last because it changes the lock. Tested earlier, it would hold the lock for
        // a press that is then refused.
        if (visit.m_IsGachaAnimation || visit.IsTutorial || !m_ClickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        // While the box list is shown, "back" closes just that; a further press leaves the page.
        if (boxes.IsListShown)
            m_Mode.Change(MODE.GACHA_BOX_ITEM_LIST_CLOSE_INIT);
        else
            CloseTo(SVO.QuestJumpState == SQ_QuestPageCtrl.JUMP_STATE_FROM_GACHA ? MODE.RETURN_QUEST_PAGE : MODE.RETURN_MY_PAGE);
    }

    void OnMenuButtonClickCallback()
    {
        // The lock is read but not taken, since the menu opens without a change of mode.
        if (visit.m_IsGachaAnimation || m_ClickLock.IsOn)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        SA.m_CommonMenuCtrl.OpenRq();
    }

    void CloseTo(MODE exit)
    {
        // Noted before the closing starts, because Leave reads it later, once the screen is
        // covered.
        visit.m_AfterCloseMode = exit;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    void Close()
    {
        SA.m_SoundManagerCtrl.StopAllVoice();
        // Leave runs only when the cover is complete, so the change of scene isn't seen.
        page.Cover(MODE.CLOSE_LOOP, isDarkened: true);
    }

    void Leave()
    {
        var exit = visit.m_AfterCloseMode;
        // The title isn't reached through page.GoTo like the other exits, so it is handled apart
        // below. Of the others, an exit with no scene of its own, such as MODE.CLOSE, loads the
        // gacha scene again.
        if (exit != MODE.RETURN_TITLE)
        {
            page.GoTo(exit switch { MODE.RETURN_MY_PAGE => SQ.MY_PAGE, MODE.RETURN_QUEST_PAGE => SQ.QUEST_PAGE, _ => SQ.GACHA }, exit);
            return;
        }
        m_Mode.Change(exit);
        SA.m_SQManager.ReturnTitle();
    }

    /// <summary>For the stage, which says when its last prize has been seen.</summary>
    public void ModeChange(MODE mode) => m_Mode.Change(mode);

    public static void PlayBGM(string _key)
    {
        // ShowFirst calls this after each reload too; the test lets music that is already playing
        // run on instead of starting over.
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(_key))
            SA.m_SoundManagerCtrl.PlayBGM(_key);
    }
}
