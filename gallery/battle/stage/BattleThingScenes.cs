using System.Collections;

namespace Tomoshibi.Gallery;

static class BattleThingScenes
{
    const string Things = "things-01-01", Lamps = "lamps-01-01";

    /// <summary>
    /// A fight among one of each kind: a board to read, a crate that leaves light behind, mud, a circle that mends when the last shade has gone,
    /// and a pillar that dims the party until it falls. Start with --installed.
    /// </summary>
    [GalleryScene]
    static void BattleThings() => Enter(Things);

    /// <summary>Four lamp stands and as many shades that leap between them: the fourth has nowhere to go until another falls. Start with --installed.</summary>
    [GalleryScene]
    static void BattleLampStands() => Enter(Lamps);

    /// <summary>A shade makes three false images of itself; they go round whoever it is after and pounce one by one. Start with --installed.</summary>
    [GalleryScene]
    static void BattleFalseImages() =>
        Arrivals.Enter(SQ.BATTLE,
            new Dictionary<string, string> { ["quest"] = "a00002-q00001", ["foes"] = "o10110:20", ["level"] = "30", ["helper"] = "false" });

    static void Enter(string stage)
    {
        SA.m_SQManager.StartRoutine(LeadAstray(stage));
        Arrivals.Enter(SQ.BATTLE, new Dictionary<string, string> { ["quest"] = "a00002-q00001", ["level"] = "12", ["helper"] = "false" });
    }

    /// <summary>The quest finds this stage in place of its own.</summary>
    static IEnumerator LeadAstray(string stage)
    {
        while (SVO.battle_quest is null)
            yield return null;
        var quest = SVO.battle_quest;
        battle_quest_rarity_mast_Proxy.Get_battle_quest_rarity_VO_From_id(quest.chapter_id, quest.quest_id, quest.difficulty, quest.rarity)!.map_file = stage;
    }
}
