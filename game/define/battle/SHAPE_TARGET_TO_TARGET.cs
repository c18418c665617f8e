namespace Tomoshibi.BattleDefine;

/// <summary>Whose position a shape is compared with.</summary>
public enum SHAPE_TARGET_TO_TARGET
{
    TO_SELF = 0,
    TO_TARGET = 1,
}
