/*
 * Collects the rows of one table together with the file and line each came from, until Pack hands
 * them over as bytes. Add stores a row and its place at the same index, and At relies on that.
 */
using System.Collections;

namespace Tomoshibi.Tables;

/// <summary>An authored table: its rows, and where each of them stands.</summary>
public sealed class TableSource(string name, Type rowType)
{
    readonly List<(string File, int Line)> m_Places = [];

    public string Name => name;
    public Type RowType => rowType;
    /// <summary>
    /// A List of exactly rowType, built by reflection because the class is known only at run time;
    /// adding an object of another class throws.
    /// </summary>
    public IList Rows { get; } = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(rowType))!;

    public IEnumerable<TRow> Of<TRow>() => Rows.Cast<TRow>();

    public Finding At(int row, string message) => new(m_Places[row].File, m_Places[row].Line, message);

    public byte[] Pack() => PackedTable.Write(rowType, Rows);

    internal void Add(object row, string file, int line)
    {
        Rows.Add(row);
        m_Places.Add((file, line));
    }
}
