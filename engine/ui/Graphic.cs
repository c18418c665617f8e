using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>An interface element that is seen. It fills its mesh when something about it changed; effects on the same object may rewrite it then.</summary>
public abstract class Graphic : Component
{
    Color color = Color.White;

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

    public Material? Material { get; set; }
    /// <summary>Touches end here instead of reaching what lies below.</summary>
    public bool TakesTouches { get; set; } = true;
    public virtual Texture? Texture => null;

    /// <summary>The mesh must be made again before the next picture.</summary>
    public void Changed() { }

    /// <summary>Fills the mesh in the object's own units.</summary>
    protected internal abstract void Fill(QuadMesh mesh);

    /// <summary>Size that the element would like to have.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;
}
