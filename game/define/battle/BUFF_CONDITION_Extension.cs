/*
 * Sorts buff conditions by comparing them with named bounds, so the numeric order of
 * BUFF_CONDITION matters. Both chain combo ranges include their last name; the weak point range
 * stops before its END.
 */
using static Tomoshibi.BattleDefine.BUFF_CONDITION;

namespace Tomoshibi.BattleDefine;

/// <summary>What kind of condition a buff has.</summary>
public static class BUFF_CONDITION_Extension
{
    /// <summary>
    /// Negated test: true for every condition outside the element weak point range.
    /// </summary>
    public static bool IsShowNoEffect(this BUFF_CONDITION condition) => condition is not (>= ELEMENT_WEEK_POINT_START and < ELEMENT_WEEK_POINT_END);

    public static bool IsChainCombo(this BUFF_CONDITION condition) => condition is >= ATTACK_IN_CHAIN_COMBO and <= SUPER_SKILL_IN_CHAIN_COMBO;

    public static bool IsChainComboV2(this BUFF_CONDITION condition) => condition is >= ATTACK_IN_CHAIN_COMBO_V2 and <= SUPER_SKILL_IN_CHAIN_COMBO_V2;
}
