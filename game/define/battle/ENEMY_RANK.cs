namespace Tomoshibi.BattleDefine;

/// <summary>How strong a kind of enemy is.</summary>
public enum ENEMY_RANK
{
    COMMON = 0,
    ELITE = 1,
    BOSS = 2,
    SCENARIO_BOSS = 3,
    NAMED_BOSS = 4,
}
