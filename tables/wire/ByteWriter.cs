/*
 * Builds a message in a byte array that grows as needed. The Write overloads reserve room through
 * Take, which moves Length on and hands back the span to fill. No types or names are stored, so
 * ByteReader has to read the values in the order they were written.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Tomoshibi.Tables;

/// <summary>Puts values one behind the other, the most significant byte first.</summary>
public sealed class ByteWriter
{
    byte[] bytes = new byte[256];

    public int Length { get; private set; }
    /// <summary>
    /// A view of the buffer, not a copy: writing after Clear changes what it shows.
    /// </summary>
    public ReadOnlySpan<byte> Written => bytes.AsSpan(0, Length);

    /// <summary>
    /// Keeps the array, so the next message reuses its room.
    /// </summary>
    public void Clear() => Length = 0;

    public void Write(byte value) => Take(1)[0] = value;
    public void Write(bool value) => Write((byte)(value ? 1 : 0));
    public void Write(short value) => BinaryPrimitives.WriteInt16BigEndian(Take(2), value);
    public void Write(int value) => BinaryPrimitives.WriteInt32BigEndian(Take(4), value);
    public void Write(long value) => BinaryPrimitives.WriteInt64BigEndian(Take(8), value);
    public void Write(float value) => BinaryPrimitives.WriteSingleBigEndian(Take(4), value);
    public void Write(ReadOnlySpan<byte> value) => value.CopyTo(Take(value.Length));

    public void Write(Vector2 value)
    {
        Write(value.X);
        Write(value.Y);
    }

    public void Write(Vector3 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
    }

    public void Write(string value)
    {
        var length = Encoding.UTF8.GetByteCount(value);
        // Counts UTF-8 bytes, not characters: "é" counts 2. Above 32767 the checked cast throws
        // before anything is written.
        Write(checked((short)length));
        Encoding.UTF8.GetBytes(value, Take(length));
    }

    /// <summary>A part with its length in front, which <see cref="ByteReader.ReadPart"/> reads.</summary>
    public void WritePart(ReadOnlySpan<byte> part)
    {
        Write(part.Length);
        Write(part);
    }

    Span<byte> Take(int count)
    {
        // At least doubles: from 256 with 250 used, 10 more give 512, but 1000 more give 1250.
        if (Length + count > bytes.Length)
            Array.Resize(ref bytes, Math.Max(bytes.Length * 2, Length + count));
        Length += count;
        // May still hold bytes from before a Clear, so the caller must fill it whole.
        return bytes.AsSpan(Length - count, count);
    }
}
