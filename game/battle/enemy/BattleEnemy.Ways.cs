/*
 * Turns the move type of the current row into stick input. ResetTargetPos picks a spot, and Steer
 * then works once per picture: Aim refreshes the spots that follow their target, and GoStraight or
 * GoRound presses the stick towards them. They share m_MoveTargetPos and the latch m_IsMoveEnd,
 * which keeps a walk ended once its spot is reached. ResetTargetPos has to come before Steer, or
 * the walk heads for an earlier spot.
 */
using static Tomoshibi.BattleDefine.ENEMY_MOVE;

namespace Tomoshibi;

/// <summary>Where its mind wants it to be, and how it gets there: straight, along an arc about its target, or in a formation.</summary>
public partial class BattleEnemy
{
    /// <summary>
    /// Measured against a squared distance to the target and against plain distances to the
    /// borders; at 1 both come to the same length.
    /// </summary>
    const float CornerReach = 1f;

    /// <summary>
    /// The spot, its offset from the centre it was chosen about, and a fixed direction for
    /// MOVE_TO_TARGET_Z. The offset's X is stored unmirrored, so that a sign of 1 or -1 can put it
    /// on either side.
    /// </summary>
    Vector3 m_MoveTargetPos, m_MoveTargetOffsetPos, m_FixedMoveDir;
    bool m_IsMoveEnd, m_IsEscapeFromCorner;

    /// <summary>The last picture followed a planned way.</summary>
    public bool OldIsNavMeshMove { get; private set; }

    Rect Area => BodyCollider?.MoveArea ?? Map.MoveArea;

    (bool IsOrbiting, bool IsNavMeshMove) Steer(BattleEnemyAiData row, BattleCharacterBase target, float time)
    {
        var center = Aim(row, target);
        switch (row.MoveType)
        {
            case MOVE_IN_SHAPE or MOVE_IN_CENTER_SHAPE or MOVE_IN_SHAPE_Z_ONLY or MOVE_TO_PLAYER
                or MOVE_TO_CURRENT_PLAYER or MOVE_IN_CURRENT_SHAPE or MOVE_IN_CURRENT_CENTER_SHAPE
                or MOVE_IN_CURRENT_SHAPE_Z_ONLY or MOVE_IN_CENTER_W_SHAPE or MOVE_IN_CURRENT_CENTER_W_SHAPE:
                return (false, GoStraight());
            case ROT_MOVE_IN_SHAPE or ROT_MOVE_IN_CENTER_SHAPE or ROT_MOVE_IN_SHAPE_XZ_ONLY
                or ROT_MOVE_TO_PLAYER or ROT_MOVE_TO_CURRENT_PLAYER or ROT_MOVE_IN_CURRENT_SHAPE
                or ROT_MOVE_IN_CURRENT_CENTER_SHAPE or ROT_MOVE_IN_CURRENT_SHAPE_XZ_ONLY or ROT_MOVE_IN_CENTER_W_SHAPE or ROT_MOVE_IN_CURRENT_CENTER_W_SHAPE:
                if (row.MoveType == ROT_MOVE_IN_CURRENT_SHAPE_XZ_ONLY && IsCornered(center))
                    m_IsEscapeFromCorner = true;
                return (GoRound(center, time), false);
            case MOVE_TO_TARGET_Z:
                // Turns back only when heading into the wall that was touched: on the top wall a Z
                // of 1 becomes -1, and the next picture, though perhaps still touching, doesn't
                // flip it again.
                if (m_FixedMoveDir.Z > 0f && IsOldTopWall || m_FixedMoveDir.Z < 0f && IsOldBottomWall)
                    m_FixedMoveDir.Z = -m_FixedMoveDir.Z;
                m_Input.StickInput = new(m_FixedMoveDir.X, m_FixedMoveDir.Z);
                m_IsMoveEnd = false;
                break;
            case MOVE_BY_FORMATION:
                m_FormationCtrl?.UpdateMove(time, target);
                m_IsMoveEnd = false;
                break;
            case STOP_BY_FORMATION:
                m_FormationCtrl?.StopMove();
                m_IsMoveEnd = true;
                break;
        }
        return default;
    }

