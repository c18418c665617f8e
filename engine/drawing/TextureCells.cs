namespace Tomoshibi.Engine;

/// <summary>
/// Which squares of a large picture are empty, without holes, or need blending: most of a backdrop need not be blended, and much of it not be drawn.
/// </summary>
sealed class TextureCells
{
    internal const int Size = 64;
    /// <summary>Drawing reads a little beyond a square's edge.</summary>
    const int Margin = 4;

    readonly bool[] full, empty;

    internal TextureCells(int width, int height, ReadOnlySpan<byte> rgba)
    {
        Columns = (width + Size - 1) / Size;
        Rows = (height + Size - 1) / Size;
        full = new bool[Columns * Rows];
        empty = new bool[Columns * Rows];
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++)
                Look(row, column, width, height, rgba);
    }

    internal int Columns { get; }
    /// <summary>Counted from the top.</summary>
    internal int Rows { get; }

    internal bool IsFull(int column, int row) => full[row * Columns + column];
    internal bool IsEmpty(int column, int row) => empty[row * Columns + column];

    void Look(int row, int column, int width, int height, ReadOnlySpan<byte> rgba)
    {
        var (left, right) = (Math.Max(0, column * Size - Margin), Math.Min(width, (column + 1) * Size + Margin));
        var (top, bottom) = (Math.Max(0, row * Size - Margin), Math.Min(height, (row + 1) * Size + Margin));
        byte lowest = 255, highest = 0;
        for (var y = top; y < bottom; y++)
            for (var i = (y * width + left) * 4 + 3; i < (y * width + right) * 4; i += 4)
            {
                lowest = Math.Min(lowest, rgba[i]);
                highest = Math.Max(highest, rgba[i]);
            }
        full[row * Columns + column] = lowest == 255;
        empty[row * Columns + column] = highest == 0;
    }
}
