/*
 * Gives each characteristic one bit; 1 and 2 are the first two, and the shifts go on from 1UL <<
 * 2.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>Characteristics of a motion.</summary>
[Flags]
public enum MOTION_CHARACTERISTIC : ulong
{
    NON = 0,
    NO_UPDATE_MOTION_POS = 1,
    INVALID_DANCE = 2,
    INVALID_ALL_COLOR_BLINK = 1UL << 2,
    PLAYER_HIT_STOP = 1UL << 3,
    FAST_ATTACK = 1UL << 4,
    HITSTOP_ROT_POS = 1UL << 5,
    ANIM_ONE_FRAME_UPDATE = 1UL << 6,
}