    /// <summary>Moves that follow their target aim anew in every picture. Returns what an arc goes round.</summary>
    Vector3 Aim(BattleEnemyAiData row, BattleCharacterBase target)
    {
        var height = Node.Position.Y;
        // A range over the enum: it covers whatever is declared between these two members, so
        // their order in ENEMY_MOVE matters.
        if (row.MoveType is >= MOVE_IN_CURRENT_SHAPE and <= ROT_MOVE_IN_CURRENT_SHAPE_XZ_ONLY)
        {
            var (center, checkedPos, signs) = Look(row);
            m_MoveTargetPos = FindMoveTargetPosByMoveSigns(center, checkedPos, signs, m_MoveTargetOffsetPos);
            if (row.MoveType == MOVE_IN_CURRENT_SHAPE_Z_ONLY)
                m_MoveTargetPos = Node.Position with { Z = m_MoveTargetPos.Z };
            if (row.MoveType != ROT_MOVE_IN_CURRENT_SHAPE_XZ_ONLY)
                return center;
            // For the flat arc both spot and centre take the own height, so that the distances in
            // GoRound and NextOnArc hold no difference in height.
            m_MoveTargetPos.Y = height;
            return center with { Y = height };
        }
        var around = BattleUtili.GetShapeTargetPos(this, row.ShapeTarget, target);
        if (row.MoveType is MOVE_TO_CURRENT_PLAYER or ROT_MOVE_TO_CURRENT_PLAYER or MOVE_IN_CURRENT_CENTER_W_SHAPE or ROT_MOVE_IN_CURRENT_CENTER_W_SHAPE)
            m_MoveTargetPos = BattleCollisionUtil.GetNearPos(Node.Position, row.Shape, around);
        return row.MoveType == ROT_MOVE_IN_SHAPE_XZ_ONLY ? around with { Y = height } : around;
    }

    bool GoStraight()
    {
        var way = m_MoveTargetPos - Node.Position;
        if (m_IsMoveEnd || way.LengthSquared() < Define.ENEMY_AI_MOVE_END_SQR)
        {
            m_IsMoveEnd = true;
            return false;
        }
        if (m_NavMesh is null)
        {
            var ahead = way.Direction();
            m_Input.StickInput = new(ahead.X, ahead.Z);
            return false;
        }
        // After a picture without a planned way the agent may be elsewhere than the body, so it is
        // set there first.
        if (!OldIsNavMeshMove)
            m_NavMesh.Warp(Node.Position, targetReset: true);
        m_Input.StickInput = m_NavMesh.UpdateAndGetAngle(m_MoveTargetPos);
        return true;
    }

    /// <summary>True while it goes along the arc.</summary>
    bool GoRound(Vector3 center, float time)
    {
        if (m_IsMoveEnd || Vector3.DistanceSquared(Node.Position, m_MoveTargetPos) < Define.ENEMY_AI_MOVE_END_SQR)
        {
            m_IsMoveEnd = true;
            return false;
        }
        var next = m_IsEscapeFromCorner ? m_MoveTargetPos : NextOnArc(center, time);
        m_Input.StickInput = new Vector2(next.X - Node.Position.X, next.Z - Node.Position.Z).Direction();
        return !m_IsEscapeFromCorner;
    }

    /// <summary>
    /// Angle and radius both go from here to the spot by the same share, which makes a spiral if
    /// the radii differ. GoRound uses only X and Z of the result, as a direction.
    /// </summary>
    Vector3 NextOnArc(Vector3 center, float time)
    {
        var (from, to) = (Node.Position - center, m_MoveTargetPos - center);
        var angle = MathF.Atan2(from.Z, from.X);
        // Wraps the difference to the shorter way round: from 170 to -170 degrees it is -340,
        // which becomes 20.
        var turn = MathF.IEEERemainder(MathF.Atan2(to.Z, to.X) - angle, MathF.Tau);
        // Mean radius times angle: radii 2 and 4 with a quarter turn give 3 * 1.57, about 4.71.
        // Its sign follows the turn, hence the Abs below.
        var length = (from.Length() + to.Length()) * MathF.PI * turn / MathF.Tau;
        // With no angle left the length is 0; a share of 1 then avoids the division and aims at
        // the spot itself. The cap keeps a long step from passing it.
        var share = length == 0f ? 1f : Math.Min(1f, MathF.Abs(Spd * Define.MOVE_SPEED * time / length));
        var (depth, side) = MathF.SinCos(angle + turn * share);
        return center + new Vector3(side, 0f, depth) * ((1f - share) * from.Length() + share * to.Length());
    }

