using System.Collections;

namespace Tomoshibi;

/// <summary>What the quest page opens with.</summary>
static class QuestPageArrival
{
    /// <param name="difficulty">0 leaves it as the player had it.</param>
    public static SQ Chapter(string id, string type, int difficulty = 0) =>
        SVO.Ask(SQ.QUEST_PAGE, new() { ["chapter_id"] = id, ["chapter_type"] = type, ["difficulty"] = difficulty });

    /// <summary>The tale itself.</summary>
    public static SQ Story()
    {
        SVO.SetJumpInfoToSceneDefault();
        return SQ.QUEST_PAGE;
    }

    /// <summary>Where the player was last.</summary>
    public static SQ Remembered()
    {
        QuestProxy.LoadQuestPageHierarchy();
        Story();
        SVO.m_JumpInfoToScene!["chapter_category_type"] = SVO.m_SelectChapterCategoryId;
        SVO.m_JumpInfoToScene["part_no"] = SVO.m_SelectQuestPartNo;
        return SQ.QUEST_PAGE;
    }

    /// <summary>The player goes his own way: nothing that he left on the page waits for him any more.</summary>
    public static void ForgetReturn() => (SVO.QuestJumpState, SVO.m_TransratePartyNo) = (SQ_QuestPageCtrl.JUMP_STATE_NONE, 0);

    /// <param name="chapter">Without one the page opens where the player was.</param>
    [Arrival(SQ.QUEST_PAGE)]
    static IEnumerator? Arrive(string chapter = "", int difficulty = 1)
    {
        if (chapter.Length > 0)
            Chapter(chapter, event_control_mast_Proxy.GetEventControlMastFromChapterId(chapter) is null
                ? OutGameConst.CHAPTER_TYPE_NORMAL : OutGameConst.CHAPTER_TYPE_SPECIAL, difficulty);
        return null;
    }
}
