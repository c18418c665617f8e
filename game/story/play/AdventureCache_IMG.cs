namespace Tomoshibi;

/// <summary>A picture that a story has ready.</summary>
public sealed class AdventureCache_IMG(string filename, Texture texture)
{
    public string _filename { get; } = filename;
    public Texture? _sTex2D { get; set; } = texture;
    public Sprite? _sSpr { get; set; } = new(texture, pivot: Vector2.Zero);
}
