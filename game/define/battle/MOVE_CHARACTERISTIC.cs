/*
 * Gives each characteristic one bit, up to 1UL << 5, so several can be combined in one value.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>Characteristics of a move.</summary>
[Flags]
public enum MOVE_CHARACTERISTIC : ulong
{
    NON = 0,
    REVISE_MOVE_UP = 1,
    REVISE_HOMING = 2,
    SELF_AND_BULLET_ATTACH_BONE = 1UL << 2,
    OSD_WALL_THROUGH_LIMIT = 1UL << 3,
    MOVE_END_WALL_CHECK = 1UL << 4,
    TARGET_BOX_POS_Z_RESET = 1UL << 5,
}
