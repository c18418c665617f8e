/*
 * Draws the gallery's pictures with SkiaSharp. Draw makes a clear bitmap, hands its canvas to the
 * caller's action and wraps the result in a sprite; inside that action Fill, Line, Circle and Glow
 * put shapes on the canvas. The first three get their brush from Paint, which turns a text of
 * colours into a plain colour or a gradient.
 */
using SkiaSharp;

namespace Tomoshibi.Gallery;

/// <summary>Pictures that are drawn when a scene opens, from the path language of SVG.</summary>
static class Sketch
{
    public const string Gold = "#FFDF8E #D98E2B", Ember = "#FF8A5C #C93A2B", Navy = "#2C375F #182041", Paper = "#FFF8E8 #EFDDB8";

    /// <summary>A texture of that many units; <paramref name="scale"/> gives it more pixels than units.</summary>
    public static Sprite Draw(int width, int height, Action<SKCanvas> draw, float scale = 2f, Vector4 border = default, Vector2? pivot = null)
    {
        using var bitmap = new SKBitmap(new SKImageInfo((int)(width * scale), (int)(height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        // Callers draw in units while the bitmap has scale times as many pixels. The border is
        // scaled along with it, and pixelsPerUnit brings the sprite back to its size: at scale 2,
        // 48 units with a border of 16 become 96 pixels with 32.
        canvas.Scale(scale);
        draw(canvas);
        canvas.Flush();
        return new Sprite(Texture.FromBitmap(bitmap), border: border * scale, pivot: pivot, pixelsPerUnit: scale);
    }

    /// <summary>One colour, or several from top to bottom of the shape.</summary>
    public static void Fill(this SKCanvas canvas, string path, string colors, float opacity = 1f)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var paint = Paint(colors, shape.Bounds, opacity);
        canvas.DrawPath(shape, paint);
    }

    public static void Line(this SKCanvas canvas, string path, string colors, float width, float opacity = 1f)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var paint = Paint(colors, shape.Bounds, opacity);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.DrawPath(shape, paint);
    }

    public static void Circle(this SKCanvas canvas, float x, float y, float radius, string colors, float opacity = 1f)
    {
        using var paint = Paint(colors, new(x - radius, y - radius, x + radius, y + radius), opacity);
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>Light that fades toward its rim.</summary>
    public static void Glow(this SKCanvas canvas, float x, float y, float radius, float opacity = 1f)
    {
        using var paint = new SKPaint { IsAntialias = true };
        // Opacity must stay between 0 and 1, as the products are cast to bytes: 0.5 gives 115 and
        // 57. The rim keeps the ring's colour at alpha 0, so the light fades without changing its
        // tint.
        paint.Shader = SKShader.CreateRadialGradient(new(x, y), radius,
            [new(0xFF, 0xD9, 0x8A, (byte)(230 * opacity)), new(0xF2, 0xB4, 0x41, (byte)(115 * opacity)), new(0xF2, 0xB4, 0x41, 0)],
            [0f, 0.35f, 1f], SKShaderTileMode.Clamp);
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>
    /// Needs at least one colour, with single spaces between them. Three colours sit at the top,
    /// middle and bottom of the bounds. The caller disposes the paint.
    /// </summary>
    static SKPaint Paint(string colors, SKRect bounds, float opacity)
    {
        var parts = colors.Split(' ').Select(SKColor.Parse).Select(color => color.WithAlpha((byte)(color.Alpha * opacity))).ToArray();
        var paint = new SKPaint { IsAntialias = true, Color = parts[0] };
        if (parts.Length > 1)
            paint.Shader = SKShader.CreateLinearGradient(new(0, bounds.Top), new(0, bounds.Bottom), parts, null, SKShaderTileMode.Clamp);
        return paint;
    }
}
