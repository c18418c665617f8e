/*
 * Tells whether a stage has tutorial battles and which row applies at a moment of it; both go by
 * the stage id that StageId builds.
 */
namespace Tomoshibi;

public sealed class tutorial_battle_mast_Proxy : StaticProxy<tutorial_battle_mast_Proxy, tutorial_battle_mast_VOs, tutorial_battle_mast_VO>
{
    /// <summary>The last row for that moment of the stage.</summary>
    public static tutorial_battle_mast_VO? GetTutorialBattle(string chapterId, string questId, int waveNo, int timing)
    {
        var stageId = StageId(chapterId, questId);
        // Where rows share stage, wave and timing, the later one in the table wins.
        return Rows.FindLast(row => row.stage_id == stageId && row.wave == waveNo && row.timing == timing);
    }

    public static bool HasTutorialBattle(string chapterId, string questId) =>
        Find(StageId(chapterId, questId), static (row, stageId) => row.stage_id == stageId) is not null;

    /// <summary>
    /// Chapter "1" and quest "2" give "1-2", which must equal the table's stage_id letter for
    /// letter.
    /// </summary>
    static string StageId(string chapterId, string questId) => $"{chapterId}-{questId}";
}
