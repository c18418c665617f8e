namespace Tomoshibi.BattleDefine;

/// <summary>How an effect faces.</summary>
public enum EFFECT_TURN_TYPE
{
    NON = 0,
    ALWAYS_RIGHT = 1,
    REVERSE = 2,
}
