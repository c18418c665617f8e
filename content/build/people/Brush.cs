using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>
/// Draws shaded shapes in one manner: a soft gradient from light to dark, a coloured contour that is heavier away from the light.
/// With a fit every shape is drawn in other proportions, while its lines keep their weight.
/// </summary>
sealed class Brush(SKCanvas canvas, float lineWidth = 2.6f, Func<SKPoint, SKPoint>? fit = null)
{
    readonly List<(SKPoint From, SKPoint To)> m_Vanishing = [];

    /// <summary>For turning and moving only: what is drawn here directly is not fitted.</summary>
    public SKCanvas Canvas { get; } = canvas;
    public float LineWidth { get; set; } = lineWidth;

    /// <summary>The same brush for shapes that are first brought into other proportions.</summary>
    public Brush Fitted(Func<SKPoint, SKPoint> first) => new(Canvas, LineWidth, fit == null ? first : point => fit(first(point)));

    /// <summary>Draws everything inside as one flat colour.</summary>
    public void Flat(SKColor color, float blur, Action draw)
    {
        using var tint = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using var soft = SKImageFilter.CreateBlur(blur, blur);
        using var paint = new SKPaint { ColorFilter = tint, ImageFilter = soft };
        Canvas.SaveLayer(paint);
        draw();
        Canvas.Restore();
    }

    /// <summary>Draws everything inside around that spot, turned by so many degrees.</summary>
    public void At(Spot to, float turn, Action draw)
    {
        Canvas.Save();
        Canvas.Translate(to.X, to.Y);
        Canvas.RotateDegrees(turn);
        draw();
        Canvas.Restore();
    }

    SKPath Fit(SKPath path)
    {
        if (fit == null)
            return path;
        using var fitted = new SKPathBuilder { FillType = path.FillType };
        using var parts = path.CreateRawIterator();
        var points = new SKPoint[4];
        for (var verb = parts.Next(points); verb != SKPathVerb.Done; verb = parts.Next(points))
            switch (verb)
            {
                case SKPathVerb.Move: fitted.MoveTo(fit(points[0])); break;
                case SKPathVerb.Line: fitted.LineTo(fit(points[1])); break;
                case SKPathVerb.Quad: fitted.QuadTo(fit(points[1]), fit(points[2])); break;
                case SKPathVerb.Conic: fitted.ConicTo(fit(points[1]), fit(points[2]), parts.ConicWeight()); break;
                case SKPathVerb.Cubic: fitted.CubicTo(fit(points[1]), fit(points[2]), fit(points[3])); break;
                case SKPathVerb.Close: fitted.Close(); break;
            }
        return fitted.Detach();
    }

    SKPoint Fit(Spot spot) => fit == null ? spot : fit(spot);

    /// <summary>A body with contour, light above and dark below.</summary>
    public void Shape(SKPath path, Tone tone, bool line = true) => Shape(path, tone.Light, tone.Base, tone.Dark, line ? tone.Line : SKColors.Empty);

    public void Shape(SKPath path, SKColor top, SKColor middle, SKColor bottom, SKColor line)
    {
        if (line.Alpha > 0)
            Contour(path, line);
        path = Fit(path);
        var bounds = path.TightBounds;
        using var shader = SKShader.CreateLinearGradient(new(bounds.MidX, bounds.Top),
            new(bounds.MidX + bounds.Width * 0.1f, bounds.Bottom), [top, middle, bottom], [0f, 0.4f, 1f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawPath(path, paint);
    }

    public void Contour(SKPath path, SKColor line) => Contour(Fit(path), line, null);

    /// <summary>A contour that is a breath at the first point and grows to its full weight towards the second.</summary>
    public void Contour(SKPath path, SKColor line, Spot from, Spot to)
    {
        using var growing = SKShader.CreateLinearGradient(Fit(from), Fit(to),
            [line.WithAlpha((byte)(line.Alpha * 0.16f)), line.WithAlpha((byte)(line.Alpha * 0.5f)), line], [0.1f, 0.42f, 0.8f], SKShaderTileMode.Clamp);
        Contour(Fit(path), line, growing);
    }

    void Contour(SKPath path, SKColor line, SKShader? shader)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = line, Shader = shader, Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = LineWidth, StrokeJoin = SKStrokeJoin.Round
        };
        Canvas.DrawPath(path, paint);
        Canvas.Save();
        Canvas.Translate(-LineWidth * 0.22f, LineWidth * 0.3f);
        Canvas.DrawPath(path, paint);
        Canvas.Restore();
    }

