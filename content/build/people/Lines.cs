using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Builds paths from the points they run through.</summary>
static class Lines
{
    /// <summary>A closed outline, round except at corners.</summary>
    public static SKPath Closed(params Spot[] spots) => Through(spots, true);

    /// <summary>An open line, round except at corners.</summary>
    public static SKPath Open(params Spot[] spots) => Through(spots, false);

    /// <summary>A closed outline from its right half, top to bottom.</summary>
    public static SKPath Mirrored(params Spot[] right)
    {
        var left = right.Reverse().Where(spot => spot.X != 0).Select(spot => spot.Mirrored);
        return Through([.. right, .. left], true);
    }

    static SKPath Through(Spot[] spots, bool closed)
    {
        using var path = new SKPathBuilder();
        var count = spots.Length;
        Spot At(int i) => closed ? spots[(i % count + count) % count] : spots[Math.Clamp(i, 0, count - 1)];
        path.MoveTo(spots[0]);
        for (var i = 0; i < (closed ? count : count - 1); i++)
        {
            Spot before = At(i - 1), from = At(i), to = At(i + 1), after = At(i + 2);
            var (outX, outY) = from.Corner ? (0f, 0f) : Handle(before, from, to, to);
            var (inX, inY) = to.Corner ? (0f, 0f) : Handle(from, to, after, from);
            path.CubicTo(from.X + outX, from.Y + outY, to.X - inX, to.Y - inY, to.X, to.Y);
        }
        if (closed)
            path.Close();
        return path.Detach();
    }

    // The handle lies along the neighbours' line and is as long as a third of the way that it leads along, so near points make no loops.
    static (float X, float Y) Handle(Spot before, Spot at, Spot after, Spot toward)
    {
        float dx = after.X - before.X, dy = after.Y - before.Y;
        var length = MathF.Sqrt(dx * dx + dy * dy);
        if (length < 1e-3f)
            return (0, 0);
        var reach = MathF.Sqrt((toward.X - at.X) * (toward.X - at.X) + (toward.Y - at.Y) * (toward.Y - at.Y)) / 2.8f;
        return (dx / length * reach, dy / length * reach);
    }

    /// <summary>A ribbon along a line of points: as wide as the list says, spread evenly over the line.</summary>
    public static SKPath Ribbon(Spot[] spine, params float[] widths)
    {
        using var line = Open(spine);
        using var measure = new SKPathMeasure(line);
        const int Steps = 18;
        var left = new Spot[Steps + 1];
        var right = new Spot[Steps + 1];
        for (var i = 0; i <= Steps; i++)
        {
            var t = i / (float)Steps;
            measure.GetPositionAndTangent(measure.Length * t, out var at, out var along);
            var half = WidthAt(widths, t) / 2;
            left[i] = new(at.X + along.Y * half, at.Y - along.X * half, i is 0 or Steps);
            right[i] = new(at.X - along.Y * half, at.Y + along.X * half, i is 0 or Steps);
        }
        return Closed([.. left, .. right.Reverse()]);
    }

    /// <summary>A stretch of a line, set off to its side: shares of its length, and points to the right of its direction.</summary>
    public static Spot[] Beside(Spot[] spine, float from, float to, float across = 0)
    {
        using var line = Open(spine);
        using var measure = new SKPathMeasure(line);
        const int Steps = 4;
        var spots = new Spot[Steps + 1];
        for (var i = 0; i <= Steps; i++)
        {
            measure.GetPositionAndTangent(measure.Length * (from + (to - from) * i / Steps), out var at, out var along);
            spots[i] = new(at.X - along.Y * across, at.Y + along.X * across);
        }
        return spots;
    }

    static float WidthAt(float[] widths, float t)
    {
        var place = t * (widths.Length - 1);
        var i = Math.Min((int)place, widths.Length - 2);
        var f = place - i;
        f = f * f * (3 - 2 * f);
        return widths[i] + (widths[i + 1] - widths[i]) * f;
    }

    public static SKPath Oval(float x, float y, float rx, float ry, float degrees = 0)
    {
        using var path = new SKPathBuilder();
        path.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry));
        return Turned(path.Detach(), degrees, x, y);
    }

    public static SKPath Turned(SKPath path, float degrees, float x, float y)
    {
        if (degrees != 0)
            path.Transform(SKMatrix.CreateRotationDegrees(degrees, x, y));
        return path;
    }

    /// <summary>The same path drawn elsewhere: scaled, then turned, then moved from (0, 0).</summary>
    public static SKPath Placed(this SKPath path, float x, float y, float degrees, float scale = 1)
    {
        path.Transform(SKMatrix.CreateScale(scale, scale).PostConcat(SKMatrix.CreateRotationDegrees(degrees)).PostConcat(SKMatrix.CreateTranslation(x, y)));
        return path;
    }
}
