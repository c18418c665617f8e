/*
 * Carries a lantern-bearer through one picture. Update clears stale presses, lets UpdateAuto
 * steer, settles a change of character, and runs skills, charge, throws and the answer to a blow
 * before the base update; UpdateAfterPos sets her depth and the pool of light. ModeChange is the
 * gate to a new motion: it reads the old one before calling the base and compares old with new
 * after it. Much of this is passed on to her shadow as well.
 */
namespace Tomoshibi;

/// <summary>One picture of a lantern-bearer's life, around that of every actor.</summary>
public sealed partial class BattlePlayer
{
    BattleAttackData? m_ReversalAttackData;

    protected override void Update()
    {
        // Init runs over several pictures and sets this flag last; before that the skills and rows
        // used below may still be missing.
        if (!m_IsInit)
            return;
        if (Battle.IsOsd)
            m_PvpCtrl?.UpdateManual();
        m_ShadowAvater?.OnPreUpdate();
        // Cleared ahead of UpdateAuto, so a press made there can still reach UpdateReversal in
        // this picture.
        if (IsNpc || IsBerserk)
        {
            // What a mind presses lasts for one picture.
            m_Input.IsAttackButtonPressNow = false;
            m_Input.AttackButtonLastPressTime = IBattleInput.Never;
            m_Input.StickInput = default;
        }
        OldNavMeshMoveType = IsAuto && !m_IsSwitchOutFlag && !IsSwitchIn && !Battle.IsEvent
            && Battle.GameDeltTime > 0f ? UpdateAuto() : NAV_MESH_MOVE_TYPE.NONE;
        // A false ends the picture here, without base.Update or the shadow's post-update; a change
        // that succeeds goes on to the end.
        if (Battle.Player == this && !UpdateSwitch())
            return;
        UpdateSkills();
        if (IsNpc && IsFallEnd)
        {
            ModeChange(CHARA_MODE.WAIT);
            Node.Position = InitialStagePos;
            m_NavMesh?.Warp(InitialStagePos, targetReset: false);
        }
        UpdateCharge();
        m_CommonThrow?.Update();
        m_SpecialSkillSkipCtrl?.Update();
        m_ContinueLimitTimeCtrl?.Update(Battle.GameDeltTimeNoPause);
        UpdateReversal();
        UpdateInvalidTimes();
        base.Update();
        Bob();
        // Dropped only after base.Update: a ModeChange made in there, on the picture of the
        // release, can still hand the charge on through KeepCharge.
        if (m_Input.AttackButtonPressTime <= 0f)
            ForgetCharge();
        m_ShadowAvater?.OnPostUpdate();
        if (Battle.IsOsd)
            m_PvpCtrl?.PostUpdateManual();
    }

    public override void UpdateAfterPos()
    {
        base.UpdateAfterPos();
        StandBehind();
        UpdatePool();
        m_ShadowAvater?.OnUpdateAfterPos();
    }

    /// <summary>Whoever goes along never hides whom the player leads.</summary>
    void StandBehind()
    {
        const float Behind = 1.5f;
        foreach (var figure in (Skeleton?[])[m_Anim, m_EffectAnim])
            if (figure != null)
                figure.Setback = Battle.Player == this ? 0f : Behind;
    }

    /// <summary>Goes out when she lies on the ground for good, and comes back with her.</summary>
    void UpdatePool()
    {
        const float Seconds = 0.4f, Paleness = 0.5f;
        if (m_Pool == null || ImageParam == null)
            return;
        // At 0.02 seconds a picture the step is 0.05, so twenty pictures take the pool from clear
        // to full.
        var step = Battle.GameDeltTimeNoScale / Seconds;
        m_Pool.Color = Color.Lerp(ImageParam.m_Light, Color.White, Paleness) with { A = Math.Clamp(m_Pool.Color.A + (IsDeadEnd ? -step : step), 0f, 1f) };
    }

    public override void SetNoGameTimeScale(NO_TIME_SCALE_TYPE type)
    {
        base.SetNoGameTimeScale(type);
        m_ShadowAvater?.OnSetNoGameTimeScale(type);
    }

    public override void OnChangeTimeScale(bool enableNoTimeScaleFlag)
    {
        base.OnChangeTimeScale(enableNoTimeScaleFlag);
        m_ShadowAvater?.OnChangeTimeScale(enableNoTimeScaleFlag);
    }

    /// <summary>False if there is nothing more to do: she lies there, and nobody takes her place.</summary>
    bool UpdateSwitch()
    {
        if (IsDeadEnd && (Battle.Map.CurrentMapParam.Alive() is { } map && map.m_ForceLoseBattle || Battle.IsDisableChange))
            return false;
        if (!CanSwitch && !IsDeadEnd)
            return true;
        for (var index = 0; index < Math.Min(Battle.BackGroundPlayers.Count, 2); index++)
        {
            // A press is kept for ScaledPreInputTime, so one made shortly before she may switch
            // still counts.
            if (m_Input.CharacterSwitchLastPressTime(index) >= Battle.ScaledPreInputTime)
                continue;
            if (Battle.BackGroundPlayers[index].SwitchCoolTimeRate >= 1f)
            {
                SVO.m_QuestRegisterBattleVO.m_UseSwitchButtonCount++;
                // Spent here, or the same press could switch again in a following picture.
                m_Input.ResetCharacterSwitchButtonLastPress(index);
                ReleaseThrowChild();
                return Battle.SwitchPlayer(index) >= 0;
            }
            if (m_Input.IsCharacterSwitchButtonPressNow(index))
                Battle.SoundManager.PlaySe2D("se028", 1f, 1f);
        }
        if (!IsDeadEnd)
            return true;
        ReleaseThrowChild();
        // Someone must follow the dead: -1 names no place, and the cool time checked above is not
        // asked for here.
        return Battle.SwitchPlayer(-1) >= 0;
    }

