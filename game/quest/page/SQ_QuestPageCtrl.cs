/*
 * Runs the quest page as a state machine: Update acts on m_Mode.Now in each frame, where INIT
 * modes mostly start a step and LOOP modes wait for it. Start enters START, and the chain leads
 * over the server's lists to BuildPage, the part and event lists, and CLICK_LOOP, where the page
 * rests. Awake builds the helpers, which share the mode, the parts and the choice; modes that
 * Update does not handle go to their Step methods. CloseTo leads out through CloseInit, LeavePage
 * and ChangeScene.
 */
using static Tomoshibi.SQ_QuestPageCtrl.MODE;

namespace Tomoshibi;

/// <summary>The quest page: brings the lists up to date, opens where the player was, and leads him from a quest over his party into the battle.</summary>
public sealed partial class SQ_QuestPageCtrl : Component
{
    public const string QUEST_BGM_NAME = "bgm003001";
    /// <summary>
    /// One of these stands in choice.m_ReturnButtonMode and tells OnReturnButtonClickCallback where
    /// the return button leads.
    /// </summary>
    public const int RETURN_BUTTON_MODE_MY_PAGE = 0, RETURN_BUTTON_MODE_QUEST_LIST = 1,
        RETURN_BUTTON_MODE_EVENT_LIST = 2, RETURN_BUTTON_MODE_CLOSE_HELP_VIEW = 3, RETURN_BUTTON_MODE_PART_LIST = 4,
        RETURN_BUTTON_MODE_PARTY_LIST = 5, RETURN_BUTTON_MODE_CLOSE_CHARA_LIST = 6, RETURN_BUTTON_MODE_CLOSE_CONTINUAL_BATTLE_ROOM_PARTY = 7;
    /// <summary>From which scene the player comes back to his choice.</summary>
    public const int JUMP_STATE_NONE = 0, JUMP_STATE_FROM_PARTY = 1, JUMP_STATE_FROM_SHOP = 2, JUMP_STATE_FROM_EXCHANGE = 3,
        JUMP_STATE_FROM_MISSION = 4, JUMP_STATE_FROM_GACHA = 5, JUMP_STATE_FROM_CHARA_INFO = 6;

    [Wired] QuestPageParts m_Parts = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    readonly QuestPageChoice choice = new();
    readonly QuestOpenCoopCheckCtrl m_OpenCoopCheckCtrl = new();
    QuestPageMemory memory = null!;
    QuestPageExits exits = null!;
    QuestPageEvent happening = null!;
    QuestPageBattleRoom battleRoom = null!;
    QuestPageRooms rooms = null!;
    QuestPageRaces races = null!;
    QuestPageLists lists = null!;
    QuestPageChapters chapters = null!;
    QuestPageJump jump = null!;
    QuestPageInfo info = null!;
    QuestPageSortie sortie = null!;
    QuestPageStart start = null!;
    QuestPagePeople people = null!;
    QuestPageParty party = null!;
    QuestPageHelpers helpers = null!;
    QuestPageBoosts boosts = null!;
    /// <summary>
    /// Set by CloseTo and read only once the page is closing: LeavePage chooses the cover by it,
    /// and ChangeScene the next scene.
    /// </summary>
    MODE m_AfterSceneCloseMode;
    /// <summary>
    /// m_NeedQuestPageReload asks for a reload, and m_IsReloading says that one is under way;
    /// Listen clears both. m_InitializedUI turns true when the event list has first come up, and
    /// from then on errors lead back into the page instead of to the title.
    /// </summary>
    bool m_NeedQuestPageReload, m_IsReloading, m_InitializedUI, m_IsReturnedScene, m_WasPutAway;
    /// <summary>The game day for which the quests were last asked.</summary>
    DateTime m_Day;

    public SQ_QuestPageCtrl()
    {
        m_Mode = new(ERROR_DIALOG_LOOP, HandleError);
        m_Mode.Changed += HoldTaps;
    }

    /// <summary>
    /// Set in Start and emptied in OnDestroy, so it can be null outside that span.
    /// </summary>
    public static SQ_QuestPageCtrl? Instance { get; private set; }
    public bool ClickLock => m_ClickLock.IsOn;
    public MODE NowMode => m_Mode.Now;

    /// <summary>Events have ended and begun, and used tickets are back. Whoever waits for others hears of it when he has left them.</summary>
    bool IsNewDay => OutGameUtility.Today != m_Day && !(choice.IsWithOthers && m_Parts.m_QuestPartyGroupCtrl.Node.Active) && !m_ClickLock.IsOn;

