/*
 * Takes one hit on a character from arrival to reaction. Damage wraps the argument in a Hit, which
 * the later steps read and fill in, and first settles the result, either as told or by reckoning
 * it. The order then matters: old ice and debuffs go, new buffs come, health is taken, the
 * attacker is remembered, and only then does React change the motion. Refused and missed hits
 * return early and skip the rest. Buffs in m_Buff have a say on the way, as virtual health, guts,
 * guards and counters.
 */
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;

namespace Tomoshibi;

/// <summary>A hit arrives: what it costs, what it brings, and whether one reacts.</summary>
public partial class BattleCharacterBase
{
    const float BesideGround = 1f;
    const float NoticeDelay = 0.2f;
    const float Percent = 100f;

    /// <summary>One hit with what it has turned out to be.</summary>
    sealed class Hit(DamageArg arg)
    {
        public readonly DamageArg Arg = arg;
        public readonly BattleAttackData? Row = arg.AttackData;
        /// <summary>
        /// Damage fills this in after the early refusals. Before that, IsBreak would fail on a
        /// COOL_TIME_THROW hit.
        /// </summary>
        public BattleDamageUtili.DamageResult Result = null!;
        /// <summary>Where its signs appear, and where the target stands for them.</summary>
        public Vector3 Place = arg.HitPos, OwnPlace;
        public bool IsNoDamage, IsArmor, IsCleared, HasMode;
        public int NoEffectCount;

        /// <summary>
        /// A flag counts whether the attack row or the skill carries it; with neither present it is
        /// false.
        /// </summary>
        public bool Has(ATTACK_CHARACTERISTIC word) => Row?.Characteristic.HasFlag(word) == true || Arg.Skill?.Characteristic.HasFlag(word) == true;
        public bool Has(ATTACK_CHARACTERISTIC_2 word) => Row?.Characteristic2.HasFlag(word) == true || Arg.Skill?.Characteristic2.HasFlag(word) == true;
        public bool IsBreak => Has(COOL_TIME_THROW) && (Result.m_IsGuardBreak || Result.m_IsSuperArmorBreak);
        /// <summary>It was to clear something, and there was nothing.</summary>
        public bool IsIdleClearing => Has(CLEAR_DEBUFF) && !IsCleared;
    }

    bool IsOwnPlayer => this == Battle.Player;

    /// <summary>Null when the hit did nothing at all.</summary>
    public virtual BattleDamageUtili.DamageResult? Damage(DamageArg arg)
    {
        // A spared hit gives an empty result, not null.
        if (IsSparedInRace(arg))
            return new();
        var hit = new Hit(arg) { OwnPlace = Node.Position };
        PlaceHit(hit);
        var row = hit.Row;
        hit.HasMode = row is not null && row.DamageMode != CHARA_MODE.NONE;
        hit.IsNoDamage = row?.IsNoDamage == true || HasBuff(BUFF_ID.HYPER_ARMER);
        // Without a damage mode, a hit that does no damage must still bring something. A row that
        // is itself harmless and has one buff goes on, while a damaging row blanked out by
        // HYPER_ARMER is dropped together with its buffs.
        if (row is not null && !hit.HasMode && hit.IsNoDamage && !(row.IsNoDamage && (row.Buffs is { Count: > 0 } || hit.Has(NO_DAMAGE_HIT_STOP))))
            return null;
        if (row is not null && Hp <= 0f && hit.Has(NO_HIT_CORPSE))
            return null;

        // A told result wins over reckoning, and Sound alters that same object. Without one,
        // attacker and row must both be present.
        hit.Result = arg.DamageRes is { } told ? Sound(told) : BattleDamageUtili.Damage(arg.Attacker!, row!, arg.Skill, this, arg.DamageRate);
        var result = hit.Result;
        if (arg.DamageRes is null && result.m_IsWeakness && this is BattleEnemy enemy)
            enemy.SetWeeknessType(result.m_ElementBuff is not null);
        if (result.m_IsMiss)
        {
            if (row?.IsShowDamage == true)
                ShowNumber(hit);
            Battle.SoundManager.PlaySe(Define.MISS_SE, hit.Place, 1f, row?.HitSePitch ?? 1f);
            return result;
        }
        hit.IsArmor = result.m_IsArmor || (result.m_IsSuperArmor && this is BattlePlayer);
        if (hit.HasMode)
        {
            if (!result.IsAnyGuard)
                OnDamageMotionEvent?.Invoke(this);
            // Comes before TakeBuffs, so that ice brought by this very hit isn't broken by it. The
            // clearing of debuffs below stands before it for the same reason.
            BreakIce();
        }
        hit.IsCleared = hit.Has(CLEAR_DEBUFF) && m_Buff?.DetachBuffOnClearSkill() == true;
        TakeBuffs(hit);
        if (result.m_IsGuard)
            m_Buff?.OnConditionChangeFromChara(BUFF_CONDITION.GUARD);
        if (!hit.IsNoDamage)
            TakeHealth(hit);
        // While the end is shown no spell runs out, and who is held can't fall.
        if (Hp <= 0f)
            BreakIce();
        IsCountered = (IsCountered || result.m_IsCounter) && Hp > 0f;
        // Three refused buffs show at 0, 0.2 and 0.4, so the notices don't all appear at once.
        for (var i = 0; i < hit.NoEffectCount && BattleUI.Instance != null; i++)
            BattleUI.Instance.ShowNoEffect(row, this, NoticeDelay * i);
        if (result.m_IsLuckyHit)
            RewardLuck(hit);
        ShowHitEffects(hit);
        // Has to run before React, because it judges by IsDamageMode as it was before this hit
        // changes the motion.
        Remember(hit);
        if (hit.HasMode)
            React(hit);
        if (hit.Has(TARGET_BLACK))
            m_AnimColor[0]?.ColorToUpdate(Color.Black, 0f, 1f);
        FeelHit(hit, m_Mode == CHARA_MODE.COUNTER && m_ModeTime <= 0f);
        return result;
    }

