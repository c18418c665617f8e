/*
 * Turns one roll of a hit into a number and tells through out values which armour held. DamageOnce
 * packs its input into a Hit, which every helper reads, and returns at once if GetSetDamage names
 * a fixed amount. Otherwise power, strength, bonus and kind rates are multiplied into a raw value,
 * which then passes armour, defence, chance, constants, taken rates, absorption and limits. That
 * order matters, since each step works on the number left by the one before, and the armour flags
 * are revised on the way.
 */
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;
using static Tomoshibi.BattleDefine.BUFF_ID;

namespace Tomoshibi;

/// <summary>One roll of a hit, from the attacker's strength to the number that is taken.</summary>
public static partial class BattleDamageUtili
{
    enum HitKind { Common, EquippedSkill, CharacterSkill, OtherSkill, SuperSkill }

    /// <summary>Who strikes whom with what. Buffs and bonuses are those of the root, whoever sent the striker out.</summary>
    readonly record struct Hit(BattleCharacterBase Attacker, BattleAttackData Row, BattleSkill? Skill,
        BattlePlayer? SuperSkillPlayer, BattleCharacterBase Target, bool IsCritical, bool IsBackAttack)
    {
        /// <summary>
        /// Worked out once, when the Hit is built. A copy made by a with expression keeps these
        /// values, so changing Attacker, Skill or SuperSkillPlayer that way would leave Root,
        /// Player and Kind behind.
        /// </summary>
        public BattleCharacterBase Root { get; } = Attacker.RootParent;
        public BattlePlayer? Player { get; } = Attacker.RootParent as BattlePlayer;
        public bool IsHeal { get; } = Row.IsHeal;
        public HitKind Kind { get; } = KindOf(Skill, Attacker.RootParent as BattlePlayer, SuperSkillPlayer);

        public bool Has(ATTACK_CHARACTERISTIC characteristic) => Row.Characteristic.Exists(characteristic);
        public bool Has(ATTACK_CHARACTERISTIC_2 characteristic) => Row.Characteristic2.Exists(characteristic);
    }

    public static float DamageOnce(BattleCharacterBase attacker, BattleAttackData attackData, BattleSkill? skillData, BattlePlayer? superSkillPlayer,
        BattleCharacterBase target, bool isCritical, bool isBackAttack, out bool isArmor, out bool isSuperArmor,
        out float addCompatibilityRate, out BattleBuffData? elementAttackBuff, float finalDamageRate)
    {
        (isArmor, isSuperArmor, addCompatibilityRate, elementAttackBuff) = (false, false, 0f, null);
        var hit = new Hit(attacker, attackData, skillData, superSkillPlayer, target, isCritical, isBackAttack);
        // A fixed amount leaves here and so skips armour, defence, chance, limits and the
        // truncation at the end.
        if (GetSetDamage(hit, ref isArmor, ref isSuperArmor) is { } set)
            return set;

        var power = GetPower(hit);
        var (strength, addition, rate, elements) = GetStrength(hit);
        var weakPoints = new List<compatibility_mast_VO>();
        addCompatibilityRate = CalcCompatibility(attacker, attackData, skillData, superSkillPlayer, elements, attackData.attack_elements,
            hit.Player != null ? hit.Player.ElementAttackBuffCtrl : null, target.Races, target.Buff, out elementAttackBuff, weakPoints);
        var bonus = GetBonus(hit, addCompatibilityRate);
        var (attackRate, resist) = GetKindRates(hit);
        // Bonuses are added to each other first and multiplied only as one sum: a bonus of 1.4 and
        // a chain buff of 20 percent give 1.6, not 1.68.
        var raw = rate * (addition + strength) * power * Battle.GameConstPowerRate
            * (bonus + Sum(hit.Root, CHAIN_ATTACK_DAMAGE_RATE_UP) / 100f) * attackRate * (1f - resist);

        if (!hit.IsHeal && !target.IsNoArmor && !isCritical)
        {
            // This compares the value before defence. An armoured hit goes on as 1, and the super
            // armour test below then sees that 1 and not the former value.
            if (raw < target.Armor && !attackData.CheckArmorless(target, false))
                (raw, isArmor) = (1f, true);
            isSuperArmor = raw < target.SuperArmor && !attackData.CheckArmorless(target, true);
        }
        var damage = Defend(hit, raw);
        if (!isArmor && !hit.IsHeal)
            damage *= Dice.Range(Battle.GameConstRandDamageRateMin, Battle.GameConstRandDamageRateMax);
        // Constants come after defence and the random factor, so neither changes them, but the
        // taken rate does: 80 damage, 20 constant and a rate of 1.5 make 150.
        damage = (damage + GetConstant(hit)) * GetTakenRate(hit, finalDamageRate);
        damage = Absorb(hit, damage, ref isSuperArmor);
        // Constants and rates may have lifted an armoured hit above 1 again. Then the armour
        // didn't hold: the flag falls, and the hit is limited below like any other. If it did
        // hold, the damage is 1 and both limits and minimum are passed over.
        if (isArmor)
        {
            isArmor = damage <= 1f;
            damage = Math.Max(damage, 1f);
        }
        if (!isArmor)
        {
            var (start, end) = GetLimits(hit, weakPoints);
            damage = DecayWithGomperz(damage, start, end);
            // The minimum comes after the decay and counts for heals too. Above 1 it isn't a fixed
            // floor but the upper end of a new roll that starts at 1.
            var least = Battle.GameConstMinDamage;
            if (damage < least)
                damage = least > 1 ? Dice.Range(1, least) : least;
        }
        // Unlike SuperArmor above, this buff is measured against the finished damage, after
        // defence and limits, so it can't be moved further up. It changes only the flag, not the
        // number.
        if (!hit.IsHeal && !target.IsNoArmor && !isCritical && target.HasBuff(DAMAGE_SUPER_ARMOR)
            && damage < Sum(target, DAMAGE_SUPER_ARMOR) && !attackData.CheckArmorless(target, true))
            isSuperArmor = true;
        return MathF.Truncate(damage);
    }

