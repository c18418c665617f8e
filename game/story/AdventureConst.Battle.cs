/*
 * Finds the story that a quest names for a moment of its battle. A list with fewer than seven
 * entries or a blank entry means no story.
 */
namespace Tomoshibi;

/// <summary>The stories around a battle.</summary>
public static partial class AdventureConst
{
    /// <summary>
    /// Each value before _MAX is an index into scenario_id, from 0 to 6.
    /// </summary>
    public enum enBattleScenario { Before, FirstMap, BossMap, BossAppear, Clear, After, FirstGimmick, _MAX }

    /// <summary>Null for none.</summary>
    public static string? mfGetMainScenarioName(battle_quest_mast_VO? cBtlQuestMast, enBattleScenario eType) =>
        cBtlQuestMast is { scenario_id: { Count: >= (int)enBattleScenario._MAX } stories } && !stories[(int)eType].IsNullOrNullStringOrEmpty()
            ? stories[(int)eType] : null;

    public static bool mfIsExistMainScenario(battle_quest_mast_VO? cBtlQuestMast, enBattleScenario eType) =>
        mfGetMainScenarioName(cBtlQuestMast, eType) is not null;
}
