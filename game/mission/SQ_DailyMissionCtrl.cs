/*
 * Runs the mission page as a state machine: Update looks at the present mode, does its step and
 * names the next. Three requests load the daily missions, achievements and event lists, then the
 * screen is built, backgrounds and banners load and the chosen list slides in. CLICK_LOOP waits
 * for the player, whose taps change the mode through callbacks. Receiving and its performance are
 * left to MissionReceiving and MissionRenditions, which share the mode, the click lock and the
 * reward dialog. When the day ends, the list slides out and everything is requested again.
 */
using System.Globalization;
using static Tomoshibi.APIErrorDialogCtrl;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>What there is to do: each day, on the journey and in events. Whatever is done is paid here; what isn't yet leads to where it can be.</summary>
public sealed partial class SQ_DailyMissionCtrl : BaseSQ
{
    const string DayIsOver = "errors.receivedailymissionreward.expired";

    [Wired] Node m_BGRectTransform = null!, m_DialogLayer = null!;
    [Wired] MyPageBGCtrl m_MyPageBGCtrl = null!;
    [Wired] CommonSelectBGCtrl m_CommonSelectBGCtrl = null!;
    [Wired] cDailyMissionUICtrl m_DailyMissionPageUICtrl = null!;
    [Wired] cDailyMissionRewardDialogCtrl m_DailyMissionRewardDialogCtrl = null!;
    [Wired] cDailyMissionRewardInfoDialogCtrl m_DailyMissionRewardInfoDialogCtrl = null!;

    readonly SceneModes<MODE> m_Mode;
    /// <summary>
    /// Shared with the page frame and both helpers: whoever takes it keeps further taps out until
    /// the page listens again.
    /// </summary>
    readonly ClickLock m_ClickLock = new();
    readonly ListSlide slide = new();
    /// <summary>What was shown last in each category.</summary>
    readonly List<SelectedCategorys> m_SelectedCategoryList = [.. new[] { MissionCategory.DAILY, MissionCategory.EVENT, MissionCategory.AWAKE,
        MissionCategory.TITLE }.Select(static category => new SelectedCategorys(category, eDailyMission_TabCategory.ALL, ""))];
    PageFrame<MODE> page = null!;
    MissionReceiving receiving = null!;
    MissionRenditions renditions = null!;
    /// <summary>
    /// Stays true over a new day, when BuildScreen runs once more.
    /// </summary>
    bool isBuilt;
    /// <summary>The list left to the right and comes back from there.</summary>
    bool m_IsRightSlide;
    /// <summary>
    /// Together with CurrentMissionCategory and CurrentTabCategory it names the shown list; Choose
    /// sets the three at once.
    /// </summary>
    string m_EventAchievementControlId = "";
    SQ m_JumpSQ;

    public SQ_DailyMissionCtrl() => m_Mode = new(MODE.ERROR_DIALOG_WAIT, HandleError);

    public eDailyMission_TabCategory CurrentTabCategory { get; private set; }
    public MissionCategory CurrentMissionCategory { get; private set; }

    static bool IsFromQuests => SVO.QuestJumpState == SQ_QuestPageCtrl.JUMP_STATE_FROM_MISSION;

    /// <summary>
    /// Null when no event list has the chosen id, as with an event that is over. The lists are
    /// requested anew on a new day, so it is looked up at each use rather than kept.
    /// </summary>
    AchievementListVO? EventList =>
        SVO.event_achievement_list.Find(list => list.tab_category == eDailyMission_TabCategory.EVENT_MISSION
            && list.event_achievement_control_id == m_EventAchievementControlId);

    /// <summary>Nothing lies over the list that a new one would pull away.</summary>
    bool IsListFree =>
        m_DailyMissionRewardDialogCtrl.IsClose() && m_DailyMissionRewardInfoDialogCtrl.IsClose() && !m_DailyMissionPageUICtrl.Banners.IsOpenBannerList
        && SA.m_CommonMenuCtrl.IsClose() && SA.m_SQManager.AdditiveSceneCount == 0;

    protected override void Awake()
    {
        // The banner list obeys the same lock as the rows, so it can't open while another tap is
        // being handled.
        m_DailyMissionPageUICtrl.Banners.MayOpen = () => !m_ClickLock.IsOn;
        // The order matters: receiving is given both page and renditions, which must exist by
        // then.
        page = new(m_Mode, m_ClickLock, OnReturnButtonClickCallback, AllDestroyGameObjectAndCtrl);
        renditions = new(m_Mode, this, m_ClickLock, m_DailyMissionRewardDialogCtrl, new(m_DialogLayer));
        receiving = new(m_Mode, page, m_ClickLock, m_DailyMissionPageUICtrl, m_DailyMissionRewardDialogCtrl, renditions);
    }

