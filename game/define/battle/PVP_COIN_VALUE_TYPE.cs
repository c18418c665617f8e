namespace Tomoshibi.BattleDefine;

/// <summary>The sizes of coins in a race.</summary>
public enum PVP_COIN_VALUE_TYPE
{
    VALUE_1 = 0,
    VALUE_3 = 1,
    VALUE_10 = 2,
    VALUE_100 = 3,
    VALUE_BOMB = 4,
    ALL_NUM = 5,
    COMMON_NUM = 4,
}
