/*
 * Each call of UpdateAuto reads the chain and the surroundings into a Situation, keeps or replaces
 * AutoTarget and takes a pause if one is due. After that Approach steers the stick, or has Strike
 * press a button in m_Input. InitAutoData has to come first, since reach and height are judged by
 * the FirstAttackData, FirstMoveData and AutoAttackStartShape it fills. A strike sets AutoCoolTime
 * to zero, and that is what lets the next pause be drawn.
 */
using static Tomoshibi.BattleDefine.CONDITION;

namespace Tomoshibi;

/// <summary>Fights by herself: writes the same wishes down that fingers would.</summary>
public sealed partial class BattlePlayer
{
    public enum NAV_MESH_MOVE_TYPE { NONE, TARGET, GOAL }

    const int DefaultFirstAttack = 20015;
    /// <summary>
    /// Handed to GetDatas as the time, where a charge hands over the seconds held.
    /// </summary>
    const float WholeEffect = 99f;
    const float SearchRange = 99f;
    /// <summary>
    /// Compared with a squared length, so she stops within 0.8 of the spot.
    /// </summary>
    const float CloseEnough = 0.64f;
    const float BossSpareRate = 0.1f;
    const float AboveFullHp = 1.1f;
    const float FollowTime = 0.5f;

    /// <summary>
    /// Where the first blow's bullet starts, seen from her; zero when the blow is her own.
    /// </summary>
    Vector3 m_firtsAttackOffset;

    public BattleCharacterBase? AutoTarget { get; set; }
    /// <summary>The pause after a string of blows.</summary>
    public float AutoCoolTime { get; set; }
    /// <summary>
    /// What is left of the pause. AutoCoolTime keeps the length drawn and doubles as a mark: zero
    /// means a blow was struck and a pause is due.
    /// </summary>
    public float AutoCoolTimeCount { get; set; }
    /// <summary>
    /// Time spent walking to the present target; past the game's limit the target is given up.
    /// </summary>
    public float AutoMoveTimeCount { get; set; }
    public float AutoNextMapMoveStartTime { get; set; }
    public BattleShape? AutoAttackStartShape { get; set; }
    public BattleAttackData? FirstAttackData { get; set; }
    public BattleMoveData? FirstMoveData { get; set; }
    /// <summary>Strikes next time without asking whether anybody is near.</summary>
    public bool IsAutoGorillaAttack { get; set; }
    public bool OldIsDamage { get; set; }
    public NAV_MESH_MOVE_TYPE OldNavMeshMoveType { get; set; }

    /// <summary>
    /// Taken once per update, so that choosing, approaching and striking all judge by the same
    /// chain and the same wall.
    /// </summary>
    readonly record struct Situation(BattleChainData? Chain, bool CanAttack, bool LeadsToFirstAttack, bool HasStick,
        bool IsOriginalCombo, float MinTargetHp, float MinBossTargetHp, BattleCharacterBase? HitWall);

    public void ResetAutoTarget() => AutoTarget = null;

    /// <summary>
    /// A buff may name another first attack in its parameter 0; without the buff, or without that
    /// parameter, it is 20015.
    /// </summary>
    public void InitAutoData() =>
        InitAutoData((int)(m_Buff?.GetBuffDataTimeMin(BUFF_ID.AUTO_FIRST_ATTACK_ID)?.TryGetFloatParam(0, DefaultFirstAttack) ?? DefaultFirstAttack));

    /// <summary>
    /// Looks for the attack and the move under the id itself first. Failing that, the blow may be a
    /// bullet, and its data are found through the effects of that id.
    /// </summary>
    public void InitAutoData(int firstAttackId)
    {
        FirstAttackData = GetAttackData(firstAttackId);
        FirstMoveData = m_BattleMove?.Get(firstAttackId, 0f, 0f, 0f, 0f, 0f, 0f, this);
        m_firtsAttackOffset = default;
        if (FirstAttackData is { } attack && FirstMoveData is { } move)
        {
            SetAttackStart(attack, move);
            return;
        }
        foreach (var row in m_BattleEffect?.GetDatas(firstAttackId, WholeEffect, null, !Battle.IsCoop) ?? [])
        {
            // A bullet has master data of its own: its waiting motion at time 0 names the attack
            // and the move. A row with any link missing is passed over, and of several complete
            // rows the last one stays.
            if (!row.IsBullet || BattleMasterData.Load([$"{row.EffectId}-{Id}", row.EffectId!], null, null) is not { } rows
                || rows.m_BattleMotion.Get((int)CHARA_MODE.WAIT, 0f) is not { } motion
                || rows.m_BattleAttack.GetEnableAttackData(motion.AttackId) is not { } hit
                || rows.m_BattleMove.Get(motion.MoveId, 0f, 0f, 0f, 0f, 0f, 0f, this) is not { } flight)
                continue;
            (FirstAttackData, FirstMoveData) = (hit, flight);
            SetAttackStart(hit, flight);
            m_firtsAttackOffset = row.Offset;
        }
    }

