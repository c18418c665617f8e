using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A shape that rays can meet; nothing moves or falls by it.</summary>
public abstract class Collider : Component
{
    public Vector3 Center { get; set; }
    /// <summary>The distance along the ray, or null.</summary>
    public float? Hit(Vector3 origin, Vector3 direction) => null;
    /// <summary>The nearest active collider on the way.</summary>
    public static Collider? Cast(Vector3 origin, Vector3 direction, float distance = float.MaxValue) => null;
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;
}

public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
    public float Height { get; set; } = 1f;
}
