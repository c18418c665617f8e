namespace Tomoshibi.Engine;

/// <summary>A whole texture on a canvas, such as one that a camera draws into.</summary>
public class RawImage : Graphic
{
    Texture? source;
    Rect area = new(0, 0, 1, 1);

    public Texture? Source { get => source; set { source = value; Changed(); } }
    /// <summary>Shown part of the texture, from 0 to 1.</summary>
    public Rect Area { get => area; set { area = value; Changed(); } }
    public override Texture? Texture => source;

    public void SetNativeSize()
    {
        if (source is not null)
            Node.SetSize(source.Width * area.Width, source.Height * area.Height);
    }

    protected internal override void Fill(QuadMesh mesh) => mesh.AddPicture(Node.Rect, area, Color);
}
