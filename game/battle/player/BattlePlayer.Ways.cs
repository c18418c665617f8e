namespace Tomoshibi;

/// <summary>How she finds her way when she fights by herself.</summary>
public sealed partial class BattlePlayer
{
    const float CornerRoom = 0.1f;

    NAV_MESH_MOVE_TYPE WalkToGoal(BattleNavMesh way)
    {
        var area = Battle.Map.MoveArea;
        if (OldNavMeshMoveType != NAV_MESH_MOVE_TYPE.GOAL)
            way.Warp(Node.Position, targetReset: true);
        m_Input.StickInput = way.UpdateAndGetAngle(new(Battle.Map.IsReverseScroll ? area.X : area.XMax, 0f, 0f));
        return NAV_MESH_MOVE_TYPE.GOAL;
    }

    /// <summary>Nobody is left here. A friend follows whom the player steers, and half a second longer.</summary>
    void WalkOn()
    {
        var side = Battle.Map.IsReverseScroll ? -1 : 1;
        if (IsNpc)
        {
            if (Battle.Player != null && side * (Battle.Player.Node.Position.X - Node.Position.X) > 1f)
                AutoNextMapMoveStartTime = Battle.GameTime;
            if (Battle.GameTime - AutoNextMapMoveStartTime >= FollowTime)
                return;
        }
        m_Input.StickInput = MoveSign == side && IsBlockedAhead(side) && FindFreeLane(side) is { } lane
            ? new(0f, lane < Node.Position.Z ? -1f : 1f) : new(side, 0f);
    }

    float BodySize => BodyCollider?.BodySize ?? 0f;

    bool IsBlockedAhead(int side) =>
        (side < 0 ? IsLeftWall : IsRightWall) || Battle.Map.SearchUnbreakableWall(Node.Position + new Vector3(side, 0f, 0f), BodySize) != null;

    /// <summary>
    /// The nearest depth at which the way lies open. It stays the same on the way there: whoever looked again further on could turn round for ever.
    /// </summary>
    float? FindFreeLane(int side)
    {
        const float Step = 0.25f;
        var (own, area) = (Node.Position, Battle.Map.MoveArea);
        for (var away = Step; away < area.YMax - area.Y; away += Step)
            if (IsFree(own.Z + away))
                return own.Z + away;
            else if (IsFree(own.Z - away))
                return own.Z - away;
        return null;

        bool IsFree(float z) => area.Y < z && z < area.YMax && Battle.Map.SearchWall(new(own.X + side, own.Y, z), BodySize) == null;
    }

    /// <summary>To the next corner of what stands between them; null when nothing does, or when no way leads past it.</summary>
    public Vector2? FindWayRound(BattleCharacterBase target)
    {
        var (own, goal) = (Node.Position, target.Node.Position);
        var wall = Battle.Map.SearchUnbreakableWall(own, goal, target);
        if (wall == null)
            return null;
        var (middle, corner) = (wall.Node.Position, wall.WallSize + new Vector3(BodySize + CornerRoom));
        var edge = corner - new Vector3(2f * CornerRoom);
        Rect closed = new(middle.X - edge.X, middle.Z - edge.Z, 2f * edge.X, 2f * edge.Z);
        Vector3[] corners = [.. (((int Right, int Far)[])[(-1, -1), (-1, 1), (1, -1), (1, 1)])
            .Select(side => new Vector3(middle.X + side.Right * corner.X, own.Y, middle.Z + side.Far * corner.Z))
            .Where(place => Battle.Map.IsInMoveAreaAndOutWall(place, BodySize))];
        var next = From(own).DefaultIfEmpty(own).MinBy(place => Vector3.Distance(own, place) + Rest(place, 1));
        return next == own ? null : new(next.X - own.X, next.Z - own.Z);

        IEnumerable<Vector3> From(Vector3 place) => corners.Where(other => Vector3.DistanceSquared(place, other) > CornerRoom * CornerRoom
            && !BattleCollisionUtil.LineToRectCollision(new(place.X, place.Z), new(other.X, other.Z), closed));

        float Rest(Vector3 place, int more) => !wall.IsHit(place, goal) ? Vector3.Distance(place, goal)
            : more == 0 ? float.PositiveInfinity
            : From(place).Select(other => Vector3.Distance(place, other) + Rest(other, more - 1)).DefaultIfEmpty(float.PositiveInfinity).Min();
    }
}
