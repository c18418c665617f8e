/*
 * Classifies action modes by their number, so the order of CHARA_MODE carries meaning and a new
 * mode has to be placed inside the right bounds. Most ranges leave out their END marker, but a few
 * include their last name. IsWait, IsPvpWarp and IsSkillStart compare with exact names, so an
 * unnamed neighbouring number fails them. IsNotWakeDown and IsAttack build on other tests here and
 * change along with them.
 */
using static Tomoshibi.BattleDefine.CHARA_MODE;

namespace Tomoshibi.BattleDefine;

/// <summary>What class of action a mode is. Rows may use numbers without a name, so every test is one of range.</summary>
public static class CHARA_MODE_Extension
{
    public static bool IsCommon(this CHARA_MODE mode) => mode is >= COMMON_START and < COMMON_END;

    public static bool IsWait(this CHARA_MODE mode) => mode is WAIT or WAIT2;

    /// <summary>
    /// RUN_END is itself a running mode here, unlike the END markers that other ranges leave out.
    /// </summary>
    public static bool IsRun(this CHARA_MODE mode) => mode is >= RUN and <= RUN_END;

    public static bool IsDash(this CHARA_MODE mode) => mode is >= DASH_START and < DASH_END;

    public static bool IsZuzirariThrow(this CHARA_MODE mode) => mode is >= ZUZIRARI_THROW_START and < ZUZIRARI_THROW_END;

    public static bool IsPvpWarp(this CHARA_MODE mode) => mode is PVP_WARP or PVP_WARP_LOOP;

    public static bool IsClear(this CHARA_MODE mode) => mode is >= CLEAR and < CLEAR_END;

    public static bool IsDamage(this CHARA_MODE mode) => mode is >= DAMAGE_START and < DAMAGE_END;

    /// <summary>
    /// The range stops before SIDE_BLOW_END; the circle and throw variants are accepted by name,
    /// wherever their numbers lie.
    /// </summary>
    public static bool IsBlowDamage(this CHARA_MODE mode) =>
        mode is >= SIDE_BLOW and < SIDE_BLOW_END or CIRCLE_SIDE_BLOW or THROW_SIDE_BLOW;

    public static bool IsUpperBlowDamage(this CHARA_MODE mode) => mode is >= THROW_PARABOLA_BLOW and < THROW_PARABOLA_BLOW_END;

    /// <summary>
    /// Runs on to THROWN_END2 and leaves out only the single value THROWN_END on the way.
    /// </summary>
    public static bool IsThrown(this CHARA_MODE mode) => mode is >= THROWN and < THROWN_END2 and not THROWN_END;

    public static bool IsQuelmiDance(this CHARA_MODE mode) => mode is >= QUELMIRA_DANCE and <= QUELMIRA_DANCE3;

    public static bool IsDown(this CHARA_MODE mode) => mode is >= DOWN and < DOWN_END;

    /// <summary>
    /// Lying down without the two waking modes, which IsDown still counts.
    /// </summary>
    public static bool IsNotWakeDown(this CHARA_MODE mode) => mode.IsDown() && mode is not (WAKE_1 or WAKE_2);

    public static bool IsCommonAttack(this CHARA_MODE mode) => mode is >= COMMON_ATTACK_START and < COMMON_ATTACK_END;

    public static bool IsUniqueAction(this CHARA_MODE mode) => mode is >= UNIQUE_ACTION_START and < UNIQUE_ACTION_END;

    /// <summary>
    /// Only the eight opening modes match; a later mode of the same skill does not.
    /// </summary>
    public static bool IsSkillStart(this CHARA_MODE mode) =>
        mode is SKILL1 or SKILL2 or SKILL3 or SKILL4 or SKILL5 or SKILL6 or SKILL7 or SKILL8;

    /// <summary>
    /// One range from the first common attack up to SKILL_END, so any mode numbered in between
    /// counts too; SWITCH_IN2 and the super skills are added apart.
    /// </summary>
    public static bool IsAttack(this CHARA_MODE mode) =>
        mode is >= COMMON_ATTACK_START and < SKILL_END or SWITCH_IN2 || mode.IsSuperSkill();

    public static bool IsSuperSkill(this CHARA_MODE mode) => mode is >= SUPER_SKILL and < SUPER_SKILL_END;

    /// <summary>
    /// Differs from IsSuperSkill in one value: SUPER_SKILL_END counts here.
    /// </summary>
    public static bool IsSuperSkillAndEnd(this CHARA_MODE mode) => mode is >= SUPER_SKILL and <= SUPER_SKILL_END;

    public static bool IsSpecialSkillSkipMode(this CHARA_MODE mode) => mode is >= SUPER_SKILL_SKIP_START and < SUPER_SKILL_SKIP_END;

    public static bool IsNoStopSuperSkill(this CHARA_MODE mode) => mode is >= NO_STOP_SUPER_SKILL_START and < NO_STOP_SUPER_SKILL_END;
}
