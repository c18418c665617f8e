/*
 * Runs one pass of the current blow: UpdateManual decides whether it may strike now, lets old hits
 * lapse, gathers targets through FindTargets or FindParent and gives them to Strike. CanHit holds
 * the rules on who may be struck, and Strike remembers each target before OnDamage deals the hit.
 * Since a hit can start another pass or replace the blow, a pass number and a target list lent to
 * each pass keep them apart.
 */
using static Tomoshibi.BattleCharacterBase;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;

namespace Tomoshibi;

/// <summary>One look for targets, and who may be one.</summary>
public sealed partial class BattleAttackCollider
{
    /// <summary>Strikes everybody who is in the blow's way now and was not hit yet.</summary>
    public void UpdateManual(bool isReset)
    {
        // A power of 0 still counts as a blow; below 0 there is none. Hit stop holds back the
        // search except in the first pass after a reset, and while the fight is held only an
        // EVENT_ATTACK goes on.
        if (m_AttackData is not { Power: >= 0f } row || m_Attacker == null || m_AttackPosCharacter == null
            || row.Characteristic.Exists(COMMON_THROW) && m_Attacker is not BattlePlayer { CommonThrow.IsCommonThrowEnable: true }
            || IsStruckAtOnce(row.Shape.ShapeType)
            || !isReset && m_Attacker.IsHitStop
            || IsFightHeld && !row.Characteristic.Exists(EVENT_ATTACK)
            || m_Attacker.CharacterType == CHARACTER_TYPE.PHOTON_BULLET)
            return;

        IsHitEffectDisplayed = false;
        // A nested pass raises the count, which tells the outer one to stop: if this pass is 5 and
        // a hit starts 6, Strike sees the difference before its next target and returns.
        var check = ++m_UpdateCount;
        // A linked collider shares its parent's lists, so only the parent adds time to them;
        // otherwise each second would count twice. This comes before the search, so that a target
        // whose time has run out can be found in the same pass. A negative time keeps hits from
        // lapsing.
        if (row.NoOnceHitTime >= 0f && m_LinkParent == null)
            ForgetHitsAfter(row.NoOnceHitTime, m_Attacker.GameDeltaTime);
        // A hit may begin another check before this one is over.
        var found = m_FindTargetList ?? [];
        // With the field empty, a nested pass makes its own list instead of changing the one
        // Strike is walking. The list is put back for reuse at the end.
        m_FindTargetList = null;
        if (row.Shape.ShapeType == ATTACK_SHAPE.ONLY_PARENT)
            FindParent(row, found);
        else
            FindTargets(m_AttackPosCharacter, m_Attacker, row, m_TargetRegion, true, found);
        PutAttackerLast(found);
        Strike(row, found, check);
        found.Clear();
        m_FindTargetList = found;
        OnAttack?.Invoke();
    }

    /// <summary>These hit when the blow begins, and never again.</summary>
    static bool IsStruckAtOnce(ATTACK_SHAPE shape) =>
        shape is ATTACK_SHAPE.EXTERN or ATTACK_SHAPE.PARENT_THROWN or ATTACK_SHAPE.EXTERN_OFFSET_POS or ATTACK_SHAPE.ATTACKER_EXTERN
            or ATTACK_SHAPE.BULLET_THROWN or ATTACK_SHAPE.PARENT_PLURAL_THROWN or >= ATTACK_SHAPE.ELEMENT_MATCH_SHIN and <= ATTACK_SHAPE.ELEMENT_MATCH_NON;

    /// <summary>Something is told or shown: only blows that belong to it count.</summary>
    static bool IsFightHeld => Battle.IsTutorialAttackDisable
        || Battle.IsEvent && !Battle.IsTutorialBattle && Battle.m_Dmode is not (SQ_BattleCtrl.DIALOG_MODE.CLEAR or SQ_BattleCtrl.DIALOG_MODE.CONTINUE_LOOP)
            && Battle.m_Mode != SQ_BattleCtrl.MODE.BATTLE_LOOP_DEAD;

    void ForgetHitsAfter(float interval, float deltaTime)
    {
        // Goes backwards so that a removal does not shift entries still to be visited. The three
        // lists are matched by index and must lose the same entry together. With an interval of
        // 0.5 a hit aged exactly 0.5 stays and goes once it is older; with 0 it goes as soon as
        // any time has passed.
        for (var i = m_HitTimeCount.Count - 1; i >= 0; i--)
        {
            m_HitTimeCount[i] += deltaTime;
            if (m_HitTimeCount[i] <= interval)
                continue;
            m_HitList.RemoveAt(i);
            m_HitListUnitId.RemoveAt(i);
            m_HitTimeCount.RemoveAt(i);
        }
    }