    /// <summary>
    /// The order counts, since constructors are handed objects built above them: races before info,
    /// sortie before rooms, and lists, happening, battleRoom and rooms before chapters. One moved
    /// above what it takes would be given null.
    /// </summary>
    protected override void Awake()
    {
        memory = new(choice);
        exits = new(m_Mode, m_ClickLock, m_Parts, choice);
        happening = new(m_Mode, m_ClickLock, m_Parts, choice, memory, exits);
        battleRoom = new(m_Mode, m_ClickLock, m_Parts, choice);
        races = new(m_Mode, m_ClickLock, m_Parts, choice);
        info = new(m_Mode, m_ClickLock, m_Parts, choice, races);
        sortie = new(m_Mode, m_ClickLock, m_Parts, choice, memory, exits.OnClickGotoPartyDeck, CloseTo);
        rooms = new(m_Mode, m_ClickLock, m_Parts, choice, info, sortie, () => CloseTo(MY_BATTLE_LOOP));
        lists = new(m_Mode, m_ClickLock, m_Parts, choice, memory, rooms, m_OpenCoopCheckCtrl);
        chapters = new(m_Mode, m_ClickLock, m_Parts, choice, memory, lists, happening, battleRoom, rooms, races);
        jump = new(m_Mode, m_Parts, choice, m_OpenCoopCheckCtrl, MoveRecoverModeFromOtherScene);
        start = new(m_Mode, m_ClickLock, m_Parts, choice, memory, sortie, rooms);
        people = new(m_Mode, m_ClickLock, m_Parts, choice, exits, rooms);
        party = new(m_Mode, m_ClickLock, m_Parts, choice, sortie, people, info);
        helpers = new(m_Mode, m_ClickLock, m_Parts, choice, OnReturnButtonClickCallback);
        boosts = new(m_Mode, m_ClickLock, m_Parts, choice, info);
        if (SVO.IsIphoneX())
            m_Parts.m_BGLayer.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    protected override void Start()
    {
        Instance = this;
        m_Mode.Change(START);
        SA.m_HadoopLogManager.Add("QUEST_PAGE_START");
    }

    /// <summary>Whoever only looks at another window keeps his place, and his room.</summary>
    protected override void OnPause(bool paused)
    {
        // Uses the value noted at the previous call, so the line below must stay after it. A page
        // whose lists have not been up yet needs no reload, and a request once made stays until
        // Listen clears it.
        m_NeedQuestPageReload |= !paused && m_WasPutAway && m_InitializedUI;
        m_WasPutAway = Frame.IsPutAway;
    }

    protected override void OnDestroy()
    {
        // Another page may have started and put itself here already, as CloseRq loads this same
        // scene again; its entry must stay.
        if (Instance == this)
            Instance = null;
        m_Mode.Stop();
        SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        // The header is held by SA and not by this page, so its buttons are made usable again for
        // whoever comes next.
        SA.m_HeaderCtrl.SetInteractiveHeaderButtonsWithColorChange(true);
        rooms.Stop();
        m_Parts.m_SortieHistoryDialogCtrl.AllSpriteRelease();
        m_Parts.m_EventHelpCtrl.Release();
    }

    protected override void Update()
    {
        // Runs in whatever mode the page is. The mode is read after it, so a change made here is
        // acted on in the same frame.
        rooms.Follow();
        switch (m_Mode.Now)
        {
            case START: Begin(); break;
            case QUEST_LIST_API_INIT: AskForQuests(); break;
            case QUEST_LIST_API_LOOP: m_Mode.Await(QuestProxy.m_List, TakeQuests); break;
            case CHARA_LIST_API_INIT: m_Mode.Call(CHARA_LIST_API_LOOP, CharaProxy.List); break;
            case CHARA_LIST_API_LOOP: m_Mode.Await(CharaProxy.m_List, TakePeople); break;
            case QUEST_HELPER_API_INIT: m_Mode.Call(QUEST_HELPER_API_LOOP, static () => QuestProxy.Helper(null, null)); break;
            case QUEST_HELPER_API_LOOP: m_Mode.Await(QuestProxy.m_Helper, PARTY_LIST_API_INIT); break;
            case PARTY_LIST_API_INIT: m_Mode.Call(PARTY_LIST_API_LOOP, static () => PartyProxy.List(null, null, false)); break;
            case PARTY_LIST_API_LOOP: m_Mode.Await(PartyProxy.m_List, party.TakeList); break;
            case ITEM_LIST_API_INIT: m_Mode.Call(ITEM_LIST_API_LOOP, ItemBoxProxy.ListEverything); break;
            case ITEM_LIST_API_LOOP when ItemBoxProxy.HasEverything: m_Mode.Await(ItemBoxProxy.m_List, COM_UI_INIT); break;

            // Must stand before the plain case for the reward list below, because the first match
            // wins. While the event still runs, that case takes the reward list, and the two
            // checks fall to the last case.
            case QUEST_CHAPTER_LIST_PRE_CHECK or QUEST_CHAPTER_LIST_POST_CHECK or QUEST_EVENT_REWARD_LIST_API_INIT when choice.IsOver:
                m_Mode.Change(ERROR_OUT_OF_TIME_INIT);
                break;
            case QUEST_EVENT_REWARD_LIST_API_INIT:
                m_Mode.Call(QUEST_EVENT_REWARD_LIST_API_LOOP, () => QuestProxy.EventRewardListCall(choice.m_SelectQuestListVO?.event_id ?? ""));
                break;
            case QUEST_EVENT_REWARD_LIST_API_LOOP: m_Mode.Await(QuestProxy.m_EventRewardListCall, TakeEventRewards); break;
            case PVP_QUEST_EVENT_REWARD_LIST_API_INIT:
                m_Mode.Call(PVP_QUEST_EVENT_REWARD_LIST_API_LOOP, () => PvpQuestProxy.EventRewardListCall(choice.EventId));
                break;
            case PVP_QUEST_EVENT_REWARD_LIST_API_LOOP: m_Mode.Await(PvpQuestProxy.m_EventRewardListCall, TakeEventRewards); break;

            case QUEST_SET_DEFAULT_PARTY_API_LOOP:
                // LeavePage is handed over as the way out of an error, so a default party that
                // could not be stored need not keep the page from closing.
                m_Mode.Await(PartyProxy.m_SetDefault, TakeDefaultParty, code => m_Mode.HandleError(code, QUEST_SET_DEFAULT_PARTY_API_INIT, LeavePage));
                break;

            case COM_UI_INIT: BuildPage(); break;
            // The page sounds and goes on only when both loads are done and the event background
            // is closed.
            case COM_UI_LOOP when info.IsLoaded && people.IsLoaded && m_Parts.m_QuestEventBGCtrl.IsClose(): SoundPage(); break;
            case QUEST_PART_LIST_UI_INIT: lists.LoadParts(); break;
            case QUEST_PART_LIST_UI_LOOP: lists.AwaitParts(); break;
            case QUEST_PART_LIST_UI_ERROR_DIALOG_CHECK_LIST:
                exits.TellMissing(m_Parts.m_QuestPartListCtrl.ErrorUrlList, QUEST_PART_LIST_UI_ERROR_DIALOG_LOOP, QUEST_EVENT_LIST_UI_INIT);
                break;
            case QUEST_EVENT_LIST_UI_INIT: lists.LoadEvents(); break;
            // Once true it stays true, even when the lists are loaded again and AwaitEvents
            // answers false for some frames.
            case QUEST_EVENT_LIST_UI_LOOP: m_InitializedUI |= lists.AwaitEvents(); break;
            case QUEST_EVENT_LIST_UI_ERROR_DIALOG_CHECK_LIST:
                exits.TellMissing(m_Parts.m_QuestEventListCtrl.ErrorUrlList, QUEST_EVENT_LIST_UI_ERROR_DIALOG_LOOP, QUEST_JUMP_CHECK_INIT);
                break;
            case QUEST_JUMP_CHECK_INIT: jump.Check(); break;
            case QUEST_JUMP_CHECK_LOOP: jump.OpenRemembered(); break;

            case QUEST_PART_LIST_OPEN_INIT: lists.OpenParts(); break;
            case QUEST_PART_LIST_OPEN_LOOP: lists.AwaitOpenParts(); break;
            case QUEST_PART_LIST_CLOSE_INIT: lists.CloseParts(reopening: false); break;
            case QUEST_PART_LIST_CLOSE_LOOP: lists.AwaitClosedParts(reopening: false); break;
            case QUEST_PART_LIST_CLOSE_TO_REOPEN_INIT: lists.CloseParts(reopening: true); break;
            case QUEST_PART_LIST_CLOSE_TO_REOPEN_LOOP: lists.AwaitClosedParts(reopening: true); break;
            case QUEST_EVENT_LIST_OPEN_INIT: lists.OpenEvents(); break;
            case QUEST_EVENT_LIST_OPEN_LOOP: lists.AwaitOpenEvents(); break;
            case QUEST_EVENT_LIST_CLOSE_INIT: lists.CloseEvents(reopening: false); break;
            case QUEST_EVENT_LIST_CLOSE_LOOP: lists.AwaitClosedEvents(reopening: false); break;
            case QUEST_EVENT_LIST_CLOSE_TO_REOPEN_INIT: lists.CloseEvents(reopening: true); break;
            case QUEST_EVENT_LIST_CLOSE_TO_REOPEN_LOOP: lists.AwaitClosedEvents(reopening: true); break;

            case QUEST_INFO_OPEN_LOOP or CONTINUAL_QUEST_INFO_OPEN_LOOP: info.AwaitOpen(); break;

            case ERROR_OUT_OF_TIME_INIT: TellOutOfTime(); break;
            case CLOSE_INIT: CloseInit(); break;
            // Before the player has learned to fight, LeavePage opens no cover, so there is none
            // to wait for.
            case CLOSE_LOOP when !QuestPageChoice.HasLearnedToFight || SA.m_ChangeViewLoadingCtrl.IsOpen(): ChangeScene(); break;
            // ChangeScene has asked the header to close; the battle is loaded only when it has.
            case MY_BATTLE_CLOSE_HEADER_LOOP when SA.m_HeaderCtrl.IsClose():
                m_Mode.Change(MY_BATTLE_LOOP);
                SA.m_SQManager.LoadAsync(SQ.BATTLE, null);
                break;
            case CLICK_INIT: Listen(); break;
            // A reload begins only where the page rests, with no reset dialog open and the lock
            // not held. The lock is then set until Listen frees it, and m_IsReloading makes
            // TakeQuests refresh the standing page instead of building it.
            case CLICK_LOOP when (m_NeedQuestPageReload || IsNewDay) && !battleRoom.m_IsOpenResetDialog && !m_ClickLock.IsHeld:
                m_ClickLock.IsOn = m_IsReloading = true;
                m_Mode.Change(QUEST_LIST_API_INIT);
                break;

            case GO_TO_SQ_PARTY_INIT or GO_TO_SQ_CHARA_INFO_EQUIP_INIT or GO_TO_EXCHANGE_INIT or GO_TO_GACHA_INIT or GO_TO_MISSION_INIT:
                // Adding 1 counts on MODE listing the LOOP of each of these directly after its
                // INIT. A mode put between them would send the player elsewhere.
                exits.Cover(m_Mode.Now + 1);
                break;
            case GO_TO_SQ_PARTY_LOOP or GO_TO_SQ_CHARA_INFO_EQUIP_LOOP or GO_TO_EXCHANGE_LOOP or GO_TO_GACHA_LOOP or GO_TO_MISSION_LOOP: exits.Go(); break;
            case GO_TO_SQ_NEW_PLAYER_INIT:
                // Left before the load is started, so that the next frame does not start it again.
                m_Mode.Change(NONE);
                SA.m_SQManager.LoadAsync(SQ.NEW_PLAYER, null);
                break;
            case QUEST_RESULT_API_INIT: m_Mode.Call(QUEST_RESULT_API_LOOP, QuestProxy.QuestRegister); break;
            case QUEST_RESULT_API_LOOP: m_Mode.Await(QuestProxy.m_QuestRegister, GoOnFromStory); break;
            case TRIAL_QUEST_RESULT_API_INIT: m_Mode.Call(TRIAL_QUEST_RESULT_API_LOOP, QuestProxy.TrialQuestRegister); break;
            case TRIAL_QUEST_RESULT_API_LOOP: m_Mode.Await(QuestProxy.m_TrialQuestRegister, GoOnFromStory); break;
            case IAP_DIALOG_OPEN_INIT: exits.BuyCoins(); break;
            case IAP_DIALOG_OPEN_LOOP or ACT_POINT_RECOVER_DIALOG_LOOP: exits.AwaitNothingOnTop(); break;
            case ACT_POINT_RECOVER_DIALOG_OPEN_INIT: exits.OpenRecovery(); break;
            case SORTIE_HISTORY_DIALOG_OPEN_LOOP: exits.AwaitHistory(); break;
            case SORTIE_HISTORY_DIALOG_CLOSE_LOOP: exits.AwaitClosedHistory(); break;

            // Takes the modes not named above and those whose guard was false. The helpers are
            // asked in this order, and the first that returns true ends the chain, so a Step must
            // return false for modes that are not its own.
            case var now:
                _ = chapters.Step(now) || happening.Step(now) || battleRoom.Step(now) || party.Step(now) || people.Step(now)
                    || helpers.Step(now) || boosts.Step(now) || sortie.Step(now) || rooms.Step(now) || races.Step(now);
                break;
        }
    }

    public void CloseRq()
    {
        // Sets the lock instead of asking for it, so the page closes even while a tap is being
        // worked on. CLOSE makes ChangeScene load the quest page again.
        m_ClickLock.IsOn = true;
        CloseTo(CLOSE);
    }

    /// <summary>An error lets the lock go. What comes in after it takes no tap before it rests, either.</summary>
    void HoldTaps(MODE before)
    {
        // Called after the change, so Now is already the new mode. A mode that opens or closes a
        // list has to be named here if taps are to be held even when an error has freed the lock
        // before.
        if (m_Mode.Now is QUEST_PART_LIST_OPEN_INIT or QUEST_EVENT_LIST_OPEN_INIT
            or QUEST_CHAPTER_LIST_OPEN_INIT or QUEST_PARTY_OPEN_INIT or QUEST_HELPER_LIST_OPEN_INIT
            or CHARA_LIST_OPEN_INIT or COOP_QUEST_MATCHING_OPEN_INIT or COOP_QUEST_MATCHING_CLOSE_INIT or COOP_PARTY_UI_OPEN_INIT)
            m_ClickLock.IsOn = true;
    }

    /// <summary>Whatever the player answers leads back to where he can go on.</summary>
    public void HandleError(string responceCode)
    {
        // Freed first, because the ways below end in dialogs or in modes that may need the
        // player's tap.
        m_ClickLock.IsOn = false;
        // The cover is opened only over a page that has something to show.
        if (m_InitializedUI)
            SA.m_ChangeViewLoadingCtrl.CloseRq();
        // The rooms are asked first; true means that they have dealt with the error, and nothing
        // more may change the mode.
        if (rooms.HandleError(responceCode))
            return;
        switch (responceCode)
        {
            case "errors.battlestart.chara_unavailable":
                m_Mode.Change(CLICK_INIT);
                sortie.ShowHasRequestErrorDialog();
                break;
            case "errors.battlestart.notavailablequest":
                m_Mode.Change(ERROR_OUT_OF_TIME_INIT);
                break;
            default:
                // Offers the failed step again through Recover. The other way out is GiveUp when
                // the page stands, and the title when it does not.
                m_Mode.HandleError(responceCode, m_Mode.Recover, m_InitializedUI ? () => GiveUp(m_Mode.Recover) : SA.m_SQManager.ReturnTitle);
                break;
        }
    }

    /// <summary>What the server refuses it would refuse again: the player goes back to the list before.</summary>
    void GiveUp(MODE refused)
    {
        switch (refused)
        {
            // The guard holds for all three modes. An open chapter list has to close before the
            // events open; without one, the case below opens them at once.
            case QUEST_EVENT_REWARD_LIST_API_INIT or PVP_QUEST_EVENT_REWARD_LIST_API_INIT
                or SORTIE_HISTORY_API_INIT when m_Parts.m_QuestChapterListCtrl.Node.Active:
                LeaveChapters(QUEST_EVENT_LIST_OPEN_INIT);
                break;
            case QUEST_EVENT_REWARD_LIST_API_INIT or PVP_QUEST_EVENT_REWARD_LIST_API_INIT or SORTIE_HISTORY_API_INIT:
                m_Mode.Change(QUEST_EVENT_LIST_OPEN_INIT);
                break;
            case CONTINUAL_BATTLE_ROOM_PARTY_LIST_API_INIT: m_Mode.Change(QUEST_CHAPTER_LIST_POST_CHECK); break;
            // Counts on the order of MODE: whatever stands between these two is given up by the
            // rooms, so a mode that has nothing to do with them must not be put there.
            case >= COOP_QUEST_ROOM_SEARCH_API_INIT and <= COOP_QUEST_JOIN_NPC_INIT: rooms.GiveUp(); break;
            // Goes on as after a finished story, but without the saving and the header update that
            // GoOnFromStory does first.
            case QUEST_RESULT_API_INIT or TRIAL_QUEST_RESULT_API_INIT: EndStoryQuest(); break;
            // After a story that was the whole quest the page begins anew, and has nothing to show yet.
            case >= QUEST_LIST_API_INIT and <= ITEM_LIST_API_INIT when !m_IsReloading: SA.m_SQManager.ReturnTitle(); break;
            default: m_Mode.Change(CLICK_INIT); break;
        }
    }

    void Begin()
    {
        SA.m_ChangeViewLoadingCtrl.Cover();
        if (!SVO.m_IsSceneAdditive)
            SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        // The device's back key does the same as the return button. A scene that is not additive
        // clears older callbacks first, while an additive one puts its own on top of them.
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnReturnButtonClickCallback);
        // Noted now, because MoveRecoverModeFromOtherScene sets the state back to none, and
        // TakeQuests still needs it at later reloads.
        m_IsReturnedScene = SVO.QuestJumpState != JUMP_STATE_NONE;
        memory.Load();
        lists.m_OpenNormalTabCount = game_const_mast_Proxy.Get_int("CAN_MOVE_TO_NORMAL_QUEST_PART_COUNT");
        m_Mode.Change(QUEST_LIST_API_INIT);
    }