    /// <summary>A press while she is hurt pays back, once for each blow.</summary>
    void UpdateReversal()
    {
        var isHurt = (IsDamage || m_DamageCount > 0f) && !IsDead && m_DamageResult is { m_Damage: > 0f };
        if (!isHurt && !IsDamage)
        {
            m_ReversalAttackData = null;
            return;
        }
        if (!m_Input.IsAttackButtonPressNow || m_DamageData == m_ReversalAttackData)
            return;
        // Marks this row as answered; further presses do nothing until another row hurts her or
        // she has recovered.
        m_ReversalAttackData = m_DamageData;
        if (IsDamage)
            PlayEffects((int)CHARA_MODE.BURST_ATTACK);
        if (isHurt)
            PlayEffects((int)CHARA_MODE.DAMAGE_RATE_HEAL_HP);
        m_Input.AttackButtonLastPressTime = IBattleInput.Never;
    }

    void PlayEffects(int id)
    {
        foreach (var row in m_BattleEffect!.GetDatas(id, 0f, null, !Battle.IsCoop))
            PlayEffect(row, 0f, false);
    }

    /// <summary>Whoever floats rises and sinks every half second.</summary>
    void Bob()
    {
        if (!HasBuff(BUFF_ID.BODY_FRYING) || !m_Mode.IsCommon() || m_AnimShiftInv is null
            || m_Buff!.GetBuffDataTimeMin(BUFF_ID.BODY_FRYING) is not { } floating)
            return;
        // EffectTime counts down, so adding this picture's time gives the earlier value, and a
        // shift starts only when a whole step is crossed. With a step of 0.5, going from 2.1 to
        // 1.9 seconds left turns 4 into 3; 3 is odd, so she rises to 0.2.
        var half = (int)(floating.EffectTime / Define.BODY_FRYING_STEP);
        if (half != (int)((floating.EffectTime + Battle.GameDeltTime) / Define.BODY_FRYING_STEP))
            m_AnimShiftInv.ShiftToUpdate(new(0f, half % 2 != 0 ? 0.2f : 0.1f, 0f), Define.BODY_FRYING_STEP, Define.ACCELE_MOVE_RATE_LOW);
    }

    public override void ModeChange(CHARA_MODE mode)
    {
        if (Battle.IsCoop)
            BattleCoopSpecialSkillLockCtrl.OnModeChange(this, mode);
        if (mode.IsCommon() && !mode.IsZuzirariThrow() && m_ThrowChild != null)
            ReleaseThrowChild();
        if (IsDownMotion)
            InvalidTime = Define.DOWN_INVALID_TIME;
        if (mode.IsDash())
            DashInvalidTime = m_Buff?.GetBuffParamSum(BUFF_ID.DASH_INVALID_TIME, 1f) ?? 0f;
        // m_Mode is still the old mode here; a floating figure is put back to no shift in zero
        // time as she leaves the common modes.
        if (!mode.IsCommon() && m_Mode.IsCommon() && HasBuff(BUFF_ID.BODY_FRYING))
            m_AnimShiftInv?.ShiftToUpdate(default, 0f, 1f);
        // Swapped after the tests above, which therefore see the wait that was asked for.
        if (mode.IsWait() && m_IsSwitchOutFlag)
            mode = CHARA_MODE.SWITCH_OUT;
        // Taken before the base replaces it; the charge, the dodge and the race arrow need old and
        // new side by side.
        var old = m_BattleMotionData;
        m_IsChangeDodgeAnim = false;
        base.ModeChange(mode);
        KeepCharge(old, m_BattleMotionData);
        if (m_DodgeAttacker != null && old?.Invalid == INVALID_TYPE.DODGE)
            EndDodge();
        // A new dodge forgets the last attacker, which lets OnDodge answer once more.
        if (m_BattleMotionData?.Invalid == INVALID_TYPE.DODGE)
            m_DodgeAttacker = null;
        if (Battle.IsOsd && CharacterType == CHARACTER_TYPE.PLAYER && Battle.PvpUICtrl.Alive() is { } race)
            race.PlayerArrow!.UpdateMotionData(old, m_BattleMotionData);
        m_ShadowAvater?.OnModeChange();
        if (mode == CHARA_MODE.PVP_WARP_STOP && m_NavMesh is not null)
            OldNavMeshMoveType = NAV_MESH_MOVE_TYPE.NONE;
        if (m_BattleMotionData?.Characteristic.HasFlag(MOTION_CHARACTERISTIC.ANIM_ONE_FRAME_UPDATE) != true || m_Anim == null || m_EffectAnim == null)
            return;
        m_Anim.Advance(0f);
        m_EffectAnim.Advance(0f);
    }
}
