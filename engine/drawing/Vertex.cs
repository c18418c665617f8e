using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>One corner of a mesh.</summary>
public record struct Vertex(Vector3 Position, Color Color, Vector2 Uv)
{
    /// <summary>A second pair of texture coordinates for shaders that want one.</summary>
    public Vector2 Uv2 { get; set; }
}
