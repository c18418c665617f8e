/*
 * Turns the buffs listed on an attack into entries of the hit's result. DamageFromAttachBuff goes
 * through them and asks Measure for strength and duration; Measure looks at what kind of hit it
 * was and, for skills, gets the strength from GetSkillPower. Bonuses are read from the attacker's
 * root parent, while a share of attack uses the attacker's own value.
 */
using static Tomoshibi.BattleDefine.BUFF_ID;

namespace Tomoshibi;

public static partial class BattleDamageUtili
{
    /// <summary>Adds the buffs that a hit brings, as strong as the skill behind it.</summary>
    public static void DamageFromAttachBuff(BattleCharacterBase attacker, BattleAttackData attackData, BattlePlayer? rootAttackerPlayer,
        BattleSkill? skillData, BattlePlayer? superSkillPlayer, BattleCharacterBase target, bool IsGuard, DamageResult res)
    {
        // A guarded hit brings no buffs, and the result's list stays as it was, possibly null.
        if (IsGuard || attackData.Buffs is not { } brought)
            return;
        var root = attacker.RootParent;
        res.m_Buffs ??= [];
        float? frozenFor = null;
        foreach (var buff in brought)
        {
            var (param, time) = Measure(attacker, attackData, rootAttackerPlayer, skillData, superSkillPlayer, buff);
            switch ((BUFF_ID)buff.BuffVo.type)
            {
                // Frostbite lasts for the row's own time plus a fixed part, without the skill's
                // extra time. If several buffs freeze, the last one sets it.
                case FREEZE or UPPER_DAMAGE_UNLIMIT_FREEZE: frozenFor = buff.EffectTime + Define.FROST_BITE_TIME; break;
                case BURNING or MULTIPLE_BURNING: param *= Rate(root, ATTACH_BURNING_UP); break;
            }
            res.m_Buffs.Add(new(battle_buff_mast_Proxy.HashOf(buff.BuffVo.id), param, time));
        }
        // Added after the loop, so one hit brings at most one frostbite from here, however many of
        // its buffs freeze.
        if (frozenFor is { } frostBite && root.HasBuff(TARGET_FREEZE_STATE_POWER_RATEUP) && !target.HasBuff(FREEZE_INVALID))
            res.m_Buffs.Add(new(battle_buff_mast_Proxy.HashOf(Define.FROST_BITE_STRING), 1f, frostBite));
    }

    static (float Param, float Time) Measure(BattleCharacterBase attacker, BattleAttackData attackData,
        BattlePlayer? player, BattleSkill? skill, BattlePlayer? superSkillPlayer, BattleAttackData.BattleAttackBuffData buff)
    {
        var (param, time) = (buff.Param, buff.EffectTime);
        // Here the strength is a factor of attack: 0.5 with an attack of 200 gives 100. Leaving
        // early means that no skill adds strength or time.
        if (buff.ParamType == BUFF_PARAM_TYPE.CHARACTER_ATTACK)
            return (attacker.Atk * param, time);
        // A strength near zero in the row leaves it to the skill. Any other value stands, though
        // the skill still lengthens the time.
        var isOpen = MathUtil.IsNear(param, 0f);
        switch (KindOf(skill, player, superSkillPlayer))
        {
            case HitKind.Common: break;
            case HitKind.SuperSkill:
                // Additions come before the rate: power 100, an addition of 20 and a rate of 1.5
                // give 180.
                if (isOpen)
                    param += (Sum(attacker.RootParent, SUPER_SKILL_POWER_ADD_UP) + superSkillPlayer!.SuperSkillPower)
                        * Rate(attacker.RootParent, SUPER_SKILL_POWER_BUFF_UP_ACTIVE);
                time += superSkillPlayer!.SuperSkillBuffTime;
                break;
            case var kind:
                if (isOpen)
                    param += GetSkillPower(attacker.RootParent, attackData, skill!, kind);
                time += skill!.BuffTime;
                break;
        }
        // The sign turns last, so the skill's share becomes negative too.
        return (buff.ParamType == BUFF_PARAM_TYPE.MINUS_NORMAL ? -param : param, time);
    }

    static float GetSkillPower(BattleCharacterBase root, BattleAttackData attackData, BattleSkill skill, HitKind kind)
    {
        // Such a skill counts with its bare power; the root's buffs and the elements don't touch
        // it.
        if (kind == HitKind.OtherSkill)
            return skill.Power;
        var (addition, rate) = kind == HitKind.EquippedSkill ? (SKILL_POWER_ADD_UP, SKILL_POWER_UP) : (CHARACTER_SKILL_POWER_ADD_UP, CHARACTER_SKILL_POWER_UP);
        return (skill.Power + Sum(root, addition)) * Rate(root, rate)
            * CalcElementSkillPowerUpBuffBonus(skill.m_AccessoryVo!.attack_elements, attackData.attack_elements, root.Buff);
    }
}
