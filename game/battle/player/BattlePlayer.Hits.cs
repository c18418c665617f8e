/*
 * Turns a blow into its outcome for both sides. For one that she takes, Damage lets the base
 * reckon it, then fills the gauge and flashes her red, while DamageModeChange picks the motion,
 * from a last stand to death. OnAttackHit books what she lands and, by way of AddTotalDamage, adds
 * a shadow's damage to its parent's. OnDodge slows the world and may change her motion;
 * m_DodgeAttacker and m_IsChangeDodgeAnim, which ModeChange touches too, keep that to once a
 * dodge, and EndDodge restores the speed.
 */
namespace Tomoshibi;

/// <summary>Blows that she takes, lands and dodges.</summary>
public sealed partial class BattlePlayer
{
    const float RedFlashTime = 0.4f;
    const float LuckyDelay = 0.6f;
    const float DodgeDefault = 0.2f;

    /// <summary>
    /// True from the special dodge motion until the next motion of the body takes its place;
    /// ModeChange and EndDodge also clear it.
    /// </summary>
    bool m_IsChangeDodgeAnim;

    public override BattleDamageUtili.DamageResult? Damage(DamageArg arg)
    {
        // Read before base.Damage can change her mode; a blow that finds her already hurt brings
        // no new flash.
        var wasHurt = IsDamage;
        m_WoodenDummyCtrl?.Damage(this);
        var result = base.Damage(arg);
        if (arg.AttackData is not { } row)
            return result;
        if (row.IsHeal)
            UseHealItemCount++;
        if (result is not { } done)
            return result;
        if (CharacterType == CHARACTER_TYPE.PLAYER && done.m_Damage > 0f && !row.IsHeal)
        {
            ChargeSuperSkillGauge(Battle.GameConstSuperSkillAddGaugeDamage, enableBuff: true);
            if (!done.m_IsMiss)
                SVO.m_QuestRegisterBattleVO.m_TotalDamageCount++;
        }
        if (!done.m_IsMiss && row.DamageMode != 0 && !wasHurt && !IsDead && m_AnimColor[0] is { } color)
        {
            color.ColorToUpdate(new(1f, 0f, 0f), 0f, 1f);
            color.ColorToUpdate(Color.White, RedFlashTime, 1f);
        }
        return result;
    }

    public override bool DamageModeChange(DamageArg arg, out bool isUpperBlocked)
    {
        if (!IsPinchVoice && IsPinch)
        {
            IsPinchVoice = true;
            OverWriteVoiceKey = Define.VOICE_PINCH;
        }
        isUpperBlocked = false;
        // The buff's sum is a percentage of life: with 30 she is caught at an HpRate of 0.25,
        // since 30 > 25. Detaching it makes this work once, and without buffs the test is false.
        if (arg.AttackData?.IsNoKill != true && !IsDead && Battle.Player == this && m_Buff?.GetBuffParamSum(BUFF_ID.ZOVURODE_GUTS_PARGE, 1f) > HpRate * 100f)
        {
            m_Buff.DetachBuff(BUFF_ID.ZOVURODE_GUTS_PARGE);
            IsPinchVoice = true;
            OverWriteVoiceKey = "";
            ModeChange(CHARA_MODE.ZOVURODE_BREAK_FLY);
            if (CharacterType == CHARACTER_TYPE.PLAYER)
                Battle.OnBreakPlayer(this);
            return true;
        }
        // IsBreak keeps the effects to the first blow that finds her life empty, whether or not
        // she counts as dead yet.
        if (!IsBreak && HpRate <= 0f)
        {
            IsBreak = true;
            PlayEffects((int)CHARA_MODE.BREAK_FLY);
        }
        if (!IsDead)
            return base.DamageModeChange(arg, out isUpperBlocked);
        ModeChange(HasSuccessor ? CHARA_MODE.DEAD_FLY : CHARA_MODE.DEAD_FLY_LAST);
        return true;
    }

    bool HasSuccessor => !Battle.IsCoop && !Battle.IsDisableChange && CharacterType != CHARACTER_TYPE.NPC
        && (Battle.Map.CurrentMapParam == null || !Battle.Map.CurrentMapParam.m_ForceLoseBattle)
        && Battle.AllPlayer.Exists(other => other != null && other != this && !other.IsDead && other.CharacterType != CHARACTER_TYPE.NPC);

    public void OnAttackHitByCoop(BattleCharacterBase target, BattleDamageUtili.DamageResult? damageRes, bool isDamageAttack) =>
        OnAttackHit(target, damageRes, isDamageAttack);

    public override void OnAttackHit(BattleCharacterBase target, BattleDamageUtili.DamageResult? damageRes, bool isDamageAttack)
    {
        if (damageRes is not { } done)
            return;
        // CopyInitForShadow gives a shadow no race record of its own, so its parent's is used.
        var owner = IsShadowAvater && m_ShadowAvaterParent != null ? m_ShadowAvaterParent : this;
        var race = owner.m_PvpCtrl;
        var isGimmick = target is BattleGimmick;
        var fillsGauge = !done.m_IsSuperSkill && !isDamageAttack;
        if (done is { m_Damage: > 0f, m_IsDead: false })
        {
            if (fillsGauge)
                ChargeSuperSkillGauge(Battle.GameConstSuperSkillAddGaugeAttackHit, enableBuff: true);
            // Outside a race the damage counts; inside one, only before the goal and not against a
            // gimmick.
            if (race is null || !race.IsGoal && !isGimmick)
                AddTotalDamage(done.m_Damage, done.m_DamageOverKill);
        }
        if (fillsGauge && done.m_IsKilled)
            ChargeSuperSkillGauge(Battle.GameConstSuperSkillAddGaugeKill, enableBuff: true);
        // Keeps the nearest living target: a farther one takes over only when there is no old one
        // or it is dead.
        if (m_LastTarget == null || m_LastTarget.IsDead || DistanceTo(target) < DistanceTo(m_LastTarget))
            m_LastTarget = target;
        if (race is null || !done.m_IsKilled)
            return;
        if (IsAttackEnable)
            race.CheckItem(target);
        if (!race.IsGoal && !isGimmick)
            race.TotalKill++;
    }

