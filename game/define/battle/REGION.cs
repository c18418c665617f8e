/*
 * Packs sides and filters into one set of bits, so a value can name whom to reach and whom to
 * leave out at once.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>Sides and filters that an attack or a search applies to.</summary>
[Flags]
public enum REGION
{
    NON = 0,
    PLAYER = 1,
    ENEMY = 2,
    ENEMY_GIMMICK = 1 << 2,
    MY_PET = 1 << 3,
    PLAYER_GIMMICK = 1 << 4,
    SELF = 1 << 5,
    NOT_SELF = 1 << 6,
    AI_HEAL_TARGET = 1 << 7,
    CRTL_PLAYER_ONLY = 1 << 8,
    NOT_THROWN = 1 << 9,
    ONLY_HOMING_TARGET = 1 << 10,
    NOT_PARENT = 1 << 11,
    PARENT_HIT_TARGET = 1 << 12,
    BACK_GROUND_PLAYERS = 1 << 13,
    COMMON_MODE = 1 << 14,
    PLAYER_HIT_TARGET = 1 << 15,
    ROOT_PARENT_ONLY = 1 << 16,
    NOT_SAME_ATTACK_INVALID_OTHER_ONLY = 1 << 17,
    NOT_UNBREAKABLE_GIMMICK = 1 << 18,
    ENEMY_AND_PLAYER_GIMMICK = ENEMY_GIMMICK | PLAYER_GIMMICK,
    /// <summary>
    /// Joins one side with two filters, so test for the whole mask; a non-zero overlap may come
    /// from PLAYER alone.
    /// </summary>
    PLAYER_AND_NOT_SELF = PLAYER | NOT_SELF | NOT_PARENT,
}
