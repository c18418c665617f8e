using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>An interface element that is seen. It fills its mesh when something about it changed; effects on the same object may rewrite it then.</summary>
public abstract class Graphic : Component
{
    readonly QuadMesh mesh = new();
    Color color = Color.White;
    Rect filledFor;
    bool isFilled, hasEffects;
    int meshVersion;
    KeptPicture? kept;

    public event Action? ColorChanged;

    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            Changed();
            ColorChanged?.Invoke();
        }
    }

    /// <summary>What a control multiplies onto its picture to show its state; the colour itself belongs to the game.</summary>
    internal Color Tint { get; set; } = Color.White;

    public Material? Material { get; set; }
    /// <summary>Touches end here instead of reaching what lies below.</summary>
    public bool TakesTouches { get; set; } = true;
    public virtual Texture? Texture => null;

    /// <summary>The mesh must be made again before the next picture.</summary>
    public void Changed() => isFilled = false;

    /// <summary>Fills the mesh in the object's own units; corners carry the element's colour.</summary>
    protected internal abstract void Fill(QuadMesh mesh);

    /// <summary>Size that the element would like to have.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>Hands the mesh over; an element that keeps its picture in another form replaces it.</summary>
    protected internal virtual void Draw(Batch batch) => Draw(batch, Node.ToWorld);

    /// <summary>What effects have multiplied is drawn once into a sheet, and is one quad from then on until it changes.</summary>
    private protected void Draw(Batch batch, in Matrix4x4 toWorld)
    {
        if (hasEffects && mesh.Vertices.Count >= KeptPicture.WorthKeeping && Texture is not RenderTexture
            && (kept ??= new()).Draw(this, mesh, meshVersion, batch, toWorld))
            return;
        batch.Draw(mesh.Corners, mesh.Indices, toWorld, Texture, Material, Tint);
    }

    /// <summary>How finely the element is drawn. Enlarged objects get more pixels; a short swell while a panel opens does not count.</summary>
    internal float PixelsPerUnit()
    {
        var own = MathF.Abs(Node.WorldScale.Y);
        if (GetInParents<Canvas>() is { } canvas && canvas.Root.Node.WorldScale.Y is not 0f and var whole)
            own /= MathF.Abs(whole);
        return Window.Size.Y / Window.CanvasHeight * (own is > 1.3f and < 100f ? MathF.Ceiling(own * 2f) / 2f : 1f);
    }

    /// <summary>What the mesh covers, in the object's own units.</summary>
    internal Rect Bounds { get; private set; }

    /// <summary>The mesh as it is to be drawn, made anew if something changed.</summary>
    internal QuadMesh Mesh()
    {
        var rect = Node.Rect;
        if (isFilled && rect == filledFor)
            return mesh;
        isFilled = true;
        filledFor = rect;
        meshVersion++;
        hasEffects = false;
        mesh.Clear();
        Fill(mesh);
        var components = Node.ComponentList;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is MeshEffect { Destroyed: false } effect && (effect.Enabled || effect.WorksDisabled))
            {
                effect.Modify(mesh);
                hasEffects = true;
            }
        Bounds = Measure(mesh.Corners);
        return mesh;
    }

    static Rect Measure(ReadOnlySpan<Vertex> corners)
    {
        if (corners.IsEmpty)
            return default;
        Vector3 min = corners[0].Position, max = min;
        foreach (ref readonly var corner in corners)
        {
            min = Vector3.Min(min, corner.Position);
            max = Vector3.Max(max, corner.Position);
        }
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