    float DistanceTo(BattleCharacterBase other) => Vector3.DistanceSquared(Node.Position, other.Node.Position);

    public void AddTotalDamage(float damage, float overDamage)
    {
        TotalDamage += damage;
        // A blow of 100 with 30 beyond what life was left adds 100 above and 70 here.
        TotalDamageNoOverKill += damage - overDamage;
        if (m_ShadowAvaterParent != null)
            m_ShadowAvaterParent.AddTotalDamage(damage, overDamage);
        if (Battle.IsOsd && m_PvpCtrl is not null)
            m_PvpCtrl.TotalAttackHitCount++;
    }

    public void DrawLuckyHitEffect(BattleAttackData attackData, DamageArg arg, Vector3 effectDispPos, float luckyHitGaugeUpRate)
    {
        Battle.m_BattleUI.BattleUIGaugeUp.PlayGaugeUp(BattleUIGaugeUp.UP_TYPE.SPECIAL, luckyHitGaugeUpRate, effectDispPos);
        // The buff's word is looked up when the callback runs, so a buff that has ended by then
        // gives no sound.
        StartRoutine(Battle.m_BattleUI.ShowLuckyEffect(attackData, LuckyDelay, () =>
        {
            if (FirstWordOf(BUFF_ID.SUPER_SKILL_GAUGE_UP_LUCKYHIT_RATE, 0) is { } sound)
                Battle.SoundManager.PlaySe(sound, effectDispPos, 1f, 1f);
        }));
    }

    /// <summary>A word of the buff that ends first.</summary>
    string? FirstWordOf(BUFF_ID id, int index) =>
        m_Buff?.GetBuffDataTimeMin(id)?.TryGetStringParam(index, "") is { } word && !word.IsNullOrNullStringOrEmpty() ? word : null;

    /// <summary>The world slows for whoever slips away in time.</summary>
    public override void OnDodge(BattleCharacterBase attacker)
    {
        // A set m_DodgeAttacker means that this dodge has been rewarded; further attacks in it
        // change nothing.
        if (Invalid != INVALID_TYPE.DODGE || CharacterType != CHARACTER_TYPE.PLAYER || m_DodgeAttacker != null)
            return;
        m_DodgeAttacker = attacker;
        var scale = m_BattleMotionData!.TryGetFloatInvalidParam(0, DodgeDefault);
        var time = m_BattleMotionData.TryGetFloatInvalidParam(1, DodgeDefault);
        Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.DODGE, scale, time);
        m_EffectComboRing = Battle.m_BattleUI.ComboRing;
        m_EffectComboRing.Show(this, false, false, false, false, false, () => m_EffectComboRing = null);
        // The slowed world passes only scale × time: with both defaults, 0.2 × 0.2 = 0.04 seconds
        // of its own.
        SetInvalidTime(scale * time);
        if (!HasBuff(BUFF_ID.DODGE_SUCCESS_CHANGE_ANIM) || m_IsChangeDodgeAnim || FirstWordOf(BUFF_ID.DODGE_SUCCESS_CHANGE_ANIM, 0) is not { } motion)
            return;
        SetAnim(0, motion, m_AnimColor[0]);
        SetAnim(1, null, m_AnimColor[1]);
        // Set after the calls above: SetAnim on the body takes a set flag as the sign to play the
        // second word.
        m_IsChangeDodgeAnim = true;
    }

    public void StartDodge() => m_DodgeAttacker = null;

    public void EndDodge()
    {
        Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.DODGE, 1f, -1f);
        if (m_EffectComboRing != null)
            m_EffectComboRing.Close();
        m_IsChangeDodgeAnim = false;
    }

    public override bool SetAnim(Skeleton? anim, string? name, BattleEventObjectColor? eventObj)
    {
        if (HasBuff(BUFF_ID.FORM_CHANGE) && !IsSkill && !string.IsNullOrEmpty(name) && anim != null)
        {
            name = motion_anim_mast_Proxy.Get_anim(Id, name);
            // The "02_" motion is taken if the figure has one; otherwise the name from the master
            // stays.
            if (anim.HasAnimation("02_" + name))
                name = "02_" + name;
        }
        // Only the body uses up the flag, so a motion set on the effect figure first does not lose
        // the second word.
        if (m_IsChangeDodgeAnim && anim == m_Anim && HasBuff(BUFF_ID.DODGE_SUCCESS_CHANGE_ANIM))
        {
            name = FirstWordOf(BUFF_ID.DODGE_SUCCESS_CHANGE_ANIM, 1) ?? name;
            m_IsChangeDodgeAnim = false;
        }
        return base.SetAnim(anim, name, eventObj);
    }
}
