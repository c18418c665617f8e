using System.Xml.Linq;
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Draws the backgrounds that come in bundles: art/bg/ID.svg is a whole picture, which also gives its thumbnail and the icon of the thing that brings it;
/// the drawings of art/bg/ID/ are the layers of a place that moves, those of art/bg/request lie behind requests.
/// All may use what bg_parts.svg defines; it takes its colours from gradients of theirs.
/// </summary>
sealed class PlaceMaker : IMaker
{
    const string Folder = "art/bg", Parts = "bg_parts", Requests = "request";

    public string Code => "icons";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var (palette, parts) = (Path.Combine(sources.Folder, "art", "palette.svg"), Path.Combine(sources.Folder, Folder, Parts + ".svg"));
        return sources.Files(Folder, "*.svg").Select(file => (File: file, Name: sources.NameOf(file, Folder)))
            .Where(static item => item.Name != Parts && IsPlace(item.Name))
            .Select(item => new Piece($"{Folder} {item.Name}", [palette, parts, item.File],
                _ => Make(item.Name, item.File, new("defs", XElement.Load(palette).Elements(), XElement.Load(parts).Elements())), Audience.Server));
    }

    /// <summary>Others in the folder belong to the program.</summary>
    internal static bool IsPlace(string name) => name.StartsWith("bg", StringComparison.Ordinal) || name.StartsWith(Requests + "/", StringComparison.Ordinal);

    static IEnumerable<Made> Make(string name, string file, XElement shared)
    {
        using var picture = Picture.Draw(file, shared, trims: false);
        if (name.Split('/') is [var place, var layer])
        {
            yield return Made.Of<Texture>(place == Requests
                ? AssetRules.RequestBackground.AssetName(layer)
                : AssetRules.Background3D.AssetName(place).Replace($"{place}.prefab", $"{layer}.png", StringComparison.Ordinal), picture.Encode());
            yield break;
        }
        yield return Made.Of<Texture>(AssetRules.Background.AssetName(name), picture.Encode());
        yield return Made.Of<Texture>(AssetRules.BackgroundThumbnail.AssetName(name), Small(picture.Bitmap, 256, 144, 0));
        var icon = Small(picture.Bitmap, 192, 192, 24);
        yield return Made.Of<Texture>(AssetRules.ItemIcon.AssetName(name), icon);
        yield return Made.Of<Texture>(AssetRules.ItemIconAlone.AssetName(name), icon);
    }

    /// <summary>The middle, as much as fits; with round corners and a rim if asked.</summary>
    static byte[] Small(SKBitmap whole, int width, int height, int corner)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var area = SKRect.Create(width, height);
        area.Inflate(-corner / 4f, -corner / 4f);
        using var edge = new SKRoundRect(area, corner);
        surface.Canvas.Save();
        surface.Canvas.ClipRoundRect(edge, antialias: true);
        var scale = Math.Max((float)width / whole.Width, (float)height / whole.Height);
        using (var image = SKImage.FromBitmap(whole))
            surface.Canvas.DrawImage(image,
                SKRect.Create((width - whole.Width * scale) / 2, (height - whole.Height * scale) / 2, whole.Width * scale, whole.Height * scale),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        surface.Canvas.Restore();
        if (corner > 0)
        {
            using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 6, Color = SKColor.Parse("#FFF0D2") };
            surface.Canvas.DrawRoundRect(edge, rim);
        }
        using var result = surface.Snapshot();
        return PngFile.Write(result);
    }
}
