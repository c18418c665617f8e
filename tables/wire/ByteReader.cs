using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Tomoshibi.Tables;

/// <summary>
/// Reads what <see cref="ByteWriter"/> wrote, or what a stranger made up. Whatever is short or senseless reads as nothing and marks the whole as broken,
/// so that one look at the end tells whether to believe it.
/// </summary>
public sealed class ByteReader(ReadOnlyMemory<byte> bytes)
{
    /// <summary>No field is so wide. Whoever stood further out, or wanted to go there, would take steps without end.</summary>
    const float Farthest = 10_000f;

    int position;

    public bool IsBroken { get; private set; }
    public bool IsAtEnd => position >= bytes.Length;
    /// <summary>What has not been read yet.</summary>
    public ReadOnlyMemory<byte> Rest => bytes[position..];

    public byte ReadByte() => Take(1) is [var value] ? value : (byte)0;
    public bool ReadFlag() => ReadByte() != 0;
    public short ReadShort() => Take(2) is { Length: > 0 } part ? BinaryPrimitives.ReadInt16BigEndian(part) : (short)0;
    public int ReadInt() => Take(4) is { Length: > 0 } part ? BinaryPrimitives.ReadInt32BigEndian(part) : 0;
    public long ReadLong() => Take(8) is { Length: > 0 } part ? BinaryPrimitives.ReadInt64BigEndian(part) : 0;
    public Vector2 ReadVector2() => new(ReadDistance(), ReadDistance());
    public Vector3 ReadVector3() => new(ReadDistance(), ReadDistance(), ReadDistance());

    /// <summary>Endless and undefined numbers are broken: they would spread through every sum.</summary>
    public float ReadFloat()
    {
        var value = Take(4) is { Length: > 0 } part ? BinaryPrimitives.ReadSingleBigEndian(part) : 0f;
        IsBroken |= !float.IsFinite(value);
        return IsBroken ? 0f : value;
    }

    float ReadDistance()
    {
        var value = ReadFloat();
        IsBroken |= MathF.Abs(value) > Farthest;
        return IsBroken ? 0f : value;
    }

    public string ReadText() => Encoding.UTF8.GetString(Take(ReadShort()));

    public ReadOnlyMemory<byte> ReadPart()
    {
        var length = ReadInt();
        var start = position;
        return Take(length).Length == length ? bytes.Slice(start, length) : default;
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (IsBroken || count < 0 || count > bytes.Length - position)
        {
            IsBroken = true;
            return default;
        }
        position += count;
        return bytes.Span.Slice(position - count, count);
    }
}
