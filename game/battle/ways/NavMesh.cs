using System.Globalization;

namespace Tomoshibi;

/// <summary>The plan of a stage's ways: a grid over its ground that says of each cell what lies there. The content build makes it.</summary>
public sealed class NavMesh : Component
{
    const byte Closed = byte.MaxValue;
    /// <summary>Somebody who was pushed into a wall still finds back.</summary>
    const int NearCells = 6;

    [Wired(Optional = true)] List<string> m_Rows = [];
    [Wired(Optional = true)] float m_CellSize;
    /// <summary>In front on the left.</summary>
    [Wired(Optional = true)] Vector3 m_Corner;

    byte[] cells = [];

    /// <summary>That of the stage; null where none is loaded.</summary>
    public static NavMesh? Current { get; private set; }

    internal int Width { get; private set; }
    internal int Depth { get; private set; }
    internal float CellSize => m_CellSize;

    protected override void Awake()
    {
        Lay(m_Rows, m_CellSize, m_Corner);
        Current = this;
    }

    /// <param name="rows">From the front to the back, each a list of "count:area"; where nobody walks, "count:-".</param>
    public void Lay(IEnumerable<string> rows, float cellSize, Vector3 corner)
    {
        (m_CellSize, m_Corner) = (cellSize, corner);
        var read = rows.Select(static row => row.Split(' ').SelectMany(static run =>
            run.Split(':') is [var count, var area]
                ? Enumerable.Repeat(area == "-" ? Closed : byte.Parse(area, CultureInfo.InvariantCulture), int.Parse(count, CultureInfo.InvariantCulture))
                : []).ToArray())
            .ToArray();
        (Width, Depth) = (read.Length == 0 ? 0 : read.Min(static row => row.Length), read.Length);
        cells = [.. read.SelectMany(row => row.Take(Width))];
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(Current, this))
            Current = null;
    }

    internal (int Column, int Row) CellOf(Vector3 place) =>
        ((int)MathF.Floor((place.X - m_Corner.X) / m_CellSize), (int)MathF.Floor((place.Z - m_Corner.Z) / m_CellSize));
    internal Vector3 PlaceOf(int column, int row) => new(m_Corner.X + (column + 0.5f) * m_CellSize, 0f, m_Corner.Z + (row + 0.5f) * m_CellSize);
    internal bool Has(int column, int row) => column >= 0 && column < Width && row >= 0 && row < Depth;

    /// <summary><see cref="NavMeshArea.None"/> where nobody walks.</summary>
    internal int AreaAt(int column, int row) => Has(column, row) && cells[row * Width + column] is not Closed and var area ? area : NavMeshArea.None;

    /// <summary>Whether there is ground at that place, or right beside it.</summary>
    public bool IsOn(Vector3 place)
    {
        var (column, row) = CellOf(place);
        for (var x = column - NearCells; x <= column + NearCells; x++)
            for (var z = row - NearCells; z <= row + NearCells; z++)
                if (AreaAt(x, z) != NavMeshArea.None)
                    return true;
        return false;
    }
}
