/*
 * Finds where a ray meets simple shapes, for picking objects in the world. Cast asks the members
 * of the shared Active roster one by one and keeps the nearest; Hit takes the ray into the
 * collider's own space, and each shape solves it there in HitLocal. Distances come back in world
 * units, whatever the scale of the node.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A shape that rays can meet; nothing moves or falls by it.</summary>
public abstract class Collider : Component
{
    internal static readonly Roster<Collider> Active = new();

    public Vector3 Center { get; set; }

    /// <summary>The distance along the ray, or null.</summary>
    public float? Hit(Vector3 origin, Vector3 direction)
    {
        // A ray without direction, or a node squashed flat so that its matrix has no inverse, hits
        // nothing.
        if (direction == Vector3.Zero || !Matrix4x4.Invert(Node.ToWorld, out var toLocal))
            return null;
        // The direction gets length one in the world and is not normalised again afterwards, so
        // local steps equal world units. At scale 2 it is 0.5 long inside, and a face 3 local
        // units away is 6 steps off.
        var length = direction.Length();
        return HitLocal(Vector3.Transform(origin, toLocal) - Center, Vector3.TransformNormal(direction / length, toLocal));
    }

    /// <summary>The nearest active collider on the way.</summary>
    public static Collider? Cast(Vector3 origin, Vector3 direction, float distance = float.MaxValue)
    {
        Collider? nearest = null;
        foreach (var collider in Active.Members)
        {
            if (collider.Destroyed || collider.Hit(origin, direction) is not { } hit || hit > distance)
                continue;
            nearest = collider;
            // Each hit shortens the reach for the rest; at equal distance the later member wins.
            distance = hit;
        }
        return nearest;
    }

    /// <summary>Steps of <paramref name="direction"/> to the shape around the own middle; 0 from inside it.</summary>
    protected abstract float? HitLocal(Vector3 origin, Vector3 direction);
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;

    protected override float? HitLocal(Vector3 origin, Vector3 direction)
    {
        var half = Vector3.Abs(Size) / 2f;
        // Starting at 0 gives 0 from inside the box and rules out boxes behind the origin, whose
        // exit is negative.
        var (enter, leave) = (0f, float.MaxValue);
        for (var axis = 0; axis < 3; axis++)
        {
            // Parallel to these two faces the ray never crosses them, so it must already run
            // between them.
            if (MathF.Abs(direction[axis]) < 1e-12f)
            {
                if (MathF.Abs(origin[axis]) > half[axis])
                    return null;
                continue;
            }
            // A box of size 2 seen from z = -5 along +z is entered at 4 and left at 6.
            var first = (-half[axis] - origin[axis]) / direction[axis];
            var second = (half[axis] - origin[axis]) / direction[axis];
            enter = Math.Max(enter, Math.Min(first, second));
            leave = Math.Min(leave, Math.Max(first, second));
        }
        return enter <= leave ? enter : null;
    }
}

/// <summary>An upright rod with round ends; its height counts them in.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
    public float Height { get; set; } = 1f;

    protected override float? HitLocal(Vector3 origin, Vector3 direction)
    {
        // Half the straight part: height 3 and radius 0.5 give 1. A height below two radii leaves
        // a ball.
        var half = Math.Max(0f, Height / 2f - Radius);
        var nearestOnRod = new Vector3(0, Math.Clamp(origin.Y, -half, half), 0);
        if (Vector3.DistanceSquared(origin, nearestOnRod) <= Radius * Radius)
            return 0f;

        var side = Meet(direction.X * direction.X + direction.Z * direction.Z, origin.X * direction.X + origin.Z * direction.Z,
            origin.X * origin.X + origin.Z * origin.Z - Radius * Radius);
        // The round ends lie within the same endless cylinder, so a hit on the straight part
        // cannot come after one on them.
        if (side is { } distance && MathF.Abs(origin.Y + direction.Y * distance) <= half)
            return distance;
        var upper = MeetBall(origin, direction, half);
        var lower = MeetBall(origin, direction, -half);
        return upper is null ? lower : lower is null ? upper : Math.Min(upper.Value, lower.Value);
    }

    float? MeetBall(Vector3 origin, Vector3 direction, float height)
    {
        var from = origin - new Vector3(0, height, 0);
        return Meet(direction.LengthSquared(), Vector3.Dot(from, direction), from.LengthSquared() - Radius * Radius);
    }

    /// <summary>First positive root of a x² + 2 b x + c.</summary>
    static float? Meet(float a, float b, float c)
    {
        var under = b * b - a * c;
        // Here the ray runs along the rod and never meets its side, or it misses altogether.
        if (a < 1e-12f || under < 0f)
            return null;
        var root = (-b - MathF.Sqrt(under)) / a;
        return root >= 0f ? root : null;
    }
}
