/*
 * Draws one small woven figure by its kind, or fills a whole area with them. Each shape is laid
 * out around (0, 0), then turned, scaled and moved into place, so size and position never touch
 * the outlines. Spread calls Draw once for each place in its grid.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Small figures that are woven into cloth.</summary>
static class Motif
{
    public static void Draw(Brush b, string kind, Spot at, float size, SKColor color)
    {
        SKPath Place(SKPath path, float turn = 0) => path.Placed(at.X, at.Y, turn, size);
        switch (kind)
        {
            case "flames":
                using (var flame = Place(Lines.Closed((1, -17, true), (9, -2), (7, 10), (0, 14), (-7, 10), (-8, 0))))
                using (var heart = Place(Lines.Closed((0, -3, true), (3.4, 5), (0, 10), (-3.4, 5))))
                {
                    b.Fill(flame, color);
                    // The white heart follows the cloth's own transparency: a colour with alpha
                    // 200 gets a heart with 100.
                    b.Fill(heart, SKColors.White.WithAlpha((byte)(color.Alpha / 2)));
                }
                break;
            case "flowers":
                for (var i = 0; i < 5; i++)
                {
                    // Five petals, 72 degrees apart, close the circle.
                    using var petal = Place(Lines.Closed((0, -2, true), (5.5, -9), (3, -15), (0, -13, true), (-3, -15), (-5.5, -9)), i * 72);
                    b.Fill(petal, color);
                }
                break;
            case "leaves":
                foreach (var turn in (int[])[-38, 38])
                {
                    using var leaf = Place(Lines.Closed((0, 4, true), (6, -6), (0, -18, true), (-6, -6)), turn);
                    b.Fill(leaf, color);
                }
                break;
            case "moons":
                using (var moon = Place(Lines.Closed((4, -13, true), (-9, -8), (-11, 4), (-3, 13), (8, 11, true), (0, 5), (-2, -4))))
                    b.Fill(moon, color);
                break;
            case "combs":
                using (var cell = Place(Lines.Closed((0, -13, true), (11, -6.5, true), (11, 6.5, true), (0, 13, true), (-11, 6.5, true), (-11, -6.5, true))))
                    b.Stroke(cell, color, 3.4f);
                break;
            case "gusts":
                using (var gust = Place(Lines.Ribbon([(-16, 6), (0, 5), (11, 0), (8, -8), (1, -5)], 1, 4, 4, 3.4f, 1)))
                    b.Fill(gust, color);
                break;
            default: throw new InvalidDataException($"No cloth is woven with {kind}.");
        }
    }

    /// <summary>Spreads them over an area, each row set off against the last.</summary>
    public static void Spread(Brush b, string kind, SKColor color, SKRect area, float step, float size)
    {
        // "none" is known only here. Passed straight to Draw, it would throw like any unknown
        // kind.
        if (kind == "none")
            return;
        var row = 0;
        // With a step of 50 the rows lie 41 apart, and odd rows start 25 further right. Points are
        // middles, so figures can reach over the area's edge. The step must be above zero, or the
        // loops never end.
        for (var y = area.Top; y < area.Bottom; y += step * 0.82f, row++)
            for (var x = area.Left + (row % 2) * step / 2; x < area.Right; x += step)
                Draw(b, kind, (x, y), size, color);
    }
}