    public void ResetTargetPos()
    {
        if (m_BattleEnemyAiData is not { } row)
            return;
        var own = Node.Position;
        switch (row.MoveType)
        {
            case NON:
                (m_MoveTargetPos, m_MoveTargetOffsetPos) = (own, default);
                break;
            case MOVE_IN_SHAPE or ROT_MOVE_IN_SHAPE or ROT_MOVE_IN_SHAPE_XZ_ONLY or MOVE_IN_CURRENT_SHAPE
                or ROT_MOVE_IN_CURRENT_SHAPE or ROT_MOVE_IN_CURRENT_SHAPE_XZ_ONLY:
                ChooseSpot(row);
                if (row.MoveType is ROT_MOVE_IN_SHAPE_XZ_ONLY or ROT_MOVE_IN_CURRENT_SHAPE_XZ_ONLY)
                    (m_MoveTargetPos.Y, m_MoveTargetOffsetPos.Y) = (own.Y, 0f);
                break;
            case MOVE_IN_CENTER_SHAPE or ROT_MOVE_IN_CENTER_SHAPE or MOVE_IN_CURRENT_CENTER_SHAPE or ROT_MOVE_IN_CURRENT_CENTER_SHAPE:
                // Set first, because NearestSpot reads it.
                m_MoveTargetOffsetPos = row.Shape.OffsetPos;
                m_MoveTargetPos = NearestSpot(row);
                break;
            case MOVE_IN_SHAPE_Z_ONLY or MOVE_IN_CURRENT_SHAPE_Z_ONLY:
                m_MoveTargetPos = NearestSpot(row) with { X = own.X };
                break;
            case MOVE_TO_PLAYER or MOVE_TO_CURRENT_PLAYER or ROT_MOVE_TO_PLAYER
                or ROT_MOVE_TO_CURRENT_PLAYER or MOVE_IN_CENTER_W_SHAPE or ROT_MOVE_IN_CENTER_W_SHAPE
                or MOVE_IN_CURRENT_CENTER_W_SHAPE or ROT_MOVE_IN_CURRENT_CENTER_W_SHAPE:
                if (m_AiTarget != null)
                    m_MoveTargetPos = BattleCollisionUtil.GetNearPos(own, row.Shape,
                        BattleUtili.GetShapeTargetPos(this, row.ShapeTarget, m_AiTarget)).OnGround();
                break;
            case MOVE_TO_TARGET_Z:
                m_FixedMoveDir = m_AiTarget == null ? default : new(0f, 0f, own.Z < m_AiTarget.Node.Position.Z ? 1f : -1f);
                break;
        }
        m_NavMesh?.ResetDestination(m_MoveTargetPos);
    }

    (Vector3 Center, Vector3 Checked, int[] Signs) LookOnGround(BattleEnemyAiData row)
    {
        var (center, checkedPos, signs) = Look(row);
        return (center.OnGround(), checkedPos.OnGround(), signs);
    }

    Vector3 NearestSpot(BattleEnemyAiData row)
    {
        var (center, checkedPos, signs) = LookOnGround(row);
        return FindMoveTargetPosByMoveSigns(center, checkedPos, signs, m_MoveTargetOffsetPos);
    }

    /// <summary>Anywhere in the shape where one can stand; on the side that is nearer. Who finds no such spot stays.</summary>
    void ChooseSpot(BattleEnemyAiData row)
    {
        var (center, checkedPos, signs) = LookOnGround(row);
        // The own place is the fallback if no try succeeds; signs must hold at least one entry.
        Choose(Node.Position, signs[0]);
        var nearest = float.MaxValue;
        // Each side gets two tries, and the first spot inside the area and clear of walls ends
        // them, nearer or not. The sides then compete by distance to checkedPos.
        foreach (var sign in signs)
            for (var attempt = 0; attempt < 2; attempt++)
            {
                var spot = BattleCollisionUtil.GetRandomPos(center, row.Shape, sign);
                if (!Area.Contains(new(spot.X, spot.Z)) || Map.SearchWall(spot, 0f) != null)
                    continue;
                if (Vector3.DistanceSquared(spot, checkedPos) is var distance && distance < nearest)
                {
                    nearest = distance;
                    Choose(spot, sign);
                }
                break;
            }

        // Multiplying by the sign undoes the mirroring: centre X 5, spot X 3 and sign -1 store 2,
        // which FindMoveTargetPosByMoveSigns turns back into -2 about a moved centre.
        void Choose(Vector3 spot, int sign) =>
            (m_MoveTargetPos, m_MoveTargetOffsetPos) = (spot, (spot - center) with { X = (spot.X - center.X) * sign });
    }

    /// <summary>
    /// Mirrors the offset in X by each sign and takes the candidate nearest to targetPos: centre 0,
    /// offset 3 and signs 1 and -1 give 3 and -3, and a targetPos at -2 picks -3. An empty list of
    /// signs makes MinBy throw.
    /// </summary>
    public static Vector3 FindMoveTargetPosByMoveSigns(Vector3 centerPos, Vector3 targetPos, int[] moveSigns, Vector3 moveTargetOffsetPos) => moveSigns
        .Select(sign => centerPos + moveTargetOffsetPos with { X = moveTargetOffsetPos.X * sign }).MinBy(spot => Vector3.DistanceSquared(spot, targetPos));

    /// <summary>Pressed by its target into a corner of the stage.</summary>
    public bool IsCornered(Vector3 targetPos)
    {
        var (own, area) = (Node.Position, Area);
        // The area lies flat on the ground, so its Y is the stage's Z. One border in each
        // direction has to be within reach; a single wall is no corner.
        return Vector3.DistanceSquared(own, targetPos) < CornerReach
            && (area.X >= own.X - CornerReach || area.XMax <= own.X + CornerReach) && (area.Y >= own.Z - CornerReach || area.YMax <= own.Z + CornerReach);
    }
}