    void AskForQuests()
    {
        // Noted before the call, so that a day that turns while the answer is under way still
        // counts as new and is asked for afterwards.
        m_Day = OutGameUtility.Today;
        m_Mode.Call(QUEST_LIST_API_LOOP, () => QuestProxy.List(TakeCoop, null));
    }

    void TakeCoop(int challengeableLevel, string sentenceForExpiration)
    {
        // Stands in for both ends when there is no co-op event: with a time of 5000 now, the span
        // runs from 4000 to 4000 and is already over.
        var gone = TimeUtil.GetNowUnixTimeStamp() - 1000;
        var running = SVO.event_chapters.Find(static entry => entry.event_type == OutGameConst.EVENT_TYPE_COOP);
        m_OpenCoopCheckCtrl.SetParam(running?.from_time ?? gone, running?.to_time ?? gone, challengeableLevel,
            sentenceForExpiration.IsNullOrNullStringOrEmpty() ? text_mast_Proxy.Get_string("QUEST_ERROR_OUT_OF_TIME") : sentenceForExpiration,
            text_mast_Proxy.Format("COOP_PLAYER_LEVEL_LIMIT", challengeableLevel));
    }

    void TakeQuests()
    {
        // Whoever comes back from another scene keeps his place, so the check that may reset it is
        // left out for him.
        if (!m_IsReturnedScene)
            QuestPageMemory.CheckResetQuestPageHierarchy();
        memory.ForgetEnded();
        m_Parts.m_QuestChapterListCtrl.UpdateTickets();
        // A story that was the whole quest changes more than a rest in the background does.
        m_IsReloading &= !sortie.m_IsFinishedOnlyScenarioQuest;
        // The rewards of a running event are asked for again first; TakeEventRewards then goes on
        // to MoveRecoverModeFromSuspend, as m_IsReloading is still set.
        if (m_IsReloading && choice.HasFooter && !choice.IsOver)
            m_Mode.Change(choice.IsPvP ? PVP_QUEST_EVENT_REWARD_LIST_API_INIT : QUEST_EVENT_REWARD_LIST_API_INIT);
        else if (m_IsReloading)
            MoveRecoverModeFromSuspend();
        else
        {
            // First entry and the return from a whole-story quest both take the long way over the
            // people, helpers, parties and items.
            sortie.m_IsFinishedOnlyScenarioQuest = false;
            m_Mode.Change(CHARA_LIST_API_INIT);
        }
    }

