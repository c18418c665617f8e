/*
 * Names the goals of a stage by explicit numbers; default is ALL_KILL, being 0.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>What clears a stage.</summary>
public enum CLEAR_CONDITION
{
    ALL_KILL = 0,
    BOSS_KILL = 1,
    GIMMICK_KILL = 2,
    GIMMICK_ALIVE = 3,
    ALL_BOSS_KILL = 4,
    PVP = 5,
    PVP_MAP_BRANCH = 6,
    PVP_MAP_ANY_CLEAR = 7,
}
