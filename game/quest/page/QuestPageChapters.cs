/*
 * Fills, opens and closes the chapter list for the story or for one event, along with the header,
 * footer, background and gauge around it. A first visit goes through Prepare, which sends events
 * off to fetch their data, then Fill, Open and AwaitOpen, until the page takes clicks. A chapter
 * or difficulty click closes the list and goes back to Fill, skipping Prepare and its requests.
 * The choices live in QuestPageChoice, and one ListSlide times each movement, so its Begin must
 * come before the loop that waits for it.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>The chapters of a part or an event with their quests, and what frames them.</summary>
public sealed class QuestPageChapters(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts, QuestPageChoice choice, QuestPageMemory memory,
    QuestPageLists lists, QuestPageEvent happening, QuestPageBattleRoom battleRoom, QuestPageRooms rooms, QuestPageRaces races)
{
    /// <summary>A room's list begins lower, below its gauge.</summary>
    const float NORMAL_QUEST_PAGE_SCROLL_OFFSETMAX_Y = -80f, CONTINUAL_QUEST_PAGE_SCROLL_OFFSETMAX_Y = -145f;

    /// <summary>
    /// Shared by opening and all three ways of closing; the modes let one run at a time, and each
    /// starts it afresh.
    /// </summary>
    readonly ListSlide slide = new();
    /// <summary>
    /// Raised by the list's callback and looked at by AwaitUnlock on each step, so the callback
    /// itself needn't change the mode.
    /// </summary>
    bool m_IsFinishedContinualBattleRoomUnlock;

    QuestChapterListCtrl List => parts.m_QuestChapterListCtrl;
    bool IsStory => choice.m_SelectChapterCategoryId == OutGameConst.CHAPTER_CATEGORY_NORMAL;

    /// <summary>
    /// Each INIT mode starts a movement and hands over to its LOOP mode, which does nothing until
    /// the movement is done. False means that the mode belongs to another handler.
    /// </summary>
    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.QUEST_CHAPTER_LIST_PRE_CHECK: Prepare(); return true;
            case MODE.QUEST_CHAPTER_LIST_POST_CHECK: Fill(); return true;
            case MODE.QUEST_CHAPTER_LIST_OPEN_INIT: Open(); return true;
            case MODE.QUEST_CHAPTER_LIST_OPEN_LOOP: AwaitOpen(); return true;
            case MODE.CONTINUAL_BATTLE_ROOM_UNLOCK_OPEN_INIT: BeginUnlock(); return true;
            case MODE.CONTINUAL_BATTLE_ROOM_UNLOCK_OPEN_LOOP: AwaitUnlock(); return true;
            case MODE.QUEST_CHAPTER_LIST_CLOSE_INIT: Close(); return true;
            case MODE.QUEST_CHAPTER_LIST_CLOSE_LOOP: AwaitClosed(); return true;
            case MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REOPEN_INIT: CloseToReopen(); return true;
            case MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REOPEN_LOOP: AwaitReopening(); return true;
            case MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REWARD_LIST_INIT: CloseForRewards(); return true;
            case MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REWARD_LIST_LOOP: AwaitRoomForRewards(); return true;
            case MODE.QUEST_LIST_LEVEL_UP_EFFECT_OPEN_INIT: BeginLevelUp(); return true;
            case MODE.QUEST_LIST_LEVEL_UP_EFFECT_OPEN_LOOP: AwaitLevelUp(); return true;
            default: return false;
        }
    }

    public void Listen(Action<QuestVO> startQuest, Action<string, QuestVO> showInfo)
    {
        // The list is initialised before its callbacks are set, and stays hidden until Open.
        // Starting a quest and showing its info are left to the caller's actions.
        List.Init();
        List.SetOnChapterClickCallback(OnChapterClickCallback);
        List.SetOnQuestClickCallback(startQuest);
        List.SetSwitchDifficultyButtonCallback(OnEventDifficultyButton);
        List.SwitchDifficultyView(choice.m_CurrentDifficulty);
        List.SetOnInfoButtonClickCallback(showInfo);
        List.SetOnResetButtonClickCallback(battleRoom.OnResetButtonClickCallback);
        List.SetOnUnlockFinishCallback(OnContinualBattleRoomUnlockFinishCallback);
        List.Node.Active = false;
    }

    /// <summary>Asks for what the event's chapters need first.</summary>
    void Prepare()
    {
        if (IsStory)
        {
            // Allows Fill to pick the highlighted quest once for this visit; a reopening doesn't
            // pass here and so keeps the player's own chapter.
            parts.m_HighlightCtrl.SetOpenHighlightedQuest(true);
            lists.SwitchChapterButton();
            mode.Change(MODE.QUEST_CHAPTER_LIST_POST_CHECK);
            return;
        }
        // Asked before the event is saved as viewed, and kept until AwaitOpen decides whether to
        // open the help. Events with a help dialog aren't marked as viewed here.
        happening.m_OpenHelp = memory.IsNeedToOpenHelpDialog();
        if (!OutGameUtility.IsEventHaveHelpDialog(choice.EventType))
            memory.SaveViewedEventIds();
        // Cooperative events leave the usual path: rooms takes over from here and no mode is set
        // in this method.
        if (choice.IsCoop)
        {
            happening.SetUpPhotonRelatedEventUI();
            rooms.Enter();
            return;
        }
        happening.SetupEventCommonUI();
        // Sends each kind of event to the data it needs first; those without any go straight to
        // waiting for the background.
        mode.Change(choice.EventType switch
        {
            OutGameConst.EVENT_TYPE_SCENARIO_EVENT => MODE.QUEST_EVENT_REWARD_LIST_API_INIT,
            OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT => MODE.SORTIE_HISTORY_API_INIT,
            OutGameConst.EVENT_TYPE_PVP or OutGameConst.EVENT_TYPE_PVP2 => MODE.PVP_GET_RANKING_API_INIT,
            _ => MODE.EVENT_BACKGROUND_LOAD_WAIT,
        });
    }

    void Fill()
    {
        // Runs on the first opening and after each reopening, so what the former view left, such
        // as the header and the highlight, is reset before the new rows come.
        memory.UpdateQuestPageHierarchy();
        List.ResetHeader();
        parts.m_HighlightCtrl.Node.Active = false;
        if (IsStory)
            FillWithStory();
        else
            FillWithEvent();
        mode.Change(MODE.QUEST_CHAPTER_LIST_OPEN_INIT);
    }

    void FillWithStory()
    {
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("QUEST_STORY_SELECT"));
        // The return button leads to the list of parts only if the player can reach one; otherwise
        // it goes to his own page.
        choice.m_ReturnButtonMode = QuestPageChoice.CanMoveToNormalQuestPartOneOrLater ? RETURN_BUTTON_MODE_PART_LIST : RETURN_BUTTON_MODE_MY_PAGE;
        parts.m_CategoryButtonListCtrl.OpenRq();
        var highlight = parts.m_HighlightCtrl;
        if (highlight.IsNeedToOpenHighlightedQuest(choice.m_SelectPartNo))
        {
            // Used up at once, so that a later chapter click isn't overruled by the highlight.
            highlight.SetOpenHighlightedQuest(false);
            // Whoever asks for a chapter gets that one.
            if (choice.m_SelectQuestChapterNo == -1)
            {
                choice.Choose(highlight.m_QuestListVO);
                // Without a highlighted chapter the number stays -1, which stands for none chosen.
                choice.m_SelectQuestChapterNo = highlight.m_QuestListVO?.chapter_no ?? -1;
            }
        }
        parts.m_PlaceCtrl.Show(choice.m_SelectQuestChapterNo);
        List.UpdateListWithNormal(choice.m_SelectPartNo, choice.m_CurrentDifficulty, choice.m_SelectQuestChapterNo, highlight.GetQuestHighlight());
    }

    void FillWithEvent()
    {
        // An event can be filled only while it has a running chapter; the event's end time and
        // rows below are read from it.
        var chapter = choice.RunningChapter!;
        // Taken once, but isBoss can still turn true below for a level-up event, and the rows and
        // background go by that later value.
        var (isBoss, kind) = (choice.m_OpenEventBossQuest, choice.EventType);
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_EVENT_LIST;
        parts.m_EventInfoCtrl.ResetView();
        parts.m_EventInfoCtrl.SetupRemainTimeWindow(chapter.to_time);
        // The PvP arm stands first because it asks about the event and not the category; lower
        // down, a category could win over it.
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string(choice.m_SelectChapterCategoryId switch
        {
            _ when choice.IsPvP => "OSD_CHARA_SELECT_TITLE",
            OutGameConst.CHAPTER_CATEGORY_TRAINING => "QUEST_TRAINING_SELECT_TITLE",
            OutGameConst.CHAPTER_CATEGORY_COOP => "COOP_TITLE",
            _ => "QUEST_EVENT_SELECT_TITLE",
        }));
        switch (kind)
        {
            case OutGameConst.EVENT_TYPE_SCENARIO_EVENT:
                // The boss view shows what its quests cost instead of the footer. The normal view
                // opens the footer and lifts the list's lower edge, so that the last rows aren't
                // covered.
                parts.m_EventFooterCtrl.SetActiveBossQuestButton(!isBoss);
                if (isBoss)
                    happening.ShowToll(chapter.GetFreeQuestConsumeItemId(choice.m_CurrentDifficulty));
                else
                {
                    happening.OpenFooter(QuestEventFooterMenuCtrl.MODE_EVENT_TOP);
                    List.SetScrollViewBottomOffset(parts.m_EventFooterCtrl.ChapterListBottomOffset);
                }
                break;
            case OutGameConst.EVENT_TYPE_LEVELUP_EVENT:
                // Level-up events go by the boss view throughout. The flag in choice is set as
                // well, since AwaitOpen uses it to know which frame to wait for.
                isBoss = choice.m_OpenEventBossQuest = true;
                break;
            case OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT:
                battleRoom.OpenGauge();
                break;
            case OutGameConst.EVENT_TYPE_CHALLENGE_EVENT:
                List.SetChallengeEventHeaderActive(true);
                break;
            case OutGameConst.EVENT_TYPE_TRAINING:
                parts.m_EventInfoCtrl.ResetView();
                break;
            case OutGameConst.EVENT_TYPE_PVP or OutGameConst.EVENT_TYPE_PVP2:
                parts.m_EventFooterCtrl.SetActiveBossQuestButton(false);
                happening.OpenFooter(QuestEventFooterMenuCtrl.MODE_EVENT_TOP);
                races.ShowLeader();
                break;
        }
        // A scenario event lists its chapters in the normal view but the quests of the running
        // chapter in the boss view; PvP and training list quests in either case.
        if (IsDisplayChapterListEventQuest(kind) && !isBoss)
            List.UpdateListWithSelectedEvent(chapter.event_id ?? "", choice.m_CurrentDifficulty,
                choice.m_SelectChapterCategoryId, choice.m_SelectQuestChapterNo);
        else
            List.UpdateListWithQuest(chapter, choice.m_CurrentDifficulty, choice.m_SelectChapterCategoryId, isBoss);
        // Comes after the rows are filled, as the animation belongs to the rows just made;
        // AwaitOpen later starts it.
        if (kind == OutGameConst.EVENT_TYPE_LEVELUP_EVENT)
            List.SetUpLevelUpAnimation();
        parts.m_EventInfoCtrl.OpenRq();
        parts.m_QuestEventBGCtrl.SetActiveBG(isBoss);
        parts.m_QuestEventBGCtrl.OpenRq();
        parts.m_EventMenuCtrl.OpenRq();
    }

    /// <summary>
    /// The kinds whose events are shown chapter by chapter; a kind not named here gets a plain list
    /// of quests.
    /// </summary>
    static bool IsDisplayChapterListEventQuest(string kind) =>
        kind is OutGameConst.EVENT_TYPE_SCENARIO_EVENT or OutGameConst.EVENT_TYPE_CHARA_EVENT or OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT;

    void Open()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_HeaderCtrl.OpenRq();
        List.Node.Active = true;
        parts.m_QuestPartListCtrl.Node.Active = parts.m_QuestEventListCtrl.Node.Active = false;
        // Clears the last quest, so that a later Close can tell leaving for a quest from going
        // elsewhere.
        choice.m_SelectQuestVO = null;
        var area = List.Node;
        // Changes only the upper edge: a room starts at -145 instead of -80, which leaves 65 more
        // for the gauge.
        area.OffsetMax = area.OffsetMax with { Y = choice.IsRoom ? CONTINUAL_QUEST_PAGE_SCROLL_OFFSETMAX_Y : NORMAL_QUEST_PAGE_SCROLL_OFFSETMAX_Y };
        slide.Begin();
        List.OpenRq();
        mode.Change(MODE.QUEST_CHAPTER_LIST_OPEN_LOOP);
    }

    void AwaitOpen()
    {
        // The story waits for the list alone, an event for its frame too. The boss flag is still
        // needed here and so is cleared only further down.
        if (!slide.IsIn(List) || !IsStory && !happening.IsFrameOpen(choice.m_OpenEventBossQuest))
            return;
        if (IsStory)
        {
            mode.Change(MODE.CLICK_INIT);
            return;
        }
        choice.m_OpenEventBossQuest = false;
        // The order decides what comes first: help goes before the gauge, and the gauge before the
        // level-up effect. Only one of them is started from here.
        mode.Change(happening.m_OpenHelp ? MODE.QUEST_EVENT_HELP_LOAD_INIT
            : choice.IsRoom && battleRoom.IsSuppressionGaugeNeedAnimation ? MODE.QUEST_LIST_CONTINUAL_BATTLE_GAUGE_EFFECT_INIT
            : choice.EventType == OutGameConst.EVENT_TYPE_LEVELUP_EVENT ? MODE.QUEST_LIST_LEVEL_UP_EFFECT_OPEN_INIT
            : MODE.CLICK_INIT);
    }

    void Close()
    {
        List.Node.Active = true;
        List.CloseRq(true);
        slide.Begin();
        happening.CloseFrame();
        races.HideLeader();
        // The category buttons go only when a quest was chosen; AwaitClosed waits for them under
        // the same condition, so the two must change together.
        if (choice.m_SelectQuestVO is not null)
            parts.m_CategoryButtonListCtrl.CloseRq();
        mode.Change(MODE.QUEST_CHAPTER_LIST_CLOSE_LOOP);
    }

    void AwaitClosed()
    {
        // Everything that Close sent away has to be gone before the list is hidden and TakeNext
        // gives the mode to go on with.
        if (!slide.IsOut(List) || choice.m_SelectQuestVO is not null && !parts.m_CategoryButtonListCtrl.IsClose()
            || !happening.IsFrameClosed || !races.IsLeaderHidden)
            return;
        List.Node.Active = false;
        battleRoom.HideGauge();
        mode.Change(choice.TakeNext());
    }

    /// <summary>The header stays while the rows change.</summary>
    void CloseToReopen()
    {
        List.CloseRq(false);
        slide.Begin();
        // If the boss view comes next, footer and info close as well, since Fill sets them up
        // differently for it; otherwise they stay in place.
        if (choice.m_OpenEventBossQuest)
        {
            parts.m_EventFooterCtrl.CloseRq();
            parts.m_EventInfoCtrl.CloseRq();
        }
        mode.Change(MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REOPEN_LOOP);
    }

    void AwaitReopening()
    {
        // Mirrors CloseToReopen: footer and info are waited for only if they were closed. It goes
        // on to Fill, with the data already fetched.
        if (slide.IsOut(List) && (!choice.m_OpenEventBossQuest || parts.m_EventFooterCtrl.IsClose() && parts.m_EventInfoCtrl.IsClose()))
            mode.Change(MODE.QUEST_CHAPTER_LIST_POST_CHECK);
    }

    void CloseForRewards()
    {
        List.CloseRq(true);
        parts.m_EventFooterCtrl.CloseRq();
        slide.Begin();
        mode.Change(MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REWARD_LIST_LOOP);
    }

    void AwaitRoomForRewards()
    {
        // Both the rows and the footer must be out before the rewards are loaded into their place.
        if (slide.IsOut(List) && parts.m_EventFooterCtrl.IsClose())
            mode.Change(MODE.QUEST_EVENT_REWARD_LIST_LOAD_INIT);
    }

    void BeginLevelUp()
    {
        List.PlayLevelUpAnimation();
        mode.Change(MODE.QUEST_LIST_LEVEL_UP_EFFECT_OPEN_LOOP);
    }

    void AwaitLevelUp()
    {
        if (List.IsLevelUpEffect())
            return;
        List.ResetLevelUpEffect();
        mode.Change(MODE.CLICK_INIT);
    }

    void BeginUnlock()
    {
        // Lowered before the unlock starts, so that a finish reported at once isn't wiped out.
        m_IsFinishedContinualBattleRoomUnlock = false;
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_UNLOCK_OPEN_LOOP);
        List.StartChapterUnlock();
    }

    void OnContinualBattleRoomUnlockFinishCallback() => m_IsFinishedContinualBattleRoomUnlock = true;

    void AwaitUnlock()
    {
        if (!m_IsFinishedContinualBattleRoomUnlock)
            return;
        // Otherwise AwaitGaugeEffect would find the chapter still marked and play the unlock after
        // the next gauge movement too.
        List.IsUnlockChapter = false;
        mode.Change(MODE.CLICK_INIT);
    }

    void OnChapterClickCallback(int chapterNo, QuestListVO chapter)
    {
        if (!clicks.Take())
            return;
        // Both the number and the chapter itself are set before reopening, because Fill reads the
        // choice and gets no arguments.
        choice.m_SelectQuestChapterNo = chapterNo;
        choice.Choose(chapter);
        Reopen();
    }

    void OnEventDifficultyButton()
    {
        if (!clicks.Take())
            return;
        // Swaps 1 and 3 and leaves any other value alone, so 2 stays 2. The result is also written
        // to SVO, which keeps the two in step.
        choice.m_CurrentDifficulty = choice.m_CurrentDifficulty switch { 1 => 3, 3 => 1, var other => other };
        SVO.m_QuestDifficulty = choice.m_CurrentDifficulty;
        List.SwitchDifficultyView(choice.m_CurrentDifficulty);
        Reopen();
    }

    /// <summary>
    /// The shared end of a chapter or difficulty click; the click lock must already be taken and
    /// the new choice stored.
    /// </summary>
    void Reopen()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REOPEN_INIT);
    }
}
