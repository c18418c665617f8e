namespace Tomoshibi.Engine;

/// <summary>Draws the interface elements below it. One inside another may have its own order.</summary>
public sealed class Canvas : Component
{
    public CanvasMode Mode { get; set; }
    public Camera? Camera { get; set; }
    public float PlaneDistance { get; set; } = 100f;
    public string SortingLayer { get; set; } = "Default";
    public int SortingOrder { get; set; }
    /// <summary>A nested canvas is drawn by its own order, not by its place in the tree.</summary>
    public bool OverridesOrder { get; set; }
    /// <summary>Elements below it can be touched.</summary>
    public bool TakesTouches { get; set; } = true;
    /// <summary>Window pixels for one unit.</summary>
    public float ScaleFactor => Window.Size.Y / Window.CanvasHeight;

    /// <summary>Where a world point of this canvas is seen, in window pixels from the lower left.</summary>
    public System.Numerics.Vector2 ToScreen(System.Numerics.Vector3 world) => new System.Numerics.Vector2(world.X, world.Y) * ScaleFactor + Window.Size / 2f;
}
