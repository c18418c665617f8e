using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>What one finger, or the mouse as finger 0, does.</summary>
public sealed class PointerEvent
{
    public int Id { get; init; }
    /// <summary>In window pixels from the lower left.</summary>
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    /// <summary>How far the finger is from where it came down, in canvas units: limits of gestures count these, and are the same in every window.</summary>
    public Vector2 Travel => (Position - PressPosition) * Window.CanvasHeight / Window.Size.Y;
    public Vector2 Delta { get; set; }
    /// <summary>Steps of the wheel, positive away from the player.</summary>
    public float Scroll { get; set; }
    public bool IsDragging { get; set; }
    /// <summary>The object that was told of the press; null once a parent took the drag over.</summary>
    public Node? Pressed { get; set; }
    /// <summary>The foremost object under the finger.</summary>
    public Node? Over { get; set; }
    /// <summary>The object that drags of this finger go to.</summary>
    public Node? Dragged { get; set; }
    /// <summary>The finger will not click when it is lifted.</summary>
    public bool Used { get; set; }

    internal Node? Clicked { get; set; }
}
