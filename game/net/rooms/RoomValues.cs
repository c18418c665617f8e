using System.Globalization;

namespace Tomoshibi;

/// <summary>Values as calls and properties carry them: a letter for the kind, then the content.</summary>
public static class RoomValues
{
    const char Nothing = '*', TextLetter = 's', MemberLetter = 'm', ListLetter = 'l';

    static readonly Kind[] plain =
    [
        new('b', typeof(byte), static (writer, value) => writer.Write((byte)value), static reader => reader.ReadByte()),
        new('o', typeof(bool), static (writer, value) => writer.Write((bool)value), static reader => reader.ReadFlag()),
        new('k', typeof(short), static (writer, value) => writer.Write((short)value), static reader => reader.ReadShort()),
        new('i', typeof(int), static (writer, value) => writer.Write((int)value), static reader => reader.ReadInt()),
        new('q', typeof(long), static (writer, value) => writer.Write((long)value), static reader => reader.ReadLong()),
        new('f', typeof(float), static (writer, value) => writer.Write((float)value), static reader => reader.ReadFloat()),
        new('v', typeof(Vector2), static (writer, value) => writer.Write((Vector2)value), static reader => reader.ReadVector2()),
        new('w', typeof(Vector3), static (writer, value) => writer.Write((Vector3)value), static reader => reader.ReadVector3()),
        new(TextLetter, typeof(string), static (writer, value) => writer.Write((string)value), static reader => reader.ReadText()),
    ];

    static readonly Dictionary<char, Kind> byLetter = plain.ToDictionary(static kind => kind.Letter);
    static readonly Dictionary<Type, Kind> byType = plain.ToDictionary(static kind => kind.Type);

    /// <summary>Makes a record known. Its reader gets the very bytes that its writer gave, or any others, and answers null to what is no record.</summary>
    public static void Register<T>(char letter, Func<object, byte[]> write, Func<byte[], T?> read) where T : class =>
        byLetter[letter] = byType[typeof(T)] = new(letter, typeof(T),
            (writer, value) => writer.WritePart(write(value)),
            reader => read(reader.ReadPart().ToArray()));

    public static void Write(ByteWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.Write((byte)Nothing); break;
            case Enum: Write(writer, Convert.ToInt32(value, CultureInfo.InvariantCulture)); break;
            case RoomMember member:
                writer.Write((byte)MemberLetter);
                writer.Write(member.Number);
                break;
            case Array list:
                writer.Write((byte)ListLetter);
                writer.Write((byte)byType[list.GetType().GetElementType()!].Letter);
                writer.Write((short)list.Length);
                foreach (var entry in list)
                    Write(writer, entry);
                break;
            default:
                var kind = byType[value.GetType()];
                writer.Write((byte)kind.Letter);
                kind.Write(writer, value);
                break;
        }
    }

    /// <summary>Null also for what cannot be believed; <paramref name="isSound"/> tells.</summary>
    public static object? Read(ByteReader reader, Func<int, RoomMember?> memberOf, ref bool isSound)
    {
        var letter = (char)reader.ReadByte();
        if (letter == Nothing && !reader.IsBroken)
            return null;
        var value = letter switch
        {
            MemberLetter => memberOf(reader.ReadInt()),
            ListLetter => ReadList(reader, ref isSound),
            _ => byLetter.GetValueOrDefault(letter)?.Read(reader),
        };
        isSound &= value is not null && !reader.IsBroken;
        return value;
    }

    public static string? ReadText(ByteReader reader, ref bool isSound) => (string?)ReadOnly(byLetter[TextLetter], reader, ref isSound);

    /// <summary>
    /// One of that kind or, where that can be, nothing. Whatever else stands there isn't even read: lists and records within each other
    /// would lead ever deeper, until the program ends.
    /// </summary>
    static object? ReadOnly(Kind kind, ByteReader reader, ref bool isSound)
    {
        var letter = (char)reader.ReadByte();
        var value = letter == kind.Letter ? kind.Read(reader) : null;
        isSound &= (value is not null || letter == Nothing && !kind.Type.IsValueType) && !reader.IsBroken;
        return value;
    }

    static Array? ReadList(ByteReader reader, ref bool isSound)
    {
        var (letter, count) = ((char)reader.ReadByte(), reader.ReadShort());
        // Each entry takes a byte at least, so nobody can ask for more memory than he sends.
        if (!byLetter.TryGetValue(letter, out var kind) || count < 0 || count > reader.Rest.Length)
            return null;
        var list = Array.CreateInstance(kind.Type, count);
        for (var i = 0; i < count && isSound; i++)
        {
            var entry = ReadOnly(kind, reader, ref isSound);
            if (isSound)
                list.SetValue(entry, i);
        }
        return list;
    }

    sealed record Kind(char Letter, Type Type, Action<ByteWriter, object> Write, Func<ByteReader, object?> Read);
}