    public void BreakIce()
    {
        foreach (var id in (BUFF_ID[])[BUFF_ID.FREEZE, BUFF_ID.UPPER_DAMAGE_UNLIMIT_FREEZE, BUFF_ID.EXQUE])
            m_Buff?.DetachBuff(id);
    }

    /// <summary>What somebody else has reckoned may say anything.</summary>
    static BattleDamageUtili.DamageResult Sound(BattleDamageUtili.DamageResult told)
    {
        // NaN would slip through the health checks: Hp - NaN is NaN, and NaN is neither <= 0 nor >
        // MaxHp. Buffs with such values are dropped singly and the others still come.
        if (!float.IsFinite(told.m_Damage))
            told.m_Damage = 0f;
        told.m_Buffs?.RemoveAll(static buff => !float.IsFinite(buff.m_BuffParam) || !float.IsFinite(buff.m_BuffTime));
        return told;
    }

    /// <summary>
    /// In this mode a player is spared the hits of friends. His own hits, indiscriminate attackers
    /// and shadow avatar damage still land.
    /// </summary>
    bool IsSparedInRace(DamageArg arg) =>
        Battle.IsOsdVs && this is BattlePlayer && arg.RootAttacker != null && arg.RootAttacker != this
            && arg.RootAttacker.Region.IsFriend(Region) && !arg.RootAttacker.Region.IsIndiscriminate()
            && !IsShadowAvaterDamage(arg.RootAttacker, arg.AttackData);

    void PlaceHit(Hit hit)
    {
        if (hit.Row is not { } row || hit.Arg.Attacker == null || !HasHomingTargetPos())
            return;
        var attacker = hit.Arg.Attacker;
        // The with binds before the plus, so only the offset's X is turned by MoveSign: an OffsetX
        // of 2 with sign -1 becomes -2 before the attacker's position is added.
        hit.OwnPlace = GetHomingTargetPos(attacker.Node.Position + row.Shape.OffsetPos with { X = row.Shape.OffsetX * attacker.MoveSign }, 0);
        // A hit near the ground moves to the target in X and Z but keeps its height: one at 0.4
        // stays at 0.4.
        if (hit.Place.Y < BesideGround)
            hit.Place = hit.OwnPlace with { Y = hit.Place.Y };
    }

    void ShowNumber(Hit hit)
    {
        // Needs a row; both callers have made sure of it through IsShowDamage.
        if (BattleUI.Instance != null)
            BattleUI.Instance.ShowDamageNumber(hit.Row!, hit.Result, this, hit.Place);
    }

    void TakeBuffs(Hit hit)
    {
        if (hit.Result.m_Buffs is not { } buffs)
            return;
        // A COOL_TIME_THROW hit brings its buffs only when it broke a guard or super armour.
        if (!hit.Has(COOL_TIME_THROW) || hit.IsBreak)
            AttachListBuff(hit.Arg.RootAttacker, hit.Arg.Skill, hit.Arg.Attacker, buffs, out hit.NoEffectCount, hit.Row);
        if (hit.Arg.Attacker != null && !hit.Arg.Attacker.Region.IsFriend(Region))
            OverWriteVoiceKey = Define.VOICE_WEAK;
    }