    /// <summary>
    /// How far the move carries and how far ahead the blow lies add up: a move of 1.5 and an offset
    /// of 1 put the circle 2.5 away.
    /// </summary>
    void SetAttackStart(BattleAttackData attack, BattleMoveData move) =>
        AutoAttackStartShape = new(ATTACK_SHAPE.CIRCLE, move.X + attack.Shape.OffsetX, attack.Shape.Width, attack.Shape.Height);

    /// <summary>
    /// Asks only about the upper edge. With her at height 0, no bullet offset, OffsetY 0.5 and
    /// Height 2, a target has to be below 2.5. One that wants the check fails it while
    /// FirstAttackData is null.
    /// </summary>
    public bool AutoTargetHeightCheck(BattleCharacterBase target) =>
        !target.IsAutoTargetHeight || FirstAttackData is { Shape: { } shape }
            && target.Node.Position.Y < Node.Position.Y + m_firtsAttackOffset.Y + shape.OffsetY + shape.Height;

    NAV_MESH_MOVE_TYPE UpdateAuto()
    {
        var now = Look();
        // While the race makes her wait the target stays as it is, but OldIsDamage still has to
        // follow, or a later update would see an old hit as just ended.
        if (Battle.IsOsd && m_PvpCtrl?.IsOrdarGimmickAutoWait == true)
            OldIsDamage = IsDamage;
        else
            ChooseTarget(now);
        // Whoever takes no pauses would strike at the air for ever after he has stood before a race's wall.
        if (AutoCoolTime <= 0f && (IsAutoCoolTimeEnable || IsAutoGorillaAttack) && CanFirstAttack || IsHeldByRaceWall(now.HitWall))
        {
            // The && binds first, so the wall is asked only when no ordinary pause is due.
            // AutoCoolTime is now above zero, which keeps the next update from drawing again
            // before a strike.
            AutoCoolTime = AutoCoolTimeCount = Dice.Range(1f, 2f);
            IsAutoGorillaAttack = Dice.Value < Battle.GameConstPlayerAutoGorillaProba;
            return NAV_MESH_MOVE_TYPE.NONE;
        }
        if (AutoCoolTimeCount > 0f && IsAutoCoolTimeEnable && !Battle.Map.IsAllWaveEnd)
        {
            AutoCoolTimeCount -= Battle.GameDeltTime;
            // A hit ends the pause at once. AutoCoolTime becomes 1, not 0, so that no new pause is
            // drawn in its place.
            if (IsDamage)
                (AutoCoolTime, AutoCoolTimeCount) = (1f, 0f);
            return NAV_MESH_MOVE_TYPE.NONE;
        }
        // Input that is already there wins over the automatic. Approach and Strike rely on the
        // chain being present from here on.
        if (AutoTarget != null)
            return now.Chain is null || m_Input.IsAnyInput ? NAV_MESH_MOVE_TYPE.NONE : Approach(AutoTarget, now);
        if (Battle.IsOsd && m_NavMesh is not null && !m_Input.IsAnyInput)
            return WalkToGoal(m_NavMesh);
        if (!m_Input.IsStickInput && (Battle.Map.IsAllWaveEnd || Battle.IsOsd))
            WalkOn();
        return NAV_MESH_MOVE_TYPE.NONE;
    }

    Situation Look()
    {
        var chain = m_BattleChainData;
        var (canAttack, leadsToFirst, hasStick) = (false, false, false);
        // With no chain the comparison with null is false, so the loop is skipped and all three
        // answers stay false.
        for (var i = 0; i < chain?.NextConditionTypes.Length; i++)
        {
            if (chain.NextConditionTypes[i] is ON_ATTACK or HOLD_ATTACK or OSD_COIN_LOST_ON_ATTACK)
            {
                canAttack = true;
                leadsToFirst |= chain.NextMotionIds[i] == CHARA_MODE.ATTACK1;
            }
            hasStick |= chain.NextConditionTypes[i] == STICK;
        }
        // An NPC leaves a boss below a tenth of its HP alone as long as another enemy lives: at
        // 0.08 it is refused, and once the others are dead the limit falls to 0.
        var sparesBoss = IsNpc && !Battle.IsOsd && Battle.Enemies.Exists(static enemy => enemy != null && !enemy.IsDead && !enemy.IsBossEnemy);
        return new(chain, canAttack, leadsToFirst, hasStick, HasBuff(BUFF_ID.ORIGINAL_COMBO),
            IsNpc ? Battle.GameConstPlayerAutoNoTargetHpRate : 0f, sparesBoss ? BossSpareRate : 0f, FindHitWall());
    }

