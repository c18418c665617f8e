/*
 * Groups buff ids by ranges and by lists of names. GetElement uses the two range tests below to
 * turn an id into an element by subtracting the start of its range, and SetViewElement relies on
 * that result. The order of ids within both ranges must therefore match the numbers of
 * ATTACK_ELEMENT.
 */
using static Tomoshibi.BattleDefine.BUFF_ID;

namespace Tomoshibi.BattleDefine;

/// <summary>What kinds of buffs have in common.</summary>
public static class BUFF_ID_Extension
{
    /// <summary>The element that a buff lends to attacks. The ranges count whole, also where they have no named element.</summary>
    public static ATTACK_ELEMENT GetElement(this BUFF_ID id) => id switch
    {
        _ when id.IsElementCommonAttackBuff() => (ATTACK_ELEMENT)(id - ELEMENT_COMMON_ATTACK_START),
        _ when id.IsElementAllAttackBuff() => (ATTACK_ELEMENT)(id - ELEMENT_ATTACK_START),
        _ => ATTACK_ELEMENT.NON,
    };

    /// <summary>
    /// The start itself counts and gives offset 0, which is NON; start + 4 gives FIRE.
    /// </summary>
    public static bool IsElementCommonAttackBuff(this BUFF_ID id) => id is >= ELEMENT_COMMON_ATTACK_START and < ELEMENT_COMMON_ATTACK_END;

    public static bool IsElementAllAttackBuff(this BUFF_ID id) => id is >= ELEMENT_ATTACK_START and < ELEMENT_ATTACK_END;

    public static bool IsSpdBuff(this BUFF_ID id) =>
        id is CHARACTER_SPD_RATEUP or ACCESSORY_SPD_RATEUP or SPD_RATEUP or CHARACTER_SPD_ADDUP or ACCESSORY_SPD_ADDUP or SPD_ADDUP;

    public static bool IsBgColorBuff(this BUFF_ID id) => id is BG_COLOR or WORLD_COLOR;

    /// <summary>
    /// "and" binds tighter than "or", so the last part is one range from the start of the common
    /// attack buffs to the end of the all-attack buffs, with any ids between the two groups.
    /// </summary>
    public static bool IsLoadEffectBuff(this BUFF_ID id) =>
        id is GUARD or EFFECT_ON_SKILL_START or GUARD_FROM_BULLET or >= ELEMENT_COMMON_ATTACK_START and < ELEMENT_ATTACK_END;

    public static bool IsBulletBuff(this BUFF_ID id) =>
        id is GUARD_BULLET_COUNTER or BULLET_COUNTER or SOLTHANE_BULLET_BUFF
            or DAMAGE_AFTER_DETACHED_BAFF_BY_TIME_UP or DAMAGE_AFTER_DETACHED_BUFF_BY_TIME_UP_IN_WORLD;
}
