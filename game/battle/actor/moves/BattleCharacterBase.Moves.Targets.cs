/*
 * Picks the actor that a movement homes on and works out where the mover should end up.
 * ChooseHomingTarget sets m_HomingTarget from a collider's hits, from the root parent, or through
 * SearchHomingTarget. GetHomingPos turns a target and a row into a goal within the row's reach,
 * and asks IsInLimitAngle for one bow movement. CheckHomingRange and CheckAutoAttackHomingRange
 * run the same calculation as a trial and leave m_HomingTarget alone. MoveSign and Node.Position
 * feed nearly all of it, so they must be settled first.
 */
using static Tomoshibi.BattleDefine.BattleMoveType;

namespace Tomoshibi;

/// <summary>Whom a movement leads to, and how far.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// A range counts to either side of its middle, the way IsInLimitAngle compares it, so 180
    /// degrees covers the whole round.
    /// </summary>
    const float FullCircle = 180f;

    /// <summary>
    /// Null without a collider or a fitting hit. Without isWanted the conditional call gives null,
    /// which is not false, so the first hit that still exists is taken.
    /// </summary>
    static BattleCharacterBase? FirstStruck(BattleCharacterBase actor, Predicate<BattleCharacterBase>? isWanted = null) =>
        actor.m_AttackCollider == null ? null : actor.m_AttackCollider.HitList.Find(hit => hit != null && isWanted?.Invoke(hit) != false);

    /// <summary>
    /// Both early returns keep m_HomingTarget as it was, so the movement goes on with the earlier
    /// target. The cases that read a hit list overwrite it even with null.
    /// </summary>
    void ChooseHomingTarget(BattleMoveData data)
    {
        if (data.Shape is not { } shape)
            return;
        // Only who has learned it looks for a new target here.
        if (data.Characteristic.HasFlag(MOVE_CHARACTERISTIC.REVISE_HOMING) && RootParent is BattlePlayer player
            && player.ReviseCtrl.GetReviseValue(CharaReviseType.ATTACK_MOVE_UP) <= 0f)
            return;
        switch (shape.ShapeType)
        {
            case ATTACK_SHAPE.EXTERN or ATTACK_SHAPE.EXTERN_OFFSET_POS: m_HomingTarget = FirstStruck(this); break;
            case ATTACK_SHAPE.ATTACKER_EXTERN: m_HomingTarget = FirstStruck(RootParent); break;
            // In front is measured from this actor, though the hits belong to the root parent. One
            // at the very same X does not count.
            case ATTACK_SHAPE.EXTERN_FRONT_ME: m_HomingTarget = FirstStruck(RootParent, hit => (hit.Node.Position.X - Node.Position.X) * MoveSign > 0f); break;
            case ATTACK_SHAPE.PARENT_LOCK_TARGET: m_HomingTarget = RootParent.m_HomingTarget; break;
            case ATTACK_SHAPE.BULLET_EXTERN:
                // String parameter 0 names the bullet, and the first of that name in the list is
                // asked. Without one the target becomes null.
                m_HomingTarget = FarthestHitOf(m_BulletList.Find(bullet => bullet != null && bullet.CharaName == data.TryGetStringParam(0, "")));
                break;
            case ATTACK_SHAPE.FAN_INPUT_AGNLE3D:
                // The stick's X is mirrored by MoveSign, so 0 degrees is straight ahead: facing
                // left with the stick at (-1, 0) gives Atan2(0, 1) = 0. This must be written
                // before the search, which is handed the same row.
                var stick = m_Input.StickInput;
                (shape.AngleOffset, shape.AngleRange) = m_Input.IsStickInput
                    ? (MathUtil.ToDegrees(MathF.Atan2(stick.Y, MoveSign * stick.X)), data.m_move_VO.size_x) : (0f, FullCircle);
                SearchHomingTarget(data);
                break;
            default: SearchHomingTarget(data); break;
        }
    }

    /// <summary>
    /// Prefers hits that are not in front and takes the farthest of them. If all are in front, the
    /// first in the list stays.
    /// </summary>
    BattleCharacterBase? FarthestHitOf(BattleBullet? bullet)
    {
        BattleCharacterBase? chosen = null;
        if (bullet == null || bullet.m_AttackCollider == null)
            return null;
        var here = Node.Position;
        bool IsInFront(BattleCharacterBase actor) => (actor.Node.Position.X - here.X) * MoveSign > 0f;
        // Facing right from X 0, hits at 5, -1 and -3 are chosen one after the other, and -3
        // remains. Equal distances keep the earlier one.
        foreach (var hit in bullet.m_AttackCollider.HitList)
            if (hit != null
                && (chosen == null || (!IsInFront(hit)
                    && (IsInFront(chosen) || Vector3.DistanceSquared(hit.Node.Position, here) > Vector3.DistanceSquared(chosen.Node.Position, here)))))
                chosen = hit;
        return chosen;
    }

    void SearchHomingTarget(BattleMoveData data)
    {
        // A living target is kept only if the row asks for that; otherwise the search below
        // replaces it.
        if (data.IsTargetingAliveExtern && m_HomingTarget != null && m_HomingTarget.Hp > 0f)
            return;
        var region = data.TargetType == ENEMY_AI_TARGET.GIMMICK_BLOCK_BOX ? REGION.ENEMY_GIMMICK : TargetRegion;
        var sort = new BattleFindTargetSort(this, data, m_BattleMotionData is null ? null : GetAttackData(m_BattleMotionData.AttackId), m_LastTarget, region)
        {
            DoCheckRegionEnable = Battle.IsOsdVs && (Region & TargetRegion & REGION.PLAYER) != 0,
        };
        m_HomingTarget = BattleUtili.FindTargetOrder(region, data.TargetOrder, data.TargetOrderType, sort.HomingCompare);
    }

    public Vector3 GetHomingPos(BattleCharacterBase? target, BattleMoveData data, BattleAttackData? attackData, Vector3 notTargetOffset, bool isOverRun) =>
        GetHomingPos(target, data, data.XYZ, attackData, notTargetOffset, isOverRun);

    /// <summary>Towards the target as far as the row allows, and with an attack only so near that it lands.</summary>
    /// <param name="moveVec">Half the axes of an ellipse on the ground; without height nobody climbs.</param>
    /// <param name="isOverRun">The whole way in any case, and past a target that is nearer.</param>
    public Vector3 GetHomingPos(BattleCharacterBase? target, BattleMoveData data,
        Vector3 moveVec, BattleAttackData? attackData, Vector3 notTargetOffset, bool isOverRun)
    {
        var here = Node.Position;
        // Without a target the offset is taken as it is: not mirrored by MoveSign and not held to
        // moveVec.
        if (target == null)
            return here + notTargetOffset;
        var goal = target.GetHomingTargetPos(here, data.IsHomingReturn ? 0 : MoveSign);
        if (attackData?.Shape is { } shape)
        {
            // Stops short by the blow's own offset. With OffsetX 2, a goal 5 away becomes 3 and
            // one at -5 becomes -3; one only 1 away means no step along X at all.
            var apart = goal.X - here.X;
            goal.X = MathF.Abs(apart) > shape.OffsetX ? goal.X - (apart < 0f ? -shape.OffsetX : shape.OffsetX) : here.X;
        }
        var way = goal - here;
        if (moveVec.Y <= 0f)
            way.Y = 0f;
        // A target outside the angle is not flown at directly; the goal lies on the edge of the
        // permitted fan instead. IsInLimitAngle is true without a shape, so Shape is there inside
        // this branch.
        if (data.MoveType == ACCELE_TO_LOCK_LIMIT_ANGLE_BULLET_ROT_BOW && !IsInLimitAngle(target, data))
        {
            var angle = data.Shape!.AngleRange * MathF.PI / 180f;
            var edge = new Vector3(MathF.Cos(angle) * moveVec.X * MoveSign, 0f, MathF.Sin(angle) * moveVec.X * (way.Z < 0f ? -1f : 1f));
            // Drops the way squarely onto the edge. With 45 degrees, moveVec.X 2 and a way of (0,
            // 0, 2), the edge is (1.41, 0, 1.41) and the step (1, 0, 1). A zero edge would divide
            // by zero, hence the check.
            return edge == default ? here : here + edge * (Vector3.Dot(way, edge) / edge.LengthSquared());
        }
        // Crossing the axes makes the scaled result keep the target's bearing while ending on the
        // ellipse. With moveVec (4, 0, 2) and way (3, 0, 3) the direction is (0.45, 0, 0.89) and
        // the reach (1.79, 0, 1.79). If one axis is zero, crossing would wipe out the other as
        // well, so the plain way is used.
        var direction = (moveVec.X == 0f || moveVec.Z == 0f ? way : new(moveVec.Z * way.X, moveVec.Y * way.Y, moveVec.X * way.Z)).Direction();
        var reach = moveVec * direction;
        // Each axis stops at the target by itself, so a near target is met and not passed.
        if (!isOverRun)
        {
            reach.X = Nearer(way.X, reach.X);
            reach.Y = moveVec.Y > 0f ? Nearer(way.Y, reach.Y) : reach.Y;
            reach.Z = Nearer(way.Z, reach.Z);
        }
        return here + reach;

        static float Nearer(float wanted, float allowed) => MathF.Abs(wanted) < MathF.Abs(allowed) ? wanted : allowed;
    }

    /// <summary>Where the target can be hurt; a place of its own when it has named one.</summary>
    public Vector3 GetHomingTargetDamageMovePosition()
    {
        if (m_HomingTarget == null)
            return Node.Position;
        var target = m_HomingTarget;
        var named = target.m_Anim == null ? null : target.m_Anim.Get<BattleTargetMovePosition>();
        // The marker's next parameter is the key of the named place. Only the first marker counts,
        // and an empty key falls back to the height of the target's body.
        if (named != null && m_BattleMoveData is { } row)
            for (var i = 0; i < row.GetCountStringParam; i++)
                if (row.TryGetStringParam(i, "") == Define.AUTO_OFFSET_FOR_TARGET_DAMAGE_CENTER)
                {
                    if (row.TryGetStringParam(i + 1, "") is { } key && !key.IsNullOrNullStringOrEmpty())
                        return named.GetTargetPositionFromString(key, target);
                    break;
                }
        return target.Node.Position + new Vector3(0f, target.DamageBodyHeight, 0f);
    }

    /// <summary>Counted on the ground, and the same to both sides.</summary>
    public bool IsInLimitAngle(BattleCharacterBase target, BattleMoveData data)
    {
        if (data.Shape is not { } shape)
            return true;
        // The absolute X folds left onto right, so (-1, 0, 1) and (1, 0, 1) both lie at 45
        // degrees. A target straight behind therefore counts as 0 degrees.
        var way = target.Node.Position - Node.Position;
        return shape.AngleRange >= MathF.Abs(MathUtil.HalfTurn(MathUtil.ToDegrees(MathF.Atan2(way.Z, MathF.Abs(way.X))) - shape.AngleOffset));
    }

    /// <summary>Whether that movement and the blow that goes with it would reach somebody.</summary>
    public bool CheckHomingRange(BattleCharacterBase target, BattleMoveData moveData, BattleAttackData? attackData, float offsetY)
    {
        // Without a blow there is nothing to miss with, and these movement types pass untested.
        if (attackData?.Shape is not { } blow || moveData.MoveType is ACCELE_TO_LOCK_TARGET or JUMP_TO_LOCK_TARGET
            or JUMP_TO_LOCK_ANGLE or SPEED_TO_CURRENT_LOCK_ANGLE or SPEED_TO_CURRENT_LOCK_LIMIT_ANGLE
            or BEZIER_START_TO_LOCK_ANGLE_TARGET_GROUND)
            return true;
        var place = target.Node.Position;
        var reached = GetHomingPos(target, moveData, GetBattleMoveDataVec(moveData), attackData, default, false);
        // Works on a clone, because adding offsetY to the attack's own shape would pile up with
        // each check.
        var shape = blow.Clone();
        shape.OffsetY += offsetY;
        return BattleCollisionUtil.CheckInRangeWithPoint(this, place, target.DamageBodySize,
            target.DamageBodyHeight, shape, reached, Node.Position, place.X >= Node.Position.X ? 1 : -1, null).IsHit;
    }

    public bool CheckAutoAttackHomingRange(BattleCharacterBase target, BattleMoveData moveData, BattleAttackData? attackData, Vector3 offsetPos)
    {
        if (moveData.Shape is { ShapeType: ATTACK_SHAPE.FAN_ANGLE3D } shape)
        {
            var place = target.Node.Position;
            var sign = place.X >= Node.Position.X ? 1 : -1;
            // The offset is mirrored to the side the target is on, not the side the actor faces:
            // with X 1 and a target to the left, the fan starts at 1 to the left.
            var centre = Node.Position + offsetPos with { X = offsetPos.X * sign };
            if (!BattleCollisionUtil.CheckInRangeWithPoint(this, place, target.DamageBodySize,
                target.DamageBodyHeight, shape, centre, centre, sign, null).IsHit)
                return false;
        }
        // The fan is only a first sieve; whoever passes it must still be reached by the movement
        // and its blow.
        return CheckHomingRange(target, moveData, attackData, offsetPos.Y);
    }
}