    static HitKind KindOf(BattleSkill? skill, BattlePlayer? player, BattlePlayer? superSkillPlayer)
    {
        // A skill without m_AccessoryVo counts as no skill. The answer is a promise to later code:
        // SuperSkill means that SuperSkillPlayer is set, and the three skill kinds mean that Skill
        // and its m_AccessoryVo are. GetStrength relies on this with its ! marks.
        if (skill?.m_AccessoryVo is null)
            return superSkillPlayer == null ? HitKind.Common : HitKind.SuperSkill;
        return player == null ? HitKind.OtherSkill : skill == player.Skill ? HitKind.EquippedSkill
            : skill == player.CharacterSkill ? HitKind.CharacterSkill
            : HitKind.OtherSkill;
    }

    /// <summary>Some blows do what they say, whoever strikes them; null for all others.</summary>
    static float? GetSetDamage(in Hit hit, ref bool isArmor, ref bool isSuperArmor)
    {
        // The first match wins, so the order is a rule. The constant and healing cases stand
        // before HYPER_ARMER and aren't stopped by it, while MAX_HP_RATE_DAMAGE stands behind it
        // and comes to 0 there.
        var power = hit.Row.Power;
        if (hit.Has(CONST_DAMAGE) && power == 0f)
            return Math.Max(hit.Row.ConstPower, Battle.GameConstMinDamage);
        // Overkill doesn't count: a stored result of 500 damage with 100 overkill and a power of
        // 20 gives 400 * 20 / 100 = 80. Without a stored result it is 1.
        if (hit.Has(DAMAGE_RATE_HEAL_HP))
            return hit.Attacker.DamageResultData is { } taken ? Math.Max((taken.m_Damage - taken.m_DamageOverKill) * power / 100f, 1f) : 1f;
        if (hit.Has(USE_HALVING_MAX_HP_RATE_HEAL))
        {
            if (hit.Attacker is not BattlePlayer healer)
                return 0f;
            // The first use has full power and each later one half of the one before: with a power
            // of 40, the third use divides by 2 to the power of 2 and gives 10 percent of MaxHp.
            if (hit.Skill is { SkillUseCount: > 1 } used)
                power /= MathF.Pow(2f, used.SkillUseCount - 1);
            return Math.Max(power / 100f * healer.MaxHp, 1f);
        }
        if (hit.Target.HasBuff(HYPER_ARMER))
        {
            isArmor = true;
            return 0f;
        }
        if (IsAmongFriends(hit.Attacker, hit.Row, hit.Target))
        {
            isSuperArmor = hit.Target.Buff is not null && !hit.Row.CheckRaidArmorless(hit.Target)
                && (Sum(hit.Target, DAMAGE_CONST_SUB_AND_ARMOR) > 0f || Sum(hit.Target, DAMAGE_SUPER_ARMOR) > 0f);
            return 1f;
        }
        return hit.Has(MAX_HP_RATE_DAMAGE) ? hit.Target.MaxHp * power / 100f : null;
    }

