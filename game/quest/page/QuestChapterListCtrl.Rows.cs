/*
 * Builds m_ContentList, the rows that the scroll list shows: chapters with the quests of the open
 * one below it, or the quests of one chapter alone. Each UpdateListWith method runs Begin, adds
 * its rows, sets the offsets and calls ShowRows; the two that list chapters then scroll to a row.
 * CreateQuestList decides which quests a chapter offers, by difficulty or as a list of lords.
 */
namespace Tomoshibi;

/// <summary>Which rows it has.</summary>
public sealed partial class QuestChapterListCtrl
{
    /// <summary>The chapters of a part of the story.</summary>
    /// <param name="toOpenChapterNo">Whose quests are shown; -1 for none.</param>
    public void UpdateListWithNormal(int partNo, int difficulty, int toOpenChapterNo, QuestHighlight? questHighlight)
    {
        Begin(OutGameConst.CHAPTER_CATEGORY_NORMAL, questHighlight);
        SwitchDifficultyView(difficulty);
        // AddChapter stands first in the condition, so the chapter's quests are in the list before
        // SetAutoScrollByQuestID searches it; the quest's index then replaces the chapter's index
        // that AddChapter chose.
        foreach (var chapter in ChaptersOf(partNo))
            if (AddChapter(chapter, difficulty, toOpenChapterNo) && questHighlight?.m_ChapterID == chapter.chapter_id)
            {
                m_IsHighlightingQuest = true;
                SetAutoScrollByQuestID(questHighlight.m_QuestID);
            }
        SetOffsetScrollView(m_ContentList.Count > 0, "");
        ShowRows();
        // Scrolls only after ShowRows has given the scroll list its rows and their count.
        sliding.SetScrollPosition(m_AutoScrollIndex, m_ContentList.Count);
        if (questHighlight is not null)
            questHighlight.SetAlphaMaskRect(sliding);
    }

    public void UpdateListWithSelectedEvent(string event_id, int difficulty, int category, int toOpenChapterNo)
    {
        Begin(category, null);
        SwitchDifficultyView(difficulty);
        var source = ChaptersOf(event_id);
        foreach (var chapter in ListedChapters(source))
            AddChapter(chapter, difficulty, toOpenChapterNo);
        SetOffsetScrollView(source is [var first, ..] && IsQuestExistDifficulty(first, false), source.FirstOrDefault()?.event_type);
        ShowRows();
        // With IsUnlockChapter set, the list goes to its last row instead of m_AutoScrollIndex.
        sliding.SetScrollPosition(IsUnlockChapter ? m_ContentList.Count - 1 : m_AutoScrollIndex, m_ContentList.Count);
    }

    /// <summary>The quests of one chapter alone.</summary>
    public void UpdateListWithQuest(QuestListVO? questList, int difficulty, int category, bool isBossQuest)
    {
        Begin(category, null);
        // A null chapter adds no rows, and ShowRows then shows the text for an empty list.
        if (questList is not null)
            m_ContentList.AddRange(CreateQuestList(questList, difficulty, isBossQuest).Select(quest => new SwapableContentVOList(questList, quest)));
        SetOffsetScrollView(questList is not null && IsQuestExistDifficulty(questList, isBossQuest), questList?.event_type);
        ShowRows();
    }

    /// <summary>
    /// Has to run before rows are added, as it empties m_ContentList and drops the highlight and
    /// the open chapter of the last list.
    /// </summary>
    void Begin(int category, QuestHighlight? questHighlight)
    {
        m_QuestHighlight = questHighlight;
        m_CurrentCategory = category;
        m_IsHighlightingQuest = false;
        m_ToDisableChapterID = "";
        m_ContentList.Clear();
    }

    /// <summary>True when it is the open one.</summary>
    bool AddChapter(QuestListVO chapter, int difficulty, int toOpenChapterNo)
    {
        m_ContentList.Add(new(chapter));
        // With -1 no chapter is opened, and each stands as a single row.
        if (toOpenChapterNo == -1 || toOpenChapterNo != chapter.chapter_no)
            return false;
        m_ToDisableChapterID = chapter.chapter_id;
        // Needs the chapter's own row in the list; opened as the third chapter, it gives index 2.
        SetAutoScrollByChapterID(chapter.chapter_id);
        m_ContentList.AddRange(CreateQuestList(chapter, difficulty, false).Select(quest => new SwapableContentVOList(chapter, quest)));
        return true;
    }

    /// <summary>
    /// A part that isn't found gives no chapters, and tutorial chapters are left out.
    /// </summary>
    static IEnumerable<QuestListVO> ChaptersOf(int partNo) => SVO.main_quests.Find(part => part.part_no == partNo)
        ?.quests.Where(static chapter => !tutorial_party_mast_Proxy.IsTutorialChapter(chapter.chapter_id)) ?? [];

