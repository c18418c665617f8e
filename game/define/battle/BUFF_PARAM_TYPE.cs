namespace Tomoshibi.BattleDefine;

/// <summary>What the strength of a buff is reckoned from that an attack brings.</summary>
public enum BUFF_PARAM_TYPE
{
    NORMAL = 0,
    CHARACTER_ATTACK = 1,
    MINUS_NORMAL = 2,
}
