using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A band through any number of points.</summary>
public sealed class LineRenderer : Renderer
{
    public List<Vector3> Points { get; } = [];
    public float StartWidth { get; set; } = 1f;
    public float EndWidth { get; set; } = 1f;
    /// <summary>Points are places in the world, not on the object.</summary>
    public bool InWorld { get; set; }
}
