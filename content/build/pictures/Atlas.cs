/*
 * Packs pictures into sheets of at most 2048 a side and yields an entry for each picture, then the
 * texture of its page. Arrange fixes all places first, Make draws page by page, and Paste copies
 * the pixels with their repeated edge.
 */
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Puts many small pictures into few textures, in rows of about the same height.</summary>
static class Atlas
{
    public const int Size = 2048;

    /// <summary>Around each picture its own edge is repeated, so that no neighbour shines in.</summary>
    const int Margin = 1;

    sealed record Spot(string Name, Picture Picture, int Page, int X, int Y);

    public static IEnumerable<Made> Make(string name, IEnumerable<(string Name, Picture Picture)> pictures)
    {
        // Tallest first keeps the rows even and wastes little room. The name settles ties, so the
        // same pictures land in the same places on each run.
        var spots = Arrange(pictures.OrderByDescending(item => item.Picture.Bitmap.Height).ThenBy(item => item.Name, StringComparer.Ordinal));
        foreach (var page in spots.GroupBy(spot => spot.Page))
        {
            var texture = $"atlas/{name}{page.Key}";
            // A page is only as large as its pictures need, with room for the last margin.
            var width = page.Max(spot => spot.X + spot.Picture.Bitmap.Width) + Margin;
            var height = page.Max(spot => spot.Y + spot.Picture.Bitmap.Height) + Margin;
            using var sheet = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            sheet.Erase(SKColor.Empty);
            foreach (var spot in page)
            {
                Paste(spot.Picture.Bitmap, sheet, spot.X, spot.Y);
                // Y is counted from the bottom here: on a sheet 100 high, a picture 30 high at Y 1
                // is entered at 69. The final height must be known by then.
                yield return new(spot.Picture.ToEntry(spot.Name, texture, spot.X, height - spot.Y - spot.Picture.Bitmap.Height), []);
            }
            yield return Made.Of<Texture>(texture, PngFile.Write(sheet));
        }
    }

    static List<Spot> Arrange(IEnumerable<(string Name, Picture Picture)> pictures)
    {
        var spots = new List<Spot>();
        var (page, x, y, rowHeight) = (0, 0, 0, 0);
        foreach (var (name, picture) in pictures)
        {
            var (width, height) = (picture.Bitmap.Width + 2 * Margin, picture.Bitmap.Height + 2 * Margin);
            // A full row starts a new one below; if that no longer fits, the next check opens a
            // page.
            if (x + width > Size)
                (x, y, rowHeight) = (0, y + rowHeight, 0);
            if (y + height > Size)
                (page, x, y, rowHeight) = (page + 1, 0, 0, 0);
            spots.Add(new(name, picture, page, x + Margin, y + Margin));
            x += width;
            rowHeight = Math.Max(rowHeight, height);
        }
        return spots;
    }

    static void Paste(SKBitmap picture, SKBitmap sheet, int left, int top)
    {
        var from = picture.GetPixelSpan();
        var to = sheet.GetPixelSpan();
        for (var y = -Margin; y < picture.Height + Margin; y++)
        {
            // Rows -1 and Height are clamped to the first and last row, which repeats the top and
            // bottom edges. Both bitmaps need 4 bytes a pixel.
            var source = from.Slice(Math.Clamp(y, 0, picture.Height - 1) * picture.RowBytes, picture.Width * 4);
            var target = to.Slice((top + y) * sheet.RowBytes + (left - Margin) * 4, (picture.Width + 2 * Margin) * 4);
            source.CopyTo(target[(Margin * 4)..]);
            source[..4].CopyTo(target);
            source[^4..].CopyTo(target[^4..]);
        }
    }
}
