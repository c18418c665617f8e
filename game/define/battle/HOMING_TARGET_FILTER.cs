namespace Tomoshibi.BattleDefine;

/// <summary>Which further actors a move may home in on.</summary>
[Flags]
public enum HOMING_TARGET_FILTER
{
    NON = 0,
    INVALID_ENABLE = 1,
    TARGET_ALIVE_EXTERTN = 2,
}
