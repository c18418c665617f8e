/*
 * Groups transition conditions by the input or event behind them, using exact names and a few
 * ranges whose last name is included. IsMotionDivergeCondition reuses IsRandom, so a condition
 * added there also becomes one that a single player must decide.
 */
using static Tomoshibi.BattleDefine.CONDITION;

namespace Tomoshibi.BattleDefine;

/// <summary>What kind of event a condition waits for.</summary>
public static class CONDITION_Extension
{
    /// <summary>
    /// Does not cover UNIQUE_ACTION_WITH_SUPER_SKILL_BUTTON, which has its own test below.
    /// </summary>
    public static bool IsSuperSkillButton(this CONDITION condition) => condition is ON_SUPER_SKILL or ON_SUPER_SKILL_IN_AIR_DAMAGE;

    public static bool IsUniqueActionSuperSkillButton(this CONDITION condition) => condition is UNIQUE_ACTION_WITH_SUPER_SKILL_BUTTON;

    /// <summary>
    /// RANDOM_0 to RANDOM_9 must stay contiguous; RANDOM_1_1024 is matched by name.
    /// </summary>
    public static bool IsRandom(this CONDITION condition) => condition is >= RANDOM_0 and <= RANDOM_9 or RANDOM_1_1024;

    public static bool IsRecoverBuffCondition(this CONDITION condition) =>
        condition is RECOVER_BUFF_HOLD_ATTACK or RECOVER_BUFF_HOLD_ATTACK_AND_GROUND;

    /// <summary>
    /// Five flicks are matched by name; the arrowless ones form a range with both ends included.
    /// </summary>
    public static bool IsDashFlick(this CONDITION condition) =>
        condition is FLICK or EX_ATTACK_FLICK or EX_DASH_FLICK or SKILL_DASH_FLICK or MODE_CHANGE_FLICK
            or >= NO_ARROW_FLICK_START and <= NO_ARROW_FLICK_END;

    /// <summary>True when players of one battle could see different outcomes, so that one of them has to decide.</summary>
    public static bool IsMotionDivergeCondition(this CONDITION condition) =>
        condition is AUTO_COOP_SAFE or ON_SUPER_SKILL_COOP_LOCKED
            or HIT_ATTACK or ENABLE_HIT_ATTACK or NO_HOMING_TARGET or ENABLE_HIT_ATTACK_AND_DAMAGE_MODE
            or NO_HIT_ATTACK or HIT_ATTACK_COOP_SAFE or HIT_BULLET_FATAL_ATTACK
        || condition.IsRandom();
}