    void TakePeople()
    {
        if (QuestPageChoice.HasLearnedToFight)
        {
            m_Mode.Change(QUEST_HELPER_API_INIT);
            return;
        }
        // Finds the first lesson in the order of the rows that lies above the progress made: with
        // rows at 10, 20 and 30 and a progress of 20, it is the one at 30. When none is left, the
        // player goes on to the new player scene.
        var learned = SVO.user_data.ProgressOf(TutorialManager.CATEGORY.BATTLE);
        if (battle_quest_mast_Proxy.Get_battle_quest_VOs_From_tutorial_progress().Find(row => row.tutorial_progress > learned) is { } lesson)
        {
            // Party and quest are put into SVO here, and the helper list is passed over, since a
            // lesson is fought without a helper.
            start.GoAheadDirectlyBattle(lesson.chapter_id, lesson.quest_id);
            m_Mode.Change(PARTY_LIST_API_INIT);
        }
        else
            m_Mode.Change(GO_TO_SQ_NEW_PLAYER_INIT);
    }

    void TakeEventRewards()
    {
        // Both kinds of reward list end here. The points are shown in each case; after that a
        // reload refreshes the page, PvP enters the rooms, and other events wait for their
        // background.
        happening.ShowPoints();
        if (m_IsReloading)
            MoveRecoverModeFromSuspend();
        else if (choice.IsPvP)
            rooms.Enter();
        else
            m_Mode.Change(EVENT_BACKGROUND_LOAD_WAIT);
    }

