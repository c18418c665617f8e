namespace Tomoshibi.Engine;

/// <summary>
/// A texture that holds the pictures of many elements. Places are never given back: a sheet that is hardly used any more is left for a new one.
/// </summary>
sealed class PictureSheet
{
    const int Width = 2048, Height = 1024;

    static PictureSheet? current;

    readonly int session = Gpu.Session;
    int left, bottom, shelf, living;
    bool full;

    internal RenderTexture Texture { get; } = new(Width, Height) { Name = "kept pictures" };

    /// <summary>Its content is lost, or not worth its memory.</summary>
    internal bool IsLeft => session != Gpu.Session || (full && living < Width * Height / 4);

    /// <summary>A place for that many pixels; null when no sheet can hold them.</summary>
    internal static (PictureSheet Sheet, int X, int Y)? Reserve(int width, int height)
    {
        if (width > Width || height > Height / 2)
            return null;
        if (current is null || current.IsLeft || !current.Fits(width, height))
        {
            if (current is not null)
                current.full = true;
            current = new();
            current.Fits(width, height);
        }
        var place = (current, current.left, current.bottom);
        current.left += width;
        current.living += width * height;
        return place;
    }

    internal void Free(int width, int height) => living -= width * height;

    /// <summary>Goes on to the next shelf when this one is full.</summary>
    bool Fits(int width, int height)
    {
        if (left + width > Width)
            (left, bottom, shelf) = (0, bottom + shelf, 0);
        if (bottom + height > Height)
            return false;
        shelf = Math.Max(shelf, height);
        return true;
    }
}