    BattleCharacterBase? FindHitWall()
    {
        BattleCharacterBase? found = null;
        // A wall counts only if it lies on the side she moves to, or level with her. Of several
        // the last in the list is taken.
        foreach (var wall in BodyCollider?.HitWalls ?? [])
            if (wall.Parent != null && !wall.Parent.IsAllInvalid(RootParent) && (wall.Parent.Node.Position.X - Node.Position.X) * MoveSign >= 0f)
                found = wall.Parent;
        return found;
    }

    void ChooseTarget(in Situation now)
    {
        if (!IsStillWanted(AutoTarget, now))
        {
            // A lambda can't capture an in parameter, hence the copy.
            var asked = now;
            var center = Battle.IsOsdCoop ? Node.Position - new Vector3(Define.PVP_AUTO_FIND_TARGET_OFFSET, 0f, 0f) : Node.Position;
            AutoTarget = BattleUtili.FindTarget(center, SearchRange, 0f, 180f, REGION.ENEMY | REGION.ENEMY_GIMMICK, true,
                candidate => IsWorthIt(candidate, asked));
            // Starts afresh even if nobody was found, or the next target would inherit the time
            // walked to the old one.
            AutoMoveTimeCount = 0f;
        }
        // Written after IsStillWanted has compared it with IsDamage; earlier, the end of a hit
        // would go unnoticed.
        OldIsDamage = IsDamage;
    }

    bool IsStillWanted(BattleCharacterBase? target, in Situation now)
    {
        // Gives up the target when homing has settled on somebody else, or when she has just come
        // out of a hit.
        if (target == null || m_HomingTarget != null && m_HomingTarget == m_LastTarget && m_HomingTarget != target || OldIsDamage && !IsDamage)
            return false;
        if (target.IsDead || target.IsDown || !target.IsTargetable())
            return false;
        // A first attack isn't spent on somebody still being knocked through the air, unless an
        // NPC has skill 0 or 1 ready for it.
        if (now.LeadsToFirstAttack && target.IsDamage && target.IsAir && !(IsNpcSkillEnable && (IsSkillEnable(0) || IsSkillEnable(1))))
            return false;
        // Any wall ahead forces a new search, and in that search IsWorthIt lets the wall itself be
        // chosen.
        return IsHealthyEnough(target, now) && AutoMoveTimeCount <= Battle.GameConstPlayerAutoMoveLimitTime
            && now.HitWall == null && AutoTargetHeightCheck(target);
    }

    static bool IsHealthyEnough(BattleCharacterBase target, in Situation now) =>
        target.HpRate >= now.MinTargetHp && (!target.IsBossEnemy || target.HpRate >= now.MinBossTargetHp);

    bool IsWorthIt(BattleCharacterBase candidate, in Situation now)
    {
        if (candidate.IsAllInvalid(RootParent) || now.CanAttack && candidate.IsAir && candidate.IsDamage && !now.IsOriginalCombo || candidate.IsDown)
            return false;
        // Of the gimmicks only fake clones, the wall in her way and those the battle's conditions
        // depend on are worth a blow.
        if (candidate.CharacterType == CHARACTER_TYPE.GIMMICK && !candidate.IsFakeClone && candidate != now.HitWall
            && !candidate.IsBattleConditionGimmick && !candidate.IsUniqueFlag(BattleMapUniqueFlag.UNIQUE_FLAG.CONDITION_TARGET))
            return false;
        // The last blow is left to the player, but not that on a wall which holds her up.
        if (!candidate.IsTargetable() || candidate.HasBuff(BUFF_ID.HYPER_ARMER)
            || candidate != now.HitWall && !IsHealthyEnough(candidate, now) || candidate.HpRate >= AboveFullHp)
            return false;
        if (candidate is BattleGimmick && !Battle.Map.IsInMoveArea(candidate.Node.Position) || Battle.IsOsd && m_PvpCtrl?.IsPvpTarget(candidate) == false)
            return false;
        return AutoTargetHeightCheck(candidate);
    }

