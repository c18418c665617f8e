using System.Collections;

namespace Tomoshibi.Gallery;

static class BattleThingScenes
{
    const string Stage = "things-01-01";

    /// <summary>
    /// A fight among one of each kind: a board to read, a crate that leaves light behind, mud, a circle that mends when the last shade has gone,
    /// and a pillar that dims the party until it falls. Start with --installed.
    /// </summary>
    [GalleryScene]
    static void BattleThings()
    {
        SA.m_SQManager.StartRoutine(LeadAstray());
        Arrivals.Enter(SQ.BATTLE, new Dictionary<string, string> { ["quest"] = "a00002-q00001", ["level"] = "12", ["helper"] = "false" });
    }

    /// <summary>The quest finds this stage in place of its own.</summary>
    static IEnumerator LeadAstray()
    {
        while (SVO.battle_quest is null)
            yield return null;
        var quest = SVO.battle_quest;
        battle_quest_rarity_mast_Proxy.Get_battle_quest_rarity_VO_From_id(quest.chapter_id, quest.quest_id, quest.difficulty, quest.rarity)!.map_file = Stage;
    }
}
