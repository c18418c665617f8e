using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A sprite on a canvas; without one, a plain rectangle.</summary>
public class Image : Graphic
{
    Sprite? sprite;

    public Sprite? Sprite { get => sprite; set { sprite = value; Changed(); } }
    public ImageKind Kind { get; set; }
    public FillWay FillWay { get; set; }
    /// <summary>Which side or corner a fill starts from: 0 is bottom, left or lower left, then around.</summary>
    public int FillOrigin { get; set; }
    public bool FillClockwise { get; set; } = true;
    public float FillAmount { get; set; } = 1f;
    public bool KeepsAspect { get; set; }
    public override Texture? Texture => sprite?.Texture;

    /// <summary>Gives the object the sprite's own size.</summary>
    public void SetNativeSize() { }
    protected internal override void Fill(QuadMesh mesh) { }
}