    /// <summary>Whoever the attacker hangs on.</summary>
    void FindParent(BattleAttackData row, List<BattleCollisionUtil.FindTargetsResult> found)
    {
        found.Clear();
        var holder = m_Attacker!.Node.Parent;
        // CanHit is not asked on this path, so the hit memory does not keep the parent out, though
        // the hit limit in Strike still holds. INEVITABLE_ATTACK gets past IsAllInvalid but not
        // past THROWN.
        if (holder != null && holder.Get<BattleCharacterBase>() is { } parent
            && (row.Characteristic.Exists(INEVITABLE_ATTACK) || !parent.IsAllInvalid(m_Attacker.RootParent)) && parent.Invalid != INVALID_TYPE.THROWN)
            found.Add(new(parent, parent.Node.Position + new Vector3(0f, parent.DamageBodyHeight * 0.5f, 0f)));
    }

    /// <summary>
    /// The others keep their order and are struck first, so under a hit limit they use up the count
    /// before the attacker does.
    /// </summary>
    void PutAttackerLast(List<BattleCollisionUtil.FindTargetsResult> found)
    {
        // Only the first others entries are still to be looked at. With attacker A, the list A, b,
        // c becomes b, c, A and others drops to 2, so the moved entry is not visited again.
        for (int i = 0, others = found.Count; i < others;)
        {
            if (found[i].Target != m_Attacker)
            {
                i++;
                continue;
            }
            found.Add(found[i]);
            found.RemoveAt(i);
            others--;
        }
    }

    void Strike(BattleAttackData row, List<BattleCollisionUtil.FindTargetsResult> found, int check)
    {
        foreach (var (target, place) in found)
        {
            // Tested anew for each target, because an earlier hit of this loop may have ended the
            // life of either.
            if (target == null || m_Attacker == null
                || target is BattlePlayer && Battle.m_Dmode == SQ_BattleCtrl.DIALOG_MODE.CLEAR && !IsDamageAttack && !row.Characteristic.Exists(EVENT_ATTACK))
                continue;
            // A dodge is told to the target but not remembered: it uses up no hit, and a later
            // pass can still strike the same target.
            if (target.Invalid == INVALID_TYPE.DODGE && !row.Characteristic.Exists(INEVITABLE_ATTACK))
            {
                target.OnDodge(m_Attacker.RootParent);
                continue;
            }
            // The hit before may have ended the blow, begun another pass or reached the limit.
            // With a MaxHitNum of 2 and three targets found, the third stops here.
            if (m_AttackData is null || m_UpdateCount != check || IsSatisfied(row))
                return;
            // Must come before OnDamage, so that a pass begun by this very hit already finds the
            // target in the list.
            Remember(target);
            var result = OnDamage(target, place);
            if (row.Characteristic2.Exists(HEAL_ATTACK_SPE) && result?.m_Damage > 0f && target is not BattleGimmick)
                ReturnGauge(target.Node.Position);
        }
    }

    /// <summary>
    /// Zero or more is a count of hits, and 0 lets none through. The negative values are modes: one
    /// ends when the attacker holds somebody, one after a single hit, and the rest have no limit.
    /// </summary>
    bool IsSatisfied(BattleAttackData row) => (MAX_HIT_NUM)row.MaxHitNum switch
    {
        >= 0 => m_HitList.Count >= row.MaxHitNum,
        MAX_HIT_NUM.UNTIL_THROW_NO_LIMIT => m_Attacker!.ThrowChild != null,
        MAX_HIT_NUM.HOMING_TARGET_OR_ONE => m_HitList.Count > 0,
        _ => false,
    };

    /// <summary>The hit feeds the player's great art.</summary>
    void ReturnGauge(Vector3 place)
    {
        if (m_Attacker == null || m_Attacker.RootParent is not BattlePlayer player || player != Battle.Player)
            return;
        // The amount is in hundredths of the charge: the default of 0.2 adds 0.002, while the
        // display gets the 0.2 itself.
        var amount = player.HasBuff(BUFF_ID.SUPER_SKILL_GAUGE_UP_ATTACK_HEAL)
            ? player.Buff!.GetBuffParamSum(BUFF_ID.SUPER_SKILL_GAUGE_UP_ATTACK_HEAL, 1f) : DefaultGaugeReturn;
        player.ChargeSuperSkillNum(amount / 100f);
        if (BattleUI.Instance != null)
            BattleUI.Instance.BattleUIGaugeUp.PlayGaugeUp(BattleUIGaugeUp.UP_TYPE.SPECIAL, amount, place);
        // The sound's name is the first string parameter of the buff; without the buff or with an
        // empty name nothing is played.
        if (player.Buff?.GetBuffDataTimeMin(BUFF_ID.SUPER_SKILL_GAUGE_UP_ATTACK_HEAL)?.TryGetStringParam(0, "") is { Length: > 0 } sound)
            Battle.SoundManager.PlaySe(sound, place, 1f, 1f);
    }

