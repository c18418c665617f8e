/*
 * Looks up the rows that belong to a motion and clears an actor away when it ends.
 * GetMotionAndAnyData finds the motion row for a mode and time, and the ids in that row lead to
 * the chain, move, attack, effect, colour, rotation and sound rows. Dying goes from OnDead, when
 * health is gone, to OnDeadEnd, when the dying is over, and OnDestroy releases whatever is still
 * held. The buff methods keep effects and displays in step with the buffs, and they share
 * m_ChildEffects and m_Effects with the clean-up.
 */
namespace Tomoshibi;

/// <summary>The rows of a motion, and what remains of an actor at its end.</summary>
public partial class BattleCharacterBase
{
    /// <summary>What is due of a motion at a time. The rows in force go in where a table needs them to tell what came since.</summary>
    public virtual void GetMotionAndAnyData(CHARA_MODE id, float time, out BattleMotionData? motionData, ref BattleChainData? chainData,
        out BattleMoveData? moveData, BattleAttackData? attackData, ref List<BattleAttackData>? attackDatas,
        BattleEffectData? effectData, out List<BattleEffectData>? effectDatas,
        out BattleColorData? colorData, ref BattleRotData? rotData, out BattleSeData? seData, out BattleSkill? skill)
    {
        // An ordinary actor has no skill to report here; an override can supply one and use
        // GetRows with other master data.
        skill = null;
        GetRows(m_BattleMaster!, id, time, out motionData, ref chainData, out moveData, attackData,
            ref attackDatas, effectData, out effectDatas, out colorData, ref rotData, out seData);
    }

    protected void GetRows(BattleMasterData rows, CHARA_MODE id, float time, out BattleMotionData? motionData, ref BattleChainData? chainData,
        out BattleMoveData? moveData, BattleAttackData? attackData, ref List<BattleAttackData>? attackDatas, BattleEffectData? effectData,
        out List<BattleEffectData>? effectDatas, out BattleColorData? colorData, ref BattleRotData? rotData, out BattleSeData? seData)
    {
        // Everything else depends on this row, since it holds the ids for the other tables.
        // Without it there is nothing to look up.
        motionData = rows.m_BattleMotion.Get((int)id, time);
        if (motionData is null)
        {
            chainData = null;
            moveData = null;
            effectDatas = null;
            colorData = null;
            rotData = null;
            seData = null;
            return;
        }
        // The chain row in force goes in and is replaced by the result; the rotation row below is
        // handled in the same way.
        chainData = rows.m_BattleChain.Get(motionData.ChainId, time, chainData);
        moveData = rows.m_BattleMove.Get(motionData.MoveId, time, m_DamageTime,
            m_DamageTimeRevGround, m_DamageTimeRevAir, m_DamageTimeRevUpper, m_MoveStartTime, this);
        attackDatas = rows.m_BattleAttack.GetDatas(motionData.AttackId, time, attackData);
        effectDatas = rows.m_BattleEffect.GetDatas(motionData.EffectId, time, effectData, isStopByCutIn: true);
        // Colour and rotation have no id of their own in the motion: both are found by the effect
        // id, so the three tables must share it.
        colorData = rows.m_BattleColor.Get(motionData.EffectId, time);
        rotData = rows.m_BattleRot.Get(motionData.EffectId, time, rotData);
        seData = rows.m_BattleSe.Get(motionData.SeId, time);
    }

    public virtual BattleAttackData? GetAttackData(int id) =>
        m_BattleMotion?.Get(id, 0f) is { } motion ? m_BattleAttack!.GetEnableAttackData(motion.AttackId) : null;
    /// <summary>
    /// Asks for the row at time 0 with all damage times at 0, so the answer does not depend on how
    /// far the present motion has run.
    /// </summary>
    public virtual BattleMoveData? GetMoveData(int id) =>
        m_BattleMotion?.Get(id, 0f) is { } motion ? m_BattleMove!.Get(motion.MoveId, 0f, 0f, 0f, 0f, 0f, 0f, this) : null;
    public virtual BattleMoveData? GetNextMove(BattleMoveData data) => m_BattleMove?.GetNext(data);
    /// <summary>
    /// The index is a position in the whole table, not an id, and it is not checked here against
    /// the table's length.
    /// </summary>
    public BattleAttackData? GetAttackDataByIndex(int attackDataIndex) => m_BattleAttack?.GetAll()[attackDataIndex];
    public BattleEffectData? GetEffectkDataByIndex(int index) => m_BattleEffect?.GetAll()[index];

