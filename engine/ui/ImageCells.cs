/*
 * Cuts each axis of a rectangle into spans with Cut, then adds one picture to the mesh for every
 * crossing of a row and a column. A span carries its place and its texture range together, so
 * Within can shorten it without squeezing the picture. Only columns are cut to the wanted share of
 * the width.
 */
namespace Tomoshibi.Engine;

/// <summary>Pictures made of cells: a nine-slice keeps its borders, a tiled one repeats its middle.</summary>
static class ImageCells
{
    const int MostTiles = 64;

    /// <summary>A stretch along one axis: where it lies and which part of the picture it shows.</summary>
    readonly record struct Span(float From, float To, float UvFrom, float UvTo)
    {
        /// <summary>
        /// The texture range is interpolated from the uncut span. A span wholly outside the limits
        /// comes out with equal ends, and Fill leaves it out.
        /// </summary>
        public Span Within(float low, float high)
        {
            var (from, to) = (Math.Clamp(From, low, high), Math.Clamp(To, low, high));
            return new(from, to, UvAt(from), UvAt(to));
        }

        float UvAt(float place) => UvFrom + (UvTo - UvFrom) * (place - From) / (To - From);
    }

    /// <summary>What lies between two shares of the width.</summary>
    internal static void Fill(QuadMesh mesh, Rect rect, Sprite sprite, bool tiled, Color color, float from = 0f, float to = 1f)
    {
        // Room for the most tiles plus a border at either end.
        Span<Span> columns = stackalloc Span[MostTiles + 2], rows = stackalloc Span[MostTiles + 2];
        var uv = sprite.Uv;
        var border = sprite.Border;
        var unit = sprite.PixelsPerUnit;
        var columnCount = Cut(columns, rect.X, rect.Width, sprite.Area.Width, border.X, border.Z, uv.X, uv.Width, unit, tiled);
        var rowCount = Cut(rows, rect.Y, rect.Height, sprite.Area.Height, border.Y, border.W, uv.Y, uv.Height, unit, tiled);
        var (one, other) = (rect.X + rect.Width * from, rect.X + rect.Width * to);
        // A negative width turns the two ends round, and Math.Clamp throws when its lower limit is
        // above the upper.
        var (low, high) = (Math.Min(one, other), Math.Max(one, other));
        foreach (var row in rows[..rowCount])
            foreach (var whole in columns[..columnCount])
                if (whole.Within(low, high) is var column && column.From != column.To)
                    mesh.AddPicture(
                        new(column.From, row.From, column.To - column.From, row.To - row.From),
                        new(column.UvFrom, row.UvFrom, column.UvTo - column.UvFrom, row.UvTo - row.UvFrom), color);
    }

    /// <summary>Borders shrink together when there is no room for both. A negative length runs backwards.</summary>
    static int Cut(Span<Span> spans, float start, float length, float pixels, float low, float high, float uvStart, float uvLength, float unit, bool tiled)
    {
        var sign = length < 0f ? -1f : 1f;
        length *= sign;
        var (lowLength, highLength) = (low / unit, high / unit);
        if (lowLength + highLength > length)
        {
            // Borders of 20 and 20 in a length of 30 shrink by 0.75 to 15 each. Their texture
            // ranges stay whole, so they are squeezed, not cropped.
            var shrink = length / (lowLength + highLength);
            lowLength *= shrink;
            highLength *= shrink;
        }
        var (uvLow, uvHigh) = (uvStart + uvLength * low / pixels, uvStart + uvLength * (1f - high / pixels));
        var (from, to) = (lowLength, length - highLength);
        var count = 0;
        if (lowLength > 0f)
            spans[count++] = new(start, start + lowLength * sign, uvStart, uvLow);
        if (to > from)
        {
            // Tiles grow when too many would be needed: a middle of 1000 with tiles of 10 uses
            // 1000 / 64 = 15.625 instead. This also keeps the step above zero when the borders
            // take up all the pixels.
            var tile = tiled ? Math.Max((pixels - low - high) / unit, (to - from) / MostTiles) : to - from;
            // Leaves off a sliver caused by rounding, and keeps the last slot free for the high
            // border.
            for (var at = from; to - at > 0.001f && count < spans.Length - 1; at += tile)
            {
                var end = Math.Min(at + tile, to);
                // The last tile may be cut short: with 4 of 10 units left it shows the first 40
                // percent of the middle.
                spans[count++] = new(start + at * sign, start + end * sign, uvLow, uvLow + (uvHigh - uvLow) * (end - at) / tile);
            }
        }
        if (highLength > 0f)
            spans[count++] = new(start + to * sign, start + length * sign, uvHigh, uvStart + uvLength);
        return count;
    }
}