    /// <summary>Whom a blow about one actor reaches that another answers for.</summary>
    public void FindTargets(BattleCharacterBase posChar, BattleCharacterBase attacker, BattleAttackData attackData,
        REGION targetRegion, bool enableHitList, List<BattleCollisionUtil.FindTargetsResult> result) =>
        BattleCollisionUtil.FindTargets(posChar, attackData, attackData.ShapeTarget, attackData.Shape, targetRegion,
            target => CanHit(posChar, attacker, attackData, enableHitList, target), result,
            target => !(enableHitList && IsRemembered(target)) && IsEnableFriendAttack(attacker, target));

    /// <summary>
    /// All conditions must hold, and INEVITABLE_ATTACK lifts only the first. BACK_ONLY judges by
    /// facing, not by place: it needs both to look the same way. The homing rule binds only while
    /// the attacker has a HomingTarget.
    /// </summary>
    bool CanHit(BattleCharacterBase posChar, BattleCharacterBase attacker, BattleAttackData row, bool enableHitList, BattleCharacterBase target) =>
        (row.Characteristic.Exists(INEVITABLE_ATTACK) || !IsOutOfReach(attacker, target))
        && !IsSafeFromThrow(row, target)
        && (target.Invalid != INVALID_TYPE.DOWN || CanHitLying(attacker, row))
        && !(row.Characteristic.Exists(GROUND) && target.IsFlying) && !(row.Characteristic.Exists(GROUND_POS) && target.IsAir)
        && (!row.Characteristic.Exists(INVISIBLE_FINISH) || target.IsDeadly || target.IsCountered)
        && !(row.Characteristic.Exists(COMMON_THROW) && IsGuardedFrom(attacker, row, target))
        && !(row.Characteristic.Exists(BACK_ONLY) && target.IsLeft != attacker.IsLeft)
        && !(row.MaxHitNum == (int)MAX_HIT_NUM.HOMING_TARGET_OR_ONE && attacker.HomingTarget != null && attacker.HomingTarget != target)
        && !(row.DamageMode == CHARA_MODE.FALL && target.IsSuperSkill)
        && !(enableHitList && IsRemembered(target))
        && !(target.IsDamageAttack && target.IsDamageMode && target.DamageAttacker == attacker && posChar.IsDamageMode) // one of several who fly together
        && IsEnableFriendAttack(attacker, target);

    /// <summary>
    /// INVALID_MELEE wards off every attacker that is not a bullet itself.
    /// </summary>
    static bool IsOutOfReach(BattleCharacterBase attacker, BattleCharacterBase target) =>
        target.IsAllInvalid(attacker.RootParent) || target.Invalid == INVALID_TYPE.THROWN
        || attacker is not BattleBullet && target.HasBuff(BUFF_ID.INVALID_MELEE);

    /// <summary>A grip that does no harm leaves those alone who can't be gripped.</summary>
    static bool IsSafeFromThrow(BattleAttackData row, BattleCharacterBase target) =>
        row.Power <= 0f && (row.DamageMode.IsThrown() && target.IsThrowInvalid && !row.CheckArmorless(target, true) || row.CheckCoolTimeThrowInvalid(target));

    /// <summary>
    /// NO_DOWN_ATTACK overrules all that follows; otherwise any one of the four grounds is enough.
    /// </summary>
    static bool CanHitLying(BattleCharacterBase attacker, BattleAttackData row) =>
        !row.Characteristic2.Exists(NO_DOWN_ATTACK)
        && (attacker.BattleSkill is not null || attacker.IsSuperSkill || row.Characteristic.Exists(DOWN_ATTACK)
            || attacker.RootParent is BattlePlayer { MotionType: CharacterType.DAMAGE });

    static bool IsGuardedFrom(BattleCharacterBase attacker, BattleAttackData row, BattleCharacterBase target)
    {
        // This result serves the question alone: the check fills it, two flags are read and it is
        // dropped, so no hit is dealt here.
        var result = new BattleDamageUtili.DamageResult();
        BattleDamageUtili.CheckGuardOrArmor(attacker, row, target, BattleUtili.IsDamageReturnLeft(attacker, row, target, true) == target.IsLeft, result);
        return result.IsAnyGuard || result.m_IsSuperArmor;
    }

    /// <summary>What a lord does to his own side is for the room's leader to reckon.</summary>
    public static bool IsEnableFriendAttack(BattleCharacterBase attacker, BattleCharacterBase target) =>
        SVO.battle_coop_party is not { } party || attacker.Region != target.Region || !attacker.RootParent.IsBossEnemy || party.IsMasterClient;
}