    void TakeHealth(Hit hit)
    {
        var (row, result, amount) = (hit.Row, hit.Result, hit.Result.m_Damage);
        if (row?.IsShowDamage == true && IsActiveAndEnabled)
            ShowNumber(hit);
        // Asked before anything is taken off, so the answer holds for this blow even if the buff
        // ends with the loss.
        var isSteadfast = HasBuff(BUFF_ID.GUTS_NO_COUNT);
        // What SubBuffParam returns replaces the amount. Heals and slip damage go past virtual
        // health, and the number shown is still that of the result.
        if (row?.IsHeal != true && HasBuff(BUFF_ID.VIRTUAL_HP) && !hit.Has(SLIP_DAMAGE))
            amount = m_Buff!.SubBuffParam(BUFF_ID.VIRTUAL_HP, amount);
        if (result.m_IsKilled || result.m_IsDead)
        {
            Hp = 0f;
            IsDeadly = true;
        }
        else
        {
            // Health already at 0 stays there; otherwise a further hit on the fallen would lift it
            // back to 1.
            var wasZero = Hp == 0f;
            ChangeHealth(hit, amount);
            if (Hp <= 0f && !wasZero)
            {
                // Nobody falls by a number: a blow that may kill says so itself.
                Hp = 1f;
                // With 30 health, 50 damage and no later forms, ChangeHealth leaves 0, which
                // becomes 1 with IsDeadly raised. Slip damage also stops at 1 but doesn't raise
                // it.
                IsDeadly |= !hit.Has(SLIP_DAMAGE);
            }
            else if (Hp > MaxHp)
                Hp = MaxHp;
        }
        if (IsDeadly && !hit.Has(COMBO_NO_KILL))
            HoldOn(isSteadfast);
        // FindAll makes a list of its own, so entries can be detached during the loop. One with
        // Param 30 goes once HpRate is below 0.3.
        if (HasBuff(BUFF_ID.HP_LESS_THAN_DELETE))
            foreach (var entry in m_Buff!.BuffList.FindAll(static entry => entry.BuffId == BUFF_ID.HP_LESS_THAN_DELETE && entry.EnableCondition))
                if (entry.Param / Percent > HpRate)
                    m_Buff.DetachBuff(entry, false, false, false);
        CountCombo(hit);
    }

    /// <summary>
    /// The first kind that fits decides where the amount goes. A loss stops at HealthOfLaterForms:
    /// 130 health less 50 ends at 100 if the later forms hold 100. The Math.Min keeps health
    /// already lower, say 80, from being lifted to that floor.
    /// </summary>
    void ChangeHealth(Hit hit, float amount)
    {
        // A player other than Battle.Player is charged only by a RESERVE_PLAYER_HEAL_HIT, and Tell
        // shows no sign for him.
        var (player, canCharge) = (this as BattlePlayer, IsOwnPlayer || hit.Has(RESERVE_PLAYER_HEAL_HIT));
        void Tell(BattleUIGaugeUp.UP_TYPE kind)
        {
            if (IsOwnPlayer && BattleUI.Instance != null)
                BattleUI.Instance.BattleUIGaugeUp.PlayGaugeUp(kind, amount, hit.Arg.HitPos);
        }
        if (hit.Row?.IsHealHP == true)
        {
            Hp += amount;
            Tell(BattleUIGaugeUp.UP_TYPE.HP);
        }
        else if (hit.Has(HEAL_SPE))
        {
            if (!canCharge || player == null)
                return;
            player.ChargeSuperSkillNum(amount / Percent);
            Tell(BattleUIGaugeUp.UP_TYPE.SPECIAL);
        }
        else if (hit.Has(HEAL_SKILL))
        {
            if (!canCharge || player == null)
                return;
            // The amount isn't shared out: at 50, each filled slot is charged by 0.5.
            for (var i = 0; i < player.Skills.Length; i++)
                if (player.Skills[i] is { } skill)
                {
                    skill.ChargeNum(amount / Percent);
                    Tell(i == 0 ? BattleUIGaugeUp.UP_TYPE.CHAR_SKILL : BattleUIGaugeUp.UP_TYPE.ACCE_SKILL);
                }
        }
        else if (!IsPVPNoDamage)
            Hp = Math.Max(Hp - amount, Math.Min(Hp, HealthOfLaterForms));
    }