    /// <summary>The blow's own power, with what the person has learnt.</summary>
    static float GetPower(in Hit hit)
    {
        var power = hit.Row.Power;
        var player = hit.Player;
        if (player == null)
            return power;
        // Learnt power is added before the boost multiplies, so the boost raises it too: 100 and
        // 20 learnt at a boost rate of 1.5 give 180. EX_ATK1 gets the general EX bonus and its
        // own, EX_ATK2 only the general one.
        if (hit.Has(SWITCH_ATTACK))
            power += player.ReviseCtrl.GetReviseValue(CharaReviseType.SWITCH_ATTACK_POWER_UP);
        if (hit.Has(EX_ATK1))
            power += player.ReviseCtrl.GetReviseValue(CharaReviseType.EX_ATTACK_POWER_UP)
                + player.ReviseCtrl.GetReviseValue(CharaReviseType.EX_ATTACK1_POWER_UP);
        if (hit.Has(EX_ATK2))
            power += player.ReviseCtrl.GetReviseValue(CharaReviseType.EX_ATTACK_POWER_UP);
        if (hit.Has(COMMON_THROW_BOOST))
            power += player.ReviseCtrl.GetReviseValue(CharaReviseType.COMMON_THROW_POWER_UP);
        return hit.Has(BOOST_ATTACK) && player.HasBuff(ATTACK_POWER_BOOST) ? power * Rate(player, ATTACK_POWER_BOOST) : power;
    }

    /// <summary>What stands behind the blow: the attacker's strength, what is added to it, the rate of both, and the elements of a skill.</summary>
    static (float Strength, float Addition, float Rate, string[]? Elements) GetStrength(in Hit hit)
    {
        var root = hit.Root;
        var attack = hit.Attacker.Atk * Battle.GameConstAtkRate;
        // Each rate has its own 1 in it, so one is taken off to add only the gains: 1.2 and 1.3
        // give 1.5, and two rates of 1 stay 1. The great art below joins three rates and therefore
        // takes off 2. Another rate in such a sum needs another 1 taken off.
        if (hit.Kind == HitKind.Common)
            return (attack, 0f, Rate(root, COMMON_POWER_ATTENUATION_RATE_UP, 0.5f) + Rate(root, COMMON_POWER_UP_ACTIVE) - 1f, null);
        if (hit.Kind == HitKind.SuperSkill)
        {
            var user = hit.SuperSkillPlayer!;
            return (attack * user.SuperSkillRevision * Battle.GameConstRevisionRate + user.SuperSkillPower, Sum(root, SUPER_SKILL_POWER_ADD_UP),
                Rate(root, SUPER_SKILL_POWER_UP) * (Rate(root, SUPER_SKILL_POWER_ATTENUATION_RATE_UP, 0.5f)
                    + Rate(root, SUPER_SKILL_POWER_UP_ACTIVE) + Rate(root, SUPER_SKILL_POWER_BUFF_UP_ACTIVE) - 2f),
                user.CharacterVo?.super_skill_attack_elements);
        }
        var skill = hit.Skill!;
        var elements = skill.m_AccessoryVo!.attack_elements;
        var strength = skill.Power + attack * skill.Revision * Battle.GameConstRevisionRate;
        // Skills of kind OtherSkill get no power buffs from the root. The test for Buff also
        // covers the element bonus at the end, which is handed root.Buff.
        if (hit.Kind == HitKind.OtherSkill || root.Buff is null)
            return (strength, 0f, 1f, elements);
        var (addition, rate) = hit.Kind == HitKind.EquippedSkill
            ? (Sum(root, SKILL_POWER_ADD_UP),
                Rate(root, SKILL_POWER_UP) * (Rate(root, SKILL_POWER_ATTENUATION_RATE_UP, 0.5f) + Rate(root, SKILL_POWER_UP_ACTIVE) - 1f))
            : (Sum(root, CHARACTER_SKILL_POWER_ADD_UP),
                Rate(root, CHARACTER_SKILL_POWER_UP)
                    * (Rate(root, CHARACTER_SKILL_ATTENUATION_RATE_UP, 0.5f) + Rate(root, CHARACTER_SKILL_POWER_UP_ACTIVE) - 1f));
        return (strength, addition, rate * CalcElementSkillPowerUpBuffBonus(elements, hit.Row.attack_elements, root.Buff), elements);
    }