    /// <summary>
    /// True sends UpdateAuto into a pause, drawn anew each time. An attacked wall becomes the
    /// target, but any input clears the target again, and the answer is still true.
    /// </summary>
    bool IsHeldByRaceWall(BattleCharacterBase? wall)
    {
        if (!Battle.IsOsd || m_PvpCtrl is not { } race)
            return false;
        var isAttacked = race.UpdateHitWall(wall);
        if (!isAttacked && !race.IsOrdarGimmickAutoWait || race.IsTimeOverWaitIgnoreTarget)
            return false;
        if (isAttacked)
            AutoTarget = wall;
        if (m_Input.IsAnyInput)
            AutoTarget = null;
        return true;
    }

    NAV_MESH_MOVE_TYPE Approach(BattleCharacterBase target, in Situation now)
    {
        var own = Node.Position;
        // The spot from which the first attack's shape would touch the target; the target's own
        // place if no shape is known.
        var near = AutoAttackStartShape is not { } shape ? target.Node.Position
            : Battle.IsOsd ? BattleCollisionUtil.GetNearPosForOsd(own, shape, target) : BattleCollisionUtil.GetNearPos(own, shape, target.Node.Position);
        var way = new Vector2(near.X - own.X, near.Z - own.Z);
        var towards = new Vector2(target.Node.Position.X - own.X, target.Node.Position.Z - own.Z).Direction();
        // A corner means something has to be walked round first, so it rules out both the ordinary
        // strike and stopping. It isn't looked for when a navigation mesh finds the way.
        var corner = Battle.IsOsd || m_NavMesh is not null ? null : FindWayRound(target);
        if (corner is null && (!IsSkill || now.IsOriginalCombo) && (IsAutoGorillaAttack || IsInReach(target))
            || m_ThrowChild != null && m_Mode.IsZuzirariThrow())
        {
            Strike(now);
            m_Input.StickInput = towards;
            return NAV_MESH_MOVE_TYPE.NONE;
        }
        // So near the spot the way has hardly a direction left, so the stick points at the target
        // instead.
        if (corner is null && way.LengthSquared() < CloseEnough)
        {
            m_Input.StickInput = towards;
            return NAV_MESH_MOVE_TYPE.NONE;
        }
        // She can't walk now, so this returns before the time is counted against the target.
        if (IsSkill || IsSuperSkill || m_Mode.IsCommonAttack() && !now.HasStick)
            return NAV_MESH_MOVE_TYPE.NONE;
        AutoMoveTimeCount += Battle.GameDeltTime;
        if (m_NavMesh is null)
        {
            m_Input.StickInput = (corner ?? way).Direction();
            return NAV_MESH_MOVE_TYPE.NONE;
        }
        // The mesh's walker wasn't leading her to a target until now, so it is first set down
        // where she stands.
        if (OldNavMeshMoveType != NAV_MESH_MOVE_TYPE.TARGET)
            m_NavMesh.Warp(own, targetReset: true);
        m_Input.StickInput = m_NavMesh.UpdateAndGetAngle(near);
        return NAV_MESH_MOVE_TYPE.TARGET;
    }

    /// <summary>
    /// Without a FirstMoveData nothing is in reach; then only IsAutoGorillaAttack or a throw brings
    /// a strike.
    /// </summary>
    bool IsInReach(BattleCharacterBase target) => FirstMoveData is { } move
        && CheckAutoAttackHomingRange(target, move, FirstAttackData, m_firtsAttackOffset) && (!Battle.IsOsd || m_PvpCtrl?.CheckAutoAttack != false);

    void Strike(in Situation now)
    {
        // An attack goes before any skill. A last press 0 seconds ago reads as a press of this
        // moment.
        if (now.CanAttack)
        {
            m_Input.IsAttackButtonPressNow = true;
            m_Input.AttackButtonLastPressTime = 0f;
            AutoMoveTimeCount = AutoCoolTime = 0f;
            return;
        }
        if (HasBuff(BUFF_ID.ORIGINAL_COMBO_AUTO_UNUSABLE_SKILLS))
            return;
        // The super skill is tried first, and a skill only if that can't be used.
        if (IsNpcSuperSkillEnable && IsSuperSkillEnable() && now.Chain!.Contains(ON_SUPER_SKILL))
            m_Input.SuperSkillButtonLastPressTime = 0f;
        else if (IsNpcSkillEnable && now.Chain!.Contains(ON_SKILL_ANY)
            && (m_TypeVo is null || !chara_sort_mast_Proxy.IsDisableAutoSkill(m_TypeVo, (int)m_Mode)))
        {
            // The first slot with uses left: counts of 0, 2 and 1 give index 1. Empty slots don't
            // match, and -1 presses nothing.
            var index = Array.FindIndex(m_Skills, static skill => skill is { SkillCount: > 0 });
            if (index >= 0)
                m_Input.SetSkillButton(index);
        }
    }
}
