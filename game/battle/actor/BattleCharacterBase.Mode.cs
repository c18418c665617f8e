/*
 * Moves the actor from one mode to the next. ModeChange first lets death, spells and forced
 * motions replace the requested mode, then closes the old mode's movement, attack and time
 * effects, and clears its data rows. Begin does what the new mode needs on entry and runs
 * UpdateMotion with no time passed. Several steps compare m_Mode, still the old mode, with the new
 * one, so their place before or after its assignment matters. ReleaseThrown undoes the tie to a
 * thrower and can also be called from elsewhere.
 */
using static Tomoshibi.BattleDefine.CHARA_MODE;

namespace Tomoshibi;

/// <summary>The one door into another mode.</summary>
public partial class BattleCharacterBase
{
    /// <summary>Enters a mode, or the one that death or a spell puts in its place. Its first rows begin at once.</summary>
    public virtual void ModeChange(CHARA_MODE mode)
    {
        // Effects may drop out of the list while being told, hence the backward walk and the
        // second index check. They hear the requested mode, not the one put in its place.
        for (var i = m_ChildEffects.Count - 1; i >= 0; i--)
            if (i < m_ChildEffects.Count && m_ChildEffects[i] != null)
                m_ChildEffects[i].OnParentModeChange(mode);
        // The innermost runs first and later ones may overrule it: a dead actor with FREEZE that
        // wants to wait gets DEAD_BOUND, then FREEZE or AIR_FREEZE.
        mode = Divert(DivertBySpell(DivertByDeath(mode)));
        OnMotionChanged?.Invoke(mode);
        // Has to run before m_Mode is overwritten, as it needs to see that a thrown mode is being
        // left.
        if (m_Mode.IsThrown() && !mode.IsThrown() && CharacterType != CHARACTER_TYPE.SHADOW_AVATER)
            ReleaseThrown();
        m_Mode = mode;
        m_DebugMode = (int)mode;
        m_ModeTime = 0f;
        if (Battle.IsCoop && UnitId.IsBulletUnitId() && RootParent.IsAttackEnable)
            SA.m_PhotonNetworkCtrl.SendChangeModeBullet((short)RootParent.UnitId, (short)UnitId, mode);

        ShadowSize = HasBuff(BUFF_ID.SHADOW_SIZE) ? m_Buff!.GetBuffDataTimeMin(BUFF_ID.SHADOW_SIZE)!.Param : DefaultShadowSize;
        if (IsDamage)
            m_Buff?.DetachBuff(BUFF_ID.PIYORI);
        if (mode.IsAttack() && HasBuff(BUFF_ID.ATTACK_DELETE_BUFF))
            m_Buff!.DetachBuff(BUFF_ID.ATTACK_DELETE_BUFF);
        // The old rows are handed over for closing here and must not be cleared before; the
        // assignment to null follows below.
        EndMoveData(m_BattleMoveData, isTimeOut: false);
        if (IsAttackEnable && m_AttackCollider != null)
            m_AttackCollider.EndAttackData(m_BattleAttackData, null);
        m_TimeScaleCtrl?.OnEndMotionData(m_BattleMotionData);
        (m_BattleMotionData, m_BattleChainData, m_BattleAttackData, m_BattleEffectData, m_BattleSeData) = (null, null, null, null, null);
        PlaySe(null);
        m_IsReceiveDamageDuringMotion = false;
        Begin(mode);
    }

    CHARA_MODE DivertByDeath(CHARA_MODE mode)
    {
        // The chain row still belongs to the mode being left. Only a dead actor that would return
        // to waiting, or leave that freeze other than by a throw, is diverted.
        var isGettingUp = mode.IsWait() || m_BattleChainData?.Id == (int)DOWN_UPPER_DAMAGE_UNLIMIT_FREEZE && !mode.IsThrown();
        if (!IsDead || !isGettingUp)
            return mode;
        return this is BattlePlayer && Battle.IsCoop && (m_Mode is DEAD_END or DEAD_END_LAST) ? DEAD_END_LAST : DEAD_BOUND;
    }

