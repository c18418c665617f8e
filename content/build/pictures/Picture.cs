using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// A drawing as pixels, without its empty edges. The drawing's root may say: data-slice (left, bottom, right, top border that a nine-slice keeps),
/// data-pivot, data-scale (pixels for a unit), data-alone (gets a texture of its own).
/// </summary>
sealed class Picture : IDisposable
{
    const float UsualScale = 2f;

    Picture(SKBitmap bitmap) => Bitmap = bitmap;

    public SKBitmap Bitmap { get; private set; }
    public required float[] Pivot { get; init; }
    public required float[] Border { get; init; }
    public required float Scale { get; init; }
    public required bool IsAlone { get; init; }
    public required SKSizeI FullSize { get; init; }
    /// <summary>Where the rest lies in the whole picture, from the lower left.</summary>
    public SKPointI Offset { get; private set; }

    public void Dispose() => Bitmap.Dispose();

    /// <summary>A drawing with its words as outlines.</summary>
    public static XElement Load(string file, XElement palette)
    {
        var root = XElement.Load(file, LoadOptions.SetLineInfo);
        Lettering.Outline(root, palette, file);
        return root;
    }

    /// <summary>Draws a file. Gradients that it uses and does not define come from the palette.</summary>
    /// <param name="prepare">Completes the drawing.</param>
    public static Picture Draw(string file, XElement palette, bool trims = true, Action<XElement>? prepare = null)
    {
        var root = Load(file, palette);
        prepare?.Invoke(root);
        float[] Numbers(string name, int count, float usual)
        {
            if (root.Attribute(name) is not { } attribute)
                return [.. Enumerable.Repeat(usual, count)];
            var parts = attribute.Value.Split(',');
            if (parts.Length != 1 && parts.Length != count || parts.Any(part => !float.TryParse(part, CultureInfo.InvariantCulture, out _)))
                throw ContentException.At(file, ((IXmlLineInfo)root).LineNumber, $"{name}=\"{attribute.Value}\" is not {count} numbers");
            return [.. Enumerable.Range(0, count).Select(i => float.Parse(parts[parts.Length == 1 ? 0 : i], CultureInfo.InvariantCulture))];
        }

        var scale = Numbers("data-scale", 1, UsualScale)[0];
        var border = Numbers("data-slice", 4, 0f);
        root.AddFirst(palette.Elements().Where(element => element.Name.LocalName == "defs"));
        var bitmap = Render(root, scale) ?? throw ContentException.At(file, 1, "nothing is drawn");
        var picture = new Picture(bitmap)
        {
            Pivot = Numbers("data-pivot", 2, 0.5f), Border = Array.ConvertAll(border, width => width * scale),
            Scale = scale, FullSize = bitmap.Info.Size, IsAlone = root.Attribute("data-alone")?.Value == "true",
        };
        if (trims && Array.TrueForAll(border, static width => width == 0f))
            picture.Trim();
        return picture;
    }

    /// <summary>A drawing without its empty edges; null when there is nothing in it.</summary>
    public static Picture? Cut(XElement drawing, float scale)
    {
        if (Render(drawing, scale) is not { } bitmap)
            return null;
        var picture = new Picture(bitmap) { Pivot = [0.5f, 0.5f], Border = [0f, 0f, 0f, 0f], Scale = scale, FullSize = bitmap.Info.Size, IsAlone = false };
        picture.Trim();
        return picture;
    }

    /// <summary>Null when there is nothing in the drawing.</summary>
    public static SKBitmap? Render(XElement drawing, float scale)
    {
        using var svg = new SKSvg();
        if (svg.FromSvg(drawing.ToString(SaveOptions.DisableFormatting)) is not { } picture || picture.CullRect.IsEmpty)
            return null;
        var area = picture.CullRect;
        var bitmap = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(area.Width * scale - 0.01f),
            (int)MathF.Ceiling(area.Height * scale - 0.01f), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(scale);
        canvas.Translate(-area.Left, -area.Top);
        canvas.DrawPicture(picture);
        return bitmap;
    }

    /// <summary>The area outside of which there is nothing; empty when there is nothing at all.</summary>
    public static SKRectI Seen(SKBitmap picture)
    {
        var seen = SKRectI.Empty;
        var pixels = picture.GetPixelSpan();
        var (height, stride) = (picture.Height, picture.RowBytes);
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * stride, stride);
            if (row.IndexOfAnyExcept((byte)0) is not (>= 0 and var first))
                continue;
            var part = new SKRectI(first / 4, y, row.LastIndexOfAnyExcept((byte)0) / 4 + 1, y + 1);
            seen = seen.IsEmpty ? part : SKRectI.Union(seen, part);
        }
        return seen;
    }

    /// <summary>One empty line stays on each side, so that edges look the same at every size.</summary>
    void Trim()
    {
        var rest = SKRectI.Intersect(SKRectI.Inflate(Seen(Bitmap), 1, 1), Bitmap.Info.Rect);
        Offset = new(rest.Left, Bitmap.Height - rest.Bottom);
        if (rest.Width == Bitmap.Width && rest.Height == Bitmap.Height)
            return;
        var cut = new SKBitmap(new SKImageInfo(rest.Width, rest.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var y = 0; y < rest.Height; y++)
            Bitmap.GetPixelSpan().Slice((rest.Top + y) * Bitmap.RowBytes + rest.Left * 4, rest.Width * 4).CopyTo(cut.GetPixelSpan()[(y * cut.RowBytes)..]);
        Bitmap.Dispose();
        Bitmap = cut;
    }

    public byte[] Encode() => PngFile.Write(Bitmap);

    public AssetEntry ToEntry(string name, string texture, int x, int y) =>
        AssetEntry.OfSprite(name, texture,
            [x, y, Bitmap.Width, Bitmap.Height, .. Pivot, .. Border, Scale, FullSize.Width, FullSize.Height, Offset.X, Offset.Y]);
}
