using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what a banner or a link to a chapter does.</summary>
static class QuestPageArrival
{
    /// <param name="chapter">Without one the page opens where the player was.</param>
    [Arrival(SQ.QUEST_PAGE)]
    static IEnumerator? Arrive(string chapter = "", int difficulty = 1)
    {
        if (chapter.Length > 0)
            SVO.m_JumpInfoToScene = new()
            {
                ["chapter_id"] = chapter,
                ["chapter_type"] = event_control_mast_Proxy.GetEventControlMastFromChapterId(chapter) is null ? OutGameConst.CHAPTER_TYPE_NORMAL : OutGameConst.CHAPTER_TYPE_SPECIAL,
                ["difficulty"] = difficulty,
            };
        return null;
    }
}
