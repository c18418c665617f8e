/*
 * Runs the event side of the quest page as a part of the page's mode machine. Step gets the
 * current mode and runs one short handler, which starts a load or an animation and sets a waiting
 * mode; the waiting handler then looks at the controls each time until it can move on. Taps come
 * in through callbacks that take the click lock and set the next mode, leaving the work to Step.
 * What the player chose and what the return button does are shared with the page through choice,
 * while m_OpenHelp tells whether help is due by itself or was asked for.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>What an event brings along: its background, the time left, rewards for points, and help.</summary>
public sealed class QuestPageEvent(SceneModes<MODE> mode, ClickLock clicks,
    QuestPageParts parts, QuestPageChoice choice, QuestPageMemory memory, QuestPageExits exits)
{
    /// <summary>An event that the player enters for the first time explains itself.</summary>
    public bool m_OpenHelp { get; set; }

    /// <summary>
    /// Returns false for a mode without a case here, which leaves it to the caller. A waiting
    /// handler that finds its controls unfinished leaves the mode as it is, so Step has to be
    /// called again with the same mode.
    /// </summary>
    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.EVENT_BACKGROUND_LOAD_WAIT: AwaitBackground(); return true;
            case MODE.EVENT_BACKGROUND_ERROR_DIALOG_CHECK_LIST:
                // After each dialog TellMissing comes back to this same mode, and an empty list is
                // what leads on. The dialog's own loop mode has no case here, as its callback does
                // the moving.
                exits.TellMissing(parts.m_QuestEventBGCtrl.ErrorUrlList, MODE.EVENT_BACKGROUND_ERROR_DIALOG_LOOP, MODE.QUEST_CHAPTER_LIST_POST_CHECK);
                return true;
            case MODE.QUEST_EVENT_REWARD_LIST_LOAD_INIT: LoadRewards(); return true;
            case MODE.QUEST_EVENT_REWARD_LIST_OPEN_LOOP: AwaitRewards(); return true;
            case MODE.QUEST_EVENT_REWARD_LIST_CLOSE: CloseRewards(); return true;
            case MODE.QUEST_EVENT_REWARD_LIST_CLOSE_LOOP: AwaitClosedRewards(); return true;
            case MODE.QUEST_EVENT_HELP_LOAD_INIT: LoadHelp(); return true;
            case MODE.QUEST_EVENT_HELP_LOAD_LOOP: AwaitHelp(); return true;
            case MODE.QUEST_EVENT_HELP_ERROR_DIALOG_CHECK_LIST:
                exits.TellMissing(parts.m_EventHelpCtrl.ErrorUrlList, MODE.QUEST_EVENT_HELP_ERROR_DIALOG_LOOP, MODE.QUEST_EVENT_HELP_OPEN);
                return true;
            case MODE.QUEST_EVENT_HELP_OPEN: OpenHelp(); return true;
            case MODE.QUEST_EVENT_HELP_OPEN_LOOP: AwaitOpenHelp(); return true;
            case MODE.QUEST_EVENT_HELP_CLOSE: CloseHelp(); return true;
            case MODE.QUEST_EVENT_HELP_CLOSE_LOOP: AwaitClosedHelp(); return true;
            default: return false;
        }
    }

    /// <summary>
    /// Brings the controls to a known start: the background is asked to close, and the reward list
    /// and help stay inactive until their load modes wake them.
    /// </summary>
    public void Listen()
    {
        parts.m_QuestEventBGCtrl.Init();
        parts.m_QuestEventBGCtrl.CloseRq();
        parts.m_EventInfoCtrl.Init();
        parts.m_EventMenuCtrl.Init();
        parts.m_EventFooterCtrl.Init();
        parts.m_EventFooterCtrl.SetRewardListButtonCallback(OnEventRewardListButtonCallback);
        parts.m_EventFooterCtrl.SetBossQuestButtonCallback(OnBossQuestListButtonCallback);
        parts.m_EventRewardListCtrl.Node.Active = false;
        parts.m_EventHelpCtrl.Node.Active = false;
    }

    public void SetupEventCommonUI()
    {
        // For an event that has gone from the latest list RunningChapter falls back to the chosen
        // chapter, so it is the test of Running that stops the setup then.
        if (choice.RunningChapter is not { } chapter || choice.Running is not { } running)
            return;
        parts.m_QuestEventBGCtrl.LoadBGImage(choice.EventType, choice.EventId, running.bg_image_url,
            running.boss_image_url, running.data_update_time, running.bg_data_last_update_time);
        parts.m_EventInfoCtrl.SetupRemainTimeWindow(chapter.to_time);
        var menu = parts.m_EventMenuCtrl;
        menu.SetToMissionPageButtonCallback(exits.OnClickGotoMission);
        menu.SetHelpButtonCallback(OnEventHelpButtonCallback);
        var row = running.m_event_control_mast_VO;
        // One button has three uses and the order decides. A room with a gacha id goes to the
        // gacha, a room without one opens the sortie history, and whatever is left goes to the
        // exchange, also when there is no control row.
        if (row is not null && !row.gacha_control_id.IsNullOrNullStringOrEmpty())
            menu.SetToDeliveryPageButtonCallback(exits.OnClickGotoGacha, QuestEventCommonMenuCtrl.TO_DERIVERY_TYPE_GACHA);
        else if (row is not null && choice.IsRoom)
            menu.SetToDeliveryPageButtonCallback(exits.OnClickOpenSortieHistoryDialog, QuestEventCommonMenuCtrl.TO_DELIVERY_TYPE_SORTIE_HISTORY);
        else
            menu.SetToDeliveryPageButtonCallback(exits.OnClickGotoExchange, QuestEventCommonMenuCtrl.TO_DERIVERY_TYPE_EXCHANGE);
        menu.SwitchActiveUI(choice.EventType);
    }

    /// <summary>For quests with others: their things, and who may come along.</summary>
    public void SetUpPhotonRelatedEventUI()
    {
        if (choice.m_SelectQuestListVO is not { } chapter || choice.Running is not { } running)
            return;
        parts.m_QuestEventBGCtrl.LoadBGImage(choice.EventType, choice.EventId, running.bg_image_url, running.boss_image_url, 0, 0);
        parts.m_EventMenuCtrl.SetHelpButtonCallback(OnEventHelpButtonCallback);
        // The first half of the condition matches whatever comes and just names the item, so the
        // id alone decides. An item that the player does not have is shown with a count of 0,
        // while a chapter without an item hides the window.
        if (chapter.GetFreeQuestConsumeItemId(1) is var item && item.IsNullOrNullStringOrEmpty())
            parts.m_EventInfoCtrl.SetActiveEventItemWindow(false);
        else
            parts.m_EventInfoCtrl.SetupEventItemWindow(item, ItemBoxProxy.GetItemVoInfo(item)?.cnt ?? 0);
        parts.m_EventMenuCtrl.SwitchActiveUI(choice.EventType);
    }

    /// <summary>
    /// An event that is no longer running counts as 0 points. The reward list is filled anew only
    /// while its node is active.
    /// </summary>
    public void ShowPoints()
    {
        parts.m_EventFooterCtrl.SetTotalEventPoint(choice.Running?.total_event_point ?? 0);
        if (parts.m_EventRewardListCtrl.Node.Active)
            parts.m_EventRewardListCtrl.Init(choice.EventId);
    }

    /// <summary>So many of the thing that a quest takes does the player have.</summary>
    public void ShowToll(string itemId)
    {
        // An empty id leaves the window as it was, but the return button is set to the quest list
        // in either case.
        if (itemId.Length > 0)
            parts.m_EventInfoCtrl.SetupEventItemWindow(itemId, ItemBoxProxy.GetItemVoInfo(itemId)?.cnt ?? 0);
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_QUEST_LIST;
    }

    public void OpenFooter(int view)
    {
        parts.m_EventFooterCtrl.SetViewMode(view);
        parts.m_EventFooterCtrl.SetEventType(choice.EventType);
        parts.m_EventFooterCtrl.OpenRq();
    }

    /// <summary>
    /// A main chapter, or none at all, has no event background to wait for and goes straight to the
    /// check after it. An event stays in this mode until its background is ready, and then passes
    /// through the check for missing pictures.
    /// </summary>
    void AwaitBackground()
    {
        if (choice.m_SelectQuestListVO is not { } chapter || !chapter.IsEvent())
            mode.Change(MODE.QUEST_CHAPTER_LIST_POST_CHECK);
        else if (parts.m_QuestEventBGCtrl.IsReady())
            mode.Change(MODE.EVENT_BACKGROUND_ERROR_DIALOG_CHECK_LIST);
    }

    /// <summary>
    /// The footer counts only where the event has one and no boss is shown. Without that exception
    /// a footer that nobody opened would keep the frame from ever counting as open.
    /// </summary>
    public bool IsFrameOpen(bool isBoss) => parts.m_EventInfoCtrl.IsOpen() && parts.m_QuestEventBGCtrl.IsOpen() && parts.m_EventMenuCtrl.IsOpen()
        && (!choice.HasFooter || isBoss || parts.m_EventFooterCtrl.IsOpen());

    public void CloseFrame()
    {
        if (parts.m_SuppressionGauge.Node.Active && parts.m_SuppressionGauge.IsOpen())
            parts.m_SuppressionGauge.CloseRq();
        parts.m_QuestEventBGCtrl.CloseRq();
        parts.m_EventInfoCtrl.CloseRq();
        parts.m_EventMenuCtrl.CloseRq();
        parts.m_EventFooterCtrl.CloseRq();
    }

    /// <summary>
    /// Unlike IsFrameOpen this asks for the footer whatever the event type, which fits CloseFrame,
    /// where the footer gets its request every time. A gauge whose node is inactive counts as
    /// closed.
    /// </summary>
    public bool IsFrameClosed =>
        parts.m_QuestEventBGCtrl.IsClose() && parts.m_EventInfoCtrl.IsClose() && parts.m_EventMenuCtrl.IsClose() && parts.m_EventFooterCtrl.IsClose()
        && (!parts.m_SuppressionGauge.Node.Active || parts.m_SuppressionGauge.IsClose());

    void LoadRewards()
    {
        parts.m_EventRewardListCtrl.Node.Active = true;
        parts.m_EventRewardListCtrl.Init(choice.EventId);
        parts.m_EventRewardListCtrl.OpenRq();
        // The way to the boss quest is offered from the rewards of an event unless it is a race.
        parts.m_EventFooterCtrl.SetActiveBossQuestButton(!choice.IsPvP);
        OpenFooter(QuestEventFooterMenuCtrl.MODE_EVENT_REWARD_LIST);
        mode.Change(MODE.QUEST_EVENT_REWARD_LIST_OPEN_LOOP);
    }

    /// <summary>
    /// Both the list and the footer must have opened before the page goes back to CLICK_INIT. The
    /// return button is changed at that moment and not when the opening starts.
    /// </summary>
    void AwaitRewards()
    {
        if (!parts.m_EventRewardListCtrl.IsOpen() || !parts.m_EventFooterCtrl.IsOpen())
            return;
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_QUEST_LIST;
        mode.Change(MODE.CLICK_INIT);
    }

    void CloseRewards()
    {
        parts.m_EventRewardListCtrl.CloseRq();
        parts.m_EventFooterCtrl.CloseRq();
        // On the way to the boss quest the background and the info close too. AwaitClosedRewards
        // tests the same flag and waits for the same two, so the conditions must stay alike, or it
        // would wait for something that was not asked to close.
        if (choice.m_OpenEventBossQuest)
        {
            parts.m_QuestEventBGCtrl.CloseRq();
            parts.m_EventInfoCtrl.CloseRq();
        }
        mode.Change(MODE.QUEST_EVENT_REWARD_LIST_CLOSE_LOOP);
    }

    void AwaitClosedRewards()
    {
        // The && binds before the ||: with the boss flag off, the list and footer alone are waited
        // for; with it on, the background and info as well.
        if (!parts.m_EventRewardListCtrl.IsClose() || !parts.m_EventFooterCtrl.IsClose()
            || choice.m_OpenEventBossQuest && !(parts.m_QuestEventBGCtrl.IsClose() && parts.m_EventInfoCtrl.IsClose()))
            return;
        parts.m_EventRewardListCtrl.Node.Active = false;
        mode.Change(MODE.QUEST_CHAPTER_LIST_POST_CHECK);
    }

    void LoadHelp()
    {
        SA.m_APILoadingCtrl.OpenRq();
        parts.m_EventHelpCtrl.Node.Active = true;
        // An event that is not running gives an empty list of pictures and times of 0. The last
        // argument is false when help opens by itself and true when the player asked for it.
        parts.m_EventHelpCtrl.Init(OnEventHelpCloseButtonCallback, choice.Running?.help_image_urls ?? [],
            choice.Running?.data_update_time ?? 0, choice.Running?.help_data_last_update_time ?? 0, parts.m_DialogLayer, !m_OpenHelp);
        mode.Change(MODE.QUEST_EVENT_HELP_LOAD_LOOP);
    }

    void AwaitHelp()
    {
        if (!parts.m_EventHelpCtrl.IsCompletedLoad)
            return;
        SA.m_APILoadingCtrl.CloseRq();
        // The flag is copied before it is cleared, because the saving below still depends on it.
        // If no picture exists the method leaves before that saving, so the event is not recorded
        // as viewed, though help is no longer due here.
        var wasDue = m_OpenHelp;
        m_OpenHelp = false;
        if (!parts.m_EventHelpCtrl.IsExistsImages)
        {
            parts.m_EventHelpCtrl.Node.Active = false;
            mode.HandleError(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE, MODE.CLICK_INIT);
            return;
        }
        if (wasDue)
            memory.SaveViewedEventIds();
        // CloseHelp puts this value back. With help opened over the reward list, the quest list
        // mode is kept here and returns when help closes.
        choice.m_PreReturnButton = choice.m_ReturnButtonMode;
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_CLOSE_HELP_VIEW;
        mode.Change(MODE.QUEST_EVENT_HELP_ERROR_DIALOG_CHECK_LIST);
    }

    void OpenHelp()
    {
        parts.m_EventHelpCtrl.OpenRq();
        mode.Change(MODE.QUEST_EVENT_HELP_OPEN_LOOP);
    }

    void AwaitOpenHelp()
    {
        if (parts.m_EventHelpCtrl.IsOpen())
            mode.Change(MODE.CLICK_INIT);
    }

    void CloseHelp()
    {
        parts.m_EventHelpCtrl.CloseRq();
        // The event may have ended meanwhile, and another list lies below.
        if (choice.m_ReturnButtonMode == RETURN_BUTTON_MODE_CLOSE_HELP_VIEW)
            choice.m_ReturnButtonMode = choice.m_PreReturnButton;
        mode.Change(MODE.QUEST_EVENT_HELP_CLOSE_LOOP);
    }

    /// <summary>
    /// The node stays active until the closing has finished, since switching it off earlier would
    /// cut the animation short.
    /// </summary>
    void AwaitClosedHelp()
    {
        if (!parts.m_EventHelpCtrl.IsClose())
            return;
        parts.m_EventHelpCtrl.Node.Active = false;
        mode.Change(MODE.CLICK_INIT);
    }

    void OnEventHelpButtonCallback()
    {
        // The lock is taken last, so a tap with no chapter chosen does not hold it without a mode
        // change to follow.
        if (choice.m_SelectQuestListVO is not null && clicks.Take())
            Go(MODE.QUEST_EVENT_HELP_LOAD_INIT);
    }

    void OnEventHelpCloseButtonCallback()
    {
        if (clicks.Take())
            Go(MODE.QUEST_EVENT_HELP_CLOSE, COMMON_SE_CLOSE);
    }

    void OnEventRewardListButtonCallback()
    {
        if (choice.m_SelectQuestListVO is null || !clicks.Take())
            return;
        // Clearing the flag keeps the background and info in place when the rewards are closed
        // later.
        choice.m_OpenEventBossQuest = false;
        Go(MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REWARD_LIST_INIT);
    }

    void OnBossQuestListButtonCallback()
    {
        // The pattern needs at least one chapter, and the first one is taken as the boss chapter.
        // For an event without chapters the tap does nothing and the lock stays free.
        if (choice.Running is not { chapter: [var first, ..] } || !clicks.Take())
            return;
        choice.m_OpenEventBossQuest = true;
        choice.m_SelectQuestChapterNo = first.chapter_no;
        choice.Choose(first);
        choice.m_AfterCloseOpenMode = MODE.QUEST_CHAPTER_LIST_POST_CHECK;
        // Both ways end in the check after the chapter list: the closing rewards go there by
        // themselves, the closing chapter list by the mode set above.
        Go(parts.m_EventRewardListCtrl.Node.Active && parts.m_EventRewardListCtrl.IsOpen()
            ? MODE.QUEST_EVENT_REWARD_LIST_CLOSE : MODE.QUEST_CHAPTER_LIST_CLOSE_INIT);
    }

    /// <summary>
    /// Does not take the click lock itself; the callbacks have done so before they come here.
    /// </summary>
    void Go(MODE next, int sound = COMMON_SE_OK)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        mode.Change(next);
    }
}