    protected override void Start() => Run();

    protected override void OnDestroy()
    {
        receiving.End();
        page.End();
    }

    public override void Run() => m_Mode.Change(MODE.START);
    public override bool IsClose() => m_Mode.Now == MODE.FINISH;

    public override void CloseRq()
    {
        // Locked before the mode changes, so that no tap leads elsewhere while the page is
        // closing.
        m_ClickLock.IsOn = true;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeDestroy(ref m_DailyMissionRewardDialogCtrl);
        MemUtil.SafeDestroy(ref m_DailyMissionRewardInfoDialogCtrl);
        MemUtil.SafeDestroy(ref m_DailyMissionPageUICtrl);
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.START:
                page.Enter();
                m_Mode.Change(MODE.DAILY_MISSION_LIST_API_INIT);
                break;
            // The requests run one after another, and the screen is built after the last, because
            // TransitionByJumpSQ searches the event lists.
            case MODE.DAILY_MISSION_LIST_API_INIT: m_Mode.Call(MODE.DAILY_MISSION_LIST_API_LOOP, static () => DailyMissionProxy.DailyMissionListCall()); break;
            case MODE.DAILY_MISSION_LIST_API_LOOP: m_Mode.Await(DailyMissionProxy.DailyMissionListProxy, MODE.ACHIEVEMENT_LIST_API_INIT); break;
            case MODE.ACHIEVEMENT_LIST_API_INIT: m_Mode.Call(MODE.ACHIEVEMENT_LIST_API_LOOP, static () => AchievementProxy.AchievementListCall(false)); break;
            case MODE.ACHIEVEMENT_LIST_API_LOOP: m_Mode.Await(AchievementProxy.AchievementListProxy, MODE.EVENT_ACHIEVEMENT_LIST_API_INIT); break;
            case MODE.EVENT_ACHIEVEMENT_LIST_API_INIT:
                m_Mode.Call(MODE.EVENT_ACHIEVEMENT_LIST_API_LOOP, static () => AchievementProxy.EventAchievementListCall());
                break;
            case MODE.EVENT_ACHIEVEMENT_LIST_API_LOOP: m_Mode.Await(AchievementProxy.EventAchievementListProxy, MODE.COMMON_UI_INIT); break;

            case MODE.COMMON_UI_INIT: BuildScreen(); break;
            // A guarded case that doesn't apply yet ends in default, where neither helper has a
            // case for the mode, so the page simply waits.
            case MODE.COMMON_UI_LOOP when m_CommonSelectBGCtrl.m_IsLoadCompleted && m_MyPageBGCtrl.isLoadedBackground: ShowPlace(); break;
            case MODE.BANNER_LOAD_INIT:
                m_DailyMissionPageUICtrl.InitCategory(OnClickMissionCategoryButtonCallback);
                m_DailyMissionPageUICtrl.InitBanner(OnClickDropdownBannerCallback);
                m_Mode.Change(MODE.BANNER_LOAD_LOOP);
                break;
            case MODE.BANNER_LOAD_LOOP when m_DailyMissionPageUICtrl.Banners.IsLoadCompleted: m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK); break;
            // This check and the dialog take turns until the error list is empty: two lost banners
            // mean two dialogs, then the list opens.
            case MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK:
                m_Mode.Change(m_DailyMissionPageUICtrl.Banners.ErrorUrlList.Count > 0 ? MODE.BANNER_LOAD_ERROR_DIALOG_OPEN : MODE.DAILY_MISSION_LIST_OPEN_INIT);
                break;
            case MODE.BANNER_LOAD_ERROR_DIALOG_OPEN: TellOfLostBanner(); break;
            case MODE.DAILY_MISSION_LIST_OPEN_INIT:
                page.Open();
                OpenList();
                break;
            case MODE.DAILY_MISSION_LIST_OPEN_LOOP when slide.IsIn(m_DailyMissionPageUICtrl):
                m_DailyMissionPageUICtrl.UpdateButtonsInteractivity();
                m_Mode.Change(MODE.CLICK_INIT);
                break;
            case MODE.CHANGE_BANNER: _ChangeTab(); break;
            // Both slide the list out, but they part afterwards: a changed tab opens the next list
            // from what is loaded, an ended day starts over with the first request.
            case MODE.DAILY_MISSION_CHANGE_TAB_INIT or MODE.DAILY_MISSION_TIMEOVER_CLOSE_INIT: CloseList(); break;
            case MODE.DAILY_MISSION_CHANGE_TAB_LOOP when slide.IsOut(m_DailyMissionPageUICtrl): OpenList(); break;
            case MODE.DAILY_MISSION_TIMEOVER_CLOSE_LOOP when slide.IsOut(m_DailyMissionPageUICtrl): m_Mode.Change(MODE.DAILY_MISSION_LIST_API_INIT); break;