    /// <summary>One, and what the moment adds: a critical roll, a weak point, the combo, the target's back, its flight, its ice.</summary>
    static float GetBonus(in Hit hit, float compatibility)
    {
        var (root, target) = (hit.Root, hit.Target);
        var bonus = 1f;
        if (hit.IsCritical)
        {
            // A CRITICAL buff without CRITICAL_ONLY replaces the rate from base and status; it
            // isn't added to it. Resistance then cuts only this part: a rate of 0.5 against a
            // resistance of 20 adds 0.4 to the bonus.
            var critical = root.HasBuff(CRITICAL) && !root.HasBuff(CRITICAL_ONLY)
                ? Sum(root, CRITICAL) / 100f
                : Battle.GameConstCriticalDamageBaseRate
                    + (hit.Attacker.Critical + hit.Row.Critical) * Battle.GameConstCriticalDamageStatusRate * Battle.GameConstCtrRate;
            bonus += critical * (1f - target.GetCriticalResist() / 100f);
        }
        bonus += compatibility;
        if (hit.Player != null)
            bonus += Battle.ComboDamageAddRate;
        if (hit.IsBackAttack)
            bonus += Sum(root, BACK_ATTACK_DAMAGE_RATE_UP) / 100f;
        if (target.IsAir || target.IsFlyingBuff)
            bonus += Sum(root, AIR_ATTACK_DAMAGE_RATE_UP) / 100f;
        if (root.HasBuff(TARGET_FREEZE_STATE_POWER_RATEUP)
            && (target.HasBuff(FREEZE) || target.HasBuff(UPPER_DAMAGE_UNLIMIT_FREEZE) || target.HasBuff(FROST_BITE)))
            bonus += Sum(root, TARGET_FREEZE_STATE_POWER_RATEUP) / 100f;
        return bonus;
    }

    /// <summary>How good the person is at this kind of attack and how well the target withstands it: the mean of all that apply.</summary>
    static (float AttackRate, float Resist) GetKindRates(in Hit hit)
    {
        var (rates, resists) = (default(Mean), default(Mean));
        var own = hit.Player != null ? hit.Player.CharacterVo?.m_chara_attack_rate_mast_VO : null;
        var withstood = hit.Target.EnemyResistMastVo;
        if (hit.Has(THROW))
        {
            // A body bullet has its own resistance, added further down, so throw_resist is left
            // out for it and isn't averaged in as well.
            rates.Add(own?.throw_attack_rate);
            if (!hit.Row.IsBodyBullet)
                resists.Add(withstood?.throw_resist);
        }
        if (hit.Has(BOW_ATTACK))
            resists.Add(withstood?.bow_attack_resist);
        if (hit.Row.IsBodyBullet)
            resists.Add(withstood?.throw_bullet_resist);
        if (hit.Target.Node.Position.Y >= Battle.GameConstHighAttack)
            resists.Add(withstood?.high_attack_resist);
        if (hit.Player != null)
        {
            foreach (var word in hit.Row.OtherCharacteristic)
                resists.Add(hit.Target.ExResist?.GetValueOrDefault(word));
            if (hit.Kind == HitKind.SuperSkill)
            {
                rates.Add(own?.spe_skill_attack_rate);
                resists.Add(withstood?.spe_skill_attack_resist);
            }
            else if (hit.Kind != HitKind.Common)
            {
                rates.Add(own?.skill_attack_rate);
                resists.Add(withstood?.skill_attack_resist);
            }
            else if (rates.Count == 0)
            {
                rates.Add(own?.common_attack_rate);
                resists.Add(withstood?.common_attack_resist);
            }
        }
        // With nothing counted the results are 1 and 0, which change nothing in the product.
        // Resistances of 30 and 10 give 0.2, so 0.8 of the blow is left.
        return (rates.Of(1f), resists.Of(0f));
    }

