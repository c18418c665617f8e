/*
 * Collects named images and lays them out on one sheet without overlap. Pack places them tallest
 * first at the lowest free spot of a skyline, then paints each where its region says. Names must
 * be unique, as the painting step finds images by name.
 */
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Packs parts onto one picture.</summary>
sealed class Sheet
{
    const int Gap = 2;
    readonly List<(string Name, SKImage Image)> m_Parts = [];

    public void Add(string name, SKImage image) => m_Parts.Add((name, image));

    /// <summary>The sheet as PNG and where each part lies on it.</summary>
    public (byte[] Png, List<AtlasRegion> Regions) Pack()
    {
        var parts = m_Parts.OrderByDescending(part => part.Image.Height).ThenBy(part => part.Name, StringComparer.Ordinal).ToList();
        // Summed as long so that large sets don't overflow. The width aims at a square with 8
        // percent to spare, but always fits the widest part. With no parts, Max throws.
        var area = parts.Sum(part => (long)(part.Image.Width + Gap) * (part.Image.Height + Gap));
        var width = Math.Max(parts.Max(part => part.Image.Width) + Gap * 2, (int)Math.Sqrt(area * 1.08));
        // A skyline: the height that is taken at each column.
        var sky = new int[width];
        var regions = new List<AtlasRegion>();
        foreach (var (name, image) in parts)
        {
            int wide = image.Width + Gap, best = int.MaxValue, at = 0;
            for (var x = 0; x + wide <= width; x += 4)
            {
                var top = 0;
                for (var i = x; i < x + wide && top < best; i++)
                    top = Math.Max(top, sky[i]);
                if (top < best)
                    (best, at) = (top, x);
            }
            // The offset of 1 splits Gap, leaving one empty pixel on each side.
            regions.Add(new(name, at + 1, best + 1, image.Width, image.Height));
            sky.AsSpan(at, wide).Fill(best + image.Height + Gap);
        }
        using var surface = SKSurface.Create(new SKImageInfo(width, sky.Max(), SKColorType.Rgba8888, SKAlphaType.Premul));
        foreach (var region in regions)
            surface.Canvas.DrawImage(m_Parts.Find(part => part.Name == region.Name).Image, region.X, region.Y, SKSamplingOptions.Default);
        using var sheet = surface.Snapshot();
        return (PngFile.Write(sheet), regions);
    }
}