    /// <summary>What keeps somebody on his feet.</summary>
    void HoldOn(bool isSteadfast)
    {
        // GORVANE_SKILL_GUTS pays first, then come the means that cost no point here, and GUTS
        // pays only when none of them helps. The || leaves WoodenDummyCtrl unasked while a buff
        // already does the job.
        if (HasBuff(BUFF_ID.GORVANE_SKILL_GUTS))
            m_Buff!.SubBuffParam(BUFF_ID.GORVANE_SKILL_GUTS, 1f);
        else if (isSteadfast || HasBuff(BUFF_ID.HP_RATE_GUTS) || (this is BattlePlayer player && player.WoodenDummyCtrl?.CheckAndSetOnDead(m_Buff) == true))
        {
        }
        else if (HasBuff(BUFF_ID.GUTS))
            m_Buff!.SubBuffParam(BUFF_ID.GUTS, 1f);
        else
            return;
        IsDeadly = false;
    }

    void CountCombo(Hit hit)
    {
        // A heal on a player falls through to the code below and can only report 0 there. Other
        // hits on him end here.
        if (CharacterType is CHARACTER_TYPE.PLAYER or CHARACTER_TYPE.PHOTON_PLAYER && hit.Row?.IsHeal != true)
        {
            if (!hit.Result.IsAnyGuard && !hit.Has(SLIP_DAMAGE))
                Battle.ResetCombo();
            return;
        }
        if (hit.Arg.RootAttacker == null || hit.Arg.RootAttacker.CharacterType is not (CHARACTER_TYPE.PLAYER
            or CHARACTER_TYPE.SHADOW_AVATER or CHARACTER_TYPE.PHOTON_PLAYER or CHARACTER_TYPE.PHOTON_NPC or CHARACTER_TYPE.NPC))
            return;
        var isCounted = hit.Result is { m_IsArmor: false, IsAnyGuard: false, m_IsDead: false }
            && !hit.Has(INVISIBLE_FINISH) && !hit.Has(DESTROY_BLOCK_BOX) && hit.Row?.IsHeal != true;
        Battle.AddCombo(isCounted ? 1 : 0);
    }

    static void RewardLuck(Hit hit)
    {
        if (hit.Arg.RootAttacker is not BattlePlayer lucky)
            return;
        // The luck is the attacker's: his buffs set the rate and his gauge receives it. A sum of 5
        // charges 0.05.
        var rate = lucky.m_Buff?.GetBuffParamSum(BUFF_ID.SUPER_SKILL_GAUGE_UP_LUCKYHIT_UP_RATE, 1f) ?? 0f;
        lucky.ChargeSuperSkillNum(rate / Percent);
        if (lucky.IsOwnPlayer)
            lucky.DrawLuckyHitEffect(hit.Row!, hit.Arg, hit.Place, rate);
    }

    /// <summary>Who did it, and what one does about it at once.</summary>
    void Remember(Hit hit)
    {
        var (row, result, attacker) = (hit.Row, hit.Result, hit.Arg.Attacker);
        var isGuardCounter = result.m_IsGuard && HasBuff(BUFF_ID.GUARD_BULLET_COUNTER);
        var isBulletCounter = (result.IsAnyGuard || (result.m_Damage > 0f && row?.IsHeal != true)) && HasBuff(BUFF_ID.BULLET_COUNTER);
        if (!result.m_IsSuperArmor && !result.m_IsBulletGuard && !isGuardCounter && !hit.IsArmor)
        {
            if (hit.HasMode)
                foreach (var effect in m_ChildEffects.ToArray().Reverse())
                    if (effect != null)
                        effect.OnParentDamageMotion();
            // Turning comes before the counters below, as CreateBulletByBuff takes its direction
            // from IsLeft.
            if (row is not null && !HasBuff(BUFF_ID.NO_DAMAGE_RETURN) && !Invalid.IsNoDamageReturn())
                IsLeft = BattleUtili.IsDamageReturnLeft(attacker, row, this, false);
        }
        // A body that flies into others remembers who sent it.
        var isKept = IsDamageAttack && IsDamageMode && (result.IsAnyGuard || result.m_IsSuperArmor);
        if ((hit.HasMode || result.m_IsGuard) && !isKept)
            (m_DamageRootAttacker, m_DamageAttacker, m_DamageAttackerSkill, m_DamageData, m_DamageResult) =
                (attacker != null ? attacker.RootParent : hit.Arg.RootAttacker, attacker, hit.Arg.Skill, row, result);
        if (isGuardCounter && m_Buff!.GetBuffDataTimeMin(BUFF_ID.GUARD_BULLET_COUNTER) is { } answer)
        {
            // Fired before the entry is detached, since the bullet is built from its parameters.
            // One shot uses up this counter, whereas BULLET_COUNTER loses a point.
            CreateBulletByBuff(answer, this, Battle.EffectParent);
            m_Buff.DetachBuff(answer, false, false, false);
        }
        if (isBulletCounter && m_Buff!.GetBuffDataTimeMin(BUFF_ID.BULLET_COUNTER) is { } shot)
        {
            CreateBulletByBuff(shot, this, Battle.EffectParent);
            m_Buff.SubBuffParam(BUFF_ID.BULLET_COUNTER, 1f);
        }
        if (result.m_IsGuard)
            m_Buff?.SubBuffParam(BUFF_ID.FRONT_GUARD, 1f);
    }