    /// <summary>Its health is gone. Whoever killed it may have ended the battle by this.</summary>
    public virtual void OnDead()
    {
        // Detached before the event, so listeners already find the actor without it.
        m_Buff?.DetachBuff(BUFF_ID.DEAD_DELETE_BUFF);
        OnDeadEvent?.Invoke(this);
    }

    /// <summary>Its dying is over. True if somebody takes it over, to use it again.</summary>
    public virtual bool OnDeadEnd()
    {
        if (m_ThrowChild != null)
            ReleaseThrowChild();
        if (IsThrownChildren)
            ReleaseThrowChildren(null);
        // Whoever went without a blow has told nobody yet.
        if (this is BattleEnemy)
            OnDeadEvent?.Invoke(this);
        // Comes before DropFigure, which clears the skeletons whose skins this may still have to
        // reset, and before the effects are destroyed, since it says which of them to spare.
        var kept = EndBuffs();
        if (this is not (BattlePlayer or BattleBullet))
            DropFigure();
        // Walks a copy, so an effect may leave the list while it is being destroyed without
        // upsetting the loop.
        foreach (var effect in m_ChildEffects.ToArray())
            if (effect != null && !kept.Contains(effect))
                effect.DestroySelf(false);
        if (kept.Count == 0)
            m_ChildEffects.Clear();
        else
            m_ChildEffects.RemoveAll(static effect => effect == null);
        // An effect that lives on must not report its end to an actor that is already cleared
        // away, so the callback is removed, but only where it is this actor's own.
        foreach (var effect in m_Effects)
            if (effect != null && effect.OnComplete == OnEffectDelete)
                effect.ResetComplete(null);
        LeaveBone();
        // Read before the call, because a listener may remove itself during it and the event would
        // then look as if nobody had taken the actor.
        var isTaken = OnDeadEndEvent is not null;
        OnDeadEndEvent?.Invoke(this);
        // A player's node is neither destroyed nor switched off here; for others it is destroyed
        // if nobody takes it, and made inactive.
        if (this is BattlePlayer)
            return isTaken;
        if (!isTaken)
            Destroy(Node);
        Node.Active = false;
        return isTaken;
    }

    /// <summary>What a lantern-bearer keeps beyond the end: the looks of buffs that never run out.</summary>
    HashSet<BattleEffectBase> EndBuffs()
    {
        HashSet<BattleEffectBase> kept = [];
        if (m_Buff is null)
            return kept;
        // Gathered before the buffs are detached, because OnDetachBuff sets LoopEffect to null and
        // the effect could no longer be found. A negative default time marks a buff that does not
        // run out.
        if (this is BattlePlayer)
            foreach (var buff in m_Buff.BuffList)
                if (buff is { BuffVo: not null, DefaultEffectTime: < 0f } && buff.LoopEffect != null)
                    kept.Add(buff.LoopEffect);
        // Also read before detaching, which could change the count or take away the buff that it
        // asks for.
        var isSwallowed = m_Buff.TordekaDetachBuffCount > 0 || HasBuff(BUFF_ID.TORDEKA_VOMIT);
        if (this is BattlePlayer)
            m_Buff.DetachBuffOnDeadEnd();
        m_Buff.IsForceMotionChange = false;
        if (isSwallowed)
        {
            m_Buff.TordekaDetachBuffCount = 0;
            SetAnimSkin(m_Anim, "normal");
            SetAnimSkin(m_EffectAnim, "normal");
        }
        return kept;
    }

    void DropFigure()
    {
        foreach (var anim in (Skeleton?[])[m_Anim, m_EffectAnim])
            if (anim != null)
                Destroy(anim.Node);
        // All references to the figure go together with it, so that the null checks in
        // StartRotData and UpdateRot skip the missing parts.
        m_Anim = m_EffectAnim = null;
        m_AnimEventObject = m_EffectAnimEventObject = null;
        m_AnimParentRot = null;
        m_AnimShift = m_AnimShiftInv = null;
        m_AnimShader = null;
    }

