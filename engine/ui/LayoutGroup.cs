using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Arranges its active children.</summary>
public abstract class LayoutGroup : Component
{
    /// <summary>Left, bottom, right, top; may be negative.</summary>
    public Vector4 Padding { get; set; }
    public TextPlace Align { get; set; } = TextPlace.UpperLeft;
}

public abstract class LineLayout : LayoutGroup
{
    /// <summary>May be negative: children overlap.</summary>
    public float Spacing { get; set; }
    public bool ControlsWidth { get; set; }
    public bool ControlsHeight { get; set; }
    public bool ExpandsWidth { get; set; }
    public bool ExpandsHeight { get; set; }
}

public sealed class HorizontalLayout : LineLayout { }

public sealed class VerticalLayout : LineLayout { }

public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set; } = new(100, 100);
    public Vector2 Spacing { get; set; }
    /// <summary>Columns, or rows where it fills downward; 0 takes as many as fit.</summary>
    public int Count { get; set; }
    public bool FillsDownward { get; set; }
}
