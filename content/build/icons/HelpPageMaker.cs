/*
 * Draws one picture for each line of the help list after its heading. Plan offers a single piece,
 * and Make does the work when that piece is built: it takes a line apart, paints the ground,
 * writes the title and sets three rows of icon and text over it. The icons come from IconParts,
 * drawn anew for the page, so a change to the icon list or its drawings changes these pages too.
 */
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Makes the pages that explain a part of the game from art/help/pages.csv: a title, and three lines with an icon each. A slash begins a new line.
/// </summary>
sealed class HelpPageMaker : IMaker
{
    const string Folder = "art/help";
    /// <summary>
    /// Three rows of 136 from 116 down end at 524, which leaves 16 below.
    /// </summary>
    const int Width = 960, Height = 540, IconSize = 104, RowHeight = 136, Top = 116;

    static readonly SKColor night = SKColor.Parse("#243057"), gold = SKColor.Parse("#F2B441"), ink = SKColor.Parse("#3A2A1A");

    public string Code => "icons";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        // With no list, or with more than one, nothing is planned.
        if (sources.Files(Folder, "*.csv") is [var list])
            yield return new(Folder,
                [list, Path.Combine(sources.Folder, "art", "palette.svg"), .. sources.Files(IconMaker.Folder), .. ServedName.Code(sources)],
                _ => Make(sources, list), Audience.Server);
    }

    static IEnumerable<Made> Make(Sources sources, string list)
    {
        var icons = new IconParts(sources);
        // One id may stand in several rows, and ToDictionary throws on a second one, so the first
        // row is kept.
        var rows = icons.Rows.DistinctBy(static row => row.Id).ToDictionary(static row => row.Id);
        foreach (var (index, line) in File.ReadLines(list).Index().Skip(1))
        {
            // The cells are name, title, then icon and text three times. Quotes have no meaning,
            // so a comma inside a text makes a ninth cell and stops the build.
            if (line.Split(',') is not { Length: 8 } cells)
                throw ContentException.At(list, index + 1, "a page has eight cells");
            using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            DrawGround(surface.Canvas);
            Write(surface.Canvas, cells[1], Width / 2f, 52, 40, SKColors.White, SKTextAlign.Center);
            for (var i = 0; i < 3; i++)
            {
                if (!rows.TryGetValue(cells[2 + i * 2], out var row))
                    throw ContentException.At(list, index + 1, $"there is no icon {cells[2 + i * 2]}");
                // The middles lie at 184, 320 and 456.
                var middle = Top + RowHeight * (i + 0.5f);
                // Drawn at twice the size and then scaled down.
                using (var icon = icons.Draw(row, IconSize * 2))
                using (var image = SKImage.FromBitmap(icon))
                    surface.Canvas.DrawImage(image, SKRect.Create(64, middle - IconSize / 2f, IconSize, IconSize),
                        new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                var lines = cells[3 + i * 2].Split('/');
                // Spreads the lines evenly about the middle: one line sits on it, two lie 22 above
                // and below.
                for (var k = 0; k < lines.Length; k++)
                    Write(surface.Canvas, lines[k], 204, middle + (k - (lines.Length - 1) / 2f) * 44, 32, ink, SKTextAlign.Left);
            }
            using var page = surface.Snapshot();
            // A page with a folder is fetched by its address instead of coming in a bundle.
            var bytes = PngFile.Write(page);
            // The bytes have to be ready first, because a served name is made from them.
            var name = cells[0].Contains('/') ? ServedName.Of($"{ServerImageMaker.Folder}/{cells[0]}.png", bytes)
                : AssetRules.TutorialImage.AssetName(cells[0]);
            yield return Made.Of<Texture>(name, bytes);
        }
    }

    /// <summary>
    /// Later shapes cover earlier ones, so the paper goes first. The thin lines begin at 251 and
    /// 387, between the rows.
    /// </summary>
    static void DrawGround(SKCanvas canvas)
    {
        using var paper = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Height), [SKColor.Parse("#FFFAEC"), SKColor.Parse("#EFDDB8")], SKShaderTileMode.Clamp)
        };
        using var band = new SKPaint { Color = night };
        using var rim = new SKPaint { Color = gold };
        using var rule = new SKPaint { Color = ink.WithAlpha(40) };
        canvas.DrawRect(0, 0, Width, Height, paper);
        canvas.DrawRect(0, 0, Width, 100, band);
        canvas.DrawRect(0, 100, Width, 4, rim);
        for (var i = 1; i < 3; i++)
            canvas.DrawRect(64, Top + RowHeight * i - 1, Width - 128, 2, rule);
    }

    static void Write(SKCanvas canvas, string text, float x, float middle, float size, SKColor colour, SKTextAlign align)
    {
        using var font = new SKFont(Lettering.Bold, size) { Subpixel = true };
        using var paint = new SKPaint { Color = colour, IsAntialias = true };
        // DrawText wants the baseline and not the middle, so the text moves down by about a third
        // of its size: 14.4 at size 40.
        canvas.DrawText(text, x, middle + size * 0.36f, align, font, paint);
    }
}
