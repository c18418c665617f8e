using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>One layer of an illustration before it is painted: what it shows, and how it hangs and moves.</summary>
sealed class ArtLayer
{
    public required string Name { get; init; }
    public string Parent { get; init; } = "";
    public Spot Pivot { get; init; }
    /// <summary>Where a bend is full.</summary>
    public Spot Tip { get; init; }
    public int Columns { get; init; } = 1;
    public int Rows { get; init; } = 1;
    public Blend Blend { get; init; }
    public Action<Brush>? Draw { get; init; }
    /// <summary>What the layer grows together with: no light runs along the seam between them.</summary>
    public Action<Brush>? Joined { get; init; }
    /// <summary>Lights and flat details take no light from the lantern.</summary>
    public bool Lit { get; init; } = true;
    public List<ShowData> Shows { get; init; } = [];
    public List<BindingData> Bindings { get; init; } = [];
    public SwingData? Swing { get; init; }
}
