namespace Tomoshibi.Engine;

/// <summary>Something that cameras draw: sorted by sorting layer, order, then depth.</summary>
public abstract class Renderer : Component
{
    Material? material;

    public string SortingLayer { get; set; } = "Default";
    public int SortingOrder { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>What it is drawn with. Reading <see cref="OwnMaterial"/> makes a copy that no other renderer shares.</summary>
    public Material? Material { get => material; set => material = value; }
    public Material OwnMaterial => material = new Material(material ?? new Material(Shader.Find("Sprites/Default")!));
}