    /// <summary>A page that stands is filled anew after a story that was a whole quest; what it is made of stays.</summary>
    void BuildPage()
    {
        // Done once for a page: the background, the header and the listeners stay when a story
        // quest brings the chain here again. What follows the block is done each time.
        if (!m_InitializedUI)
        {
            var background = ResourceUtil.LoadCommonBGPrefab();
            if (background != null)
                background.SetParent(m_Parts.m_BGLayer, keepWorldPlace: false);
            // 0 means that no difficulty is remembered, as ChangeScene leaves it, and gives 1; a
            // remembered 3 stays 3.
            choice.m_CurrentDifficulty = SVO.m_QuestDifficulty == 0 ? 1 : SVO.m_QuestDifficulty;
            chapters.Listen(start.OnStartButtonClickCallback, info.OnQuestInfoButtonClickCallback);
            helpers.Listen();
            boosts.Listen();
            happening.Listen();
            battleRoom.Listen();
            rooms.Load();
            races.Load();
            m_Parts.m_QuestPartyGroupCtrl.Node.Active = false;
            ShowHeader();
        }
        info.Load();
        people.Load();
        m_Parts.m_HighlightCtrl.Init();
        lists.Listen();
        m_Mode.Change(COM_UI_LOOP);
    }

    void ShowHeader()
    {
        var header = SA.m_HeaderCtrl;
        header.SetActiveUiObject(true);
        header.SetActiveCommonObject(true);
        header.Init(isActiveSQObject: true, isActiveGoldButton: true);
        header.SetTitleName(text_mast_Proxy.Get_string("QUEST_TITLE"));
        header.SetCallbackMenuButton(() =>
        {
            // Opening the menu changes no mode, so the lock is only looked at and not taken. The
            // coin button below takes it, because it leaves CLICK_LOOP.
            if (m_ClickLock.IsOn)
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
            SA.m_CommonMenuCtrl.OpenRq();
        });
        header.SetCallbackReturnButton(OnReturnButtonClickCallback);
        header.SetCallbackAddGoidCoinButton(() =>
        {
            if (m_ClickLock.Take())
                m_Mode.Change(IAP_DIALOG_OPEN_INIT);
        });
        header.SetParent(m_Parts.m_HeaderLayer);
    }