            case MODE.SHOW_REWARD_INFO_DIALOG_INIT:
                m_Mode.Change(MODE.SHOW_REWARD_INFO_DIALOG_LOOP);
                m_DailyMissionRewardInfoDialogCtrl.OpenRq(() => m_Mode.Change(MODE.CLICK_INIT));
                break;
            case MODE.CLICK_INIT: page.Listen(MODE.CLICK_LOOP); break;
            // An ended day doesn't interrupt a dialog, an open menu or an additive scene; the
            // check is repeated at each Update and acts once the list is free.
            case MODE.CLICK_LOOP when SVO.dailyMission_list.IsOver && IsListFree:
                m_ClickLock.IsOn = true;
                m_Mode.Change(MODE.DAILY_MISSION_TIMEOVER_CLOSE_INIT);
                break;
            // The added 1, here and in CloseList, needs each of these INIT modes to stand directly
            // before its LOOP in MODE.
            case MODE.CLOSE_INIT or MODE.TO_OTHER_SQ_INIT: page.Cover(m_Mode.Now + 1); break;
            case MODE.CLOSE_LOOP when page.IsCovered:
                AllDestroyGameObjectAndCtrl();
                m_Mode.Change(MODE.FINISH);
                break;
            case MODE.TO_OTHER_SQ_LOOP when page.IsCovered: GoOn(); break;

