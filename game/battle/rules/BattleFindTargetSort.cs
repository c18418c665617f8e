/*
 * Judges, for one move of one actor, whether a candidate should replace the best target found so
 * far. HomingCompare is the full test: it rules out unfit candidates, ranks the rest through
 * FindTargetCompare, and checks stage, shape and homing range last. FindTargetCompare ranks by
 * kind of target first and by distance or HP second. The answers depend on the order of calls,
 * because m_IsLastTarget stays set once the last target has been accepted. An instance therefore
 * serves a single search, and HomingCompare is no symmetric comparison for a library sort.
 */
using static Tomoshibi.BattleDefine.ENEMY_AI_TARGET;

namespace Tomoshibi;

/// <summary>
/// Whom one move would rather go for. Below zero the first of two comes first; once the move's last target has been found fit, nobody else does.
/// </summary>
public sealed class BattleFindTargetSort(BattleCharacterBase parent, BattleMoveData battleMoveData,
    BattleAttackData? enableAttackData, BattleCharacterBase? lastTarget, REGION region)
{
    /// <summary>The higher, the rather.</summary>
    public enum REGION_HOMING_LV { NON, GIMMICK, PLAYER, ENEMY, BOSS }

    readonly BattleCharacterBase m_Parent = parent;
    readonly BattleMoveData m_BattleMoveData = battleMoveData;
    readonly BattleAttackData? m_EnableAttackData = enableAttackData;
    readonly BattleCharacterBase? m_LastTarget = lastTarget;
    readonly REGION m_Region = region;
    /// <summary>
    /// Set by HomingCompare and not cleared again; from then on it refuses each further candidate,
    /// even a nearer one.
    /// </summary>
    bool m_IsLastTarget;

    /// <summary>Sides that exclude somebody count too.</summary>
    public bool DoCheckRegionEnable { get; set; }

    /// <summary>
    /// Gives -1 only if the target passes every test and beats the current one; a tie gives 1, so
    /// whoever was found earlier stays.
    /// </summary>
    public int HomingCompare(BattleCharacterBase? target, BattleCharacterBase? currentTarget)
    {
        if (target == null)
            return currentTarget == null ? 0 : 1;
        if (DoCheckRegionEnable && !BattleCollisionUtil.CheckRegionEnable(m_Parent, m_Region, target))
            return 1;
        if (IsOutOfReachOfBlows(target) || m_IsLastTarget || target.HasBuff(BUFF_ID.INVALID_MELEE) || IsBehind(target))
            return 1;
        // Only LOW_RANGE favours the last target. It skips the ranking, so it beats a nearer
        // current target, but it must still pass the stage, shape and range tests below.
        var isLastOfNearest = target == m_LastTarget && m_BattleMoveData.TargetType == LOW_RANGE;
        if (!isLastOfNearest && FindTargetCompare(target, currentTarget) >= 0)
            return 1;
        if (IsOffStage(target) || !IsInShape(target) || !m_Parent.CheckHomingRange(target, m_BattleMoveData, m_EnableAttackData, 0f))
            return 1;
        // Set only here, after all tests: set any earlier, a last target out of range would shut
        // out everybody else.
        m_IsLastTarget |= isLastOfNearest;
        return -1;
    }

    public int FindTargetCompare(BattleCharacterBase target, BattleCharacterBase? currentTarget)
    {
        if (!IsMeant(target))
            return 1;
        if (currentTarget == null)
            return -1;
        // The kind outweighs distance and HP: an ENEMY (3) against a current PLAYER (2) gives 2 -
        // 3 = -1 and comes first, however far away it is.
        var (level, currentLevel) = (GetRegionHomingLv(target), GetRegionHomingLv(currentTarget));
        if (level != currentLevel)
            return currentLevel - level;
        switch (m_BattleMoveData.TargetType)
        {
            case HIGH_RANGE: return -CompareRange(target, currentTarget);
            case LOW_RANGE or GIMMICK_BLOCK_BOX or DAMAGE_TARGET_DOWN or LOW_RANGE_NO_LAST_TARGET: return CompareRange(target, currentTarget);
            case HIGH_HP or LOW_HP:
                var order = CompareHp(target, currentTarget);
                // Equal HP falls back to the nearer one, for HIGH_HP too. Otherwise HP of 300
                // against 200 compares as 1, which HIGH_HP turns into -1, so the stronger comes
                // first.
                return order == 0 ? CompareRange(target, currentTarget) : m_BattleMoveData.TargetType == HIGH_HP ? -order : order;
            // Types without an order of their own let the newcomer win, so among equals the last
            // one asked about is kept.
            default: return -1;
        }
    }

    public int CompareRange(BattleCharacterBase target, BattleCharacterBase currentTarget)
    {
        // Squared distances order the same way as real ones and need no root.
        var position = m_Parent.Node.Position;
        return Vector3.DistanceSquared(target.Node.Position, position).CompareTo(Vector3.DistanceSquared(currentTarget.Node.Position, position));
    }

    public int CompareHp(BattleCharacterBase target, BattleCharacterBase currentTarget)
    {
        // A fake clone is judged by the HP of its root parent, so it ties with the one it copies
        // and distance decides between them.
        var (own, other) = (Original(target), Original(currentTarget));
        return own.Hp != other.Hp ? own.Hp.CompareTo(other.Hp) : own.MaxHp.CompareTo(other.MaxHp);
    }

    public REGION_HOMING_LV GetRegionHomingLv(BattleCharacterBase? target)
    {
        if (target == null)
            return REGION_HOMING_LV.NON;
        // Gimmicks that matter to the battle's conditions escape the low GIMMICK level and rank by
        // their side, or as BOSS when the move seeks HIGH_HP.
        var isImportant = target.IsBattleConditionGimmick || target.IsFakeClone;
        if (target.CharacterType == BattleCharacterBase.CHARACTER_TYPE.GIMMICK && !isImportant)
            return REGION_HOMING_LV.GIMMICK;
        if (m_BattleMoveData.TargetType == HIGH_HP && (target.IsBossEnemy || isImportant))
            return REGION_HOMING_LV.BOSS;
        return target is BattlePlayer || target.Region == REGION.PLAYER_GIMMICK ? REGION_HOMING_LV.PLAYER : REGION_HOMING_LV.ENEMY;
    }

    /// <summary>
    /// A jump to a locked target asks only whether the target is dead. For other moves death alone
    /// does not exclude: the target must also be invulnerable to the root parent. A living
    /// invulnerable one is allowed if the move has IsTargetingInvalidEnable.
    /// </summary>
    bool IsOutOfReachOfBlows(BattleCharacterBase target) => m_BattleMoveData.MoveType == BattleMoveType.JUMP_TO_LOCK_TARGET
        ? target.IsDead
        : target.IsAllInvalid(m_Parent.RootParent) && (target.IsDead || !m_BattleMoveData.IsTargetingInvalidEnable);

    /// <summary>
    /// A negative product means behind: from X 10 with a MoveSign of -1, an aim at X 12 gives 2 *
    /// -1 = -2. Moves with IsHomingReturn may turn round, so nothing counts as behind them.
    /// </summary>
    bool IsBehind(BattleCharacterBase target) => !m_BattleMoveData.IsHomingReturn
        && (target.GetHomingTargetPos(m_Parent.Node.Position, m_Parent.MoveSign).X - m_Parent.Node.Position.X) * m_Parent.MoveSign < 0f;

    /// <summary>
    /// The move's first string parameter picks the limit; with none or another text the whole field
    /// is allowed. The buff lifts either limit for its bearer.
    /// </summary>
    bool IsOffStage(BattleCharacterBase target) => m_BattleMoveData.TryGetStringParam(0, null) switch
    {
        Define.IN_BATTLE_MAP_AREA_ONLY => !target.HasBuff(BUFF_ID.SERCH_TARGET_OUT_MAP_AREA)
            && !SQ_BattleCtrl.Instance!.Map.IsInMoveAreaAndOutWall(target.Node.Position, 0f),
        Define.IN_BATTLE_MAP_AREA_CONTAIN_WALL => !target.HasBuff(BUFF_ID.SERCH_TARGET_OUT_MAP_AREA)
            && !SQ_BattleCtrl.Instance!.Map.IsInMoveArea(target.Node.Position),
        _ => false,
    };

    bool IsInShape(BattleCharacterBase target)
    {
        var shape = m_BattleMoveData.Shape!;
        if (m_BattleMoveData.TargetType == GIMMICK_BLOCK_BOX && BattleUtili.IsOsd)
        {
            // Shrinks the box so that its far edge ends at the limit: with a limit of 6, an offset
            // of 2 and a width of 8 the scale is 0.6, giving 1.2 + 4.8 = 6. Boxes within the limit
            // stay as they are.
            var scale = SQ_BattleCtrl.Instance!.PvpManager!.HomingBoxLimitRange / (shape.OffsetX + shape.Width);
            if (scale < 1f)
            {
                // The shape belongs to the move data, so scaling it without a clone would change
                // the move itself.
                shape = shape.Clone();
                shape.OffsetX *= scale;
                shape.Width *= scale;
            }
        }
        var position = m_Parent.Node.Position;
        return BattleCollisionUtil.CheckInRangeWithPoint(m_Parent, target.Node.Position, target.DamageBodySize,
            target.DamageBodyHeight, shape, position, position, m_Parent.MoveSign, null).IsHit;
    }

    /// <summary>Some moves go for one certain actor only.</summary>
    bool IsMeant(BattleCharacterBase target)
    {
        var root = m_Parent.RootParent;
        switch (m_BattleMoveData.TargetType)
        {
            case DAMAGE_TARGET: return target == m_Parent.DamageRootAttacker;
            // Without a root parent there is nobody to compare with, so everyone is accepted.
            case DAMAGE_ROOT_PARENT_TARGET: return root == null || target == root.DamageRootAttacker;
            case DAMAGE_TARGET_DUMMY: return IsAttackerOrHisDouble(m_Parent, target);
            case DAMAGE_ROOT_PARENT_TARGET_DUMMY: return root == null || IsAttackerOrHisDouble(root, target);
            // Narrows the choice only for a player who has a DodgeAttacker; otherwise everyone is
            // accepted.
            case DODGE_TARGET: return m_Parent is not BattlePlayer player || player.DodgeAttacker == null || target == player.DodgeAttacker;
            case GIMMICK_BLOCK_BOX: return target.CharacterType != BattleCharacterBase.CHARACTER_TYPE.GIMMICK || target.HasBuff(BUFF_ID.IS_GIMMICK_BLOCK_BOX);
            case DAMAGE_TARGET_DOWN: return target.Mode.IsNotWakeDown();
            default: return true;
        }
    }

    /// <summary>
    /// Accepts the root attacker, and also the fake clone that dealt the blow, if it was one.
    /// </summary>
    static bool IsAttackerOrHisDouble(BattleCharacterBase hurt, BattleCharacterBase target) =>
        target == hurt.DamageRootAttacker || hurt.DamageAttacker != null && hurt.DamageAttacker.IsFakeClone && target == hurt.DamageAttacker;

    static BattleCharacterBase Original(BattleCharacterBase actor) => actor.IsFakeClone && actor.RootParent != null ? actor.RootParent : actor;
}
