/*
 * Sorts clear conditions by whether the death of an enemy or of a gimmick counts for them;
 * PVP_MAP_BRANCH accepts both, and a dead character of another type never matches.
 */
using static Tomoshibi.BattleDefine.CLEAR_CONDITION;

namespace Tomoshibi.BattleDefine;

/// <summary>Whose death can clear a stage.</summary>
public static partial class CLEAR_CONDITION_Extension
{
    public static bool IsEnemyDead(this CLEAR_CONDITION condition) => condition is ALL_KILL or BOSS_KILL or ALL_BOSS_KILL or PVP_MAP_BRANCH;

    public static bool IsGimmickDead(this CLEAR_CONDITION condition) => condition is GIMMICK_KILL or PVP_MAP_BRANCH;

    public static bool IsDeadCondition(this CLEAR_CONDITION condition, BattleCharacterBase dead) =>
        dead is BattleEnemy && condition.IsEnemyDead() || dead is BattleGimmick && condition.IsGimmickDead();
}