    void SoundPage()
    {
        SA.m_SoundManagerCtrl.PlayBGM(QUEST_BGM_NAME);
        // A player who cannot go to the story's parts yet skips their list and begins with the
        // events.
        m_Mode.Change(QuestPageChoice.CanMoveToNormalQuestPartOneOrLater ? QUEST_PART_LIST_UI_INIT : QUEST_EVENT_LIST_UI_INIT);
    }

    void Listen()
    {
        // The stored value is 0 when the message is due, -1 when nothing is stored, and 1 once it
        // has been closed. Until then it stays 0, and the message would open again at the next
        // call. The page does not wait for the answer.
        if (PlayerPrefsEx.GetInt(OutGameConst.key_ClearAllQuest, -1) == 0)
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("QUEST_RESULT_ALL_CLEAR_TITLE"),
                text_mast_Proxy.Get_string("QUEST_RESULT_ALL_CLEAR_MESSAGE"),
                center: MessageDialog.Closing("TEXT_CLOSE", SoundManagerCtrl.COMMON_SE_OK, static () =>
                {
                    PlayerPrefsEx.SetInt(OutGameConst.key_ClearAllQuest, 1);
                    PlayerPrefsEx.Save();
                }));
        // Cleared before CLICK_LOOP is entered, or that mode would ask for the quests again at
        // once.
        m_NeedQuestPageReload = m_IsReloading = false;
        m_ClickLock.IsOn = false;
        m_Mode.Change(CLICK_LOOP);
    }

    void OnReturnButtonClickCallback()
    {
        // The lock stays taken after this; it is freed when the mode chosen below has led back to
        // Listen, or by an error.
        if (!m_ClickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
        switch (choice.m_ReturnButtonMode)
        {
            case RETURN_BUTTON_MODE_MY_PAGE: CloseTo(MY_PAGE_LOOP); break;
            case RETURN_BUTTON_MODE_QUEST_LIST: ReturnToQuests(); break;
            // An open reward list closes first, and the player stays with his event. The case must
            // stand before the plain one, which leaves the event.
            case RETURN_BUTTON_MODE_EVENT_LIST when m_Parts.m_EventRewardListCtrl.Node.Active && m_Parts.m_EventRewardListCtrl.IsOpen():
                m_Mode.Change(QUEST_EVENT_REWARD_LIST_CLOSE);
                break;
            case RETURN_BUTTON_MODE_EVENT_LIST:
                choice.m_SelectQuestListVO = null;
                LeaveChapters(QUEST_EVENT_LIST_OPEN_INIT);
                break;
            case RETURN_BUTTON_MODE_CLOSE_HELP_VIEW: m_Mode.Change(QUEST_EVENT_HELP_CLOSE); break;
            case RETURN_BUTTON_MODE_PART_LIST:
                // 0 means that no part is chosen, and it is set before the button is switched.
                choice.m_SelectPartNo = 0;
                lists.SwitchChapterButton();
                LeaveChapters(QUEST_PART_LIST_OPEN_INIT);
                break;
            case RETURN_BUTTON_MODE_PARTY_LIST: m_Mode.Change(QUEST_HELPER_LIST_CLOSE_INIT); break;
            case RETURN_BUTTON_MODE_CLOSE_CHARA_LIST: m_Mode.Change(CHARA_LIST_CLOSE_INIT); break;
            case RETURN_BUTTON_MODE_CLOSE_CONTINUAL_BATTLE_ROOM_PARTY:
                choice.m_ContinualBattleRoomPartyVO = null;
                party.CloseRoom(QUEST_CHAPTER_LIST_POST_CHECK);
                break;
        }
    }

    void ReturnToQuests()
    {
        // Asks from the lists down to the party: an open chapter list is left, then an open reward
        // list, then a room with others. Only when none of these applies is it the player's own
        // party page that closes.
        if (m_Parts.m_QuestChapterListCtrl.Node.Active && m_Parts.m_QuestChapterListCtrl.IsOpen())
            LeaveChapters(QUEST_CHAPTER_LIST_POST_CHECK);
        else if (m_Parts.m_EventRewardListCtrl.Node.Active && m_Parts.m_EventRewardListCtrl.IsOpen())
            m_Mode.Change(QUEST_EVENT_REWARD_LIST_CLOSE);
        else if (choice.IsWithOthers)
            rooms.LeaveRoom();
        else
        {
            // The helper was chosen for this sortie only, so the next one starts without him.
            choice.m_SelectHelperVO = null;
            if (choice.EventType == OutGameConst.EVENT_TYPE_SCENARIO_EVENT)
                choice.m_OpenEventBossQuest = choice.m_SelectQuestVO?.IsFreeBossQuest() == true;
            // Whoever came to his party from another scene hasn't been told what the event gives.
            choice.m_AfterCloseOpenMode = choice is { EventType: OutGameConst.EVENT_TYPE_SCENARIO_EVENT, Running.event_point_rewards.Count: 0 }
                ? QUEST_EVENT_REWARD_LIST_API_INIT : QUEST_CHAPTER_LIST_POST_CHECK;
            m_Mode.Change(QUEST_PARTY_CLOSE_INIT);
        }
    }

    void GoOnFromStory()
    {
        QuestPageMemory.SaveWayOn();
        SA.m_HeaderCtrl.UpdateParameter();
        EndStoryQuest();
    }

    /// <summary>The page begins anew with what the story has brought.</summary>
    void EndStoryQuest() => LeaveChapters(QUEST_LIST_API_INIT);

    /// <summary>
    /// The next mode is stored before the change, because the chapter list has to close first and
    /// the step after closing looks it up. Setting it later could open what an earlier caller had
    /// left there.
    /// </summary>
    void LeaveChapters(MODE next)
    {
        choice.m_AfterCloseOpenMode = next;
        m_Mode.Change(QUEST_CHAPTER_LIST_CLOSE_INIT);
    }

    /// <summary>Back from the background: what has ended or changed meanwhile leaves the page.</summary>
    void MoveRecoverModeFromSuspend()
    {
        // The branches below each choose one mode for the page as it stands; CLICK_INIT means that
        // nothing shown has to be changed.
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        lists.SwitchCoopButton();
        lists.SwitchChapterButton();
        if (choice is { Running: not null, IsOver: false } && m_Parts.m_EventInfoCtrl.GetRemainTimeWindowIsActive())
            m_Parts.m_EventInfoCtrl.SetupRemainTimeWindow(choice.RunningChapter!.to_time);
        var (events, quests) = (m_Parts.m_QuestEventListCtrl, m_Parts.m_QuestChapterListCtrl);
        if (events.Node.Active && events.IsOpen() && events.IsNeedRefresh())
        {
            // The tabs are built anew too, since the one for returning events can come or go with
            // the time.
            events.InitTab(lists.OnEventTabButton);
            choice.m_AfterCloseOpenMode = QUEST_EVENT_LIST_OPEN_INIT;
            m_Mode.Change(QUEST_EVENT_LIST_CLOSE_INIT);
        }
        else if (quests.Node.Active && quests.IsOpen() && choice.m_SelectChapterCategoryId == OutGameConst.CHAPTER_CATEGORY_NORMAL)
            m_Mode.Change(quests.IsNeedRefresh(choice.m_SelectPartNo) ? QUEST_CHAPTER_LIST_CLOSE_TO_REOPEN_INIT : CLICK_INIT);
        else if (quests.Node.Active && quests.IsOpen() && choice.RunningChapter is { } chapter)
        {
            // An event that ended meanwhile leads back to the event list. One that still runs is
            // reopened only if its quests have changed, and otherwise stays as it is.
            if (choice.IsOver)
                LeaveChapters(QUEST_EVENT_LIST_OPEN_INIT);
            else
            {
                var next = quests.IsNeedRefresh(chapter) ? QUEST_CHAPTER_LIST_CLOSE_TO_REOPEN_INIT : CLICK_INIT;
                // With others the rooms are given the next mode and decide how to get there,
                // instead of the page changing to it directly.
                if (choice.IsWithOthers)
                    rooms.Return(next);
                else
                    m_Mode.Change(next);
            }
        }
        else if (choice.IsWithOthers && m_Parts.m_QuestPartyGroupCtrl.Node.Active)
            rooms.LeaveRoom();
        else
        {
            // Nothing has to close here, so only the party's price is brought up to date before
            // taps are let through.
            party.UpdatePrice();
            m_Mode.Change(CLICK_INIT);
        }
    }

    void MoveRecoverModeFromOtherScene()
    {
        var state = SVO.QuestJumpState;
        // Emptied as soon as it is read, so that a later entry is not taken for a return.
        SVO.QuestJumpState = JUMP_STATE_NONE;
        if (choice.m_SelectQuestListVO is { event_type: { } kind })
            choice.m_SelectChapterCategoryId = QuestEventListCtrl.GetCategoryByEventType(kind);
        // Only the party and character scenes lead back to the party, and only with a quest
        // chosen. A return from the shop, for example, goes to the chapter list.
        if (state is not (JUMP_STATE_FROM_PARTY or JUMP_STATE_FROM_CHARA_INFO) || choice.m_SelectQuestVO is null)
        {
            m_Mode.Change(QUEST_CHAPTER_LIST_PRE_CHECK);
            return;
        }
        choice.m_SelectHelperVO = SVO.m_SelectHelperVO;
        // SVO keeps whether the player goes alone, while the list wants to know whether he brings
        // someone, so the value is turned round.
        m_Parts.m_QuestHelperListCtrl.SetBringRandomHelper(!SVO.m_IsGoingAlone);
        if (choice.m_SelectChapterCategoryId is OutGameConst.CHAPTER_CATEGORY_EVENT or OutGameConst.CHAPTER_CATEGORY_TRAINING)
            happening.SetupEventCommonUI();
        m_Mode.Change(choice.IsRoom ? CONTINUAL_BATTLE_ROOM_PARTY_LIST_API_INIT : QUEST_PARTY_OPEN_INIT);
        // Comes last, after the helper and the wish to go alone have been read from SVO.
        SVO.ResetJumpPartyFromQuest();
    }

    void TellOutOfTime()
    {
        // Changed before the dialog opens, or the next frame would open another one.
        m_Mode.Change(ERROR_OUT_OF_TIME_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("TEXT_ERROR"), text_mast_Proxy.Get_string("QUEST_ERROR_OUT_OF_TIME"),
            center: MessageDialog.Closing("TEXT_OK", SoundManagerCtrl.COMMON_SE_OK, sortie.OnOutOfQuestHeldTimeDialogButton));
    }

    void CloseTo(MODE after)
    {
        m_AfterSceneCloseMode = after;
        m_Mode.Change(CLOSE_INIT);
    }

    void TakeDefaultParty()
    {
        // CLOSE_INIT is entered a second time on purpose: CloseInit asks party.IsDefault again and
        // leaves the page once it is true. In a lesson the battle is started instead.
        if (QuestPageChoice.HasLearnedToFight)
            m_Mode.Change(CLOSE_INIT);
        else
            m_Mode.Change(QUEST_START_API_INIT);
    }

    void CloseInit()
    {
        // The party in use is made the default before the page goes, which takes a call to the
        // server; one that is the default already needs none.
        if (party.IsDefault)
            LeavePage();
        else
            m_Mode.Change(QUEST_SET_DEFAULT_PARTY_API_INIT);
    }

    /// <summary>A battle that is paid for begins, whatever became of the rest.</summary>
    void LeavePage()
    {
        if (QuestPageChoice.HasLearnedToFight)
        {
            // The comic picture is shown on the way to other scenes but not on the way into a
            // battle.
            SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = m_AfterSceneCloseMode != MY_BATTLE_LOOP;
            SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.CacheClear();
            SA.m_ChangeViewLoadingCtrl.OpenRq();
        }
        // Saved before the scene changes, since ChangeScene loads it again when the quest page
        // follows itself.
        QuestProxy.SaveQuestPageHierarchy();
        m_Mode.Change(CLOSE_LOOP);
    }

    void ChangeScene()
    {
        if (MiniCharaManagerCtrl.Instance != null)
            MiniCharaManagerCtrl.Instance.ReturnAll();
        // A battle returns early: its scene is loaded from Update when the header has closed, and
        // the difficulty is not set back to 0 as it is below.
        if (m_AfterSceneCloseMode == MY_BATTLE_LOOP)
        {
            SA.m_HeaderCtrl.SetActiveUiObject(false);
            SA.m_HeaderCtrl.CloseRq();
            m_Mode.Change(MY_BATTLE_CLOSE_HEADER_LOOP);
            return;
        }
        SVO.m_QuestDifficulty = 0;
        // Leaves CLOSE_LOOP, so that the next frame does not load the scene a second time.
        m_Mode.Change(m_AfterSceneCloseMode);
        if (m_AfterSceneCloseMode == CLOSE)
            QuestProxy.LoadQuestPageHierarchy();
        // CLOSE, which CloseRq asks for, brings the quest page back; any other mode that gets this
        // far leads to the player's own page.
        SA.m_SQManager.LoadAsync(m_AfterSceneCloseMode == CLOSE ? SQ.QUEST_PAGE : SQ.MY_PAGE, null);
    }
}
