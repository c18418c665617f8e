namespace Tomoshibi;

/// <summary>Finds each number of a blow a place where it covers no other: above the earlier ones, or beside or below them where that is nearer.</summary>
public static class NumberRoom
{
    /// <summary>Stays free at the upper edge: there hang the bar of a lord and the counters.</summary>
    const float Ceiling = 88f;
    const int StepsAside = 3;
    /// <summary>Below stands whoever was hit.</summary>
    const float Reluctance = 4f;

    /// <param name="extent">What the number covers, seen from its place.</param>
    /// <param name="canvas">Places count from its middle.</param>
    public static Vector2 Find(Rect extent, Vector2 place, Vector2 canvas, List<Rect> taken)
    {
        var (left, right, top) = (-canvas.X / 2f - extent.X, canvas.X / 2f - extent.XMax, canvas.Y / 2f - Ceiling - extent.YMax);
        // Whoever is hit at the edge of the picture has the whole number inside it; who is hit beyond it shows none.
        if (MathF.Abs(place.X) >= canvas.X / 2f)
            return place;
        var wanted = new Vector2(Math.Clamp(place.X, left, right), Math.Min(place.Y, top));
        var (best, nearest) = (wanted, float.MaxValue);
        for (var step = -StepsAside; step <= StepsAside; step++)
            foreach (var isUp in (ReadOnlySpan<bool>)[true, false])
            {
                var there = wanted with { X = wanted.X + step * extent.Width / 2f };
                there.Y += Slide(At(extent, there), isUp, taken);
                var way = Vector2.Distance(there, wanted) * (isUp ? 1f : Reluctance);
                if (way >= nearest || there.X < left || there.X > right || there.Y > top)
                    continue;
                (best, nearest) = (there, way);
            }
        return best;
    }

    public static Rect At(Rect extent, Vector2 place) => extent with { X = extent.X + place.X, Y = extent.Y + place.Y };

    /// <summary>How far the first free place is, up or down.</summary>
    static float Slide(Rect wanted, bool isUp, List<Rect> taken)
    {
        var from = wanted.Y;
        for (var i = 0; i < taken.Count; i++)
        {
            if (!Meet(wanted, taken[i]))
                continue;
            wanted.Y = isUp ? taken[i].YMax : taken[i].Y - wanted.Height;
            i = -1;
        }
        return wanted.Y - from;
    }

    static bool Meet(Rect one, Rect other) =>
        Reaches(one.X, other.XMax) && Reaches(other.X, one.XMax) && Reaches(one.Y, other.YMax) && Reaches(other.Y, one.YMax);

    /// <summary>Those that only touch don't meet, however their sums are rounded.</summary>
    static bool Reaches(float from, float to) => to - from > 0.01f;
}
