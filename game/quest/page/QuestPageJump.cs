/*
 * Picks the first view of the quest page and ends in a mode change or in resumeFromOtherScene.
 * Check tries three sources in order: a state left for another scene, then a target asked for or
 * stored, then the remembered category and part. The CheckJump methods write into choice while
 * they search, even when they find nothing, so a failed search must be followed by a step that
 * sets the place anew, as JumpToNormalQuestPartList and FallBack do.
 */
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>
/// Decides where the page opens: with what the player left for another scene, with the chapter of his latest quest or of a banner, or where he was.
/// </summary>
public sealed class QuestPageJump(SceneModes<MODE> mode, QuestPageParts parts, QuestPageChoice choice, QuestOpenCoopCheckCtrl coop, Action resumeFromOtherScene)
{
    public void Check()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_HeaderCtrl.OpenRq();
        var target = QuestPageMemory.LoadJumpQuestInfo();
        if (SVO.QuestJumpState != JUMP_STATE_NONE)
            Return();
        else if (TakeTarget(target) is not { } next || !GoTo(next))
            FallBack();
    }

    /// <summary>
    /// The part list needs both a choice of parts and part 0, which means that none is chosen. With
    /// part 2 remembered, the chapters of that part open instead.
    /// </summary>
    public void OpenRemembered() => mode.Change(
        choice.m_SelectChapterCategoryId != OutGameConst.CHAPTER_CATEGORY_NORMAL ? MODE.QUEST_EVENT_LIST_OPEN_INIT
        : QuestPageChoice.CanMoveToNormalQuestPartOneOrLater && choice.m_SelectPartNo == 0 ? MODE.QUEST_PART_LIST_OPEN_INIT
        : OpenStory());

    /// <summary>With a single part there is nothing to choose from.</summary>
    MODE OpenStory()
    {
        if (!QuestPageChoice.CanMoveToNormalQuestPartOneOrLater)
            choice.m_SelectPartNo = 1;
        return MODE.QUEST_CHAPTER_LIST_PRE_CHECK;
    }

    void Return()
    {
        // The category is read back first because it decides which search runs, and the search
        // then sets category and part itself.
        choice.m_SelectChapterCategoryId = SVO.m_SelectChapterCategoryId;
        var isThere = choice.m_SelectChapterCategoryId == OutGameConst.CHAPTER_CATEGORY_NORMAL
            ? CheckJumpNormalQuest(chapter => chapter.chapter_no == SVO.m_SelectChapterNo, SVO.m_QuestDifficulty)
            : CheckJumpSpecialQuest(SVO.m_SelectQuestListVO?.chapter_id);
        if (isThere)
        {
            // Select has just cleared the quest, so it can be put back only after the search has
            // succeeded.
            choice.m_SelectQuestVO = SVO.m_SelectQuestVO;
            resumeFromOtherScene();
            return;
        }
        // Without this reset the next Check would try to return to the same lost place again.
        SVO.QuestJumpState = JUMP_STATE_NONE;
        if (SVO.m_SelectQuestListVO?.IsEvent() == true)
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("QUEST_ERROR_OUT_OF_TIME"),
                center: MessageDialog.Closing("TEXT_OK", SoundManagerCtrl.COMMON_SE_OK));
        JumpToNormalQuestPartList();
    }

    void JumpToNormalQuestPartList()
    {
        choice.Clear();
        OpenRemembered();
    }

    /// <summary>What another scene asks for comes before what was played last.</summary>
    static Target? TakeTarget(Dictionary<string, object?>? stored)
    {
        var asked = SVO.m_JumpInfoToScene;
        // The request is cleared as it is read, so it steers one visit and the next one goes by
        // the stored target.
        SVO.m_JumpInfoToScene = null;
        if ((asked ?? stored) is not { } info)
            return null;
        // A stored event id wins here even when another scene asked. For a special chapter that
        // was asked for, the id is replaced below by that of the event which holds the chapter.
        var target = new Target(DictionaryUtil.GetString(info, "chapter_id"), DictionaryUtil.GetString(info, "chapter_type"),
            DictionaryUtil.GetInt(info, "difficulty"), DictionaryUtil.GetString(stored ?? info, "event_id"), false);
        if (asked is null || target.Type != OutGameConst.CHAPTER_TYPE_SPECIAL)
            return target;
        var running = SVO.event_chapters.Find(entry => entry.IsExistQuestListByChapterId(target.Chapter));
        return target with { Event = running?.event_id ?? "", IsFound = running is not null };
    }

    /// <summary>
    /// False sends Check on to FallBack, which overwrites the category and part that a failed
    /// search has left in choice.
    /// </summary>
    bool GoTo(Target target)
    {
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_MY_PAGE;
        switch (target.Type)
        {
            // No chapter and no difficulty means the top of the story. An empty chapter with
            // difficulty 1, as SaveWayOn writes when the story moves on to another chapter, misses
            // this case, fails in the next one and ends in FallBack.
            case OutGameConst.CHAPTER_TYPE_NORMAL when target is { Difficulty: < 1, Chapter.Length: 0 }:
                choice.m_SelectPartNo = 0;
                choice.m_SelectChapterCategoryId = OutGameConst.CHAPTER_CATEGORY_NORMAL;
                OpenRemembered();
                return true;
            case OutGameConst.CHAPTER_TYPE_NORMAL:
                if (target.Chapter.Length == 0 || !CheckJumpNormalQuest(chapter => chapter.chapter_id == target.Chapter, target.Difficulty))
                    return false;
                mode.Change(MODE.QUEST_CHAPTER_LIST_PRE_CHECK);
                return true;
            case OutGameConst.CHAPTER_TYPE_SPECIAL:
                return GoToEvent(target);
            default:
                return false;
        }
    }

    bool GoToEvent(Target target)
    {
        if (CheckJumpSpecialQuest(target.Chapter))
        {
            // The forms of a lord are none of the story's difficulties.
            if (choice.m_SelectQuestListVO is { } chapter && chapter.IsSeparatedByDifficultyOnList() && chapter.quest.ContainsKey(target.Difficulty))
                choice.m_CurrentDifficulty = SVO.m_QuestDifficulty = target.Difficulty;
            // A target found for another scene is a plain visit. The stored one comes from a quest
            // that was played, so the page picks up from its result.
            if (!target.IsFound)
                Continue(target);
        }
        // Those of tomorrow are in the list, too.
        else if (SVO.FindEvent(target.Event) is { chapter: [var first, ..] } running && running.IsInEventTime())
        {
            SetCategoryAndSubCategoryByEventType(first);
            choice.Choose(first);
        }
        else
            return false;
        // A coop chapter that can't be played now leads to the event list instead of into its
        // chapters.
        mode.Change(choice.IsCoop && !coop.CanPlayCoopQuest
            ? MODE.QUEST_EVENT_LIST_OPEN_INIT : MODE.QUEST_CHAPTER_LIST_PRE_CHECK);
        return true;
    }

    /// <summary>After a battle: on to the lord whom he fought, or to the room that this battle has opened.</summary>
    void Continue(Target target)
    {
        // Needs the chapter that CheckJumpSpecialQuest has just chosen.
        var chapter = choice.m_SelectQuestListVO!;
        // A difficulty without free quests gives null or an empty list, neither of which matches,
        // so m_OpenEventBossQuest keeps its value.
        if (choice.EventType == OutGameConst.EVENT_TYPE_SCENARIO_EVENT && chapter.free_quest.GetValueOrDefault(target.Difficulty) is [{ } quest, ..])
            choice.m_OpenEventBossQuest = quest.IsFreeBossQuest();
        if (choice.IsRoom && choice.Running?.is_unlock_continual_battle_room_chapter == true)
            parts.m_QuestChapterListCtrl.IsUnlockChapter = true;
    }

    void FallBack()
    {
        choice.m_SelectQuestChapterNo = -1;
        var (category, part) = (SVO.m_SelectChapterCategoryId, SVO.m_SelectQuestPartNo);
        // Guards against a remembered part that is no longer in the list: with parts 1 to 3
        // loaded, a remembered 4 leads to the part list. Part 0 and the other categories pass
        // unchecked.
        if (category == OutGameConst.CHAPTER_CATEGORY_NORMAL && part > 0 && !SVO.main_quests.Exists(entry => entry.part_no == part))
            JumpToNormalQuestPartList();
        else
        {
            (choice.m_SelectChapterCategoryId, choice.m_SelectPartNo) = (category, part);
            mode.Change(MODE.QUEST_JUMP_CHECK_LOOP);
        }
    }

    bool CheckJumpNormalQuest(Predicate<QuestListVO> isWanted, int difficulty)
    {
        (choice.m_SelectChapterCategoryId, choice.m_SelectPartNo) = (OutGameConst.CHAPTER_CATEGORY_NORMAL, 0);
        // Zero or less means that no difficulty was asked for, and the current one stays.
        if (difficulty > 0)
            choice.m_CurrentDifficulty = SVO.m_QuestDifficulty = difficulty;
        // Parts are searched in list order, and the first one with a matching chapter gives the
        // part number.
        foreach (var part in SVO.main_quests)
            if (part.quests.Find(isWanted) is { } chapter)
            {
                choice.m_SelectPartNo = part.part_no;
                Select(chapter);
                return true;
            }
        return false;
    }

    bool CheckJumpSpecialQuest(string? chapterId)
    {
        (choice.m_SelectChapterCategoryId, choice.m_SelectPartNo) = (OutGameConst.CHAPTER_CATEGORY_EVENT, 0);
        // An empty id finds nothing, and a chapter outside its held time counts as missing, so a
        // target that has expired returns false.
        if (string.IsNullOrEmpty(chapterId) || SVO.event_chapters.Select(entry => entry.GetQuestListVOByChapterId(chapterId))
            .FirstOrDefault(static chapter => chapter?.IsInHeldTime() == true) is not { } found)
            return false;
        Select(found);
        SetCategoryAndSubCategoryByEventType(found);
        return true;
    }

    void Select(QuestListVO chapter)
    {
        // Clears the quest along with the change of chapter, so that a quest of the former chapter
        // doesn't stay selected.
        choice.m_SelectQuestChapterNo = chapter.chapter_no;
        choice.m_SelectQuestVO = null;
        choice.Choose(chapter);
    }

    void SetCategoryAndSubCategoryByEventType(QuestListVO chapter)
    {
        choice.m_SelectChapterCategoryId = QuestEventListCtrl.GetCategoryByEventType(chapter.event_type ?? "");
        // Tabs are set for the event category alone. Without a master row for the event, the tab
        // stays as it was.
        if (choice.m_SelectChapterCategoryId != OutGameConst.CHAPTER_CATEGORY_EVENT
            || event_control_mast_Proxy.GetEventControlMastFromEventId(chapter.event_id ?? "") is not { } row)
            return;
        SVO.m_SelectEventTabSubCategory = (int)row.sub_category;
        parts.m_QuestEventListCtrl.OnChangeSelectedTab(SVO.m_SelectEventTabSubCategory);
    }

    /// <param name="IsFound">Another scene asked for it and it runs.</param>
    sealed record Target(string Chapter, string Type, int Difficulty, string Event, bool IsFound);
}
