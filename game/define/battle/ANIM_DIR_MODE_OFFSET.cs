namespace Tomoshibi.BattleDefine;

/// <summary>What is added to an animation for each direction that it is seen from.</summary>
public enum ANIM_DIR_MODE_OFFSET
{
    NONE = 0,
    DIRECTLY_IN_FRONT = 10,
    FRONT = 20,
    SIDE = 30,
    BACK = 40,
    TRUE_BACK = 50,
}