    static List<QuestListVO> ChaptersOf(string? event_id) => SVO.FindEvent(event_id)?.chapter ?? [];

    /// <summary>By number. The first chapter of a story event holds its lords, which have a list of their own.</summary>
    public static IEnumerable<QuestListVO> ListedChapters(List<QuestListVO> chapters) =>
        chapters.OrderBy(static chapter => IdNumber.Of(chapter.chapter_id))
            .Skip(chapters.Exists(static chapter => chapter.event_type == OutGameConst.EVENT_TYPE_SCENARIO_EVENT) ? 1 : 0);

    /// <summary>Its quests stand at two difficulties, of which one is shown.</summary>
    public static bool IsQuestExistDifficulty(QuestListVO questListVO, bool isBossQuest) =>
        questListVO.chapter_type == OutGameConst.CHAPTER_TYPE_NORMAL || questListVO.event_type == OutGameConst.EVENT_TYPE_CHARA_EVENT
        || questListVO.event_type == OutGameConst.EVENT_TYPE_SCENARIO_EVENT && !isBossQuest;

    /// <summary>What can be fought there, numbered from 1 on.</summary>
    public static List<QuestVO> CreateQuestList(QuestListVO chapter, int difficulty, bool isBossQuestList)
    {
        // With difficulties, 3 gives the list under quest[3] followed by the one under
        // free_quest[3], and a missing key adds nothing. Without them the lists of all keys are
        // joined, and in a boss list Lords takes the place of the free quests.
        List<QuestVO> quests = IsQuestExistDifficulty(chapter, isBossQuestList)
            ? [.. chapter.quest.GetValueOrDefault(difficulty) ?? [], .. chapter.free_quest.GetValueOrDefault(difficulty) ?? []]
            : [.. chapter.quest.Values.SelectMany(static list => list),
                .. isBossQuestList ? Lords(chapter) : chapter.free_quest.Values.SelectMany(static list => list)];
        // Written into the quest itself, so it holds the number from the list built last; two
        // quests and one free quest get 1, 2 and 3.
        for (var i = 0; i < quests.Count; i++)
            quests[i].display_number = i + 1;
        return quests;
    }

    /// <summary>One lord, stronger each time. In a story event the next form shows when the one before is beaten.</summary>
    static IEnumerable<QuestVO> Lords(QuestListVO chapter)
    {
        // Takes from each list the quests that share the id of its first one; an empty list never
        // reaches list[0].
        foreach (var quest in chapter.free_quest.Values.SelectMany(static list => list.Where(quest => quest.quest_id == list[0].quest_id)))
        {
            yield return quest;
            // Tested after the yield, so the first unbeaten form is still listed: clear counts of
            // 1, 0 and 0 give two forms.
            if (chapter.event_type == OutGameConst.EVENT_TYPE_SCENARIO_EVENT && quest.clear_cnt < 1)
                yield break;
        }
    }

    void ShowRows()
    {
        m_NotExistListText.Active = m_ContentList.Count == 0;
        m_ScrollRect.Node.Active = m_ContentList.Count > 0;
        m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_ContentList.Count, true);
    }

    /// <summary>Leaves room for what stands above and below the list.</summary>
    void SetOffsetScrollView(bool existDifficulty, string? event_type)
    {
        // The difficulty switch goes before the challenge header, so only one height counts; it is
        // negated when the offsets are set.
        var top = existDifficulty ? m_SwitchDifficultyButtonCtrl.GetUIHeight()
            : event_type == OutGameConst.EVENT_TYPE_CHALLENGE_EVENT ? m_ListEventHeaderCtrl.GetUIHeight()
            : 0f;
        // A story event has the footer for its chapters but not for its list of lords.
        var hasFooter = CoopPartyVO.IsWithOthers(event_type)
            || event_type == OutGameConst.EVENT_TYPE_SCENARIO_EVENT && !IsFreeBossQuestList();
        sliding.SetOffsets(hasFooter ? m_EventFooterCtrl.ChapterListBottomOffset : 0f, -top);
        m_SwitchDifficultyButtonCtrl.SetActive(existDifficulty);
    }

    /// <summary>
    /// A quest that isn't in the list falls back to the last row.
    /// </summary>
    void SetAutoScrollByQuestID(string questId) =>
        m_AutoScrollIndex = m_ContentList.FindIndex(row => row.QuestVO?.quest_id == questId) is >= 0 and var found ? found : m_ContentList.Count - 1;

    /// <summary>All other chapters are closed, so quests never stand before it.</summary>
    void SetAutoScrollByChapterID(string chapterId) =>
        m_AutoScrollIndex = m_ContentList.Where(static row => row.QuestVO is null).ToList() is var chapters
            && chapters.FindIndex(row => row.QuestListVO.chapter_id == chapterId) is >= 0 and var found ? found : chapters.Count - 1;
}
