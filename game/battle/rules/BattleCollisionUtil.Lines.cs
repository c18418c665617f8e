namespace Tomoshibi;

/// <summary>Lines on the ground. Those that merely touch don't cross.</summary>
public static partial class BattleCollisionUtil
{
    /// <summary>Twice the area of the triangle; its sign says on which side of the line from c the others lie.</summary>
    public static float Signed2DTroArea(Vector2 a, Vector2 b, Vector2 c) => (a.X - c.X) * (b.Y - c.Y) - (a.Y - c.Y) * (b.X - c.X);

    public static bool LineToLineCollision(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        var toC = Signed2DTroArea(a, b, c);
        var toD = Signed2DTroArea(a, b, d);
        if (toC * toD >= 0f)
            return false;
        var toA = Signed2DTroArea(c, d, a);
        return toA * (toA + toC - toD) < 0f;
    }

    /// <summary>True if the line crosses an edge; one that lies inside crosses none.</summary>
    public static bool LineToRectCollision(Vector2 p1, Vector2 p2, Rect rect)
    {
        Vector2 bottomLeft = rect.Min, topRight = rect.Max, bottomRight = new(topRight.X, bottomLeft.Y), topLeft = new(bottomLeft.X, topRight.Y);
        return LineToLineCollision(p1, p2, bottomLeft, bottomRight) || LineToLineCollision(p1, p2, bottomRight, topRight)
            || LineToLineCollision(p1, p2, topRight, topLeft) || LineToLineCollision(p1, p2, topLeft, bottomLeft);
    }

    /// <summary>The squared distance of a point from the line between two others.</summary>
    public static float GetRangeLineToPoint(Vector2 p1, Vector2 p2, Vector2 center)
    {
        var line = p2 - p1;
        var way = center - p1;
        var along = Vector2.Dot(way, line);
        if (along <= 0f)
            return way.LengthSquared();
        var length = line.LengthSquared();
        return along >= length ? Vector2.DistanceSquared(center, p2) : way.LengthSquared() - along * along / length;
    }

    public static bool LineToCircleCollision(Vector2 p1, Vector2 p2, Vector2 center, float size) => GetRangeLineToPoint(p1, p2, center) < size * size;
}
