namespace Tomoshibi.BattleDefine;

/// <summary>The face that the dice bullet shows.</summary>
public enum BRELVANTO_DICE_NUMBER
{
    DICE_NON = 0,
    DICE_ONE = 0,
    DICE_TWO = 1,
    DICE_THREE = 2,
    DICE_FOUR = 3,
    DICE_FIVE = 4,
    DICE_SIX = 5,
    DICE_MAX = 5,
}
