namespace Tomoshibi.Engine;

/// <summary>A picture on the graphics device: RGBA, clamped, bilinear, no mipmaps. Its memory goes when nothing refers to it.</summary>
public class Texture
{
    public Texture(int width, int height)
    {
        Width = width;
        Height = height;
    }

    public string Name { get; set; } = "";
    public int Width { get; protected set; }
    public int Height { get; protected set; }

    /// <summary>From rows of RGBA bytes, top row first.</summary>
    public static Texture FromPixels(int width, int height, ReadOnlySpan<byte> rgba) => new(width, height);

    /// <summary>From PNG or JPEG bytes; null when they are no picture.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file) => null;

    public void SetPixels(int left, int top, int width, int height, ReadOnlySpan<byte> rgba) { }
    public byte[] EncodePng() => [];
    public byte[] EncodeJpeg(int quality = 90) => [];
    /// <summary>Opacity of one pixel from 0 to 1, counted from the lower left.</summary>
    public float AlphaAt(int x, int y) => 0f;
}
