/*
 * Joins a chapter list and a quest list: tapping a chapter fills the quests, and tapping a quest
 * calls Go, which closes the panel and leaves for the chosen scene.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Any fight at once, or the page on which it stands.</summary>
public sealed class QuestPickerDebugCtrl : DebugPanel
{
    [Wired] BattleChapterListDebugCtrl m_Chapters = null!;
    [Wired] BattleQuestListDebugCtrl m_Quests = null!;

    public override void OpenRq()
    {
        base.OpenRq();
        m_Chapters.Init(chapter => m_Quests.UpdateList(chapter, Go));
        // Empties the quests of the chapter chosen at an earlier opening.
        m_Quests.Init();
    }

    void Go(bool isBattle, string chapter, string quest, int difficulty)
    {
        CloseRq();
        var level = difficulty.ToString(CultureInfo.InvariantCulture);
        // The battle wants chapter and quest in one value, "a" and "b" as "a-b"; the page gets
        // only the chapter.
        if (isBattle)
            Arrivals.Go(SQ.BATTLE, new Dictionary<string, string> { ["quest"] = $"{chapter}-{quest}", ["difficulty"] = level });
        else
            Arrivals.Go(SQ.QUEST_PAGE, new Dictionary<string, string> { ["chapter"] = chapter, ["difficulty"] = level });
    }
}
