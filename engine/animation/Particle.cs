using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>One of many small pictures. Its place is the object's own, or the world's for an effect that lives there.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public Color Color;
    public float Size;
    public float Turn;
    public uint Seed;
    public float StartLifetime;
    public float RemainingLifetime;

    internal float Spin;
    internal float Chance;
    internal int Source;
}