    void React(Hit hit)
    {
        var (row, result, root, attacker) = (hit.Row!, hit.Result, hit.Arg.RootAttacker, hit.Arg.Attacker);
        // Must precede SetDamageTimes, which shortens the times by m_DamageTotalTime.
        if (hit.Has(RESET_COMBO_TIME))
            m_DamageTotalTime = 0f;
        SetDamageTimes(row.DamageTime, hit.Has(NO_WEIGHT) ? 1f : DamageMoveWeight);
        m_IsReceiveDamageDuringMotion = true;
        m_DamageMove = row.DamageMove;
        if (attacker != null)
        {
            // Points from the target towards the origin of the attack. Without an attacker, the
            // forward direction of RootParent serves instead.
            m_DamageVector = (attacker!.Node.Position + row.Shape.OffsetPos - Node.Position).Direction();
            if (attacker.RootParent.m_Buff is { } buffs)
                m_DamageMove *= 1f + buffs.GetBuffParamSum(BUFF_ID.DAMAGE_MOVE_RATEUP, 1f) / Percent;
        }
        else
            m_DamageVector = Vector3.Transform(Vector3.UnitZ, RootParent.Node.Rotation);

        // Read before DamageModeChange, which may bring on the very mode tested here.
        var hasStood = !IsDamageMode && SuperArmor > 0f;
        var isChanged = DamageModeChange(hit.Arg with { DamageRes = result }, out var isUpperBlocked);
        // While game time stands still, a super skill's victim needs to be freed from it to be
        // seen reacting. A body sent flying by a super skill counts like the skill itself.
        var isFrozen = Battle.GameTimeScale <= 0f
            && ((root != null && root!.IsSuperSkill)
                || (attacker != null && attacker!.IsDamageAttack && attacker.m_DamageAttacker != null && attacker.m_DamageAttacker!.IsSuperSkill));
        if (isChanged && isFrozen)
            SetNoGameTimeScale(NO_TIME_SCALE_TYPE.DAMAGE);
        if (isUpperBlocked && hit.NoEffectCount < 1 && BattleUI.Instance != null)
            BattleUI.Instance!.ShowArmored(row, this, 0f);
        if (isChanged)
        {
            ReleaseThrowChild();
            ReleaseThrowChildren(null);
            // A break is an enemy's who had super armour, wasn't yet in a damage mode and has now
            // changed into one.
            if (hasStood && this is BattleEnemy)
                SVO.m_QuestRegisterBattleVO.AddBreak(Id);
        }
        if (result.m_IsKilled)
            OnDead();
        // Players don't flash, because super armour has already set IsArmor for them.
        if (!hit.IsArmor && result.m_IsSuperArmor && !result.m_IsKilled)
            foreach (var color in m_AnimColor)
            {
                color?.Set(new Color(1f, 0f, 0f), false);
                color?.ColorToUpdate(Color.White, 0.4f, 1f);
            }
    }

    /// <summary>Whoever is knocked about without a break is held ever more shortly.</summary>
    void SetDamageTimes(float time, float weight)
    {
        const float decay = 0.0625f;
        m_DamageTime = m_DamageCount = time;
        // Up to 4 times the weight, and at least 1.5, costs nothing. With weight 1 and a total of
        // 12, over is (12 - 4) * 0.0625 = 0.5.
        var over = Math.Max((m_DamageTotalTime - Math.Max(4f * weight, 1.5f)) * decay, 0f);
        m_DamageTimeRevAir = Math.Max(MathF.Sqrt(weight) * (Node.Position.Y * decay + Define.AIR_DAMAGE_DEFAULT_TIME) - over, 0f);
        // The division lets the heavy lose less: time 2 and over 0.5 give 1.5 at weight 1 but
        // 1.875 at weight 4. Weight 0 can't be a divisor, so any excess there gives 0 and none
        // gives the full time.
        m_DamageTimeRevGround = Math.Max(weight > 0f ? time - over / weight : over > 0f ? 0f : time, 0f);
        m_DamageTimeRevUpper = Math.Max(time * MathF.Sqrt(weight) - over, 0f);
    }
}
