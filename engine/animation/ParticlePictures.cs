/*
 * Gives a texture, and the part of it to show, for a picture's name. Find serves the built-in
 * names from one sheet, which it paints at the first such request and keeps in a static field;
 * other names are loaded as sprites. The sheet is a grid: a name's index in the list fixes its
 * cell, both where Paint draws it and where Find looks, so the two computations must agree.
 */
using SkiaSharp;

namespace Tomoshibi.Engine;

/// <summary>Small shapes of light and paper on one sheet, so that most effects are one piece of drawing. Painted when first seen.</summary>
static class ParticlePictures
{
    /// <summary>
    /// 4 by 3 cells hold at most 12 pictures; a longer list of names needs more rows.
    /// </summary>
    const int Cell = 64, Columns = 4, Rows = 3;
    /// <summary>
    /// The order decides the cell on the sheet, and each name has its case in Paint.
    /// </summary>
    static readonly string[] names = ["soft", "spark", "star", "ring", "flame", "petal", "paper", "dot", "comet"];
    static Texture? sheet;

    internal static (Texture Texture, Rect Uv)? Find(string name)
    {
        var index = Array.IndexOf(names, name);
        if (index < 0)
            return Resources.Load<Sprite>(name) is { } sprite ? (sprite.Texture, sprite.Uv) : null;
        sheet ??= Paint();
        // Rows are painted from the top, but V is counted from the bottom. "flame" has index 4, so
        // column 0 and row 1: its part begins at (0, 1/3) and is 1/4 wide and 1/3 high.
        return (sheet, new(index % Columns / (float)Columns, 1f - (index / Columns + 1f) / Rows, 1f / Columns, 1f / Rows));
    }

    static Texture Paint()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Cell * Columns, Cell * Rows, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        for (var i = 0; i < names.Length; i++)
        {
            canvas.Save();
            canvas.Translate(i % Columns * Cell + Cell / 2f, i / Columns * Cell + Cell / 2f);
            // A radius of 1 becomes 30 pixels, which leaves 2 free on each side of the 64, so that
            // filtering doesn't bring in a neighbour's edge.
            canvas.Scale(Cell / 2f - 2f);
            Paint(canvas, names[i]);
            canvas.Restore();
        }
        canvas.Flush();
        return Texture.FromBitmap(bitmap);
    }

    /// <summary>Into a circle of radius 1.</summary>
    static void Paint(SKCanvas canvas, string name)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        switch (name)
        {
            case "soft": Glow(canvas, 1f, 1f, 0.35f); break;
            case "dot": Glow(canvas, 1f, 1f, 0.85f); break;
            case "spark":
                Glow(canvas, 1f, 0.45f, 0.3f);
                Glow(canvas, 0.4f, 1f, 0.8f);
                break;
            case "star":
                Glow(canvas, 0.7f, 0.5f, 0.3f);
                paint.Shader = SKShader.CreateRadialGradient(new(0, 0), 1f,
                    [SKColors.White, SKColors.White.WithAlpha(220), SKColors.White.WithAlpha(0)], [0f, 0.35f, 1f], SKShaderTileMode.Clamp);
                Fill("M0 -1Q0.06 -0.06 1 0Q0.06 0.06 0 1Q-0.06 0.06 -1 0Q-0.06 -0.06 0 -1Z");
                break;
            case "comet":
                // The bright head lies to the right, the side that a stretched particle turns
                // towards its way.
                paint.Shader = SKShader.CreateLinearGradient(new(-1, 0), new(1, 0),
                    [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(70), SKColors.White], [0f, 0.6f, 0.95f], SKShaderTileMode.Clamp);
                Fill("M-1 0Q0.2 -0.16 0.7 -0.3Q1 -0.3 1 0Q1 0.3 0.7 0.3Q0.2 0.16 -1 0Z");
                break;
            case "ring":
                paint.Shader = SKShader.CreateRadialGradient(new(0, 0), 1f,
                    [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(0), SKColors.White, SKColors.White.WithAlpha(0)],
                    [0f, 0.84f, 0.93f, 1f], SKShaderTileMode.Clamp);
                canvas.DrawCircle(0, 0, 1f, paint);
                break;
            case "flame":
                paint.Shader = SKShader.CreateRadialGradient(new(0, 0.35f), 1.1f,
                    [SKColors.White, SKColors.White.WithAlpha(170), SKColors.White.WithAlpha(0)], [0f, 0.45f, 1f], SKShaderTileMode.Clamp);
                // Y runs downward while painting, so the tip at -0.95 is the upper end.
                Fill("M0 -0.95C0.22 -0.45 0.62 -0.1 0.58 0.38C0.54 0.74 0.28 0.92 0 0.92C-0.28 0.92 -0.54 0.74 -0.58 0.38C-0.62 -0.1 -0.22 -0.45 0 -0.95Z");
                break;
            case "petal":
                paint.Shader = SKShader.CreateLinearGradient(new(0, -0.9f), new(0, 0.9f), [SKColors.White, new(0xDD, 0xDD, 0xDD)], SKShaderTileMode.Clamp);
                Fill("M0 -0.9C0.55 -0.6 0.6 0.3 0.12 0.82L0 0.66L-0.12 0.82C-0.6 0.3 -0.55 -0.6 0 -0.9Z");
                break;
            case "paper":
                paint.Shader = SKShader.CreateLinearGradient(new(-0.6f, -0.6f), new(0.6f, 0.6f),
                    [SKColors.White, new(0xD8, 0xD8, 0xD8)], SKShaderTileMode.Clamp);
                Fill("M-0.62 -0.5L0.55 -0.62L0.66 0.46L-0.5 0.6Z");
                break;
        }

        // Draws with the shared paint, so its shader has to be set before.
        void Fill(string path)
        {
            using var shape = SKPath.ParseSvgPathData(path);
            canvas.DrawPath(shape, paint);
        }
    }

    /// <summary>Light that fades to the rim; <paramref name="core"/> is the part that stays bright.</summary>
    static void Glow(SKCanvas canvas, float radius, float opacity, float core)
    {
        byte Part(float share) => (byte)(255f * opacity * share);
        using var paint = new SKPaint { IsAntialias = true };
        // The stops rise for a core between 0 and 1: with 0.35 they are 0, 0.245, 0.6425 and 1.
        paint.Shader = SKShader.CreateRadialGradient(new(0, 0), radius,
            [SKColors.White.WithAlpha(Part(1f)), SKColors.White.WithAlpha(Part(0.62f)), SKColors.White.WithAlpha(Part(0.18f)), SKColors.White.WithAlpha(0)],
            [0f, core * 0.7f, core + (1f - core) * 0.45f, 1f], SKShaderTileMode.Clamp);
        canvas.DrawCircle(0, 0, radius, paint);
    }
}
