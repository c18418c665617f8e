using System.Numerics;

namespace Tomoshibi.Engine;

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
}
