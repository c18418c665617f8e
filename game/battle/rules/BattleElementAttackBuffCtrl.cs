/*
 * Keeps the enabled buffs that give attacks an element and works out what they add to one hit.
 * Init fixes a rate from the person's technique and passes the buffs already held to
 * OnConditionChangeBuff, which keeps the list. GetCompatiblityBonus scores the usable entries
 * against a target and returns the strongest. Before Init the rate is 0, and so is any bonus.
 */
namespace Tomoshibi;

/// <summary>Elements that buffs lend to a person's attacks for a while.</summary>
public sealed class BattleElementAttackBuffCtrl
{
    const float RateBase = 7500f;
    const float OwnTechWeight = 7.2f;
    const float SheetTechWeight = 4.8f;

    readonly List<BattleBuffData> m_BuffDatas = [];
    float m_ElementRate;

    public List<BattleBuffData> BuffDatas => m_BuffDatas;
    /// <summary>How much the person makes of them: the less technique somebody has, the more.</summary>
    public float ElementRate => m_ElementRate;

    public void Init(BattlePlayer parent)
    {
        var chara = parent.CharacterVo!;
        var battle = SQ_BattleCtrl.Instance!;
        // Techniques of 500 and 200 give 7500 - (3600 + 960) = 2940, so 2.94 before the battle's
        // limits. The upper limit is applied last and wins if the two cross.
        m_ElementRate = Math.Min(Math.Max((RateBase - (chara.char_max_lv_tech * OwnTechWeight + chara.GetReviseCommonSheetMaxTech() * SheetTechWeight)) / 1000f,
            battle.GameConstElementRateMin), battle.GameConstElementRateMax);
        foreach (var buff in parent.Buff!.BuffList)
            OnConditionChangeBuff(parent, buff, buff.EnableCondition);
    }

    public void OnConditionChangeBuff(BattleCharacterBase parent, BattleBuffData buff, bool enable)
    {
        // Shadow avatars get no entries. Removing a buff that is not listed does nothing, so Init
        // may pass disabled ones too.
        if (parent.CharacterType == BattleCharacterBase.CHARACTER_TYPE.SHADOW_AVATER
            || !buff.BuffId.IsElementCommonAttackBuff() && !buff.BuffId.IsElementAllAttackBuff())
            return;
        if (enable)
            m_BuffDatas.Add(buff);
        else
            m_BuffDatas.Remove(buff);
    }

    public static bool IsEnableCommonAttack(BattleCharacterBase? attacker,
        BattleAttackData? attackData, BattleSkill? skillData, BattlePlayer? superSkillPlayer) =>
        skillData?.m_AccessoryVo is null && attacker != null && superSkillPlayer == null && attackData is { IsHeal: false };

    /// <summary>The buff that helps most and by how much. A target that withstands them all still has its effect, but no buff is named.</summary>
    public (BattleBuffData? Buff, float Rate) GetCompatiblityBonus(BattleCharacterBase attacker, BattleAttackData attackData, BattleSkill? skillData,
        BattlePlayer? superSkillPlayer, string[] targetRaces, BattleBuff? targetBuff, List<compatibility_mast_VO> weekBonusList)
    {
        var isCommonAttack = IsEnableCommonAttack(attacker, attackData, skillData, superSkillPlayer);
        var (best, bestRate) = (default(BattleBuffData), 0f);
        foreach (var buff in m_BuffDatas)
        {
            // Heals, accessory skills and super skills leave only the buffs for all attacks.
            if (buff.BuffId.IsElementCommonAttackBuff() && !isCommonAttack || buff.BuffId.GetElement().ToAttackElementString() is not { } element)
                continue;
            // Param counts as a percentage: a compatibility of 1.5, a rate of 2 and a Param of 20
            // give 0.6.
            var rate = BattleDamageUtili.CalcCompatibility(element, true, false, targetRaces,
                targetBuff, SQ_BattleCtrl.Instance!.GameConstBuffElementDebuffRate, weekBonusList)
                * m_ElementRate * buff.Param / 100f;
            // The first usable buff is taken whatever its rate, and on a tie the earlier one
            // stays.
            if (best is null || rate > bestRate)
                (best, bestRate) = (buff, rate);
        }
        return (bestRate <= 0f ? null : best, bestRate);
    }
}
