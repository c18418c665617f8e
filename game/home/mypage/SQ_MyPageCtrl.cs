/*
 * Runs the home page as a chain of modes: Update looks at m_Mode each frame, and a case either
 * starts a step and moves to its waiting mode, or goes on once the wait is over. START leads
 * through the server calls, the building of the page behind a dark screen, and the news and
 * warnings to PickNextEvent, which hands out one due event at a time and is reached again after
 * each. With nothing left, a tutorial begins or CLICK_LOOP waits for the player. Several helpers
 * made in Awake hold the same m_Mode and change it themselves, so follow a mode through them too.
 */
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>The home page: brings everything up to date, builds the page, plays what is due, then waits for the player.</summary>
public sealed partial class SQ_MyPageCtrl : Component
{
    const int ResetSteps = 40;

    [Wired] MyPageUI m_MyPageUI = null!;
    [Wired] Node m_MyPageMessageParent = null!;
    [Wired] Node m_MessageImageRect = null!;
    [Wired] MyPageBGCtrl m_MyPageBGCtrl = null!;
    [Wired] MyPageTickerCtrl m_MyPageTickerCtrl = null!;
    [Wired] MyPageUICtrl m_MyPageUICtrl = null!;
    [Wired] MyPageBannerCarouselScroll m_MyPageBannerCarouselScroll = null!;
    [Wired] CharacterViewMessageCtrl m_CharacterViewMessageCtrl = null!;
    [Wired] EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] CharacterViewInputCtrl m_CharacterViewInputCtrl = null!;
    [Wired] Node m_HeaderParent = null!;
    [Wired] Node m_RequestParent = null!;
    [Wired] MyPageTouchMaskCtrl m_MyPageTouchMaskCtrl = null!;
    [Wired] FatigueAndLeftMessageCtrl m_FatigueAndLeftMessageCtrl = null!;
    [Wired] MyPageConfirmReviewDialog m_MyPageConfirmReviewDialog = null!;
    /// <summary>
    /// May be missing from the scene, so whoever uses it has to check for null, as the clean-up
    /// does.
    /// </summary>
    [Wired(Optional = true)] CommonSelectBGCtrl? m_CommonSelectBGCtrl;
    [Wired] Node m_BackgroundArea = null!;
    [Wired] EmoteVoiceSynchronicity m_EmoteVoiceSynchronicity = null!;

    /// <summary>
    /// One object shared with the guide, exits, stories, returns, greetings and prompts; a change
    /// made by any of them decides what Update does next.
    /// </summary>
    readonly SceneModes<MODE> m_Mode;
    /// <summary>
    /// Shared with exits and greetings. It is switched on when the news page closes or a new day
    /// closes the page, and CLICK_INIT switches it off.
    /// </summary>
    readonly ClickLock m_ClickLock = new();
    readonly MyPageEmotePosCtrl m_EmotePosCtrl = new();
    /// <summary>
    /// The helpers need the wired parts, so they are null until Awake has run.
    /// </summary>
    MyPageParts parts = null!;
    MyPageNavigator navigator = null!;
    MyPageTalk talk = null!;
    MyPageGuide guide = null!;
    MyPageExits exits = null!;
    MyPageStories stories = null!;
    MyPageReturns returns = null!;
    MyPageGreetings greetings = null!;
    MyPagePrompts prompts = null!;
    /// <summary>The game day for which the page was last asked.</summary>
    DateTime m_Day;

    /// <summary>
    /// Update has no case for ERROR_DIALOG_LOOP, so the page stands still for as long as that mode
    /// lasts.
    /// </summary>
    public SQ_MyPageCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    /// <summary>
    /// Finished requests count here but not in IsWordDue: they hold back the buttons, yet the news
    /// may still be shown beside them.
    /// </summary>
    public bool IsEventSequence => IsWordDue || returns.IsCompleteQuests;
    public bool IsFatigueAndLeftEvent => greetings.m_IsFatigueAndLeftEvent;

    /// <summary>Somebody has something to tell.</summary>
    bool IsWordDue => stories.IsCompleteUnReadEvent || stories.m_ProposalEvent || greetings.IsDue;
    /// <summary>Nobody has come forward, and no earlier tap is being carried out.</summary>
    bool IsTouchable => !IsFatigueAndLeftEvent && !m_ClickLock.IsOn;
    /// <summary>The player does nothing, nobody talks or teaches, and nothing lies over the page or is on its way there.</summary>
    bool IsAtRest => IsTouchable && Input.Touches.Count == 0 && m_CharacterViewMessageCtrl.IsClose() && !IsExistsMypageTutorialOrADVEvent()
        && SA.m_AndroidBackKeyCtrl.GetStackCount() == 1 && SA.m_SQManager.AdditiveSceneCount == 0 && !SA.m_APILoadingCtrl.IsProcessing();

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            m_BackgroundArea.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        // The order matters, since each helper receives those made before it: navigator comes
        // before talk and guide, guide before exits, parts and exits before stories. Moved up, a
        // constructor would be handed null.
        parts = new(m_MyPageBGCtrl, m_CommonSelectBGCtrl, m_MyPageUICtrl, m_MyPageBannerCarouselScroll, m_MyPageTickerCtrl);
        navigator = new(m_EmoteRenderImageCtrl, m_EmoteVoiceSynchronicity);
        talk = new(navigator, m_CharacterViewMessageCtrl);
        guide = new(m_Mode, navigator, m_CharacterViewMessageCtrl, m_MyPageUICtrl, m_MyPageTouchMaskCtrl, m_HeaderParent, m_RequestParent);
        exits = new(m_Mode, m_ClickLock, guide);
        stories = new(m_Mode, this, parts, exits);
        returns = new(m_Mode, this, navigator, m_RequestParent);
        greetings = new(m_Mode, m_ClickLock, navigator, parts, m_FatigueAndLeftMessageCtrl);
        prompts = new(m_Mode, this, m_MyPageConfirmReviewDialog);
    }

    protected override void Start()
    {
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("MY_PAGE_START");
    }

    protected override void OnDestroy()
    {
        m_Mode.Stop();
        // A page of news may lead away before the player was asked.
        if (stories.m_ProposalEvent)
            SVO.request_proposal = null;
        // LeavePage runs the same clean-up before it changes the scene, so everything in it must
        // bear a second call.
        AllDestroyGameObjectAndCtrl();
        // Begin pushed a callback that belongs to this page; left on the stack, the back key would
        // still call into it.
        SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        if (!SA.m_CommonDialogCtrl.IsClose())
            SA.m_CommonDialogCtrl.CloseRq();
        // The manager is loaded only when a tutorial begins, so on most paths there is nothing to
        // remove.
        if (SA.m_TutorialManager != null)
            SA.m_TutorialManager.RemoveCanvasWithMyPage(null, null, SA.m_HeaderCtrl.GetObjectWithMenuButton());
    }

    protected override void OnPause(bool paused) => m_EmotePosCtrl.OnApplicationPauseManual(paused);

    protected override void Update()
    {
        // Runs in every mode, even before the page is built or after its parts are gone, which is
        // why PushByShaking checks the input control.
        PushByShaking();
        // A case whose condition fails does nothing, and the same mode is tried again next frame.
        // Where one mode has two cases, the first match wins, so their order must be kept.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            // The pattern for server calls: the INIT mode sends the call and names the LOOP mode,
            // which waits for the answer and then runs the given step. That step has to choose the
            // next mode.
            case MODE.GET_CHARACTER_LIST_API_INIT: m_Mode.Call(MODE.GET_CHARACTER_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.GET_CHARACTER_LIST_API_LOOP: m_Mode.Await(CharaProxy.m_List, CallNavigator); break;
            case MODE.MYPAGE_API_INIT:
                // Noted as the data is asked for, not when it arrives, so a day that turns during
                // the call is still noticed in CLICK_LOOP.
                m_Day = OutGameUtility.Today;
                m_Mode.Call(MODE.MYPAGE_API_LOOP, MemberProxy.GetMypageData);
                break;
            case MODE.MYPAGE_API_LOOP: m_Mode.Await(MemberProxy.m_GetMypage, TakeMypageData); break;
            case MODE.REQUEST_CHECK_API_INIT: m_Mode.Call(MODE.REQUEST_CHECK_API_LOOP, RequestProxy.Check); break;
            case MODE.REQUEST_CHECK_API_LOOP: m_Mode.Await(RequestProxy.m_Check, returns.TakeFinishedRequests); break;
            // The day's only proposal waits for who wants to hear it.
            case MODE.REQUEST_PROPOSAL_API_INIT when SVO.m_IsPlaySetting_HomeProposalReq == 0: TakeProposal(); break;
            // Reached only when the setting isn't 0; otherwise TakeProposal has already run
            // without a call.
            case MODE.REQUEST_PROPOSAL_API_INIT: m_Mode.Call(MODE.REQUEST_PROPOSAL_API_LOOP, RequestProxy.Proposal); break;
            case MODE.REQUEST_PROPOSAL_API_LOOP: m_Mode.Await(RequestProxy.m_Proposal, TakeProposal); break;
            case MODE.SET_FATIGUE_AND_LEFT_EVENT: greetings.Decide(); break;

            case MODE.UI_LOAD_INIT: LoadHeader(); break;
            case MODE.UI_LOAD_LOOP when SA.m_HeaderCtrl != null: m_Mode.Change(MODE.UI_CREATE_INIT); break;
            case MODE.UI_CREATE_INIT: BuildPage(); break;
            case MODE.UI_CREATE_LOOP when IsPageBuilt: m_Mode.Change(MODE.MINI_CHARA_LOAD_INIT); break;
            case MODE.MINI_CHARA_LOAD_INIT: returns.LoadMiniCharas(); break;
            case MODE.MINI_CHARA_LOAD_LOOP when returns.m_IsLoadedMiniChara: m_Mode.Change(MODE.BANNER_CREATE_INIT); break;
            case MODE.BANNER_CREATE_INIT: CreateBanners(); break;
            case MODE.BANNER_CREATE_LOOP when m_MyPageBannerCarouselScroll.IsLoadCompleted(): m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK); break;
            case MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK:
                // Comes back here after each error dialog, so the page opens only when the list of
                // failed banners is empty.
                m_Mode.Change(m_MyPageBannerCarouselScroll.GetErrorUrlList().Count > 0 ? MODE.BANNER_LOAD_ERROR_DIALOG_OPEN : MODE.UI_OPEN_INIT);
                break;
            case MODE.BANNER_LOAD_ERROR_DIALOG_OPEN: TellMissingBanner(); break;
            case MODE.UI_OPEN_INIT: OpenPage(); break;
            case MODE.UI_OPEN_LOOP when IsPageOpen: GoOnFromOpening(); break;

            case MODE.HOME_NEWS_BANNER_INIT: prompts.AskNewsPage(IsEventSequence); break;
            // While the platform is asked or a warning is open, the greeting may finish: its
            // balloon closes when the voice ends, and the mode stays as it is.
            case MODE.HOME_NEWS_BANNER_WAIT when m_CharacterViewMessageCtrl.IsOpen() && !SA.m_SoundManagerCtrl.IsPlayingAnyVoice():
                m_CharacterViewMessageCtrl.CloseRq();
                break;
            case MODE.HOME_NEWS_BANNER_CLOSE_LOOP when !SA.m_WebViewCtrl.IsOpen():
                // Keeps taps from acting during the warnings that follow, as the touch mask is
                // lifted in the next step.
                m_ClickLock.IsOn = true;
                ChangeBehindMask(MODE.UNINSTALL_WARNING_DIALOG_OPEN_INIT);
                break;
            case MODE.UNINSTALL_WARNING_DIALOG_OPEN_INIT: prompts.WarnBeforeUninstall(); break;
            case MODE.LINE_LINK_WARNING_DIALOG_OPEN_INIT: prompts.DrawLineLinkWarningDialog(); break;
            // The balloon stays until its voice has ended, and the next mode waits until it has
            // closed, so no event begins over an open balloon.
            case MODE.MYPAGE_OPEN_MESSAGE_OPEN_LOOP when !SA.m_SoundManagerCtrl.IsPlayingAnyVoice():
                m_CharacterViewMessageCtrl.CloseRq();
                m_Mode.Change(MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP);
                break;
            case MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP when m_CharacterViewMessageCtrl.IsClose(): PickNextEvent(); break;

            case MODE.ADV_EVENT_START_INIT: stories.LoadStory(); break;
            // The condition holds for both modes, so a story that is finished while still in the
            // waiting mode is ended too.
            case MODE.ADV_EVENT_START_WAIT or MODE.ADV_EVENT_LOOP when stories.IsFinished: stories.OnFinishAdventure(); break;
            case MODE.READ_EVENT_API_INIT: stories.MarkOpeningStoryRead(); break;
            case MODE.READ_EVENT_API_LOOP: m_Mode.Await(QuestProxy.m_ScenarioReadCall, stories.DropOpeningStory); break;
            case MODE.MYPAGE_REOPEN_INIT: ReopenPage(); break;
            case MODE.MYPAGE_REOPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade() && parts.IsBack: ChangeBehindMask(MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP); break;

            case MODE.COMPLETE_REQUEST_RENDITION_LOAD_INIT: returns.Load(); break;
            case MODE.COMPLETE_REQUEST_RENDITION_LOAD_LOOP when returns.IsLoaded: ChangeBehindMask(MODE.COMPLETE_REQUEST_RENDITION_PLAY_INIT); break;
            case MODE.COMPLETE_REQUEST_RENDITION_PLAY_INIT: returns.Play(); break;
            case MODE.COMPLETE_REQUEST_RENDITION_PLAY_LOOP when returns.IsOpen: m_Mode.Change(MODE.COMPLETE_REQUEST_RENDITION_END_WAIT); break;
            case MODE.COMPLETE_REQUEST_RENDITION_END_WAIT when returns.IsOver: returns.End(); break;
            case MODE.COMPLETE_REQUEST_RENDITION_END when !SA.m_SoundManagerCtrl.m_IsLoading: ChangeBehindMask(MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP); break;

            case MODE.ADV_EVENT_OPEN_INIT: greetings.Prepare(); break;
            case MODE.ADV_EVENT_OPEN_LOOP when SA.m_CommonCanvasCtrl.IsFade2DIn():
                // The answer is looked at only when the screen is dark, so the greeter is never
                // swapped in before the player's eyes.
                m_Mode.Await(CharaProxy.m_List, () => ChangeBehindMask(MODE.FATIGUE_AND_LEFT_EVENT_INIT));
                break;
            case MODE.FATIGUE_AND_LEFT_EVENT_INIT: greetings.CallGreeter(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_LOOP when greetings.IsGreeterLoaded: greetings.Begin(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_OPEN_INIT when greetings.IsStageClear: greetings.Fill(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): greetings.Speak(); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_CLOSE_INIT: greetings.Dismiss(); break;
            // Leads back to the init mode rather than to the end, so a further greeter can be
            // called behind the dark screen.
            case MODE.FATIGUE_AND_LEFT_EVENT_CLOSE_LOOP when SA.m_CommonCanvasCtrl.IsFade2DIn(): m_Mode.Change(MODE.FATIGUE_AND_LEFT_EVENT_INIT); break;
            case MODE.FATIGUE_AND_LEFT_EVENT_END_INIT:
                greetings.End();
                ReturnParts();
                break;
            // Both must be done, the message closed and the page's parts returned, before the
            // screen lights up and the next event is picked.
            case MODE.FATIGUE_AND_LEFT_EVENT_END_LOOP when greetings.IsClose && parts.IsBack:
                SA.m_CommonCanvasCtrl.Fade2DOut();
                m_Mode.Change(MODE.MYPAGE_OPEN_MESSAGE_CLOSE_LOOP);
                break;

            case MODE.TUTORIAL_CHECK: GuideOrRest(); break;
            case MODE.TUTORIAL_REWARD_API_INIT: m_Mode.Call(MODE.TUTORIAL_REWARD_API_LOOP, MemberProxy.GetTutorialSkipReward); break;
            // The reward is fetched first and reported as finished only after its answer, then the
            // tutorial is loaded.
            case MODE.TUTORIAL_REWARD_API_LOOP: m_Mode.Await(MemberProxy.m_GetTutorialSkipReward, MODE.TUTORIAL_REWARD_FINISH_API_INIT); break;
            case MODE.TUTORIAL_REWARD_FINISH_API_INIT: guide.SendFinishRewardTutorial(); break;
            case MODE.TUTORIAL_REWARD_FINISH_API_LOOP: m_Mode.Await(MemberProxy.m_TutorialProgress, MODE.TUTORIAL_LOAD_INIT); break;
            case MODE.TUTORIAL_LOAD_INIT: guide.LoadTutorial(); break;
            // The manager appears some frames after the loading was asked for; until then the
            // loading display stays up.
            case MODE.TUTORIAL_LOAD_LOOP when SA.m_TutorialManager != null:
                SA.m_APILoadingCtrl.CloseRq();
                m_Mode.Change(MODE.TUTORIAL_INIT);
                break;
            case MODE.TUTORIAL_INIT: guide.BeginGuide(); break;
            case MODE.COMMON_MENU_OPEN_INIT:
                SA.m_TutorialManager.InitWithMyPage();
                m_Mode.Change(MODE.COMMON_MENU_OPEN_LOOP);
                break;
            case MODE.COMMON_MENU_OPEN_LOOP when SA.m_CommonMenuCtrl.IsOpen(): guide.PointIntoMenu(); break;

            case MODE.CLICK_INIT:
                m_ClickLock.IsOn = false;
                // The wait for the player starts from zero here, so time spent on events doesn't
                // count as being away.
                talk.ResetLeaveAnimationParam();
                m_Mode.Change(MODE.CLICK_LOOP);
                break;
            // The day's gifts come before the page, and its badges are others.
            case MODE.CLICK_LOOP when OutGameUtility.Today > m_Day && IsAtRest:
                // Locked at once, so that no tap starts another way out while the page closes.
                // With m_Day on the 3rd, this comes on the 4th, at the first moment when IsAtRest
                // holds.
                m_ClickLock.IsOn = true;
                exits.CloseTo(MODE.START);
                break;
            // Also reached on a new day as long as the player is busy. An open web view holds back
            // talk and idle movements.
            case MODE.CLICK_LOOP when !SA.m_WebViewCtrl.IsOpen(): Idle(); break;
            case MODE.CLOSE_INIT: exits.ClosePage(); break;
            // Waits for the loading view as well as the dark screen, so the parts vanish unseen.
            case MODE.CLOSE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen() && SA.m_CommonCanvasCtrl.IsFade2DIn(): LeavePage(); break;
        }
    }

    /// <summary>Without a retry, a page that stands goes on; one that lacks what it is made of can't.</summary>
    public void HandleError(string responceCode) =>
        m_Mode.HandleError(responceCode, m_Mode.Recover,
            m_Mode.Recover is MODE.CLICK_INIT or MODE.HOME_NEWS_BANNER_CLOSE_LOOP ? null : SA.m_SQManager.ReturnTitle);

    /// <summary>
    /// A paused guide makes this false even when an event is due, because the pause is checked
    /// against both.
    /// </summary>
    public bool IsExistsMypageTutorialOrADVEvent() => (IsEventSequence || guide.IsUnderWay) && !guide.IsPaused;

    /// <summary>
    /// Lifts the touch mask before the mode changes. OpenPage or the news page may have put it up,
    /// and a step that forgot to lift it would leave the page deaf to taps.
    /// </summary>
    void ChangeBehindMask(MODE mode)
    {
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        m_Mode.Change(mode);
    }

    void Begin()
    {
        SA.m_ChangeViewLoadingCtrl.Cover();
        QuestPageArrival.ForgetReturn();
        // Has to be loaded before the request check, whose answer is handled some modes later.
        SVO.complete_request_no = RequestProxy.Load_RenditionPlayedRequestNOs();
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnClickBackKey);
        m_Mode.Change(MODE.GET_CHARACTER_LIST_API_INIT);
    }

    /// <summary>As the list knows them today.</summary>
    void CallNavigator()
    {
        // A tutorial needs its own fixed character standing still; otherwise the favourite is
        // shown. Either way the character is set before BuildPage reads it from SVO.on_view_chara.
        if (guide.IsTriggerTutorial())
        {
            navigator.m_IsPossibleEmoteMove = false;
            navigator.SetOnViewCharacter(TutorialManager.TUTORIAL_VIEW_CHARA_ID, false);
        }
        else
            navigator.ShowFavorite();
        m_Mode.Change(MODE.MYPAGE_API_INIT);
    }

    void TakeMypageData()
    {
        // The balloon text is left as it is when there are no shop banners.
        if (SVO.m_ShopBannerList.Count > 0)
            SA.m_CommonMenuCtrl.SetShopButtonBalloonText(ShopBannerVO.GetSortedListFirstText(SVO.m_ShopBannerList, SQ_ShopCtrl.SHOP_TRANSITION_TYPE.ALL));
        var isGuided = guide.IsUnderWay;
        // Remembered greetings are dropped during a tutorial and also when the setting is 0.
        if (isGuided || SVO.m_IsPlaySetting_HomeBadMode == 0)
            MyPageGreetings.Forget();
        // A guided player gets no proposal, and both the opening stories and the request check are
        // skipped. CheckFirstVisit shares m_Mode and takes the page on from here.
        if (isGuided)
        {
            SVO.request_proposal = null;
            greetings.CheckFirstVisit();
            return;
        }
        stories.TakeOpeningStories();
        m_Mode.Change(MODE.REQUEST_CHECK_API_INIT);
    }

    /// <summary>
    /// Runs after the server's answer, or directly when the setting spares the call, so it can't
    /// rely on a fresh answer being there.
    /// </summary>
    void TakeProposal()
    {
        stories.TakeProposal();
        greetings.CheckFirstVisit();
    }

    void LoadHeader()
    {
        // Dark at once, without a fade; the page is built behind it until OpenPage lights it up.
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        SA.m_HeaderCtrl.Init(false, true);
        SA.m_HeaderCtrl.SetActiveCommonObject(true);
        SA.m_HeaderCtrl.SetActiveUiObject(true);
        SA.m_HeaderCtrl.OpenRq();
        m_Mode.Change(MODE.UI_LOAD_LOOP);
    }

    void BuildPage()
    {
        var isGuided = guide.IsTriggerTutorial();
        // Callbacks are set before the input control is initialised, so no touch arrives without a
        // receiver.
        ListenToTouches();
        navigator.Build(isGuided);
        m_EmotePosCtrl.Init(this, m_EmoteRenderImageCtrl, m_MessageImageRect, m_CharacterViewInputCtrl, !isGuided);
        talk.InitVoiceMaster();
        // The song and the voice load in the background; UI_CREATE_LOOP waits for them through
        // m_IsLoading, so both must be started before the mode changes.
        SA.m_SoundManagerCtrl.LoadCharaSongBgmAsync(SVO.on_view_chara.GetCostumeSongName(SVO.on_view_chara.costume_id));
        navigator.SetCharacterVoice(SVO.on_view_chara.voice_key_id, true);
        m_CharacterViewMessageCtrl.Init(false);
        returns.Build(m_MyPageUI.m_RequestStartEndRenditionPrefab);
        SA.m_HeaderCtrl.SetCallbackMenuButton(exits.OnMenuButtonCallback);
        SA.m_HeaderCtrl.SetParent(m_HeaderParent);
        parts.Build(m_EmotePosCtrl, exits, isGuided);
        m_MyPageTouchMaskCtrl.SetActive(false);
        m_Mode.Change(MODE.UI_CREATE_LOOP);
    }

    /// <summary>
    /// Waits for everything BuildPage started; anything new that loads there needs its condition
    /// here, or the page may open half built.
    /// </summary>
    bool IsPageBuilt => parts.IsBuilt && returns.IsBuilt && navigator.Emote.IsLoadedFile() && !SA.m_SoundManagerCtrl.m_IsLoading;

    void ListenToTouches()
    {
        m_CharacterViewInputCtrl.SetScaleCallback(m_EmotePosCtrl.UpdateCharacterScale);
        m_CharacterViewInputCtrl.SetClickCallback(m_EmoteRenderImageCtrl.OnPointerClick);
        m_CharacterViewInputCtrl.SetDoubleClickCallback(() => m_EmotePosCtrl.UpdateCharacterReset(ResetSteps));
        m_CharacterViewInputCtrl.SetPointerUpCallback(OnPointerUp);
        m_CharacterViewInputCtrl.SetMoveCallback(OnCharacterInputMove);
        m_CharacterViewInputCtrl.Init(null);
        // Taps and zooms that make the character answer pass through WhenTouchable. Scaling and
        // moving don't, so the view can still be adjusted while the answers are locked.
        m_EmoteRenderImageCtrl.SetClickCallback(area => WhenTouchable(() => talk.OnCharacterClickCallback(area)));
        m_EmoteRenderImageCtrl.SetZoomUpCallback(area => WhenTouchable(() => talk.OnCharacterZoomUp(area)));
    }

    /// <summary>
    /// Checked at the moment of the tap; a tap that comes too early is dropped, not kept for later.
    /// </summary>
    void WhenTouchable(Action answer)
    {
        if (IsTouchable)
            answer();
    }

    void OnCharacterInputMove(Vector2 moveVec)
    {
        m_EmotePosCtrl.UpdateCharacterInputMove(moveVec);
        // Moving the character shows that the player is there, so the wait for the leave animation
        // starts again.
        talk.ResetLeaveAnimationParam();
    }

    void OnPointerUp(PointerEvent e)
    {
        m_EmoteRenderImageCtrl.OnPointerUp(e);
        // Ends the pull of the finger; without it, hair and cloth would stay pushed to one side.
        navigator.Emote.SetOuterForce(Vector2.Zero);
    }

    /// <summary>A shaken device shakes hair and cloth, unless a finger pulls at them.</summary>
    void PushByShaking()
    {
        // The control is destroyed when the page is left, while Update may still run for a few
        // frames.
        if (m_CharacterViewInputCtrl != null && !m_CharacterViewInputCtrl.m_OnDrag)
            navigator.Emote.SetOuterForceDirectly(SA.m_ShakePhysicsCtrl.GetShakedPos());
    }

    void CreateBanners()
    {
        // While the player's next quest is the one named in the constants, banners of type
        // WEBVIEW_GLIMMET are left out; the others keep their order here.
        var isQuestionary = SVO.user_data.next_quest_id == game_const_mast_Proxy.Get_string("QUESTIONARY_OPEN_QUEST_ID");
        m_MyPageBannerCarouselScroll.Init([.. SVO.mypageDataVo.bannerDatas
            .Where(banner => !(isQuestionary && banner.banner_type == MyPageBannerContentParam.WEBVIEW_GLIMMET))
            .Select(static banner => new MyPageBannerContentParam(banner.image_path, banner.priority, banner.banner_type, banner.url, banner.chapter_id,
                banner.chapter_type, banner.difficulty, banner.gacha_control_id, banner.server_url, banner.fileName, banner.updateTime, 0L))],
            banner => WhenTouchable(() => exits.OnBannerClickCallback(banner)));
        m_Mode.Change(MODE.BANNER_CREATE_LOOP);
    }

    void TellMissingBanner()
    {
        // Changed before the dialog opens. Update has no case for this mode, so only the dialog's
        // callback goes on, and it goes back to the check of the list.
        m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.TellNextMissing(m_MyPageBannerCarouselScroll.GetErrorUrlList(), () => m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK));
    }

    void OpenPage()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        m_EmoteRenderImageCtrl.OpenRq();
        m_CharacterViewInputCtrl.Open();
        parts.Open();
        // Must come after parts.Open, since it sets which of the opened parts can be tapped.
        GiveToPlayer();
        parts.ShowNews(!IsWordDue);
        navigator.SetCharacterVoice(SVO.on_view_chara.voice_key_id, true);
        // The events start by themselves, so taps are kept off until ChangeBehindMask lifts the
        // mask.
        if (IsEventSequence)
            SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        m_Mode.Change(MODE.UI_OPEN_LOOP);
    }

    /// <summary>
    /// The voice asked for in OpenPage counts too, so nobody speaks before it is loaded.
    /// </summary>
    bool IsPageOpen => !SA.m_CommonCanvasCtrl.IsFade() && !SA.m_SoundManagerCtrl.m_IsLoading
        && m_EmoteRenderImageCtrl.IsOpen() && parts.IsNewsReady && SA.m_ChangeViewLoadingCtrl.IsClose();

    void GoOnFromOpening()
    {
        SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = true;
        // The news comes only on the first opening, because AskNewsPage sets the flag; later
        // visits go straight to the end of the greeting, without the warnings.
        m_Mode.Change(SVO.m_IsNoticeDisplayedMyPageOnce ? MODE.MYPAGE_OPEN_MESSAGE_OPEN_LOOP : MODE.HOME_NEWS_BANNER_INIT);
    }

    /// <summary>The page after a story that lay over it.</summary>
    void ReopenPage()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        ReturnParts();
        m_Mode.Change(MODE.MYPAGE_REOPEN_LOOP);
    }

    void ReturnParts()
    {
        parts.Return();
        // Worked out again on each return, since the event just played may have been the last one
        // due and the buttons can then be given free.
        GiveToPlayer();
        parts.ShowNews(!IsWordDue);
    }

    /// <summary>Buttons and banners can be tapped once nothing else is due.</summary>
    void GiveToPlayer() => parts.SetInteractive(!IsEventSequence, !IsExistsMypageTutorialOrADVEvent());

    void PickNextEvent()
    {
        // Unread stories come first, then finished requests, then a proposal, then greetings. With
        // a request and a proposal both due, this condition fails and the request plays; the
        // proposal's turn comes when the mode returns here. Each event must clear its own flag, or
        // it would play again without end.
        if (stories.IsCompleteUnReadEvent || (!returns.IsCompleteQuests && stories.m_ProposalEvent))
        {
            // The story starts behind a dark screen; ReopenPage lights it again.
            SA.m_CommonCanvasCtrl.Fade2DIn();
            ChangeBehindMask(MODE.ADV_EVENT_START_INIT);
        }
        else if (returns.IsCompleteQuests)
            m_Mode.Change(MODE.COMPLETE_REQUEST_RENDITION_LOAD_INIT);
        else if (greetings.IsDue)
            m_Mode.Change(MODE.ADV_EVENT_OPEN_INIT);
        else
        {
            // Only now, with nothing due, does the navigator welcome the player, so the words
            // don't run into an event.
            talk.Welcome();
            GiveToPlayer();
            ChangeBehindMask(MODE.TUTORIAL_CHECK);
        }
    }

    void GuideOrRest()
    {
        // True means that the guide has taken over the mode, so nothing here may change it any
        // more.
        if (guide.TryBegin())
            return;
        parts.StartNews();
        prompts.ShowReviewDialog();
        m_Mode.Change(MODE.CLICK_INIT);
    }

    void Idle()
    {
        // While a greeter stands on the page, the navigator's own talk and the menu are left
        // alone.
        if (IsFatigueAndLeftEvent)
        {
            greetings.GoOn();
            return;
        }
        parts.FollowMenu();
        // The flag is true while the menu is open or the character may not move.
        talk.GoOn(parts.m_isOpenCommonMenu || !navigator.m_IsPossibleEmoteMove);
    }

    void OnClickBackKey()
    {
        // The coin store may be on its way.
        if (m_Mode.Now == MODE.CLICK_LOOP && SA.m_SQManager.AdditiveSceneCount == 0 && !SA.m_WebViewCtrl.IsOpen() && !IsFatigueAndLeftEvent)
            MyPagePrompts.AskToQuit();
    }

    void LeavePage()
    {
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        SA.m_CommonCanvasCtrl.SetFade2DOut();
        // Before the page goes: the header stands in it.
        SA.m_HeaderCtrl.ResetParent();
        AllDestroyGameObjectAndCtrl();
        // NONE has no case in Update, so nothing touches the destroyed parts while ChangeSQ
        // changes the scene.
        m_Mode.Change(MODE.NONE);
        exits.ChangeSQ();
    }

    void AllDestroyGameObjectAndCtrl()
    {
        // The mini characters belong to a shared manager and are handed back before the nodes of
        // the page are destroyed.
        if (MiniCharaManagerCtrl.Instance != null)
            MiniCharaManagerCtrl.Instance.ReturnAll();
        returns.Destroy();
        Destroy(m_MyPageMessageParent);
        // Parts can be null here: one is optional, and the clean-up may run for the second time.
        foreach (var part in (Component?[])[m_MyPageUI, m_MyPageBGCtrl, m_MyPageTickerCtrl, m_MyPageUICtrl,
            m_MyPageBannerCarouselScroll, m_CharacterViewMessageCtrl, m_FatigueAndLeftMessageCtrl,
            m_CommonSelectBGCtrl, m_CharacterViewInputCtrl])
            if (part != null)
                Destroy(part.Node);
        // Voices and the character's song are loaded for this page and would otherwise stay in
        // memory after it.
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.UnloadCharaSongBGM();
    }
}