    /// <summary>Percentages of which 0 means that none is given.</summary>
    struct Mean
    {
        /// <summary>
        /// Add changes the struct in place, so it must be called on the variable itself; on a copy
        /// the value would be lost. Skipped zeros don't enter Count and so don't pull the mean
        /// down.
        /// </summary>
        float m_Sum;
        public int Count { get; private set; }

        public void Add(int? percent)
        {
            if (percent is not { } given || given == 0)
                return;
            m_Sum += given / 100f;
            Count++;
        }

        public readonly float Of(float withoutAny) => Count == 0 ? withoutAny : m_Sum / Count;
    }

    /// <summary>Lantern-bearers take a part of a blow, shades take off a fixed amount. Who is weakened below nothing takes more.</summary>
    static float Defend(in Hit hit, float raw)
    {
        var target = hit.Target;
        var defence = target.Def;
        // PENETRATION removes only a positive defence; a negative one stays and still makes the
        // blow heavier. A critical hit leaves just the resisted part: defence 200 at a resistance
        // of 25 becomes 50, and at 0 nothing remains.
        if (hit.IsHeal || defence > 0f && hit.Has(PENETRATION))
            defence = 0f;
        else if (hit.IsCritical && defence > 0f)
            defence *= target.GetCriticalResist() / 100f;
        // Defence -50 gives a share of 1.5. For a player, a defence that comes to 100 after its
        // rate gives 100 / 200, half the blow. Others lose an amount instead, which is subtracted
        // before the share is applied and may bring the result down to 0, not below.
        var (share, amount) = defence <= 0f ? ((100f - defence) / 100f, 0f)
            : target is BattlePlayer ? (100f / (defence * Battle.GameConstPlayerDefRate + 100f), 0f)
            : (1f, defence * Battle.GameConstEnemyDefRate);
        if (!hit.IsHeal)
            amount += Sum(target, DAMAGE_CONST_SUB);
        return Math.Max(share * Battle.GameConstDamageRate * (raw - amount), 0f);
    }

    /// <summary>What comes on top, whatever the defence.</summary>
    static float GetConstant(in Hit hit)
    {
        if (hit.IsHeal)
            return 0f;
        var constant = hit.Row.ConstPower + Sum(hit.Root, DAMAGE_CONST_ADD);
        return hit.Target.HasBuff(DAMAGE_CONST_ADD_ATTACH_PARENT_ONLY)
            ? constant + hit.Target.Buff!.GetBuffParamSumAttachParentOnly(hit.Root, DAMAGE_CONST_ADD_ATTACH_PARENT_ONLY, 1f)
            : constant;
    }