            default:
                receiving.Step();
                renditions.Step();
                break;
        }
    }

    /// <summary>
    /// Only "try again" repeats a call. Without missions there is no page;
    /// what can't be received leaves all as it was. Rewards of yesterday bring today's list.
    /// </summary>
    public override void HandleError(string responceCode)
    {
        if (responceCode == DayIsOver)
            m_Mode.HandleError(responceCode, _ => m_Mode.Change(MODE.DAILY_MISSION_TIMEOVER_CLOSE_INIT));
        else
            m_Mode.HandleError(responceCode, m_Mode.Recover, () =>
            {
                m_JumpSQ = SQ.MY_PAGE;
                // Recover tells where the failed call came from: MissionReceiving gives CLICK_INIT
                // and the player stays on the page, while a failed list request takes him to
                // MY_PAGE.
                m_Mode.Change(m_Mode.Recover == MODE.CLICK_INIT ? MODE.CLICK_INIT : MODE.TO_OTHER_SQ_INIT);
            });
    }

    public void PlayMusic()
    {
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(OutGameConst.DailyMissionBgmKey))
            SA.m_SoundManagerCtrl.PlayBGM(OutGameConst.DailyMissionBgmKey, 1f);
    }

    /// <summary>Also on each new day, while the page is open.</summary>
    void BuildScreen()
    {
        // Must come first: it settles the category, tab and event that screen.Init is given.
        TransitionByJumpSQ();
        var screen = m_DailyMissionPageUICtrl;
        screen.Init(CurrentMissionCategory, CurrentTabCategory, m_EventAchievementControlId);
        screen.SetTabCurrency(CurrentTabCategory);
        screen.ReceiveAllMissionButton.SetOnPointerClickCallback(receiving.OnReceiveAllMissionButtonClickCallback);
        screen.SetOnStartButtonClickCallback(OnContentClickCallback);
        screen.SetOnInfoButtonClickCallback(OnContentInfoClickCallback);
        m_DailyMissionRewardDialogCtrl.Init(null, receiving._updateContents, false);
        m_DailyMissionRewardInfoDialogCtrl.Init(null, _onRewardInfoDialogCloseButtonClickCallback, false);
        // Backgrounds and header outlast the day, so they are set up the first time only; the
        // screen and the callbacks above are set again.
        if (!isBuilt)
        {
            m_MyPageBGCtrl.Init2D();
            m_CommonSelectBGCtrl.Init(SVO.user_data.favorite.Main?.background_id ?? "");
            page.ShowHeader(screen.HeaderRectTransform, "DAILY_MISSION_DAILY_MISSION_TITLE");
        }
        isBuilt = true;
        m_Mode.Change(MODE.COMMON_UI_LOOP);
    }

    /// <summary>Whoever led here may have said what to show; an event that is over shows the missions of the day.</summary>
    void TransitionByJumpSQ()
    {
        var wish = SVO.m_JumpInfoToScene;
        // The wish is used up at once. Left in place, it would apply again on the next day and
        // make GoOn drop the saved quest state.
        SVO.m_JumpInfoToScene = null;
        // A wish goes before the quest state. With neither, or with an unknown mission_type, no
        // case matches and the present choice stays, which on the first build is the default of
        // both enums: DAILY and DAILY_MISSION.
        switch (wish is not null ? DictionaryUtil.GetString(wish, "mission_type") : IsFromQuests ? "event" : "")
        {
            case "daily": Choose(MissionCategory.DAILY, eDailyMission_TabCategory.DAILY_MISSION); break;
            case "achievement": Choose(MissionCategory.DAILY, eDailyMission_TabCategory.ACHIEVEMENT); break;
            // The event_id of a wish is taken as the control id itself. Coming from the quests,
            // the control id is looked up through the event of the selected quest list; the length
            // check keeps lists without an event from matching.
            case "event": Choose(MissionCategory.EVENT, eDailyMission_TabCategory.EVENT_MISSION, wish is not null ? DictionaryUtil.GetString(wish, "event_id")
                : SVO.event_achievement_list.Find(static list => list.event_id.Length > 0 && list.event_id == SVO.m_SelectQuestListVO?.event_id)
                    ?.event_achievement_control_id ?? ""); break;
        }
        // A list on the event tab may belong to another category than EVENT, so one that is found
        // sets the category itself; without one the choice falls back to DAILY.
        if (CurrentTabCategory == eDailyMission_TabCategory.EVENT_MISSION && EventList is null)
            Choose(MissionCategory.DAILY, eDailyMission_TabCategory.DAILY_MISSION);
        else if (EventList is { } list && CurrentTabCategory == eDailyMission_TabCategory.EVENT_MISSION)
            CurrentMissionCategory = list.mission_category;
    }

    void Choose(MissionCategory category, eDailyMission_TabCategory tab, string eventId = "") =>
        (CurrentMissionCategory, CurrentTabCategory, m_EventAchievementControlId) = (category, tab, eventId);

    void ShowPlace()
    {
        PlayMusic();
        if (SVO.IsIphoneX())
            m_BGRectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        var favorite = SVO.user_data.favorite.Main;
        // The favourite's own background is shown only when it has an id and differs from the
        // character's default_bg; otherwise, as with no favourite at all, the other background
        // serves. The two are never active together.
        var isOwn = favorite is { m_chara_mast_VO: { } row } && !favorite.background_id.IsNullOrNullStringOrEmpty() && favorite.background_id != row.default_bg;
        m_CommonSelectBGCtrl.Node.Active = isOwn;
        m_MyPageBGCtrl.SetActive(!isOwn);
        m_Mode.Change(MODE.BANNER_LOAD_INIT);
    }

    void TellOfLostBanner()
    {
        var address = m_DailyMissionPageUICtrl.Banners.ErrorUrlList[0];
        m_DailyMissionPageUICtrl.Banners.ErrorUrlList.RemoveAt(0);
        m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.OpenBannerLoadErrorDialog(() => m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK), address);
    }

    void OpenList()
    {
        var screen = m_DailyMissionPageUICtrl;
        var hasDaily = CurrentTabCategory == eDailyMission_TabCategory.DAILY_MISSION
            || CurrentTabCategory == eDailyMission_TabCategory.ALL && CurrentMissionCategory == MissionCategory.DAILY;
        screen.UpdateList(hasDaily ? SVO.dailyMission_list : null, CurrentTabCategory switch
        {
            eDailyMission_TabCategory.ACHIEVEMENT => [SVO.achievement_list],
            eDailyMission_TabCategory.EVENT_MISSION => EventList is { } list ? [list] : [],
            eDailyMission_TabCategory.ALL => GetAllAchievementMissionList(),
            _ => [],
        });
        screen.SetClearedDisplay();
        slide.Begin();
        // CloseList sets the flag, so the first list opens with OpenReq and one that follows a
        // closed list comes in from the right; it is reset after each use.
        if (m_IsRightSlide)
            screen.RightOpenReq();
        else
            screen.OpenReq();
        m_IsRightSlide = false;
        // After a whole list was received its rows have faded out; without this the new list would
        // slide in unseen.
        if (screen.IsFadeOut())
            screen.ChangeImmediatelyScrollFadeIn();
        m_Mode.Change(MODE.DAILY_MISSION_LIST_OPEN_LOOP);
    }

    /// <summary>
    /// The achievement_list is put first and then kept for DAILY only. For EVENT the result is just
    /// the event lists of that category, in their stored order; lists whose own tab is ALL are left
    /// out.
    /// </summary>
    List<AchievementListVO> GetAllAchievementMissionList() =>
    [
        .. SVO.event_achievement_list.Where(list => list.mission_category == CurrentMissionCategory && list.tab_category != eDailyMission_TabCategory.ALL)
            .Prepend(SVO.achievement_list).Where(list => CurrentMissionCategory == MissionCategory.DAILY || list != SVO.achievement_list),
    ];

    void CloseList()
    {
        m_IsRightSlide = true;
        slide.Begin();
        m_DailyMissionPageUICtrl.RightCloseReq();
        m_Mode.Change(m_Mode.Now + 1);
    }

    void OnReturnButtonClickCallback() => Leave(IsFromQuests ? SQ.QUEST_PAGE : SQ.MY_PAGE, COMMON_SE_CANCEL);
    void OnClickDropdownBannerCallback() => m_Mode.Change(MODE.CHANGE_BANNER);

    /// <summary>Perhaps before it has come: then nothing else says that the page may listen again.</summary>
    void _onRewardInfoDialogCloseButtonClickCallback()
    {
        m_DailyMissionRewardInfoDialogCtrl.CloseRq(null);
        if (m_Mode.Now == MODE.SHOW_REWARD_INFO_DIALOG_LOOP)
            m_Mode.Change(MODE.CLICK_INIT);
    }

    bool OnClickMissionCategoryButtonCallback(MissionCategory category)
    {
        // The order counts: a tap on the present category ends before Take, so it doesn't hold the
        // lock.
        if (category == CurrentMissionCategory || !m_ClickLock.Take())
            return false;
        // Noted before anything changes, so that coming back to this category finds the same tab
        // and event.
        SetSelectedCategorys(CurrentMissionCategory, CurrentTabCategory, m_EventAchievementControlId);
        var last = GetSelectedCategorys(category);
        m_DailyMissionPageUICtrl.Banners.SetMissionCategory(category, last.SelectedTabCategory, last.SelectedEventAchievementControlId);
        m_Mode.Change(MODE.CHANGE_BANNER);
        return true;
    }

    /// <summary>
    /// The result is never null because the list is built with an entry for all four values of
    /// MissionCategory; a new value needs one too.
    /// </summary>
    SelectedCategorys GetSelectedCategorys(MissionCategory category) => m_SelectedCategoryList.Find(last => last.SelectedMissionCategory == category)!;

    void SetSelectedCategorys(MissionCategory category, eDailyMission_TabCategory tab, string eventId)
    {
        var last = GetSelectedCategorys(category);
        (last.SelectedTabCategory, last.SelectedEventAchievementControlId) = (tab, eventId);
    }

    void _ChangeTab()
    {
        // Taken here as well, because a choice from the banner list arrives without passing Take.
        m_ClickLock.IsOn = true;
        var chosen = m_DailyMissionPageUICtrl.Banners;
        if ((chosen.CurrentMissionCategory, chosen.CurrentTabCategory, chosen.CurrentEventAchiveCtrlID)
            == (CurrentMissionCategory, CurrentTabCategory, m_EventAchievementControlId))
        {
            // Choosing the shown list again must still end in CLICK_INIT, so that the page listens
            // once more.
            m_Mode.Change(MODE.CLICK_INIT);
            return;
        }
        Choose(chosen.CurrentMissionCategory, chosen.CurrentTabCategory, chosen.CurrentEventAchiveCtrlID);
        m_DailyMissionPageUICtrl.SetTabCurrency(CurrentTabCategory);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_PAGE_CHANGE);
        // A list of yesterday isn't opened: an ended day requests all again, and Choose has
        // already noted what to show afterwards.
        m_Mode.Change(SVO.dailyMission_list.IsOver ? MODE.DAILY_MISSION_TIMEOVER_CLOSE_INIT : MODE.DAILY_MISSION_CHANGE_TAB_INIT);
    }

    void OnContentInfoClickCallback(cDailyMissionContentCtrl row) => page.Take(COMMON_SE_OPEN, () =>
    {
        if (row.ThisMissionVO is { } mission)
            m_DailyMissionRewardInfoDialogCtrl.SetDailyMissionData(mission);
        else
            m_DailyMissionRewardInfoDialogCtrl.SetAchievementData(row.ThisAchievementVO!);
        m_Mode.Change(MODE.SHOW_REWARD_INFO_DIALOG_INIT);
    });

    /// <summary>To the reward, or to where it can be earned.</summary>
    void OnContentClickCallback(cDailyMissionContentCtrl row)
    {
        // Only looked at, not taken: Receive and Leave both go on to page.Take.
        if (m_ClickLock.IsOn)
            return;
        // Set before the branch, since MissionReceiving works on it and GoOn logs it.
        receiving.SelectedMissionContent = new(row.ThisMissionVO, row.ThisAchievementVO);
        // Only a daily mission can lead elsewhere. An achievement goes to Receive, which does
        // nothing while it can't be received.
        if (row.ThisMissionVO is { clear_state: eDailyMissionContentClearState.NOATTAIN } mission)
            _onReceiveButtonClickCallback_NOATTAIN(mission.DailyMissionType);
        else
            receiving.Receive();
    }

    void _onReceiveButtonClickCallback_NOATTAIN(eDailyMissionType type)
    {
        // A type without a case does nothing, and the lock stays free, as it is Leave that goes to
        // page.Take.
        switch (type)
        {
            case eDailyMissionType.MAIN_QUEST: OnMissionType_MAIN_Callback(); break;
            case eDailyMissionType.ACC_LEVEL_UP: OnMissionType_PWUP_Callback(); break;
            case eDailyMissionType.REQUEST: OnMissionType_SLV_Callback(); break;
            case eDailyMissionType.GIFTING: OnMissionType_GFT_Callback(); break;
            case eDailyMissionType.FREE_GACHA: OnMissionType_FGCH_Callback(); break;
        }
    }

    public void OnMissionType_MAIN_Callback()
    {
        SVO.SetJumpInfoToSceneDefault();
        Leave(SQ.QUEST_PAGE, COMMON_SE_OK);
    }

    public void OnMissionType_PWUP_Callback() => Leave(SQ.ACCESSORY, COMMON_SE_OK);
    public void OnMissionType_SLV_Callback() => Leave(SQ.REQUEST, COMMON_SE_OK);
    public void OnMissionType_GFT_Callback() => Leave(SQ.CHARACTER_LIST, COMMON_SE_OK);
    public void OnMissionType_FGCH_Callback() => Leave(SQ.GACHA, COMMON_SE_OK);

    void Leave(SQ scene, int sound) => page.Take(sound, () =>
    {
        m_JumpSQ = scene;
        m_Mode.Change(MODE.TO_OTHER_SQ_INIT);
    });

    /// <summary>The quest page goes on where the player left it, unless he comes for a new quest.</summary>
    void GoOn()
    {
        // QuestJumpState survives only on the way to the quest page with no jump info set.
        if (m_JumpSQ != SQ.QUEST_PAGE || SVO.m_JumpInfoToScene is not null)
            SVO.QuestJumpState = SQ_QuestPageCtrl.JUMP_STATE_NONE;
        // Counted anew before the page is left: 2 cleared event missions, 3 daily ones and 1
        // achievement give 6.
        SVO.user_data.ClearedMissionCnt = SVO.event_achievement_list.Sum(static list => list.GetClearedCount())
            + SVO.dailyMission_list.GetClearedCount() + SVO.achievement_list.GetClearedCount();
        if (receiving.SelectedMissionContent.Daily is { } mission)
            SA.m_HadoopLogManager.Add("DAILY_MISSION_MOVE_SCENE", "mission_id", mission.daily_mission_id,
                "sq_id", ((int)m_JumpSQ).ToString(CultureInfo.InvariantCulture));
        page.GoTo(m_JumpSQ, MODE.FINISH);
    }

    /// <summary>What a category showed last.</summary>
    sealed class SelectedCategorys(MissionCategory mission, eDailyMission_TabCategory tab, string eventId)
    {
        public MissionCategory SelectedMissionCategory { get; } = mission;
        public eDailyMission_TabCategory SelectedTabCategory { get; set; } = tab;
        public string SelectedEventAchievementControlId { get; set; } = eventId;
    }
}
