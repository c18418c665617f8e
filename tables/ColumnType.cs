/*
 * Gives each supported field type one shared converter, which parses the text of a cell and writes
 * and reads the packed value. Code that knows the field looks it up by type, readers of packed
 * bytes by code. With one instance per type, converters can be compared by reference, as
 * PackedTable does. List converters are built on the converter of their items, which must be
 * registered first.
 */
using System.Globalization;

namespace Tomoshibi.Tables;

/// <summary>How values of one column type are read from a cell and kept in packed form. The code is part of the packed form.</summary>
abstract class ColumnType(byte code)
{
    /// <summary>
    /// The numbers are stored with the data; changing one makes tables already packed unreadable.
    /// </summary>
    static readonly Dictionary<Type, ColumnType> s_ByType = new()
    {
        [typeof(string)] = new Of<string>(1, static cell => cell, static (packed, value) => packed.Write(value), static packed => packed.ReadText()),
        [typeof(int)] = Number<int>(2, static (packed, value) => packed.Raw.Write(value), static packed => packed.Raw.ReadInt32()),
        [typeof(uint)] = Number<uint>(3, static (packed, value) => packed.Raw.Write(value), static packed => packed.Raw.ReadUInt32()),
        [typeof(long)] = Number<long>(4, static (packed, value) => packed.Raw.Write(value), static packed => packed.Raw.ReadInt64()),
        [typeof(ulong)] = Number<ulong>(5, static (packed, value) => packed.Raw.Write(value), static packed => packed.Raw.ReadUInt64()),
        [typeof(float)] = Number<float>(6, static (packed, value) => packed.Raw.Write(value), static packed => packed.Raw.ReadSingle(), NumberStyles.Float),
        [typeof(bool)] = new Of<bool>(7, ParseBool, static (packed, value) => packed.Raw.Write(value), static packed => packed.Raw.ReadBoolean()),
    };

    /// <summary>
    /// Field initializers run before this body, so AddList finds the item types in the dictionary.
    /// </summary>
    static ColumnType()
    {
        AddList<string>(11);
        AddList<int>(12);
        AddList<float>(13);
    }

    public byte Code => code;

    /// <summary>
    /// Null for a type that no column can have, while the lookup by code throws.
    /// </summary>
    public static ColumnType? Find(Type type) => s_ByType.GetValueOrDefault(type);

    public static ColumnType Find(byte code) =>
        s_ByType.Values.FirstOrDefault(type => type.Code == code) ?? throw new InvalidDataException($"column type {code} is unknown");

    /// <summary>Throws a <see cref="FormatException"/> or <see cref="OverflowException"/> for a cell that holds no such value.</summary>
    public abstract object Parse(string cell);
    public abstract void Write(PackedWriter packed, object value);
    public abstract object Read(PackedReader packed);

    /// <summary>
    /// The default style takes a sign and digits only, so " 5" and "1,000" are refused. The fixed
    /// culture keeps the machine's settings out of it.
    /// </summary>
    static Of<T> Number<T>(byte code, Action<PackedWriter, T> write, Func<PackedReader, T> read, NumberStyles style = NumberStyles.AllowLeadingSign)
        where T : struct, System.Numerics.INumber<T> =>
        new(code, cell =>
        {
            var value = T.Parse(cell, style, CultureInfo.InvariantCulture);
            // A float cell such as "1e50" parses as infinity, and "NaN" parses too; both are
            // refused here. Integers overflow in Parse itself.
            return T.IsFinite(value) ? value : throw new OverflowException();
        }, write, read);

    static void AddList<T>(byte code) where T : notnull
    {
        var item = (Of<T>)s_ByType[typeof(T)];
        // Parts are trimmed, so "1, 2,3" gives 1, 2 and 3. An empty cell is still one part, which
        // a number type refuses.
        s_ByType[typeof(List<T>)] = new Of<List<T>>(code,
            cell => cell.Split(',').Select(part => item.ParseValue(part.Trim())).ToList(),
            (packed, values) =>
            {
                packed.Raw.Write7BitEncodedInt(values.Count);
                foreach (var value in values)
                    item.WriteValue(packed, value);
            },
            packed =>
            {
                var count = packed.Raw.Read7BitEncodedInt();
                // At most 64 places are reserved ahead, so a damaged, huge count runs into the end
                // of the stream before it takes much memory.
                var values = new List<T>(Math.Min(count, 64));
                for (var i = 0; i < count; i++)
                    values.Add(item.ReadValue(packed));
                return values;
            });
    }

    /// <summary>
    /// Exact words only: "True" and "1" throw.
    /// </summary>
    static bool ParseBool(string cell) => cell switch
    {
        "true" => true,
        "false" => false,
        _ => throw new FormatException(),
    };

    /// <summary>
    /// The typed methods let lists handle items without boxing. The overrides serve callers that
    /// hold an object, which must be a T or the cast throws.
    /// </summary>
    sealed class Of<T>(byte code, Func<string, T> parse, Action<PackedWriter, T> write, Func<PackedReader, T> read) : ColumnType(code) where T : notnull
    {
        public T ParseValue(string cell) => parse(cell);
        public void WriteValue(PackedWriter packed, T value) => write(packed, value);
        public T ReadValue(PackedReader packed) => read(packed);

        public override object Parse(string cell) => parse(cell);
        public override void Write(PackedWriter packed, object value) => write(packed, (T)value);
        public override object Read(PackedReader packed) => read(packed);
    }
}
