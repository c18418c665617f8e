/*
 * Holds attack traits as single bits of a 64-bit mask, so that one attack can combine several:
 * CHARM_ONLY with COMMON_FATAL is 1 + 4 = 5.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>Characteristics of an attack, second set.</summary>
[Flags]
public enum ATTACK_CHARACTERISTIC_2 : ulong
{
    /// <summary>
    /// Has no bit of its own, so HasFlag(NON) is true for any value; compare with == instead.
    /// </summary>
    NON = 0,
    CHARM_ONLY = 1,
    USE_HALVING_MAX_HP_RATE_HEAL = 2,
    COMMON_FATAL = 1UL << 2,
    REVISE_FRONT_RANGE_UP = 1UL << 3,
    REVISE_Z_RANGE_UP_DISABLE = 1UL << 4,
    MAX_HP_RATE_DAMAGE = 1UL << 5,
    NO_DAMAGE_HIT_STOP = 1UL << 6,
    DAMAGE_CHARA_ORIGIN_REFERENCE = 1UL << 7,
    COOL_TIME_THROW = 1UL << 8,
    NO_DOWN_ATTACK = 1UL << 9,
    /// <summary>
    /// Bits 10 to 13 have no name here; the names resume at bit 14.
    /// </summary>
    HEAL_ATTACK_SPE = 1UL << 14,
    SUPER_SKILL_GAUGE_NO_RECOVERY = 1UL << 15,
    REVISE_BACK_RANGE_UP_BY_MOVE_UP = 1UL << 16,
    WALL_KNOCK_BACK_2 = 1UL << 17,
}
