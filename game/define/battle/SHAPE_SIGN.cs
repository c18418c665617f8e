namespace Tomoshibi.BattleDefine;

/// <summary>Whose facing decides the side of a shape.</summary>
public enum SHAPE_SIGN
{
    TARGET_SIGN = 0,
    SELF_SIGN = 1,
    POS_SIGN = 2,
    SELF_FORWARD_AND_BACK = 3,
}
