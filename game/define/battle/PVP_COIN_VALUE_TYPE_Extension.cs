/*
 * Turns a coin's size into its worth: VALUE_1 and unlisted values fall to the default of 1, while
 * a bomb is worth 0.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>What coins are worth.</summary>
public static class PVP_COIN_VALUE_TYPE_Extension
{
    public static int GetValue(this PVP_COIN_VALUE_TYPE type) => type switch
    {
        PVP_COIN_VALUE_TYPE.VALUE_3 => 3,
        PVP_COIN_VALUE_TYPE.VALUE_10 => 10,
        PVP_COIN_VALUE_TYPE.VALUE_100 => 100,
        PVP_COIN_VALUE_TYPE.VALUE_BOMB => 0,
        _ => 1,
    };
}
