/*
 * Packs rows column by column behind a mark, the row count and the column count; each column holds
 * its name, its type code and one value per row. Reading makes all rows first and then fills them
 * field by field through reflection. Both directions must keep the same order step by step, since
 * no column states its length.
 */
using System.Collections;
using System.Reflection;

namespace Tomoshibi.Tables;

/// <summary>
/// The form in which a table is served: columns by name, so that a program finds those it knows
/// in content that was made for a newer or an older one.
/// </summary>
public static class PackedTable
{
    const int Mark = 0x31424C54; // "TLB1"

    public static byte[] Write(Type rowType, IList rows)
    {
        var stream = new MemoryStream();
        var packed = new PackedWriter(stream);
        packed.Raw.Write(Mark);
        packed.Raw.Write7BitEncodedInt(rows.Count);

        var columns = RowType.ColumnsOf(rowType);
        packed.Raw.Write7BitEncodedInt(columns.Count);
        foreach (var (name, (field, type)) in columns)
        {
            packed.Write(name);
            packed.Raw.Write(type.Code);
            foreach (var row in rows)
                type.Write(packed, field.GetValue(row)!);
        }

        return stream.ToArray();
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> when the bytes are no table of such rows.</summary>
    public static List<TRow> Read<TRow>(byte[] bytes) where TRow : class, new()
    {
        try
        {
            return ReadColumns<TRow>(new(new MemoryStream(bytes)));
        }
        catch (Exception broken) when (broken is IOException or ArgumentException or FormatException)
        {
            // Bytes that end early, a text number out of range and an overlong integer arrive as
            // these kinds. An InvalidDataException from the steps below is none of them and passes
            // unchanged.
            throw new InvalidDataException($"no table of {typeof(TRow).Name}: {broken.Message}", broken);
        }
    }

    static List<TRow> ReadColumns<TRow>(PackedReader packed) where TRow : class, new()
    {
        if (packed.Raw.ReadInt32() != Mark)
            throw new InvalidDataException("the mark is missing");

        var count = packed.Raw.Read7BitEncodedInt();
        var rows = new List<TRow>();
        for (var i = 0; i < count; i++)
            rows.Add(new TRow());

        var columns = RowType.ColumnsOf(typeof(TRow));
        // A column that the bytes lack leaves its field as the row's constructor set it.
        for (var left = packed.Raw.Read7BitEncodedInt(); left > 0; left--)
            ReadColumn(packed, rows, columns);
        return rows;
    }

    static void ReadColumn<TRow>(PackedReader packed, List<TRow> rows, IReadOnlyDictionary<string, (FieldInfo Field, ColumnType Type)> columns)
        where TRow : class
    {
        var name = packed.ReadText();
        var stored = ColumnType.Find(packed.Raw.ReadByte());
        if (!columns.TryGetValue(name, out var column))
        {
            // An unknown column is read and thrown away: there is no length to skip by, and a text
            // first met here may be repeated by number in a later column.
            foreach (var _ in rows)
                stored.Read(packed);
            return;
        }

        // One converter stands for each type, so comparing references compares types; a changed
        // type is refused, not converted.
        if (stored != column.Type)
            throw new InvalidDataException($"column {name} holds another type");
        foreach (var row in rows)
            column.Field.SetValue(row, stored.Read(packed));
    }
}
