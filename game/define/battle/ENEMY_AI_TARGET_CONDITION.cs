namespace Tomoshibi.BattleDefine;

/// <summary>When the AI picks its target again.</summary>
[Flags]
public enum ENEMY_AI_TARGET_CONDITION
{
    NON = 0,
    START = 1,
    ANY_TIME = 2,
    ON_DAMAGE = 1 << 2,
    ON_BODY = 1 << 3,
    ON_TIME = 1 << 4,
    ON_END_AI = 1 << 5,
    NO_TARGET = 1 << 6,
}
