namespace Tomoshibi.BattleDefine;

/// <summary>Where a skill may be used when several play together.</summary>
public enum COOP_SKILL_CONTROL_TYPE
{
    IMPOSSIBLE = 0,
    POSSIBLE = 1,
    PVP_IGNORE_POSITION = 2,
    PVP_IGNORE_WALL_THROUGH = 3,
}
