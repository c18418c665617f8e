namespace Tomoshibi.Engine;

/// <summary>A whole texture on a canvas, such as one that a camera draws into.</summary>
public class RawImage : Graphic
{
    Texture? source;

    public Texture? Source { get => source; set { source = value; Changed(); } }
    /// <summary>Shown part of the texture, from 0 to 1.</summary>
    public Rect Area { get; set; } = new(0, 0, 1, 1);
    public override Texture? Texture => source;
    public void SetNativeSize() { }
    protected internal override void Fill(QuadMesh mesh) { }
}
