using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A part of a texture, with the point it is placed by and the borders of a nine-slice.</summary>
public sealed class Sprite
{
    public Sprite(Texture texture, Rect? area = null, Vector2? pivot = null, Vector4 border = default, float pixelsPerUnit = 1f)
    {
        Texture = texture;
        Area = area ?? new(0, 0, texture.Width, texture.Height);
        Pivot = pivot ?? new(0.5f);
        Border = border;
        PixelsPerUnit = pixelsPerUnit;
        FullSize = Area.Size;
    }

    public string Name { get; set; } = "";
    public Texture Texture { get; }
    /// <summary>In pixels from the texture's lower left.</summary>
    public Rect Area { get; }
    public Vector2 Pivot { get; }
    /// <summary>Left, bottom, right and top border in pixels that a nine-slice keeps.</summary>
    public Vector4 Border { get; }
    public float PixelsPerUnit { get; }
    /// <summary>The picture's size before empty edges were trimmed, and where the rest lies in it.</summary>
    public Vector2 FullSize { get; init; }
    public Vector2 TrimOffset { get; init; }
    /// <summary>The area in coordinates from 0 to 1.</summary>
    public Rect Uv => new(Area.X / Texture.Width, Area.Y / Texture.Height, Area.Width / Texture.Width, Area.Height / Texture.Height);
    public Vector2 Size => FullSize / PixelsPerUnit;
}
