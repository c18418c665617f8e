namespace Tomoshibi;

/// <summary>The stories around a battle.</summary>
public static partial class AdventureConst
{
    public enum enBattleScenario { Before, FirstMap, BossMap, BossAppear, Clear, After, FirstGimmick }

    public static string mfGetMainScenarioName(battle_quest_mast_VO? quest, enBattleScenario scenario) => "";
    public static bool mfIsExistMainScenario(battle_quest_mast_VO? quest, enBattleScenario scenario) => false;
}
