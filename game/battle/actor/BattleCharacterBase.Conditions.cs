/*
 * Answers one condition of a chain for the actor. TestState decides the plain ones itself and
 * passes the rest to TestHits, TestDamage, TestRelations, TestTarget and TestParty in that order.
 * Null from one of them means that the condition is not in its group, so the first real answer
 * wins, and a condition that none of them knows is false. Asking can change state: TestTimer
 * clears the timer that it reports, and TestParty stores the current player's unit id, so the same
 * question may get another answer the second time.
 */
using static Tomoshibi.BattleDefine.CONDITION;

namespace Tomoshibi;

/// <summary>Conditions of a chain that ask how things stand: with the actor, its blows, those who sent it, the place and the party.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Strict upper bound for HOMING_TARGET_NARROWEN; it is enough that either the body or the
    /// damage size lies below it.
    /// </summary>
    const float SmallBody = 0.8f;

    bool TestState(CONDITION condition)
    {
        var position = Node.Position;
        switch (condition)
        {
            case AUTO or MODE_CHANGE_BUFF_AUTO: return true;
            case AUTO_COOP_SAFE: return IsCoopChainEnable;
            case GROUND: return !IsAir;
            case IS_AIR: return IsAir;
            case END_ANIME or MODE_CHANGE_BUFF_END_ANIME: return IsEndAnime;
            case GORVANE_BUFF_END_ANIME: return IsEndAnime && HasBuff(BUFF_ID.GORVANE_SKILL_GUTS);
            case END_MOVE: return m_BattleMoveData is null;
            case END_MOVE_ADN_DEAD: return m_BattleMoveData is null && IsDead;
            case END_DAMAGE: return m_DamageCount <= 0f;
            // Ends at the wall that it moves towards, not at one that it leaves. Being off screen
            // ends it too, whatever the speed, because && binds tighter than ||.
            case END_SIDE_BOUND: return m_Speed.X < 0f && IsOldLeftWall || m_Speed.X > 0f && IsOldRightWall || !Battle.BattleCamera.IsInScreen(this);
            case END_TOP_BOUND: return m_Speed.Z < 0f && IsOldBottomWall || m_Speed.Z > 0f && IsOldTopWall;
            case END_GROUND_BOUND: return m_Speed.Y < 0f && !IsAir;
            case END_STUN: return !HasBuff(BUFF_ID.STUN);
            case END_FREEZE: return !IsAir && !IsFrozen;
            case END_FREEZE_AIR: return IsAir && !IsFrozen;
            case END_CHARM: return !HasBuff(BUFF_ID.CHARM);
            case END_SLEEP: return !HasBuff(BUFF_ID.SLEEP);
            case TIMER_OVER_LIMIT: return TestTimer();
            // The exact opposite of the next condition; change both together.
            case PLAYER_HIT_BLOCK_BOX: return OldIsBlockBox && MathUtil.IsNear(OldBlockBoxPosition.Y, 0f) && IsAhead(OldBlockBoxPosition.X);
            case PLAYER_NO_HIT_BLOCK_BOX: return !OldIsBlockBox || !MathUtil.IsNear(OldBlockBoxPosition.Y, 0f) || !IsAhead(OldBlockBoxPosition.X);

            case INSIDE_MAP_WIHDTH: return Area.X <= position.X && position.X <= Area.XMax;
            // The area is a flat rectangle, so its Y axis is compared with the world's Z.
            case INSIDE_MAP_HEIGHT: return Area.Y <= position.Z && position.Z <= Area.YMax;
            case OUTSIDE_MAP_WIHDTH: return position.X < Area.X || position.X > Area.XMax;
            case OUTSIDE_MAP_HEIGHT: return position.Z < Area.Y || position.Z > Area.YMax;
            case MAP_LEFT_SIDE: return Area.Center.X > position.X;
            case MAP_WIDTH_OVER: return SQ_BattleCtrl.Instance != null && Area.Width >= Define.MAP_WIDTH_OVER_NUM;
            case MOVE_OUT_MAP:
                // Only the edge that the actor faces counts, and here it must be passed by the
                // margin; MOVE_HIT_WALL is the same test without one.
                return !Battle.IsEvent
                    && (IsLeft ? position.X < LimitMoveArea.X - Define.OUT_MAP_MARGIN : position.X > LimitMoveArea.XMax + Define.OUT_MAP_MARGIN);
            case MOVE_HIT_WALL: return !Battle.IsEvent && (IsLeft ? position.X < LimitMoveArea.X : position.X > LimitMoveArea.XMax);
            case ALL_WAVE_END:
                return !Battle.IsEvent && Battle.Map.Alive() is { } map && map.CurrentMapParam != null
                    && !map.CurrentMapParam.IsGimmickOnly && map.IsAllWaveEnd;
            case FINISHED_ADV_EVENT: return Battle.IsFinishedAdvFromExternal();
            case QUEST_CLEAR or BULLET_ROOT_PARENT_CLEAR: return RootParent.Mode.IsClear();

            case HP_UNDER_00PAR: return HpRate <= 0f;
            // These ranges rely on enum values that follow each other without gaps. Three past
            // HP_UNDER_00PAR gives 3 / 10, so it holds at a rate of 0.3 or less. A value put in
            // between would shift the thresholds behind it.
            case > HP_UNDER_00PAR and <= HP_UNDER_90PAR: return HpRate <= (condition - HP_UNDER_00PAR) / 10f;
            // Counts in steps of ten: two past COMBO_OVER_00 asks for a combo of 20 or more.
            case >= COMBO_OVER_00 and <= COMBO_OVER_100: return Battle.ComboNum >= (condition - COMBO_OVER_00) * 10;
            // Compares a stored number instead of drawing one, so conditions asked against the
            // same number agree: 0.25 fails RANDOM_2 (below 0.2) and passes RANDOM_3 (below 0.3).
            case >= RANDOM_0 and <= RANDOM_9: return m_ChainDataRandom < (condition - RANDOM_0) / 10f && IsCoopChainEnable;
            case RANDOM_1_1024: return m_ChainDataRandom < 1f / 1024f && IsCoopChainEnable;
            case >= FORM_0 and <= FORM_9: return this is BattleEnemy shade && shade.Form == condition - FORM_0;
            case CHARACTER_TYPE_NO_PLAYER: return CharacterType != CHARACTER_TYPE.PLAYER;
            // The range starts at 20 but the offset is counted from OUGI_COIN_PARTTERN_00, so a
            // value two past that one asks for 20.
            case >= OUGI_COIN_PARTTERN_20 and <= OUGI_COIN_PARTTERN_100: return IsCoinEnough((condition - OUGI_COIN_PARTTERN_00) * 10);
            case ATTACKER_IS_MERUDAN: return this is BattlePlayer { CharacterVo.chara_group_id: "c02350" };
            case ON_DEAD_WHEN_CAN_WOODEN_DUMMY: return this is BattlePlayer saved && saved.WoodenDummyCtrl?.CheckConditionOnDead(this) == true;

            case COUNT_BUFF_GREATER_100: return CountBuff(this) >= 100f;
            case COUNT_BUFF_GREATER_50: return CountBuff(this) >= 50f;
            // The first value already asks for 10, hence the + 1: offset 0 gives 10, offset 9
            // gives 100. An actor without buffs counts as null, and a comparison with null is
            // false.
            case >= COUNT_BUFF_OVER_10 and <= COUNT_BUFF_OVER_100: return CountBuff(this) >= (condition - COUNT_BUFF_OVER_10 + 1) * 10;
            case PARENT_COUNT_BUFF_GREATER_100: return CountBuff(RootParent) >= 100f;
            // Reads the root parent's count, like PARENT_COUNT_BUFF_GREATER_100, not the actor's
            // own.
            case COUNT_BUFF_GREATER_100_COOP_SAFE: return CountBuff(RootParent) >= 100f && IsCoopChainEnable;
            case BUFF_CHECK_PELLINA: return IsPartyBuffCheck(BUFF_ID.SET_ACCESSORY_MARVINA);
            case BUFF_CHECK_MARVINA: return IsPartyBuffCheck(BUFF_ID.SET_ACCESSORY_PELLINA);
            case HEXARON_SUMMON_NO_BUFF:
                // Looks at the first enemy with the BOSS buff; without one the answer is false,
                // not true.
                return Battle.Map.Enemies.Find(static enemy => enemy != null && enemy.HasBuff(BUFF_ID.BOSS)).Alive() is { } boss
                    && !boss.HasBuff(BUFF_ID.HEXARON_SUMMON);

            case COPIED_LEADER_SKILL: return BattleCopyOtherCharaAnim is { } copied && copied != null && copied.CopyCharaID != Id;
            case COPY_ANIME_NOW:
                return m_BulletList.Exists(bullet => bullet != null && bullet.Anim != null
                    && bullet.Anim.Name.Contains(BattleCopyOtherCharaAnim!.CopyCharaID, StringComparison.Ordinal));

            default: return TestHits(condition) ?? TestDamage(condition) ?? TestRelations(condition) ?? TestTarget(condition) ?? TestParty(condition) ?? false;
        }
    }

    /// <summary>What its blows have met.</summary>
    bool? TestHits(CONDITION condition)
    {
        // An `is` pattern looks at the bare reference and ignores an overloaded ==. Folding
        // whatever compares equal to null into a real null lets the patterns below be relied on.
        var attack = m_AttackCollider != null ? m_AttackCollider : null;
        switch (condition)
        {
            case HIT_ATTACK or BOW_HIT_ATTACK: return attack is { HitNum: >= 1 };
            case HIT_ATTACK_COOP_SAFE: return IsCoopChainEnable && attack is { HitNum: >= 1 };
            // Needs a collider: without one, both this and HIT_ATTACK are false.
            case NO_HIT_ATTACK: return attack is { HitNum: < 1 };
            case ENABLE_HIT_ATTACK: return attack is { IsAttackEnableHit: true };
            case ENABLE_HIT_ATTACK_AND_DAMAGE_MODE or COMMON_THROW_ENABLE_HIT_ATTACK_AND_DAMAGE_MODE:
                return attack is { HasEnableDamageModeHit: true } || ShadowAttack is { HasEnableDamageModeHit: true };
            case HIT_ATTACK_OR_SHADOW: return attack is { HitNum: >= 1 } || ShadowAttack is { HitNum: >= 1 };
            case HIT_ATTACK_ON_ENEMY: return HasHit(static hit => hit is BattleEnemy);
            case HIT_ATTACK_ON_FAKE_CLONE: return HasHit(static hit => hit.IsFakeClone);
            case ENABLE_HIT_ATTACK_ON_NPC: return HasHit(static hit => hit is BattlePlayer { IsNpc: true } && hit.IsDamage && !hit.IsThrowInvalid);
            case ON_RAID_SA_ENEMY: return FirstHit.Alive() is { } raid && raid.HasBuff(BUFF_ID.RAID_SA);
            case ON_COOL_TIME_THROW: return FirstHit.Alive() is { } thrown && thrown.HasBuff(BUFF_ID.COOL_TIME_THROW_INVALID_ATTACH_USER_ONLY);
            // Holds as well when nothing was hit or there is no collider; only a first target that
            // is thrown makes it false.
            case LAST_HIT_TARGET_UNTHROWN: return attack is not { HitNum: >= 1 } || FirstHit is not { IsThrown: true };
            case HIT_BULLET_HIT_EFFECT: return attack is { HitNum: >= 1, IsHitEffectDisplayed: false };
            case HIT_BULLET_ATTACK: return LastShot is { HitNum: >= 1 };
            case HIT_BULLET_FATAL_ATTACK: return IsCoopChainEnable && LastShot is { HitNum: >= 1, IsFatalHit: true };
            default: return null;
        }
    }

    /// <summary>What it has met itself.</summary>
    bool? TestDamage(CONDITION condition)
    {
        switch (condition)
        {
            // UseDamage stands last in each of these conditions, so it is called only once the
            // rest holds. Keep it there when adding one.
            case ON_DAMAGE: return m_DamageCount > 0f && UseDamage();
            case RECEIVE_DAMAGE_DURING_THIS_MOTION: return m_IsReceiveDamageDuringMotion && UseDamage();
            case ON_WEEK_ELEMENT_DAMAGE: return m_DamageCount > 0f && m_DamageResult?.m_IsWeakness == true && UseDamage();
            // IsHitThisFrame adds one frame back to the countdown. With a damage time of 0.5 and a
            // frame of 0.02, a count of 0.49 gives 0.51 and passes, while 0.46 gives 0.48 and
            // fails. IsNear catches rounding at the border.
            case ON_WEEK_ELEMENT_DAMAGE2: return IsHitThisFrame && IsWeaknessHit && UseDamage();
            case ON_WEEK_ELEMENT_RESONANCE: return IsHitThisFrame && IsWeaknessHit && IsResonantHit && UseDamage();
            case ON_WEEK_ELEMENT_NOT_RESONANCE: return IsHitThisFrame && IsWeaknessHit && !IsResonantHit && UseDamage();
            default: return null;
        }
    }

    /// <summary>How those are who sent it, or whom it holds.</summary>
    bool? TestRelations(CONDITION condition)
    {
        var root = RootParent;
        // An actor that is its own creator counts as having none, so the creator conditions below
        // are false for it.
        var creator = CreatorObject != null && CreatorObject != this ? CreatorObject : null;
        switch (condition)
        {
            case BULLET_ROOT_PARENT_MODE_CHANGE: return root.m_ModeTime <= 0f;
            case BULLET_ROOT_PARENT_NO_WORLD_BUFF: return !root.HasBuff(BUFF_ID.WORLD_MONOCHROME_AND_TIME_SCALE) && !root.HasBuff(BUFF_ID.WORLD_COLOR);
            case BULLET_ROOT_PARENT_RELEASE_THROW_CHILD: return root.m_ThrowChild == null;
            case BULLET_ROOT_PARENT_DEAD: return root.IsDead;
            case BULLET_ROOT_PARENT_NO_ATTACH_ATTACKER_BUFF:
                // True while the root has buffs but none of this kind from this very actor; a root
                // without a buff holder gives false.
                return root.m_Buff is { } buffs && !buffs.BuffList.Exists(buff => buff.BuffId == BUFF_ID.ATTACH_ATTAKER && buff.Attacker == this);
            case BULLET_CREATOR_MODE_CHANGE: return creator is { m_ModeTime: <= 0f };
            case BULLET_CREATOR_MODE_CHANGE_UNIQUE_SKILL:
                return creator is BattlePlayer { m_ModeTime: <= 0f } user && user.CurrentSkill is { } used && used == user.CharacterSkill;
            case BULLET_CREATOR_MODE_CHANGE_NOT_UNIQUE_ACTION: return creator != null && !creator.Mode.IsUniqueAction();
            case BULLET_CREATOR_MODE_CHANGE_SUPER_SKILL: return creator is BattlePlayer { m_ModeTime: <= 0f } && creator.Mode.IsSuperSkillAndEnd();
            case BULLET_ROOT_PARENT_EXPIRE_ORIGINAL_COMBO_TIME_LIMIT_BUFF: return creator != null && !creator.HasBuff(BUFF_ID.ORIGINAL_COMBO_TIME_LIMIT);
            case ROOT_PARENT_DAMAGE: return root.IsDamage || Battle.IsOsd && root is BattlePlayer { PvpCtrl.IsWarp: true };
            case PARENT_DEAD: return Node.Parent.Alive() is { } parent && parent.Get<BattleCharacterBase>() is { } holder && holder.IsDead;
            case RELEASE_THROW_CHILD: return m_ThrowChild == null;
            case RELEASE_THROW_CHILDREN: return !IsThrownChildren;
            case >= STARVEL_FATAL_COMMON and <= STARVEL_FATAL_NAMED:
                // The offset in the range is the rank category that the held enemy must have;
                // CanFatal is asked only when the rank matches.
                return m_ThrowChild is BattleEnemy held && held != null && (int)BattleUtili.GetEnemyRankCategory(held.Id) == condition - STARVEL_FATAL_COMMON
                    && BattleUtili.CanFatal(held, Define.STARVEL_FATAL_SUCCESS_RATE);
            default: return null;
        }
    }

    /// <summary>How whoever it fights stands to it.</summary>
    bool? TestTarget(CONDITION condition)
    {
        var target = Target != null ? Target : null;
        var homing = m_HomingTarget != null ? m_HomingTarget : null;
        switch (condition)
        {
            case NO_HOMING_TARGET: return homing == null;
            case HOMING_TARGET_NARROWEN:
                // A missing body collider makes its comparison false, and the damage size alone
                // then decides.
                return homing != null && (homing.BodyCollider?.BodySize < SmallBody || homing.DamageBodySize < SmallBody) && HasRoomBehind(homing);
            case HOMING_TARGET_DOWN_MODE: return homing is { IsDown: true };
            case HOMING_TARGET_HP_ZERO: return homing is { IsDead: true };
            case BACK_TARGET: return target != null && !IsAhead(target.Node.Position.X);
            // Strict, like its counterpart: at equal Z neither side condition holds.
            case THIS_SIDE_TARGE: return target != null && target.Node.Position.Z > Node.Position.Z;
            case OTHER_SIDE_TARGE: return target != null && target.Node.Position.Z < Node.Position.Z;
            // The product is negative when target and facing point opposite ways: target 3 to the
            // left, facing right, gives -3. At equal X it is 0 and the answer false, whereas
            // BACK_TARGET goes by IsAhead, which counts equal X as right.
            case DIR_BACK_TARGET: return InputStickEnable && target != null && (target.Node.Position.X - Node.Position.X) * MoveSign < 0f;
            case TARGET_DEAD: return this is BattleEnemy && target is { IsDead: true };
            case END_FAKE_CLONE_ATTACK: return this is BattleEnemy caster && caster.IsCommonFakeClones();
            case >= HOMING_FATAL_COMMON and <= HOMING_FATAL_NAMED:
                return homing is BattleEnemy { IsDead: false } && (int)BattleUtili.GetEnemyRankCategory(homing.Id) == condition - HOMING_FATAL_COMMON
                    && BattleUtili.CanFatal(homing, Define.COMMON_FATAL_SUCCESS_RATE);
            default: return null;
        }
    }

    /// <summary>Which lights are on the field.</summary>
    bool? TestParty(CONDITION condition)
    {
        // Null outside the range; from here on the condition belongs to this group and gets a real
        // answer.
        if (condition is not (>= TYPE_JIN_MATCH_FOUND and <= TYPE_SHIN_MATCH_FOUND_WHEN_CHANGED))
            return null;
        if (Battle.IsEvent)
            return false;
        if (condition < TYPE_JIN_MATCH_FOUND_WHEN_CHANGED)
        {
            // The values come in pairs per element, first "present", then "absent". Offset 2 gives
            // light 1, rest 0: true if a field player has the second element. Offset 3 gives light
            // 1, rest 1: true if none has it.
            var (light, isLost) = Math.DivRem(condition - TYPE_JIN_MATCH_FOUND, 2);
            return CheckElementInFieldPlayers(Element.JIN + light) == (isLost == 0);
        }
        // Must be tested before the id is stored below, as the test compares the stored id with
        // the current player's. The id is stored even when the answer is false, so after a switch
        // only the first such question to this actor can see the change.
        var hasCome = CheckElementForSwitchInPlayer(Element.JIN + (condition - TYPE_JIN_MATCH_FOUND_WHEN_CHANGED));
        if (Battle.Player != null)
            m_CurrentplayerUnitId = Battle.Player.UnitId;
        return hasCome;
    }

    /// <summary>
    /// Only the living count; a dead player or friend is treated as absent.
    /// </summary>
    public bool CheckElementInFieldPlayers(Element targetElement) =>
        Battle.Player.Alive() is { } player && !player.IsDead && player.CharacterVo!.element == targetElement
        || Battle.Friend.Alive() is { } friend && !friend.IsDead && friend.CharacterVo!.element == targetElement;

    /// <summary>
    /// True when a player has been switched out, the current one is not the one last noted, and it
    /// has the element.
    /// </summary>
    public bool CheckElementForSwitchInPlayer(Element targetElement) =>
        Battle.SwitchOutPlayer != null && Battle.Player.Alive() is { } player
        && m_CurrentplayerUnitId != player.UnitId && player.CharacterVo!.element == targetElement;

    /// <summary>
    /// The actor itself does not count, only the others in the party.
    /// </summary>
    public bool IsPartyBuffCheck(BUFF_ID buffId) => Battle.AllPlayer.Exists(player => player != null && player != this && player.HasBuff(buffId));

    static Rect Area => Battle.Map.MoveArea;
    bool IsFrozen => HasBuff(BUFF_ID.FREEZE) || HasBuff(BUFF_ID.UPPER_DAMAGE_UNLIMIT_FREEZE) || HasBuff(BUFF_ID.EXQUE);

    /// <summary>
    /// Compares the side of x with the facing, for which MoveSign has to be 1 or -1. From X 5, an x
    /// of 3 gives -1 and is ahead only when facing left; an x of 5 counts as right.
    /// </summary>
    bool IsAhead(float x) => (x - Node.Position.X >= 0f ? 1 : -1) == MoveSign;

    bool TestTimer()
    {
        // A timer exactly at its limit is not over it yet.
        if (!IsCoopChainEnable || m_DurationTime <= m_DurationTimeLimit)
            return false;
        // The answer uses the timer up: with both values at 0 the next question is false until a
        // new limit is set and passed.
        m_DurationTime = m_DurationTimeLimit = 0f;
        m_IsTimerActive = false;
        return true;
    }

    /// <summary>
    /// Null without a buff holder, which makes each comparison in TestState false.
    /// </summary>
    static float? CountBuff(BattleCharacterBase actor) => actor.m_Buff is { } buffs ? buffs.GetBuffParamSum(BUFF_ID.COUNT_BUFF, 1f) : null;

    BattleAttackCollider? ShadowAttack =>
        this is BattlePlayer { ShadowAvater.ShadowPlayer: { } shadow } && shadow != null && shadow.AttackCollider != null ? shadow.AttackCollider : null;

    /// <summary>The blow of the last thing that it sent out with the same skill.</summary>
    BattleAttackCollider? LastShot
    {
        get
        {
            // Register appends, so the search runs from the back to find the newest. Bullets that
            // are gone, come from another skill or have no collider are skipped.
            for (var i = m_BulletList.Count - 1; i >= 0; i--)
                if (m_BulletList[i].Alive() is { } bullet && bullet.BattleSkill == m_BattleSkill && bullet.AttackCollider != null)
                    return bullet.AttackCollider;
            return null;
        }
    }

    /// <summary>
    /// The first target in the hit list, or null without a collider, without hits or if that entry
    /// is gone.
    /// </summary>
    BattleCharacterBase? FirstHit =>
        m_AttackCollider != null && m_AttackCollider.HitList.Count > 0 && m_AttackCollider.HitList[0] != null ? m_AttackCollider.HitList[0] : null;

    bool HasHit(Predicate<BattleCharacterBase> isIt)
    {
        if (m_AttackCollider == null)
            return false;
        // Looks at no more entries than HitNum, and never past the end of the list if that is
        // shorter. An entry that is gone is skipped but still uses up a place.
        var hits = m_AttackCollider.HitList;
        for (var i = 0; i < Math.Min(m_AttackCollider.HitNum, hits.Count); i++)
            if (hits[i] != null && isIt(hits[i]))
                return true;
        return false;
    }

    /// <summary>The blow has been counted down once at most.</summary>
    bool IsHitThisFrame => m_DamageTime <= m_DamageCount + GameDeltaTime || MathUtil.IsNear(m_DamageCount + GameDeltaTime, m_DamageTime);
    /// <summary>
    /// Stays 0 for whoever is not an enemy, so the damage result alone decides for them.
    /// </summary>
    int WeeknessDamageType => this is BattleEnemy enemy ? (int)enemy.WeeknessDamageType : 0;
    bool IsWeaknessHit => WeeknessDamageType != 0 || m_DamageResult?.m_IsWeakness == true;
    /// <summary>
    /// A type of 1 is always resonant and 2 never; for others it depends on whether the blow's
    /// element buff is a common attack buff.
    /// </summary>
    bool IsResonantHit =>
        WeeknessDamageType == 1 || WeeknessDamageType != 2 && m_DamageResult?.m_ElementBuff is { } buff && buff.BuffId.IsElementCommonAttackBuff();

    /// <summary>
    /// Tests the point one unit past the target in the actor's facing: target at X 10, facing left,
    /// tests X 9.
    /// </summary>
    bool HasRoomBehind(BattleCharacterBase target) => Battle.Map.IsInMoveAreaAndOutWall(target.Node.Position + new Vector3(MoveSign, 0f, 0f), 0.5f);
}