    public void Fill(SKPath path, SKColor color, float blur = 0, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        path = Fit(path);
        using var paint = new SKPaint { IsAntialias = true, Color = color, BlendMode = mode };
        using var filter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        paint.MaskFilter = filter;
        Canvas.DrawPath(path, paint);
    }

    /// <summary>A fill that runs from one colour to another between two points.</summary>
    public void Fade(SKPath path, Spot from, SKColor first, Spot to, SKColor last, float blur = 0) =>
        Fade(path, from, to, blur, first, last);

    public void Fade(SKPath path, Spot from, Spot to, float blur, params SKColor[] colors)
    {
        path = Fit(path);
        using var shader = SKShader.CreateLinearGradient(Fit(from), Fit(to), colors, SKShaderTileMode.Clamp);
        using var filter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, MaskFilter = filter };
        Canvas.DrawPath(path, paint);
    }

    public void Stroke(SKPath path, SKColor color, float width, float blur = 0, bool round = true)
    {
        path = Fit(path);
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

    /// <summary>A fold in cloth: a soft hollow with a fine line in it, and the light that its edge catches.</summary>
    public void Crease(Tone cloth, float width, params Spot[] spine)
    {
        using var hollow = Lines.Ribbon(spine, 0.4f, width * 2.4f, width * 1.8f, 0.3f);
        Fill(hollow, cloth.Dark.WithAlpha(170), width * 0.5f);
        using var edge = Lines.Ribbon(Lines.Beside(spine, 0.08f, 0.8f, -width * 1.3f), 0.3f, width * 1.2f, 0.3f);
        Fill(edge, cloth.Light.WithAlpha(120), width * 0.2f);
        using var line = Lines.Ribbon(spine, 0.3f, width * 0.62f, width * 0.4f, 0.2f);
        Fill(line, cloth.Deep.WithAlpha(200));
    }

    /// <summary>Lets the drawing fade out towards the first point once it is lit; from the second on it stays.</summary>
    public void Vanish(Spot from, Spot to) => m_Vanishing.Add((Fit(from), Fit(to)));

    /// <summary>Carries out what waits until the light has been painted.</summary>
    public void Finish()
    {
        foreach (var (from, to) in m_Vanishing)
        {
            using var shader = SKShader.CreateLinearGradient(from, to, [SKColors.Black, SKColors.Black.WithAlpha(0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstOut };
            Canvas.DrawPaint(paint);
        }
    }

    public void Within(SKPath path, Action draw)
    {
        Canvas.Save();
        Canvas.ClipPath(Fit(path), SKClipOperation.Intersect, true);
        draw();
        Canvas.Restore();
    }

    public void Glow(float x, float y, float radius, SKColor color, float strength = 1)
    {
        var (fx, fy) = (Fit(new Spot(x, y)).X, Fit(new Spot(x, y)).Y);
        using var shader = SKShader.CreateRadialGradient(new(fx, fy), radius,
            [color.WithAlpha((byte)(225 * strength)), color.WithAlpha((byte)(105 * strength)), color.WithAlpha((byte)(30 * strength)), color.WithAlpha(0)],
            [0f, 0.3f, 0.62f, 1f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawCircle(fx, fy, radius, paint);
    }
}