    /// <summary>The last rate of all, from either side. A far attacker may count less.</summary>
    static float GetTakenRate(in Hit hit, float finalDamageRate)
    {
        var rate = finalDamageRate * Share(hit.Root, DAMAGE_RATE);
        var taker = hit.Target is BattleGimmick ? hit.Target : hit.Target.RootParent;
        // A heal on a player ignores the taken rates, while a heal on any other target still goes
        // through them.
        if (taker.Buff is null || hit.IsHeal && hit.Target is BattlePlayer)
            return rate;
        rate *= Share(taker, DAMAGE_TAKEN_RATE) * Share(taker, DAMAGE_TAKEN_RATE_AND_GURAD_EFFECT);
        var distance = MathF.Abs(hit.Target.Node.Position.X - hit.Root.Node.Position.X);
        // Only the distance along X counts, from the target to the root and not to its bullet. The
        // flexible buff brings its own limit, or one screen if it has none, and while it is there
        // the plain SCREEN_OUT buff isn't read.
        if (taker.Buff.GetBuffDataTimeMin(DAMAGE_TAKEN_RATE_SCREEN_OUT_FLEX) is { } flexible)
            return distance > flexible.TryGetFloatParam(0, Define.ONE_SCREEN_MAP_WIDTH) ? rate * Share(taker, DAMAGE_TAKEN_RATE_SCREEN_OUT_FLEX) : rate;
        return distance > Define.ONE_SCREEN_MAP_WIDTH ? rate * Share(taker, DAMAGE_TAKEN_RATE_SCREEN_OUT) : rate;
    }

    /// <summary>Armour that takes off an amount; whoever loses nearly nothing by it keeps his stance.</summary>
    static float Absorb(in Hit hit, float damage, ref bool isSuperArmor)
    {
        // The sum must be the last of the three tests: only then is amount sure to be set once the
        // method goes on.
        if (hit.IsHeal || hit.IsCritical || Sum(hit.Target, DAMAGE_CONST_SUB_AND_ARMOR) is var amount && amount <= 0f)
            return damage;
        damage -= amount;
        // With an amount of 118, 120 damage leaves 2 and goes on unchanged. With 119 it leaves 1,
        // so the result is 1 and the stance may be kept.
        if (damage >= 2f)
            return damage;
        isSuperArmor |= !hit.Target.IsNoArmor && !hit.Row.CheckArmorless(hit.Target, true);
        return 1f;
    }

    /// <summary>Where damage begins to grow slower, and where it ends.</summary>
    static (float Start, float End) GetLimits(in Hit hit, List<compatibility_mast_VO> weakPoints)
    {
        var (start, end) = (Battle.GameConstMaxLimitStartDamage, Battle.GameConstMaxDamage);
        var player = hit.Player;
        // The boost moves only the start, so less of the range is slowed down.
        // DAMAGE_LIMITBREAK_ONCE then replaces both ends, and a boost added before it is lost.
        if (hit.Has(BOOST_ATTACK) && player != null && player.HasBuff(DAMAGE_MAX_LIMIT_BOOST))
            start += (int)Sum(player, DAMAGE_MAX_LIMIT_BOOST);
        if (hit.Has(DAMAGE_LIMITBREAK_ONCE))
            (start, end) = (Battle.GameMaxDamageOnceDeclineLine, Battle.GameMaxDamageOnceValue);
        if (player == null)
            return (start, end);
        var more = player.Buff is null ? 0 : (int)Sum(player, hit.Kind switch
        {
            HitKind.SuperSkill => DAMAGE_MAX_LIMIT_SPECIAL,
            HitKind.Common => DAMAGE_MAX_LIMIT_COMMON_ATTACK,
            HitKind.CharacterSkill => DAMAGE_MAX_LIMIT_CHARA_SKILL,
            _ => DAMAGE_MAX_LIMIT_ACCE_SKILL,
        });
        if (hit.Kind == HitKind.Common && player.Buff is not null)
            more += player.MotionType switch
            {
                CharacterType.AREA => Battle.GameConstDamageLimitOverAreaType,
                CharacterType.DAMAGE => Battle.GameConstDamageLimitOverDamageType,
                _ => 0,
            };
        // The list is the one given to CalcCompatibility, so that call has to come before this
        // one. Every entry adds its bonus for the kind of hit.
        foreach (var weakPoint in weakPoints)
            more += hit.Kind switch
            {
                HitKind.SuperSkill => weakPoint.special_skill_week_damage_limit_bonus,
                HitKind.Common => weakPoint.common_attack_week_damage_limit_bonus,
                HitKind.CharacterSkill => weakPoint.chara_skill_week_damage_limit_bonus,
                _ => weakPoint.acce_skill_week_damage_limit_bonus,
            };
        // Both ends move by the same amount: 10000 and 20000 with 500 more become 10500 and 20500.
        return (start + more, end + more);
    }
}
