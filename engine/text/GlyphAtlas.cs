using SkiaSharp;

namespace Tomoshibi.Engine;

/// <summary>Keeps every character that texts use as a small picture in one texture, each at the exact pixel size it is seen in.</summary>
static class GlyphAtlas
{
    const int FirstSize = 1024, LargestSize = 4096;
    /// <summary>Larger characters are stretched; nobody sees it at that size.</summary>
    const float LargestPixels = 256f;

    static readonly Dictionary<(Font, int, int), GlyphPicture> pictures = [];
    static readonly List<(int Top, int Height, int Used)> shelves = [];
    static int end;

    internal static Texture Texture { get; private set; } = new(FirstSize, FirstSize) { Name = "text" };

    /// <summary>Rises when the atlas begins anew and all places in it are void.</summary>
    internal static int Version { get; private set; }

    /// <summary>The character's picture; its measures are in units of a text of size 1.</summary>
    internal static GlyphPicture Get(Font font, int codepoint, float pixels)
    {
        var step = (int)MathF.Round(Math.Clamp(pixels, 4f, LargestPixels) * 4f);
        var key = (font, codepoint, step);
        if (!pictures.TryGetValue(key, out var picture))
            pictures[key] = picture = Draw(font, codepoint, step / 4f);
        return picture;
    }

    static GlyphPicture Draw(Font font, int codepoint, float pixels)
    {
        var glyph = font.Glyph(codepoint);
        using var drawn = new SKFont(font.Face(glyph), pixels)
        {
            Edging = SKFontEdging.Antialias, Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None
        };
        drawn.GetGlyphWidths([glyph.Index], out var bounds);
        if (bounds[0].IsEmpty)
            return default;

        // One free pixel all around, so that neighbours never bleed in.
        var left = (int)MathF.Floor(bounds[0].Left) - 1;
        var top = (int)MathF.Floor(bounds[0].Top) - 1;
        var width = (int)MathF.Ceiling(bounds[0].Right) + 1 - left;
        var height = (int)MathF.Ceiling(bounds[0].Bottom) + 1 - top;

        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var text = SKTextBlob.CreatePositioned(System.Runtime.InteropServices.MemoryMarshal.AsBytes<ushort>([glyph.Index]),
            SKTextEncoding.GlyphId, drawn, [new SKPoint(-left, -top)]);
        canvas.DrawText(text, 0, 0, paint);
        canvas.Flush();
        var rgba = bitmap.GetPixelSpan().ToArray();
        var colored = Straighten(rgba);

        var (x, y) = Reserve(width, height);
        Texture.SetPixels(x, y, width, height, rgba);
        var size = (float)Texture.Width;
        return new(new(x / size, 1f - (y + height) / size, width / size, height / size),
            new(left / pixels, -(top + height) / pixels, width / pixels, height / pixels), colored);
    }

    /// <summary>Takes the opacity out of the colours. True when the character has colours of its own.</summary>
    static bool Straighten(byte[] rgba)
    {
        var colored = false;
        for (var i = 0; i < rgba.Length; i += 4)
        {
            int alpha = rgba[i + 3];
            for (var part = i; part < i + 3; part++)
            {
                colored |= rgba[part] < alpha - 2;
                rgba[part] = alpha == 0 ? (byte)255 : (byte)Math.Min(255, rgba[part] * 255 / alpha);
            }
        }
        return colored;
    }

    /// <summary>A free place on a shelf of about that height.</summary>
    static (int X, int Y) Reserve(int width, int height)
    {
        while (true)
        {
            for (var i = 0; i < shelves.Count; i++)
            {
                var (top, shelf, used) = shelves[i];
                if (height > shelf || shelf > height * 5 / 4 + 3 || used + width > Texture.Width)
                    continue;
                shelves[i] = (top, shelf, used + width);
                return (used, top);
            }
            var room = (height + 3) / 4 * 4;
            if (end + room <= Texture.Height)
            {
                shelves.Add((end, room, 0));
                end += room;
                continue;
            }
            Restart();
        }
    }

    static void Restart()
    {
        var size = Math.Min(Texture.Width * 2, LargestSize);
        Texture = new(size, size) { Name = "text" };
        pictures.Clear();
        shelves.Clear();
        end = 0;
        Version++;
        Font.RaiseRebuilt();
    }
}
