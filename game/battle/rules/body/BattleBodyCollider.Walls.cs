/*
 * Corrects a wanted place so that the body stays inside the stage, above the ground and out of
 * walls. The overload with an old place cuts the way into steps and sends each through the other
 * one, which applies the stage edge, then the ground, then the walls in list order. Each
 * correction starts from the result of the one before. Touches are left as flags on the parent and
 * in m_HitWalls, and they add up until StartParentUpdate clears them.
 */
namespace Tomoshibi;

public sealed partial class BattleBodyCollider
{
    /// <summary>
    /// Keeps the divisor above zero for a body without size.
    /// </summary>
    const float SmallestStep = 0.25f;
    /// <summary>No way is longer. Some speeds come from other players.</summary>
    const float MostSteps = 1000f;
    /// <summary>
    /// Stands for a way out that is blocked by the stage edge. It must stay larger than any real
    /// distance out of a box, or a blocked side could be chosen.
    /// </summary>
    const float ClosedWay = 999f;
    const float CoveredEnd = 1f;

    /// <summary>The buttons lie over the right end of a map: shades don't go there by themselves, but follow whoever does.</summary>
    public Rect MoveArea
    {
        get
        {
            var area = SQ_BattleCtrl.Instance!.Map.MoveArea;
            if (m_Parent is not BattleEnemy && !m_Parent.IsFakeClone)
                return area;
            // The body's own place counts too, so one that already stands beyond the limit isn't
            // pulled back. With XMax 20, itself at 18 and a living player at 19.4, the area ends
            // at 19.4.
            var end = Math.Max(area.XMax - CoveredEnd, m_Parent.Node.Position.X);
            foreach (var player in SQ_BattleCtrl.Instance.FieldPlayers)
                if (player != null && !player.IsDead)
                    end = Math.Max(end, player.Node.Position.X);
            return area with { Width = Math.Min(end, area.XMax) - area.X };
        }
    }

    /// <summary>Goes there in steps so small that no wall is passed. True when something was in the way.</summary>
    public bool UpdateWallHit(Vector3 oldPos, Vector3 pos, out Vector3 updatedPos, bool isSelfMove)
    {
        var wanted = pos - oldPos;
        // A way of 3 with a body size of 0.5 takes 7 steps. The added one makes each step shorter
        // than the body and lets a body that stands still be checked once.
        var steps = (int)Math.Min(wanted.Length() / Math.Max(BodySize, SmallestStep), MostSteps) + 1;
        var isHit = false;
        updatedPos = oldPos;
        // Each step goes on from the corrected place, so a body slides along a wall: it loses only
        // the blocked part of its movement.
        for (var i = 0; i < steps; i++)
            isHit |= UpdateWallHit(updatedPos + wanted / steps, out updatedPos);
        if (!isSelfMove || !isHit)
            return isHit;

        // Squared lengths save the roots. The move must be faster than 1 unit per second and get
        // less than half as far as planned: 0.2 planned in 0.05 seconds and 0.08 achieved counts
        // as caught.
        var (planned, achieved, time) = (wanted.OnGround().LengthSquared(),
            (updatedPos - oldPos).OnGround().LengthSquared(), SQ_BattleCtrl.Instance!.GameDeltTime);
        if (planned > time * time && achieved < planned * 0.25f)
            m_Parent.IsCaughtWall = true;
        return true;
    }

    public bool UpdateWallHit(Vector3 localPos, out Vector3 updatedPos)
    {
        updatedPos = localPos;
        var (isOuterThrough, isWallThrough, isGroundThrough) = (m_Parent.IsOuterWallThrough, m_Parent.IsWallThrough, m_Parent.IsGroundThrough);
        // Nothing can stop this body, so the touches remembered from the last frame are dropped as
        // well.
        if (isOuterThrough && isWallThrough && isGroundThrough)
        {
            m_Parent.IsOldRightWall = m_Parent.IsOldLeftWall = m_Parent.IsOldTopWall = m_Parent.IsOldBottomWall = false;
            return false;
        }
        // Read once per step, since the getter goes through the players. The walls need it even
        // when the outer wall is ignored, to see which sides are closed.
        var area = MoveArea;
        var isHit = !isOuterThrough && StayIn(area, ref updatedPos);
        if (!isGroundThrough && updatedPos.Y < 0f)
        {
            updatedPos.Y = 0f;
            isHit = true;
        }
        if (isWallThrough)
            return isHit;
        foreach (var wall in SQ_BattleCtrl.Instance!.Map.Walls)
        {
            if (wall == null
                || !(wall.WallShape == BattleWallCollision.BODY_SHAPE.RECT ? LeaveBox(wall, area, ref updatedPos) : LeaveRound(wall, area, ref updatedPos)))
                continue;
            // Added at each step that touches it, so one move can enter the same wall several
            // times.
            m_HitWalls.Add(wall);
            isHit = true;
            if (wall.Parent != null && wall.Parent.HasBuff(BUFF_ID.IS_GIMMICK_BLOCK_BOX))
                (m_IsBlockBox, m_BlockBoxPosition) = (true, wall.Parent.Node.Position);
        }
        return isHit;
    }

