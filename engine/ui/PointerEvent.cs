using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>What one finger, or the mouse as finger 0, does.</summary>
public sealed class PointerEvent
{
    public int Id { get; init; }
    /// <summary>In window pixels from the lower left.</summary>
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    public Vector2 Delta { get; set; }
    public float Scroll { get; set; }
    public bool IsDragging { get; set; }
    public Node? Pressed { get; set; }
    /// <summary>The finger will not click when it is lifted.</summary>
    public bool Used { get; set; }
}
