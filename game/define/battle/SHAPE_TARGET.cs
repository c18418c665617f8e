namespace Tomoshibi.BattleDefine;

/// <summary>The point that a shape is centred on.</summary>
public enum SHAPE_TARGET
{
    SELF = 0,
    TARGET = 1,
    PLAYER = 2,
    PLAYER_SYMBOL = 3,
    BOSS = 4,
    ENEMY_SYMBOL = 5,
    MOTION_CENTER = 6,
    SELF_Z0 = 7,
    MAP_CENTER = 8,
    BONE_MOVE_ANIM_CENTER = 9,
}
