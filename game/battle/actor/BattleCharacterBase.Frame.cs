/*
 * Drives an actor through one frame. Update settles sound, status colour and timer, then takes one
 * of three ways: nearly nothing while time stands still or a cut-in runs, the hit stop, or Act.
 * Act runs motion, animation, turning, colours and buffs, lets FollowChain choose the next mode,
 * and then moves the actor. FollowChain asks CheckCondition whether a pair is open and IsAccepted
 * whether it holds, and hands the mode to ModeChange.
 */
namespace Tomoshibi;

/// <summary>One picture of an actor's life.</summary>
public partial class BattleCharacterBase
{
    protected override void Update()
    {
        if (!IsInit)
            return;
        var deltaTime = GameDeltaTime;
        var isInCutIn = RootParent != null && RootParent.IsCutIn;
        // Sound pauses while time stands still, but not during a cut-in or in SUPER_SKILL_END.
        PauseAudio(deltaTime <= 0f && !isInCutIn && m_Mode != CHARA_MODE.SUPER_SKILL_END);
        if (m_AnimColor[0] is { } bodyColor)
            bodyColor.SecondCurrent = StatusColor;
        // Counted before the ways part, so the timer also runs on during a hit stop.
        if (m_IsTimerActive)
            m_DurationTime += deltaTime;

        if (deltaTime <= 0f || isInCutIn)
        {
            // While the world stands, buffs go on only if one of them counts down by
            // ROOT_ATTACKER_SPECIAL.
            if (m_Buff?.GetBuffByCountDownType(BUFF_COUNT_DOWN.ROOT_ATTACKER_SPECIAL) == true)
                m_Buff.Update(isBackGround: false);
        }
        else if (m_HitStopTime > 0f)
            UpdateHitStop(Battle.GameDeltTimeNoScale);
        else
            Act(deltaTime);
    }

    protected override void LateUpdate() => LateUpdateMove();

    void Act(float deltaTime)
    {
        BodyCollider?.StartParentUpdate();
        m_NavMesh?.Update(deltaTime);
        UpdateMotion(deltaTime);
        UpdateAnim(deltaTime);
        UpdateRot(deltaTime);
        foreach (var color in m_AnimColor)
            color?.UpdateManual(deltaTime);
        if (m_Buff is not null)
        {
            m_Buff.Update(isBackGround: false);
            if (m_BattleUiMiniHp != null)
                m_BattleUiMiniHp.UpdateManual();
        }
        // Asked again here, since the motion or buffs updated above may have begun a hit stop or a
        // cut-in. It comes before the move, so a new mode already moves the actor in this frame.
        if (m_HitStopTime <= 0f && !IsCutIn && !IsLedElsewhere)
            FollowChain(deltaTime);
        UpdateMove(deltaTime);
        if (m_AttackCollider != null)
            m_AttackCollider.UpdateManual(isReset: false);
    }

    /// <summary>Somebody else's bullet: its modes come as messages.</summary>
    bool IsLedElsewhere => Battle.IsCoop && UnitId.IsBulletUnitId() && !RootParent.IsAttackEnable;

    void UpdateAnim(float deltaTime)
    {
        // A negative count means nothing is awaited. From 0.03 with steps of 0.02 it falls to
        // 0.01, then below zero; there it is set to -1, so the end is reported once.
        if (m_IsEndAnimCount < 0f)
            return;
        m_IsEndAnimCount -= deltaTime;
        if (m_IsEndAnimCount > 0f)
            return;
        m_IsEndAnimCount = -1f;
        IsEndAnime = true;
    }

    /// <summary>Of the pairs of the chain row that hold, the last one leads on.</summary>
    void FollowChain(float deltaTime)
    {
        if (m_BattleChainData is not { } chain)
            return;
        // Walks from the back and stops at the first pair accepted, so later pairs have
        // precedence. Conditions and motions share the same index.
        for (var index = chain.NextConditionTypes.Length - 1; index >= 0; index--)
        {
            var condition = chain.NextConditionTypes[index];
            if (!CheckCondition(chain, index) || condition == CONDITION.COPY_ANIME_NOW && BattleCopyOtherCharaAnim == null)
                continue;
            var next = chain.NextMotionIds[index];
            // TestInput may put another condition in its place. IsAccepted still judges the row's
            // own one, while OnConditionChange is told the effective one.
            var effective = condition;
            if (!IsAccepted(condition, next, IsInputCondition(condition) ? TestInput(condition, deltaTime, ref effective) : TestState(condition)))
                continue;
            OnConditionChange(effective, ref next);
            ModeChange(next);
            return;
        }
        // Reached only when no pair led on: an enemy blown about for too long is forced into
        // AIR_DAMAGE.
        if (this is BattleEnemy && m_Mode.IsBlowDamage() && m_ModeTime > Define.BLOW_DAMAGE_FORCE_END)
            ModeChange(CHARA_MODE.AIR_DAMAGE);
    }

    bool IsAccepted(CONDITION condition, CHARA_MODE next, bool isMet)
    {
        // Without buffs the test alone decides. With them, a stick condition leading to waiting or
        // RUN may hold whatever the stick does, and a forced change also breaks off common modes
        // and attacks, or lets WAKE_2 through.
        if (m_Buff is null)
            return isMet;
        if ((m_Buff.TordekaDetachBuffCount > 0 || m_Buff.IsForceMotionChange)
            && (condition is CONDITION.STICK or CONDITION.NO_STICK) && (next.IsWait() || next == CHARA_MODE.RUN))
            isMet = true;
        return isMet || m_Buff.IsForceMotionChange && (m_Mode.IsCommon() || m_Mode.IsCommonAttack() || next == CHARA_MODE.WAKE_2);
    }

    /// <summary>
    /// A shadow may follow only the pair that leads to DEAD_END. For others, BOW_HIT_ATTACK is
    /// closed while the root parent has BOW_PENETRATE.
    /// </summary>
    public virtual bool CheckCondition(BattleChainData chainData, int index) =>
        CharacterType == CHARACTER_TYPE.SHADOW_AVATER
            ? chainData.NextMotionIds[index] == CHARA_MODE.DEAD_END
            : chainData.NextConditionTypes[index] != CONDITION.BOW_HIT_ATTACK || !RootParent.HasBuff(BUFF_ID.BOW_PENETRATE);

    /// <summary>
    /// Called after a pair is accepted and before the mode changes; an override can still replace
    /// the motion through the ref.
    /// </summary>
    public virtual void OnConditionChange(CONDITION cond, ref CHARA_MODE motionId) { }

    /// <summary>A blow that only its own shadow may take.</summary>
    public bool IsShadowAvaterDamage(BattleCharacterBase? rootAttacker, BattleAttackData? attackData) =>
        attackData is not null && CharacterType == CHARACTER_TYPE.SHADOW_AVATER && attackData.GetTargetRegion(rootAttacker) == REGION.MY_PET
        && rootAttacker is BattlePlayer { ShadowAvater.ShadowPlayer: { } shadow } && shadow != null && shadow.UnitId == UnitId;
}