    /// <summary>
    /// With XMax 10 and a margin of 0.5, a place at 9.8 goes back to 9.5. The lower edge is applied
    /// last and wins if the area is narrower than two margins.
    /// </summary>
    bool StayIn(Rect area, ref Vector3 place)
    {
        var margin = m_Parent.IsOuterWallHitWithBodySize ? BodySize : 0f;
        var (isRight, isLeft, isTop, isBottom) = (place.X + margin > area.XMax,
            place.X - margin < area.X, place.Z + margin > area.YMax, place.Z - margin < area.Y);
        m_Parent.IsRightWall |= isRight;
        m_Parent.IsLeftWall |= isLeft;
        m_Parent.IsTopWall |= isTop;
        m_Parent.IsBottomWall |= isBottom;
        if (isRight || isLeft)
            place.X = Math.Max(Math.Min(place.X, area.XMax - margin), area.X + margin);
        if (isTop || isBottom)
            place.Z = Math.Max(Math.Min(place.Z, area.YMax - margin), area.Y + margin);
        return isRight || isLeft || isTop || isBottom;
    }

    /// <summary>On the shortest way that doesn't lead out of the stage.</summary>
    bool LeaveBox(BattleWallCollision wall, Rect area, ref Vector3 place)
    {
        // The box grows by the body size on each side, so the body can be treated as a point.
        // Height plays no part, and a place exactly on the edge is already outside.
        var (centre, reach) = (wall.Node.Position, wall.WallSize + new Vector3(BodySize));
        var apart = place - centre;
        if (MathF.Abs(apart.X) >= reach.X || MathF.Abs(apart.Z) >= reach.Z)
            return false;
        // With the centre at 5, a reach of 2 and the body at 4, the way left is 1 and the way
        // right 3. If the stage begins at 3 or later, left is closed.
        var left = area.X >= centre.X - reach.X ? ClosedWay : reach.X + apart.X;
        var right = area.XMax <= centre.X + reach.X ? ClosedWay : reach.X - apart.X;
        var near = area.Y >= centre.Z - reach.Z ? ClosedWay : reach.Z + apart.Z;
        var far = area.YMax <= centre.Z + reach.Z ? ClosedWay : reach.Z - apart.Z;
        if (left < right && left < near && left < far)
        {
            place.X = centre.X - reach.X;
            // The body now stands left of the box, so the wall is on its right; the other sides
            // follow the same rule.
            m_Parent.IsRightWall = true;
        }
        else if (right < near && right < far)
        {
            place.X = centre.X + reach.X;
            m_Parent.IsLeftWall = true;
        }
        else if (near < far)
        {
            place.Z = centre.Z - reach.Z;
            m_Parent.IsTopWall = true;
        }
        else
        {
            place.Z = centre.Z + reach.Z;
            m_Parent.IsBottomWall = true;
        }
        return true;
    }

    /// <summary>
    /// Unlike LeaveBox it sets no side flags on the parent; only the result and m_HitWalls tell of
    /// the touch.
    /// </summary>
    bool LeaveRound(BattleWallCollision wall, Rect area, ref Vector3 place)
    {
        const float aside = 0.01f;
        if (wall.WallShape != BattleWallCollision.BODY_SHAPE.CIRCLE)
            return false;
        var (centre, reach) = (wall.Node.Position, BodySize + wall.WallSize.X);
        var apart = (place - centre).OnGround();
        if (apart.Length() >= reach)
            return false;
        // Where the stage edge closes a side, the direction is turned to the other one. The small
        // value on X keeps a direction even for a body exactly at that height of the centre.
        if (area.X >= centre.X - reach)
            apart.X = Math.Max(apart.X, aside);
        if (area.XMax <= centre.X + reach)
            apart.X = Math.Min(apart.X, -aside);
        if (area.Y >= centre.Z - reach)
            apart.Z = Math.Max(apart.Z, 0f);
        if (area.YMax <= centre.Z + reach)
            apart.Z = Math.Min(apart.Z, 0f);
        place = (centre + apart.Direction() * reach) with { Y = place.Y };
        return true;
    }
}
