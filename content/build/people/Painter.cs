using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Paints layers: their own drawing, then the lantern's warm light, the night's cool one and a rim on the edges that face them.</summary>
sealed class Painter(int width, int height, Spot origin, float scale, Spot lantern, SKColor warm)
{
    const float Rough = 0.125f;
    static readonly SKColor s_Cool = new(0x8F, 0xA8, 0xFF), s_Night = new(0x92, 0x92, 0xCC);

    /// <summary>The layer cut to what is seen of it, and its place in pixels; null when nothing is.</summary>
    public (SKImage Image, int Left, int Top)? Paint(ArtLayer layer)
    {
        if (Find(layer) is not { } seen)
            return null;
        using var surface = SKSurface.Create(new SKImageInfo(seen.Width, seen.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        var place = SKMatrix.CreateScale(scale, scale).PreConcat(SKMatrix.CreateTranslation(origin.X, origin.Y)).PostConcat(SKMatrix.CreateTranslation(-seen.Left, -seen.Top));
        canvas.SetMatrix(place);
        layer.Draw!(new Brush(canvas));
        if (layer.Lit)
            Light(surface, place);
        return (surface.Snapshot(), seen.Left, seen.Top);
    }

    // A small drawing tells where there is something.
    SKRectI? Find(ArtLayer layer)
    {
        using var bitmap = new SKBitmap(new SKImageInfo((int)(width * Rough), (int)(height * Rough), SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Empty);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(Rough);
            canvas.Translate(origin.X, origin.Y);
            layer.Draw!(new Brush(canvas));
        }
        int left = int.MaxValue, top = int.MaxValue, right = -1, bottom = -1;
        var pixels = bitmap.GetPixelSpan();
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                if (pixels[(y * bitmap.Width + x) * 4 + 3] > 0)
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), Math.Max(bottom, y));
        if (right < 0)
            return null;
        var size = scale / Rough;
        return new SKRectI((int)(Math.Max(left - 1, 0) * size), (int)(Math.Max(top - 1, 0) * size), (int)(Math.Min(right + 2, bitmap.Width) * size), (int)(Math.Min(bottom + 2, bitmap.Height) * size));
    }

    void Light(SKSurface surface, SKMatrix place)
    {
        var canvas = surface.Canvas;
        using var drawn = surface.Snapshot();
        canvas.ResetMatrix();
        Rim(canvas, drawn, -3.2f, 1.4f, warm.WithAlpha(150));
        Rim(canvas, drawn, 2.6f, 0.8f, s_Cool.WithAlpha(90));
        canvas.SetMatrix(place);
        Wash(canvas, SKBlendMode.Screen, SKShader.CreateRadialGradient(lantern, 680, [warm.WithAlpha(90), warm.WithAlpha(36), warm.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp));
        Wash(canvas, SKBlendMode.Multiply, SKShader.CreateLinearGradient(new(0, 700), new(0, 1900), [SKColors.White, s_Night], SKShaderTileMode.Clamp));
        canvas.ResetMatrix();
        using var keep = new SKPaint { BlendMode = SKBlendMode.DstIn };
        canvas.DrawImage(drawn, 0, 0, SKSamplingOptions.Default, keep);
    }

    static void Wash(SKCanvas canvas, SKBlendMode mode, SKShader shader)
    {
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.DrawPaint(paint);
        shader.Dispose();
    }

    // What is left of the drawing when a copy of it, moved away from the light, is taken off.
    void Rim(SKCanvas canvas, SKImage drawn, float dx, float dy, SKColor color)
    {
        using var rim = SKSurface.Create(new SKImageInfo(drawn.Width, drawn.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var tint = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using var flat = new SKPaint { ColorFilter = tint };
        rim.Canvas.DrawImage(drawn, 0, 0, SKSamplingOptions.Default, flat);
        using var soft = SKImageFilter.CreateBlur(1.1f * scale, 1.1f * scale);
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut, ImageFilter = soft };
        rim.Canvas.DrawImage(drawn, dx * scale, dy * scale, SKSamplingOptions.Default, cut);
        using var edge = rim.Snapshot();
        using var over = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        canvas.DrawImage(edge, 0, 0, SKSamplingOptions.Default, over);
    }
}
