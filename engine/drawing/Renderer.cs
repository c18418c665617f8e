using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>
/// Something that cameras draw: sorted by sorting layer, order, then depth. Below a canvas it is drawn at its place among the
/// elements, unless it was given an order of its own.
/// </summary>
public abstract class Renderer : Component
{
    Material? material;
    string? layer;
    int? order;

    [SortingLayer] public string SortingLayer { get => layer ?? "Default"; set => layer = value; }
    public int SortingOrder { get => order ?? 0; set => order = value; }
    public Color Color { get; set; } = Color.White;

    /// <summary>What it is drawn with. Reading <see cref="OwnMaterial"/> makes a copy that no other renderer shares.</summary>
    public Material? Material
    {
        get => material;
        set
        {
            owned = false;
            if (ReferenceEquals(material, value))
                return;
            material = value;
            RenewMaterials();
        }
    }

    public virtual Material OwnMaterial
    {
        get
        {
            if (!owned)
                material = material is null ? new Material(Shader.Default) : new Material(material);
            owned = true;
            return material!;
        }
    }
    bool owned;

    /// <summary>All that it is drawn with, copied where another renderer shares it.</summary>
    public virtual IReadOnlyList<Material> OwnMaterials => [OwnMaterial];

    /// <summary>The room it takes in its object's own plane; empty where it has no usual size.</summary>
    public virtual Rect Extent => default;

    /// <summary>For those who draw with copies of <see cref="Material"/>.</summary>
    private protected virtual void RenewMaterials() { }

    internal Canvas? CanvasAround;
    internal int CanvasVersion = -1;
    internal bool HasOwnOrder => order is not null || layer is not null;

    /// <summary>Before any camera draws: the place to fill an own texture.</summary>
    protected internal virtual void Prepare(Batch batch) { }

    /// <summary>Hands its triangles over, once for each camera that sees it.</summary>
    protected internal virtual void Draw(Batch batch) { }

    /// <summary>What decides its distance from a camera.</summary>
    protected internal virtual Vector3 Middle => Node.Position;

    /// <summary>Parts without holes that fill the depth of the picture; they are drawn before everything else.</summary>
    internal virtual void DrawSolid(Batch batch) { }
}