    /// <summary>
    /// Destroys the child effects, cut-ins and health bar, then empties the lists and drops links
    /// and listeners, so that this actor no longer holds on to others.
    /// </summary>
    protected override void OnDestroy()
    {
        foreach (var effect in m_ChildEffects.ToArray())
            if (effect != null)
                effect.DestroySelf(false);
        foreach (var cutIn in (BattleEffectBase?[])[m_CutInEffect, m_BGCutInEffect])
            if (cutIn != null)
                Destroy(cutIn.Node);
        if (m_BattleUiMiniHp != null)
            Destroy(m_BattleUiMiniHp.Node);
        LeaveBone();
        m_ChildEffects.Clear();
        m_Effects.Clear();
        m_BulletList.Clear();
        m_Gimmicks.Clear();
        m_ThrowChildren.Clear();
        (m_CutInEffect, m_BGCutInEffect, m_BattleUiMiniHp) = (null, null, null);
        (m_DamageAttacker, m_DamageRootAttacker, m_LastTarget, m_HomingTarget, m_ThrowParent, m_ThrowChild) = (null, null, null, null, null, null);
        (OnDamageMotionEvent, OnDeadEvent, OnDeadEndEvent, OnSwitchInEndEvent, OnSwitchOutEndEvent, OnMotionChanged) = (null, null, null, null, null, null);
    }

    /// <summary>Takes the buffs of a hit; counts those that had no effect and should say so.</summary>
    public void AttachListBuff(BattleCharacterBase? rootAttacker, BattleSkill? rootBattleSkill, BattleCharacterBase? attacker,
        List<BattleDamageUtili.DamageResult.Buff> buffs, out int noEffectCount, BattleAttackData? attackData)
    {
        // Counts only buffs that were not attached and also ask for the notice. Of three buffs,
        // one attached, one refused with notice and one refused silently, the count is 1.
        noEffectCount = 0;
        for (var i = 0; i < buffs.Count; i++)
        {
            // A row that this version does not know may come from somebody else's.
            if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_hash(buffs[i].m_BuffIdHash) is not { } row)
                continue;
            var attached = AttachBuff(rootAttacker, rootBattleSkill, attacker, row, buffs[i].m_BuffParam,
                buffs[i].m_BuffTime, out var isShowNoEffect, i < buffs.Count - 1, attackData);
            if (attached is null && isShowNoEffect)
                noEffectCount++;
        }
    }

    /// <summary>
    /// Ends both effects and clears their fields before the condition change is passed on. A fast
    /// delete or a player switching out cuts them off at once; the loop of SOLTHANE_BULLET_BUFF is
    /// also cut off if it goes before its time is up.
    /// </summary>
    public void OnDetachBuff(BattleBuffData buffData, bool isSelf, bool isEffectTimeUp, bool isFastDelete)
    {
        var isSwitchingOut = this is BattlePlayer { IsSwitchOutFlag: true };
        EndBuffEffect(buffData.StartEffect, isFastDelete || isSwitchingOut);
        buffData.StartEffect = null;
        EndBuffEffect(buffData.LoopEffect, isFastDelete || isSwitchingOut || buffData.BuffId == BUFF_ID.SOLTHANE_BULLET_BUFF && !isEffectTimeUp);
        buffData.LoopEffect = null;
        ConditionChangeBuff(buffData, false, true, isEffectTimeUp);
    }

    static void EndBuffEffect(BattleEffectBase? effect, bool atOnce)
    {
        if (effect == null)
            return;
        // An effect that is not active in the scene is completed directly; only an active one is
        // asked to end by itself.
        if (atOnce || !effect.Node.ActiveInScene)
            effect.CompleteEffect();
        else
            effect.SetEnd();
    }

    /// <summary>
    /// Brings up to date each display that may show the buff: the actor's own bar, the enemy panel
    /// if it shows this actor now, and in coop the background state of a player who is not the
    /// local one. Without the battle UI only the bar is updated.
    /// </summary>
    public void ChangeBuffParam(BattleBuffData buffData)
    {
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.m_Buff.ChangeBuffParam(buffData);
        if (BattleUI.Instance == null)
            return;
        if (BattleUI.Instance.ShowDataEnemy == this)
            BattleUI.Instance.ShowDataEnemyBuff.ChangeBuffParam(buffData);
        if (Battle.IsCoop && CharacterType != CHARACTER_TYPE.PLAYER && this is BattlePlayer player)
            BattleUI.Instance.BackGroundConditionChange(player);
    }

    public void PlayChildEffect(string effectId)
    {
        // If no living effect is to be had, nothing is played and the caller is not told.
        if (Battle.EffectManager.GetInstance(effectId).Alive() is not { } effect)
            return;
        effect.Init("", 1f, m_GameTimeScaleSelf, 0f, default, default, 1, EFFECT_TURN_TYPE.NON,
            Node.LocalScale, Color.White, null, false, false, OnChildEffectDelete);
        effect.Node.SetParent(Node, keepWorldPlace: false);
        // Entered in both lists: OnDeadEnd and OnDestroy destroy effects through m_ChildEffects,
        // while m_Effects serves for removing callbacks.
        List(effect, m_ChildEffects);
        List(effect, m_Effects);
    }
}
