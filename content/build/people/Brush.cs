using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Draws shaded shapes in one manner: a soft gradient from light to dark, a coloured contour that is heavier away from the light.</summary>
sealed class Brush(SKCanvas canvas, float lineWidth = 2.6f)
{
    public SKCanvas Canvas { get; } = canvas;
    public float LineWidth { get; set; } = lineWidth;

    /// <summary>A body with contour, light above and dark below.</summary>
    public void Shape(SKPath path, Tone tone, bool line = true) => Shape(path, tone.Light, tone.Base, tone.Dark, line ? tone.Line : SKColors.Empty);

    public void Shape(SKPath path, SKColor top, SKColor middle, SKColor bottom, SKColor line)
    {
        if (line.Alpha > 0)
            Contour(path, line);
        var bounds = path.TightBounds;
        using var shader = SKShader.CreateLinearGradient(new(bounds.MidX, bounds.Top), new(bounds.MidX + bounds.Width * 0.1f, bounds.Bottom), [top, middle, bottom], [0f, 0.4f, 1f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawPath(path, paint);
    }

    public void Contour(SKPath path, SKColor line)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = line, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = LineWidth, StrokeJoin = SKStrokeJoin.Round };
        Canvas.DrawPath(path, paint);
        Canvas.Save();
        Canvas.Translate(-LineWidth * 0.22f, LineWidth * 0.3f);
        Canvas.DrawPath(path, paint);
        Canvas.Restore();
    }

    public void Fill(SKPath path, SKColor color, float blur = 0, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, BlendMode = mode };
        using var filter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        paint.MaskFilter = filter;
        Canvas.DrawPath(path, paint);
    }

    /// <summary>A fill that runs from one colour to another between two points.</summary>
    public void Fade(SKPath path, Spot from, SKColor first, Spot to, SKColor last, float blur = 0)
    {
        using var shader = SKShader.CreateLinearGradient(from, to, [first, last], SKShaderTileMode.Clamp);
        using var filter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, MaskFilter = filter };
        Canvas.DrawPath(path, paint);
    }

    public void Stroke(SKPath path, SKColor color, float width, float blur = 0, bool round = true)
    {
        using var filter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width, MaskFilter = filter,
            StrokeCap = round ? SKStrokeCap.Round : SKStrokeCap.Butt, StrokeJoin = SKStrokeJoin.Round,
        };
        Canvas.DrawPath(path, paint);
    }

    /// <summary>A pen stroke that swells and thins out.</summary>
    public void Pen(SKColor color, float width, params Spot[] spine)
    {
        using var ribbon = Lines.Ribbon(spine, 0.3f, width, width * 0.8f, 0.2f);
        Fill(ribbon, color);
    }

    public void Within(SKPath path, Action draw)
    {
        Canvas.Save();
        Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        draw();
        Canvas.Restore();
    }

    public void Glow(float x, float y, float radius, SKColor color, float strength = 1)
    {
        using var shader = SKShader.CreateRadialGradient(new(x, y), radius,
            [color.WithAlpha((byte)(225 * strength)), color.WithAlpha((byte)(105 * strength)), color.WithAlpha((byte)(30 * strength)), color.WithAlpha(0)], [0f, 0.3f, 0.62f, 1f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawCircle(x, y, radius, paint);
    }
}
