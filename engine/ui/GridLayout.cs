/*
 * Arranges the members in a grid whose numbers of columns and rows come from Shape, which both
 * Wish and Place ask, so that the wished size and the placing agree. A fixed Count sets the length
 * of a line; otherwise Fitting derives it from the object's present size. Each axis is handled by
 * its own call.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Children in cells of one size.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set; } = new(100, 100);
    public Vector2 Spacing { get; set; }
    /// <summary>Columns, or rows where it fills downward; 0 takes as many as fit.</summary>
    public int Count { get; set; }
    public bool FillsDownward { get; set; }

    internal override LayoutWish Wish(bool vertical)
    {
        var (columns, rows) = Shape();
        var count = vertical ? rows : columns;
        var size = PaddingAlong(vertical) + Length(count, vertical);
        // Where the number of lines follows the own size, one must be enough to begin with.
        return Count == 0 && vertical == FillsDownward ? new(PaddingAlong(vertical) + Length(Math.Min(1, count), vertical), size, 0f) : new(size, size, 0f);
    }

    /// <summary>
    /// Both axes count for either call, because the shape on one axis can follow from the size on
    /// the other.
    /// </summary>
    internal override int Signature(bool vertical)
    {
        var signature = new HashCode();
        AddTo(ref signature, false);
        AddTo(ref signature, true);
        signature.Add((CellSize, Spacing, Count, FillsDownward));
        foreach (var child in Members())
            signature.Add(child.Number);
        return signature.ToHashCode();
    }

    internal override void Place(bool vertical)
    {
        var (columns, rows) = Shape();
        // Negative when the cells need more than there is; the alignment then shares out the
        // overhang.
        var free = SizeOf(Node, vertical) - PaddingAlong(vertical) - Length(vertical ? rows : columns, vertical);
        var start = PaddingBefore(vertical) + free * AlignAlong(vertical);
        var (cell, step) = vertical ? (CellSize.Y, CellSize.Y + Spacing.Y) : (CellSize.X, CellSize.X + Spacing.X);
        var index = 0;
        foreach (var child in Members())
        {
            // The remainder is the place within a line, the quotient the line itself. With three
            // columns filled sideways, index 4 lands in column 1 and row 1, counted from 0.
            var line = FillsDownward == vertical ? index % (vertical ? rows : columns) : index / (vertical ? columns : rows);
            Put(child, vertical, start + line * step, cell);
            index++;
        }
    }

    (int Columns, int Rows) Shape()
    {
        var children = Members().Count;
        if (children == 0)
            return (0, 0);
        // Few children make a shorter line instead of empty cells. Seven children with a Count of
        // 3 give three lines, the last holding one.
        var inLine = Math.Min(children, Count > 0 ? Count : Fitting());
        var lines = (children + inLine - 1) / inLine;
        return FillsDownward ? (lines, inLine) : (inLine, lines);
    }

    int Fitting()
    {
        var (cell, spacing) = FillsDownward ? (CellSize.Y, Spacing.Y) : (CellSize.X, Spacing.X);
        var room = SizeOf(Node, FillsDownward) - PaddingAlong(FillsDownward);
        // The last cell needs no spacing after it, hence room + spacing: 320 with cells of 100 and
        // gaps of 10 gives 330 / 110 = 3. The small addition absorbs rounding, and without a
        // positive step everything goes in one line.
        return cell + spacing <= 0f ? int.MaxValue : Math.Max(1, (int)MathF.Floor((room + spacing + 0.001f) / (cell + spacing)));
    }

    float Length(int count, bool vertical) => count == 0 ? 0f : count * (vertical ? CellSize.Y : CellSize.X) + (count - 1) * (vertical ? Spacing.Y : Spacing.X);
}