    CHARA_MODE DivertBySpell(CHARA_MODE mode)
    {
        if (m_Buff is null)
            return mode;
        // Each test sees the result of the one before, so a mode already replaced is replaced
        // again only if it still counts as waiting.
        if (HasBuff(BUFF_ID.STUN) && mode.IsWait())
            mode = STUN;
        if (HasBuff(BUFF_ID.CHARM) && mode.IsWait())
            mode = CHARM;
        if (HasBuff(BUFF_ID.SLEEP) && mode.IsWait())
            mode = SLEEP;
        // Unlike the spells above, these two replace any requested mode, not just waiting.
        if (HasBuff(BUFF_ID.FREEZE) || HasBuff(BUFF_ID.EXQUE))
            return IsAir ? AIR_FREEZE : FREEZE;
        return HasBuff(BUFF_ID.UPPER_DAMAGE_UNLIMIT_FREEZE) && mode != DOWN_UPPER_DAMAGE_UNLIMIT_FREEZE ? UPPER_DAMAGE_UNLIMIT_FREEZE : mode;
    }

    /// <summary>Two spells that end with a motion of their own.</summary>
    CHARA_MODE Divert(CHARA_MODE mode)
    {
        if (m_Buff is null)
            return mode;
        if ((mode.IsWait() || mode is RUN or ATTACK1 or WAKE_2) && m_Buff.TordekaDetachBuffCount > 0)
        {
            m_Buff.TordekaDetachBuffCount = 0;
            // While TORDEKA_VOMIT lasts the skin stays; the count is cleared either way, so the
            // motion is not started again by the next change.
            if (!HasBuff(BUFF_ID.TORDEKA_VOMIT))
            {
                SetAnimSkin(m_Anim, "normal");
                SetAnimSkin(m_EffectAnim, "normal");
            }
            mode = TORDEKA_GERO;
        }
        // The flag waits until the mode being left is a common one or a common attack, or the
        // actor is about to enter WAKE_2. It is then cleared, so it forces one change only.
        if (!m_Buff.IsForceMotionChange || !m_Mode.IsCommon() && mode != WAKE_2 && !m_Mode.IsCommonAttack())
            return mode;
        m_Buff.IsForceMotionChange = false;
        return FORCE_MOTIONCHANGE_START;
    }

    void Begin(CHARA_MODE mode)
    {
        switch (mode)
        {
            case WAIT or WAIT2:
                IsCountered = false;
                m_LastTarget = null;
                if (!Battle.IsCoop)
                    m_RandomTable.Shuffle();
                break;
            case SWITCH_IN_END or SWITCH_IN2_END or SWITCH_IN_TUTO_END:
                m_NavMesh?.Warp(Node.Position, targetReset: true);
                OnSwitchInEndEvent?.Invoke(this);
                break;
            case SWITCH_OUT_END:
                LeaveField();
                // Returns instead of breaking: the node has just been switched off, and no motion
                // is to start on it.
                return;
            case DEAD_END or DEAD_END_LAST:
                OnDeadEnd();
                if (m_BattleUiMiniHp != null)
                    m_BattleUiMiniHp.Close();
                break;
            case SKILL_RECOVERY_SPEED_UP:
                m_Buff?.EffectReset(BUFF_ID.FLOWER_CHARGE);
                break;
        }
        UpdateMotion(0f);
    }

    void LeaveField()
    {
        OnSwitchOutEndEvent?.Invoke(this);
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.Close();
        IsLeft = false;
        Node.Active = false;
        // A snapshot, since an effect may change the list when it hears of the switch.
        foreach (var effect in m_ChildEffects.ToArray())
            if (effect != null)
                effect.OnSwitchOut();
    }

    /// <summary>Whoever held it lets go.</summary>
    public void ReleaseThrown()
    {
        if (m_ThrowParent == null)
            return;
        Node.SetParent(Battle.Node);
        // The actor ends up facing opposite to its thrower. This reads m_ThrowParent, which is why
        // that link is cut last.
        IsLeft = !m_ThrowParent.IsLeft;
        if (m_Shadow != null)
            m_Shadow.Rotation = Quaternion.Identity;
        m_ThrowParent.m_ThrowChild = null;
        ReleasePluralThrow();
        m_ThrowParent = null;
    }
}
