/*
 * Runs the part list and the event list through loading, opening and closing, and handles the
 * buttons and tabs that switch between them. Each step is a pair: one method starts it and changes
 * to a loop mode, and an Await method is polled there until the images or the slide are done. A
 * click takes the lock, writes the new place into choice, stores the mode to open next and starts
 * the closing of what is on screen. The Await method for the closed list then moves to that next
 * mode, or back to the same list when just its rows change.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>The list of the story's parts, that of events, and the buttons that choose between them.</summary>
public sealed class QuestPageLists(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts,
    QuestPageChoice choice, QuestPageMemory memory, QuestPageRooms rooms, QuestOpenCoopCheckCtrl coop)
{
    /// <summary>
    /// Shared by both lists. Begin must run at the start of an opening or a closing, as the Await
    /// methods then ask it whether the list is in or out.
    /// </summary>
    readonly ListSlide slide = new();

    QuestPartListCtrl PartList => parts.m_QuestPartListCtrl;
    QuestEventListCtrl EventList => parts.m_QuestEventListCtrl;

    /// <summary>The number of parts from which on the part list has tabs.</summary>
    public int m_OpenNormalTabCount = 2;
    /// <summary>
    /// The comparison is strict: at a value of 2, two parts give no tabs and three do.
    /// </summary>
    public bool IsOpenNormalTab => m_OpenNormalTabCount < SVO.main_quests.Count;

    public void Listen()
    {
        var buttons = parts.m_CategoryButtonListCtrl;
        buttons.SetCallbackCategoryButton(OutGameConst.CHAPTER_CATEGORY_NORMAL, OnNormalCategoryButtonCallback);
        buttons.SetCallbackCategoryButton(OutGameConst.CHAPTER_CATEGORY_TRAINING, OnTrainingCategoryButtonCallback);
        buttons.SetCallbackCategoryButton(OutGameConst.CHAPTER_CATEGORY_EVENT, OnEventCategoryButtonCallback);
        buttons.SetCallbackCategoryButton(OutGameConst.CHAPTER_CATEGORY_COOP, OnCoopCategoryButtonCallback);
        SwitchCoopButton();
        buttons.SetClearMarkWithNormal(IsAllClearedNormalQuest(1), IsAllClearedNormalQuest(3));
        SetCategoryButtonFlowerMark();
    }

    public void LoadParts()
    {
        // The list is active while its images load, and AwaitParts hides it again until OpenParts.
        PartList.Node.Active = true;
        PartList.Init(IsOpenNormalTab);
        PartList.InitTab(OnMainTabButton);
        PartList.SetOnPartClickCallback(OnPartClickCallback);
        mode.Change(MODE.QUEST_PART_LIST_UI_LOOP);
    }

    public void AwaitParts()
    {
        if (!PartList.m_IsLoadCompletedWebImage)
            return;
        PartList.Node.Active = false;
        mode.Change(MODE.QUEST_PART_LIST_UI_ERROR_DIALOG_CHECK_LIST);
    }

    public void LoadEvents()
    {
        EventList.Node.Active = true;
        EventList.Init();
        EventList.InitTab(OnEventTabButton);
        EventList.SetOnEventBannerClickCallback(OnEventQuestClickCallback);
        mode.Change(MODE.QUEST_EVENT_LIST_UI_LOOP);
    }

    /// <summary>True once, when the page has all its lists.</summary>
    public bool AwaitEvents()
    {
        if (!EventList.m_IsLoadCompletedWebImage)
            return false;
        // Clearing the flag keeps a later call from reporting the same load a second time.
        EventList.m_IsLoadCompletedWebImage = false;
        EventList.Node.Active = false;
        mode.Change(MODE.QUEST_EVENT_LIST_UI_ERROR_DIALOG_CHECK_LIST);
        return true;
    }

    public void OpenParts()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("QUEST_PART_SELECT"));
        parts.m_QuestChapterListCtrl.Node.Active = false;
        parts.m_HighlightCtrl.Node.Active = false;
        PartList.Node.Active = true;
        // Back at the parts none is chosen. This must come before SwitchChapterButton, which reads
        // the part number to decide whether the story's button leads back.
        choice.m_SelectPartNo = 0;
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_MY_PAGE;
        SwitchChapterButton();
        slide.Begin();
        PartList.UpdateList(SVO.m_SelectPardTabCategory, parts.m_HighlightCtrl.GetQuestHighlight());
        PartList.OpenRq();
        parts.m_CategoryButtonListCtrl.OpenRq();
        mode.Change(MODE.QUEST_PART_LIST_OPEN_LOOP);
    }

    public void AwaitOpenParts()
    {
        if (slide.IsIn(PartList))
            mode.Change(MODE.CLICK_INIT);
    }

    /// <param name="reopening">The tabs stay while the rows change.</param>
    public void CloseParts(bool reopening)
    {
        PartList.Node.Active = true;
        PartList.CloseRq(!reopening);
        slide.Begin();
        mode.Change(reopening ? MODE.QUEST_PART_LIST_CLOSE_TO_REOPEN_LOOP : MODE.QUEST_PART_LIST_CLOSE_LOOP);
    }

    public void AwaitClosedParts(bool reopening)
    {
        if (!slide.IsOut(PartList))
            return;
        PartList.Node.Active = reopening;
        // When the player leaves, the next mode is the one that Leave or BeginChapters put into
        // choice before the closing began.
        mode.Change(reopening ? MODE.QUEST_PART_LIST_OPEN_INIT : choice.TakeNext());
    }

    public void OpenEvents()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_HeaderCtrl.OpenRq();
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string(choice.m_SelectChapterCategoryId switch
        {
            OutGameConst.CHAPTER_CATEGORY_COOP => "COOP_TITLE",
            OutGameConst.CHAPTER_CATEGORY_TRAINING => "QUEST_TRAINING_SELECT_TITLE",
            _ => "QUEST_EVENT_SELECT_TITLE",
        }));
        EventList.Node.Active = true;
        parts.m_QuestChapterListCtrl.Node.Active = PartList.Node.Active = parts.m_HighlightCtrl.Node.Active = false;
        parts.m_CategoryButtonListCtrl.OpenRq();
        choice.m_SelectQuestListVO = null;
        choice.m_SelectPartNo = 0;
        SwitchChapterButton();
        SetCategoryButtonFlowerMark();
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_MY_PAGE;
        slide.Begin();
        // Tab 3 is kept just while a returning event exists. Otherwise the tab falls back to 0
        // before the list is filled, so tab and rows agree.
        if (SVO.m_SelectEventTabSubCategory == 3 && !OutGameUtility.IsExistsReturningEvent())
            SVO.m_SelectEventTabSubCategory = 0;
        // A new event leads back to the first tab.
        EventList.OnChangeSelectedTab(SVO.m_SelectEventTabSubCategory);
        EventList.UpdateEventList(choice.m_SelectChapterCategoryId, SVO.m_SelectEventTabSubCategory);
        EventList.UpdateViewedEventIds(choice.m_SelectChapterCategoryId, memory.m_ViewedEventIds);
        EventList.OpenRq();
        mode.Change(MODE.QUEST_EVENT_LIST_OPEN_LOOP);
    }

    public void AwaitOpenEvents()
    {
        // OpenEvents also opened the category buttons, so both they and the list must have arrived
        // before clicks are given back.
        if (!slide.IsIn(EventList) || !parts.m_CategoryButtonListCtrl.IsOpen())
            return;
        // When rooms has an exit to deal with, this pass ends here, without touching the room flag
        // or the mode.
        if (rooms.Exit())
            return;
        if (SVO.continual_battle_room is { } room)
            room.isContinualBattleRoomScene = false;
        mode.Change(MODE.CLICK_INIT);
    }

    public void CloseEvents(bool reopening)
    {
        EventList.CloseRq(!reopening);
        slide.Begin();
        // The category buttons go away when an event was chosen. A change of category sets
        // m_SelectQuestListVO to null first, so the buttons stay for the next list.
        if (!reopening && choice.m_SelectQuestListVO is not null && parts.m_CategoryButtonListCtrl.IsOpen())
            parts.m_CategoryButtonListCtrl.CloseRq();
        mode.Change(reopening ? MODE.QUEST_EVENT_LIST_CLOSE_TO_REOPEN_LOOP : MODE.QUEST_EVENT_LIST_CLOSE_LOOP);
    }

    public void AwaitClosedEvents(bool reopening)
    {
        var buttons = parts.m_CategoryButtonListCtrl;
        // Buttons that are neither open nor closed are still moving, and leaving waits for them.
        // Reopening doesn't, as CloseEvents left them alone.
        if (!slide.IsOut(EventList) || !reopening && !buttons.IsOpen() && !buttons.IsClose())
            return;
        EventList.Node.Active = reopening;
        mode.Change(reopening ? MODE.QUEST_EVENT_LIST_OPEN_INIT : choice.TakeNext());
    }

    public void SwitchCoopButton() => parts.m_CategoryButtonListCtrl.CheckActiveCoopCategoryButton(coop.CanPlayCoopQuest);

    /// <summary>From a part's chapters the story's button leads back to the parts.</summary>
    public void SwitchChapterButton() => parts.m_CategoryButtonListCtrl.ChangeCategoryButton(choice.m_SelectChapterCategoryId,
        choice.m_SelectChapterCategoryId == OutGameConst.CHAPTER_CATEGORY_NORMAL
            && QuestPageChoice.CanMoveToNormalQuestPartOneOrLater && choice.m_SelectPartNo != 0);

    /// <summary>Marks the kinds of events among which one has not been looked at, and can be.</summary>
    public void SetCategoryButtonFlowerMark() => parts.m_CategoryButtonListCtrl.SetFlowerMark([.. SVO.event_chapters
        .Where(entry => entry.IsInEventTime() && (entry.event_type != OutGameConst.EVENT_TYPE_COOP || coop.CanPlayCoopQuest)
            && !memory.m_ViewedEventIds.Contains(entry.event_id))
        .Select(entry => QuestEventListCtrl.GetCategoryByEventType(entry.event_type)).Distinct()]);

    void OnEventCategoryButtonCallback() => ChangeCategory(OutGameConst.CHAPTER_CATEGORY_EVENT);
    void OnCoopCategoryButtonCallback() => ChangeCategory(OutGameConst.CHAPTER_CATEGORY_COOP);
    void OnTrainingCategoryButtonCallback() => ChangeCategory(OutGameConst.CHAPTER_CATEGORY_TRAINING);

    void ChangeCategory(int category)
    {
        if (!clicks.Take() || category == OutGameConst.CHAPTER_CATEGORY_COOP && IsCoopRefused())
            return;
        // Asked before the category changes below, because it tells which list is on screen now
        // and has to be closed.
        var wasOnParts = IsOpenNormalQuestPartList(choice.m_SelectChapterCategoryId);
        choice.m_SelectQuestListVO = null;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        choice.m_SelectChapterCategoryId = category;
        // Coop is not stored as the player's place, so the remembered category and part stay those
        // from before.
        if (category != OutGameConst.CHAPTER_CATEGORY_COOP)
            memory.UpdateQuestPageHierarchy();
        Leave(wasOnParts ? MODE.QUEST_PART_LIST_CLOSE_INIT : CloseMode, MODE.QUEST_EVENT_LIST_OPEN_INIT);
    }

    /// <summary>Says why quests for several are closed.</summary>
    bool IsCoopRefused()
    {
        if (coop.CanPlayCoopQuest)
            return false;
        // The click that led here holds the lock. OK releases it, and without that the page would
        // take no more clicks, since no mode change follows.
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", coop.WhyNot, center: MessageDialog.Closing("TEXT_OK", COMMON_SE_OK, () => clicks.IsOn = false));
        return true;
    }

    void OnNormalCategoryButtonCallback()
    {
        var hasParts = QuestPageChoice.CanMoveToNormalQuestPartOneOrLater;
        // With several parts the top is the part list, so from the chapters of part 2 the button
        // still works. With a single part, the whole story category counts as the top.
        var isAtTop = choice.m_SelectChapterCategoryId == OutGameConst.CHAPTER_CATEGORY_NORMAL && (!hasParts || choice.m_SelectPartNo == 0);
        // The place is checked before the lock, so a tap that leads nowhere doesn't take it.
        if (isAtTop || !clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        choice.m_SelectChapterCategoryId = OutGameConst.CHAPTER_CATEGORY_NORMAL;
        // 0 stands for no part chosen yet and opens the part list. Without a choice of parts, part
        // 1 is set and its chapters open directly.
        choice.m_SelectPartNo = hasParts ? 0 : 1;
        choice.m_SelectQuestListVO = null;
        choice.m_SelectQuestChapterNo = -1;
        memory.UpdateQuestPageHierarchy();
        Leave(CloseMode, hasParts ? MODE.QUEST_PART_LIST_OPEN_INIT : MODE.QUEST_CHAPTER_LIST_PRE_CHECK);
    }

    /// <summary>
    /// The part list needs no case here: ChangeCategory handles it by wasOnParts, and the story's
    /// button returns early there.
    /// </summary>
    MODE CloseMode => EventList.Node.Active && EventList.IsOpen() ? MODE.QUEST_EVENT_LIST_CLOSE_INIT : MODE.QUEST_CHAPTER_LIST_CLOSE_INIT;

    /// <summary>
    /// Call it after choice has its new category and part, as SwitchChapterButton draws from them.
    /// </summary>
    void Leave(MODE closing, MODE next)
    {
        SwitchChapterButton();
        choice.m_AfterCloseOpenMode = next;
        mode.Change(closing);
    }

    /// <summary>
    /// The count is checked because All is true for an empty list, which would show a clear mark
    /// with no parts loaded. Tutorial chapters count as cleared.
    /// </summary>
    static bool IsAllClearedNormalQuest(int difficulty) => SVO.main_quests.Count > 0 && SVO.main_quests.SelectMany(static part => part.quests)
        .All(chapter => tutorial_party_mast_Proxy.IsTutorialChapter(chapter.chapter_id) || chapter.IsAllClearedNormalQuest(difficulty));

    bool IsOpenNormalQuestPartList(int category) =>
        category == OutGameConst.CHAPTER_CATEGORY_NORMAL && QuestPageChoice.CanMoveToNormalQuestPartOneOrLater && choice.m_SelectPartNo == 0;

    void OnPartClickCallback()
    {
        if (!clicks.Take())
            return;
        // Stored before the button is switched, so that the story's button already offers the way
        // back to the parts.
        choice.m_SelectPartNo = PartList.SelectPartNo;
        SwitchChapterButton();
        BeginChapters(MODE.QUEST_PART_LIST_CLOSE_INIT);
    }

    void OnEventQuestClickCallback()
    {
        // A coop event is refused here with the same message as the coop button, before choice is
        // touched.
        if (!clicks.Take() || EventList.m_SelectQuestListVO?.event_type == OutGameConst.EVENT_TYPE_COOP && IsCoopRefused())
            return;
        choice.Choose(EventList.m_SelectQuestListVO);
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_EVENT_LIST;
        BeginChapters(MODE.QUEST_EVENT_LIST_CLOSE_INIT);
    }

    void BeginChapters(MODE closing)
    {
        parts.m_QuestChapterListCtrl.ResetAutoScroll();
        // -1 drops the chapter number of the former visit, so the new chapter list doesn't start
        // from it.
        choice.m_SelectQuestChapterNo = -1;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        choice.m_AfterCloseOpenMode = MODE.QUEST_CHAPTER_LIST_PRE_CHECK;
        mode.Change(closing);
    }

    void OnMainTabButton(int index)
    {
        if (!clicks.Take())
            return;
        // OpenParts reads this index when the list comes back, so the rows change while it is out
        // of view.
        SVO.m_SelectPardTabCategory = index;
        PartList.OnChangeSelectedTab(index);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_TAB_TAP);
        mode.Change(MODE.QUEST_PART_LIST_CLOSE_TO_REOPEN_INIT);
    }

    public void OnEventTabButton(int index)
    {
        if (!clicks.Take())
            return;
        // OpenEvents reads this index again on reopening, and may turn 3 into 0 there.
        SVO.m_SelectEventTabSubCategory = index;
        EventList.OnChangeSelectedTab(index);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_TAB_TAP);
        mode.Change(MODE.QUEST_EVENT_LIST_CLOSE_TO_REOPEN_INIT);
    }
}
