/*
 * Works out how an attack's elements fare against the target's races and how buffs strengthen
 * skills of an element. CalcCompatibility sums both element lists of the attack through
 * CalcCompatiblityBonus, which turns plain forms into their element and weights each result, then
 * adds what the attacker's buffs lend. The overload for one element joins the target's resistance
 * with the bonuses of its races and notes the rows used in the caller's list. The skill power
 * methods are a separate path that reads only the attacker's buffs.
 */
namespace Tomoshibi;

/// <summary>What an attack's elements do to the target's races.</summary>
public static partial class BattleDamageUtili
{
    const string NormalAttack = "_normalattack";

    /// <summary>The words that have a form for plain blows, each with the buff that strengthens skills of its element.</summary>
    static readonly Dictionary<string, BUFF_ID> s_SkillPowerUps = new()
    {
        [Define.ATTACK_ELEMENT_DARKNESS] = BUFF_ID.DARKNESS_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_SOIL] = BUFF_ID.SOIL_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_THUNDER] = BUFF_ID.THUNDER_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_FIRE] = BUFF_ID.FIRE_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_TREE] = BUFF_ID.TREE_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_ICE] = BUFF_ID.ICE_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_LIGHT] = BUFF_ID.LIGHT_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_METAL] = BUFF_ID.METAL_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_WATER] = BUFF_ID.WATER_SKILL_POWER_UP,
        [Define.ATTACK_ELEMENT_WIND] = BUFF_ID.WIND_SKILL_POWER_UP,
    };

    /// <summary>
    /// Must stay below the table above: static fields are set in the order they are written, and
    /// its keys are read here. Each plain form leads back to its element.
    /// </summary>
    static readonly Dictionary<string, string> s_PlainForms = s_SkillPowerUps.Keys.ToDictionary(static word => word + NormalAttack);

    /// <summary>What all elements together add to the damage rate. The rows behind it go into the list; weak points raise the limit of damage.</summary>
    public static float CalcCompatibility(BattleCharacterBase attacker, BattleAttackData attackData, BattleSkill? skillData, BattlePlayer? superSkillPlayer,
        string[]? attackElements, string[]? attackElements2, BattleElementAttackBuffCtrl? attackerBuff, string[]? targetRaces,
        BattleBuff? targetBuff, out BattleBuffData? elementAttackBuff, List<compatibility_mast_VO> weekBonusList)
    {
        elementAttackBuff = null;
        // Without races the answer is zero at once: the target's resistance and the attacker's
        // buffs aren't asked, and no row is noted.
        if (targetRaces is not { Length: > 0 })
            return 0f;
        // Neither a skill nor a super skill stands behind the blow.
        var isCommonAttack = skillData is null && superSkillPlayer == null;
        var rate = CalcCompatiblityBonus(attackElements, targetRaces, targetBuff, isCommonAttack, weekBonusList)
            + CalcCompatiblityBonus(attackElements2, targetRaces, targetBuff, isCommonAttack, weekBonusList);
        if (attackerBuff is null)
            return rate;
        (elementAttackBuff, var lent) =
            attackerBuff.GetCompatiblityBonus(attacker, attackData, skillData, superSkillPlayer, targetRaces, targetBuff, weekBonusList);
        return rate + lent;
    }

    /// <summary>Plain forms weigh half, and what stands behind one no longer counts as a full common attack.</summary>
    public static float CalcCompatiblityBonus(string[]? attackElements, string[] targetRaces,
        BattleBuff? targetBuff, bool isCommonAttack, List<compatibility_mast_VO> weekBonusList)
    {
        var sum = 0f;
        foreach (var word in attackElements ?? [])
        {
            var element = AttackElementConversion(word);
            var isFull = element == word;
            // Once a plain form has come, the flag stays off for the rest of this list, so the
            // order of the words matters. The parameter is a copy, so the second list starts
            // afresh.
            isCommonAttack &= isFull;
            // The weight applies to the whole result, the target's resistance included.
            sum += CalcCompatibility(element, false, isCommonAttack, targetRaces, targetBuff, 1f, weekBonusList)
                * (isFull ? Define.ELEMENT_BONUS : Define.NORMAL_ATTACK_ELEMENT_BONUS);
        }
        return sum;
    }

    /// <summary>
    /// The result is a sum of shares, below zero when resistance outweighs the bonuses. The debuff
    /// rate scales only the resistance, not the bonuses of the races.
    /// </summary>
    public static float CalcCompatibility(string attackElement, bool isElementAttackBuff, bool isFullElementCommonAttack,
        string[] targetRaces, BattleBuff? targetBuff, float debuffRate, List<compatibility_mast_VO> weekBonusList)
    {
        var withstood = targetBuff is null ? 0f : CalcCompatibilityForBuff(attackElement, targetBuff) * debuffRate;
        // An element without rows has no bonus against anybody, but the target's resistance still
        // counts.
        if (compatibility_mast_Proxy.GetRaceBonusList(attackElement) is not { } rows)
            return withstood;
        var sum = 0f;
        foreach (var race in targetRaces)
        {
            if (!rows.TryGetValue(race, out var row))
                continue;
            // Lent elements and full common attacks get the row's extra rate: a bonus of 0.5 with
            // a rate of 2 counts as 1.
            sum += isElementAttackBuff || isFullElementCommonAttack ? row.bonus * row.element_buff_bonus_rate : row.bonus;
            // It is the running sum that is asked, not this row's bonus. While it is above zero a
            // row is noted even if it is already there, so the list may hold a row twice;
            // otherwise a row goes in only once.
            if (sum > 0f || !weekBonusList.Contains(row))
                weekBonusList.Add(row);
        }
        return withstood + sum;
    }

    /// <summary>
    /// Resistance is in percent and lowers the rate: a sum of 20 gives -0.2. The buff is found by
    /// adding the element's number to the first id, so these ids must keep the order of the
    /// elements.
    /// </summary>
    public static float CalcCompatibilityForBuff(string attackElement, BattleBuff targetBuff) =>
        -targetBuff.GetBuffParamSum(BUFF_ID.ELEMENT_DEF_ADDUP_START + (int)BattleUtili.StringToAttackElement(attackElement), 1f) / 100f;

    /// <summary>The element that a plain form stands for; any other word stays.</summary>
    public static string AttackElementConversion(string attackElement) => s_PlainForms.GetValueOrDefault(attackElement, attackElement);

    /// <summary>
    /// A word without an entry, such as a plain form that was not converted, leaves the power
    /// unchanged at 1.
    /// </summary>
    public static float CalcElementSkillPowerUp(string attackElement, BattleBuff attackerBuff) =>
        s_SkillPowerUps.TryGetValue(attackElement, out var id) ? attackerBuff.GetBuffParamSumMul(id, 1f) : 1f;

    /// <summary>An element that is named twice counts twice.</summary>
    public static float CalcElementSkillPowerUpBuffBonus(string[]? attackElements, string[]? attackElements2, BattleBuff? attackerBuff)
    {
        var rate = 1f;
        if (attackerBuff is null)
            return rate;
        // Only what exceeds 1 is added, so rates of 1.2 and 1.3 make 1.5 and not 1.56. A missing
        // list adds nothing.
        foreach (var element in attackElements ?? [])
            rate += CalcElementSkillPowerUp(element, attackerBuff) - 1f;
        foreach (var element in attackElements2 ?? [])
            rate += CalcElementSkillPowerUp(element, attackerBuff) - 1f;
        return rate;
    }
}
