/*
 * Turns a layer into a cropped, lit picture. Paint has Find draw the layer small to learn which
 * box it fills, draws it again at full scale on a surface of that box's size, and lets Light
 * colour the result without changing its outline. Sizes and places are in the drawing's points
 * until a matrix or a factor of scale makes them pixels, so the matrix has to be right before each
 * drawing step. The caller owns the image that comes back.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Paints layers: their own drawing, then the lantern's warm light, the night's cool one and a rim on the edges that face them.</summary>
sealed class Painter(int width, int height, Spot origin, float scale, Spot lantern, SKColor warm, float reach = 680, float rim = 1)
{
    /// <summary>
    /// Scale of the search drawing: an eighth, or more for low pictures, so that about 125 rows
    /// remain. A height of 2000 gives 0.125 and 250 rows, a height of 400 gives 0.3125 and 125
    /// rows.
    /// </summary>
    readonly float m_Rough = 0.125f * Math.Max(1, 1000f / height);
    static readonly SKColor s_Cool = new(0x8F, 0xA8, 0xFF), s_Night = new(0x92, 0x92, 0xCC);

    /// <summary>The layer cut to what is seen of it, and its place in pixels; null when nothing is.</summary>
    public (SKImage Image, int Left, int Top)? Paint(ArtLayer layer, float lineWidth = 2.6f)
    {
        if (Find(layer) is not { } seen)
            return null;
        using var surface = SKSurface.Create(new SKImageInfo(seen.Width, seen.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        // A point p lands on pixel (p + origin) * scale, less the box's corner. With scale 0.5,
        // origin 100 and a box from 40 on, x = 20 goes to 60 - 40 = 20.
        var place = SKMatrix.CreateScale(scale, scale).PreConcat(SKMatrix.CreateTranslation(origin.X, origin.Y))
            .PostConcat(SKMatrix.CreateTranslation(-seen.Left, -seen.Top));
        canvas.SetMatrix(place);
        var brush = new Brush(canvas, lineWidth);
        layer.Draw!(brush);
        if (layer.Lit)
            Light(surface, place, layer, lineWidth);
        // Light leaves the matrix reset. Whatever Finish still draws comes after the light and is
        // not tinted by it.
        canvas.SetMatrix(place);
        brush.Finish();
        return (surface.Snapshot(), seen.Left, seen.Top);
    }

    // A small drawing tells where there is something.
    SKRectI? Find(ArtLayer layer)
    {
        using var bitmap = new SKBitmap(new SKImageInfo((int)(width * m_Rough), (int)(height * m_Rough), SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Empty);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(m_Rough);
            canvas.Translate(origin.X, origin.Y);
            layer.Draw!(new Brush(canvas));
        }
        var seen = Picture.Seen(bitmap);
        if (seen.IsEmpty)
            return null;
        // The extra rough pixel on each side makes room for faint edges, and the intersection
        // keeps the box within the picture. With scale 0.5 and a rough scale of 0.125, size is 4:
        // a left edge at 10 becomes pixel 40.
        var (area, size) = (SKRectI.Intersect(SKRectI.Inflate(seen, 1, 1), bitmap.Info.Rect), scale / m_Rough);
        return new((int)(area.Left * size), (int)(area.Top * size), (int)(area.Right * size), (int)(area.Bottom * size));
    }

    void Light(SKSurface surface, SKMatrix place, ArtLayer layer, float lineWidth)
    {
        var canvas = surface.Canvas;
        using var drawn = surface.Snapshot();
        // Edges are looked for on the layer together with what it joins, or the seam between the
        // two would get a rim.
        using var whole = layer.Joined == null ? null : Whole(drawn, place, layer.Joined, lineWidth);
        using var soft = Soften(whole ?? drawn);
        canvas.ResetMatrix();
        // The soft copy goes left and down, which leaves warm colour on right and upper edges. The
        // next call moves it right for the cool side.
        Rim(canvas, whole ?? drawn, soft, -3.2f * rim, 1.4f * rim, warm.WithAlpha(150));
        Rim(canvas, whole ?? drawn, soft, 2.6f * rim, 0.8f * rim, s_Cool.WithAlpha((byte)(90 * MathF.Sqrt(rim))));
        canvas.SetMatrix(place);
        Wash(canvas, SKBlendMode.Screen,
            SKShader.CreateRadialGradient(lantern, reach,
                [warm.WithAlpha((byte)(80 * rim)), warm.WithAlpha((byte)(30 * rim)), warm.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp));
        // White changes nothing under Multiply, so the darkening starts at 700 points, is half
        // done at 1300 and full from 1900 on.
        Wash(canvas, SKBlendMode.Multiply, SKShader.CreateLinearGradient(new(0, 700), new(0, 1900), [SKColors.White, s_Night], SKShaderTileMode.Clamp));
        canvas.ResetMatrix();
        using var keep = new SKPaint { BlendMode = SKBlendMode.DstIn };
        // The washes fill empty pixels too, the second one opaquely. Multiplying by the alpha of
        // the drawing as it was before the light brings its outline back.
        canvas.DrawImage(drawn, 0, 0, SKSamplingOptions.Default, keep);
    }

    static SKImage Whole(SKImage drawn, SKMatrix place, Action<Brush> joined, float lineWidth)
    {
        using var surface = SKSurface.Create(new SKImageInfo(drawn.Width, drawn.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(drawn, 0, 0, SKSamplingOptions.Default);
        surface.Canvas.SetMatrix(place);
        joined(new(surface.Canvas, lineWidth));
        return surface.Snapshot();
    }

    /// <summary>
    /// Takes over the shader and disposes of it, so callers can create one in the call.
    /// </summary>
    static void Wash(SKCanvas canvas, SKBlendMode mode, SKShader shader)
    {
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.DrawPaint(paint);
        shader.Dispose();
    }

    SKImage Soften(SKImage drawn)
    {
        using var surface = SKSurface.Create(drawn.Info);
        using var blur = SKImageFilter.CreateBlur(1.1f * rim * scale, 1.1f * rim * scale);
        using var paint = new SKPaint { ImageFilter = blur };
        surface.Canvas.DrawImage(drawn, 0, 0, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }

    // What is left of the drawing when a soft copy of it, moved away from the light, is taken off.
    void Rim(SKCanvas canvas, SKImage drawn, SKImage soft, float dx, float dy, SKColor color)
    {
        using var edges = SKSurface.Create(drawn.Info);
        // SrcIn keeps the drawing's alpha and replaces its colours with the one of the rim.
        using var tint = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using var flat = new SKPaint { ColorFilter = tint };
        edges.Canvas.DrawImage(drawn, 0, 0, SKSamplingOptions.Default, flat);
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut };
        edges.Canvas.DrawImage(soft, dx * scale, dy * scale, SKSamplingOptions.Default, cut);
        using var edge = edges.Snapshot();
        // SrcATop paints only where the layer has pixels, so edges of a joined part don't spill
        // beyond it.
        using var over = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        canvas.DrawImage(edge, 0, 0, SKSamplingOptions.Default, over);
    }
}
