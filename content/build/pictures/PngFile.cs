using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Writes pictures as PNG, in a quarter of the time that Skia takes for files of about the same size.</summary>
static class PngFile
{
    const int PixelSize = 4;
    /// <summary>The one filter that suits soft shading best: a byte is guessed from its neighbours to the left, above and between them.</summary>
    const byte Paeth = 4;
    static ReadOnlySpan<byte> Signature => [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];
    static readonly ZLibCompressionOptions s_Compression = new() { CompressionLevel = 5 };

    public static byte[] Write(SKBitmap picture)
    {
        using var pixels = picture.PeekPixels();
        return Write(pixels);
    }

    public static byte[] Write(SKImage picture)
    {
        using var pixels = picture.PeekPixels() ?? throw new InvalidOperationException("The picture is not in memory.");
        return Write(pixels);
    }

    static byte[] Write(SKPixmap picture)
    {
        // Eight bits for each of four channels, not interlaced.
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), picture.Height);
        (header[8], header[9]) = (8, 6);

        using var file = new MemoryStream();
        file.Write(Signature);
        Add(file, "IHDR"u8, header);
        Add(file, "IDAT"u8, Compress(picture));
        Add(file, "IEND"u8, []);
        return file.ToArray();
    }

    static void Add(MemoryStream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, Crc32.Append(Crc32.Append(0, kind), data));
        file.Write(number);
    }

    static unsafe ReadOnlySpan<byte> Compress(SKPixmap picture)
    {
        var line = new SKImageInfo(picture.Width, 1, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var room = line.RowBytes + Vector<byte>.Count;
        // Before each row lies an empty pixel, above the first an empty row.
        var (row, above, rest) = (new byte[PixelSize + room], new byte[PixelSize + room], new byte[room]);
        var compressed = new MemoryStream();
        using (var packer = new ZLibStream(compressed, s_Compression, leaveOpen: true))
            for (var y = 0; y < picture.Height; y++)
            {
                fixed (byte* start = &row[PixelSize])
                    picture.ReadPixels(line, (nint)start, line.RowBytes, 0, y);
                for (var i = 0; i < line.RowBytes; i += Vector<byte>.Count)
                    (new Vector<byte>(row, i + PixelSize) - Guess(new(row, i), new(above, i + PixelSize), new(above, i))).CopyTo(rest, i);
                packer.WriteByte(Paeth);
                packer.Write(rest, 0, line.RowBytes);
                (row, above) = (above, row);
            }
        return compressed.GetBuffer().AsSpan(0, (int)compressed.Length);
    }

    /// <summary>Whichever neighbour is nearest to left + up - corner.</summary>
    static Vector<byte> Guess(Vector<byte> left, Vector<byte> up, Vector<byte> corner)
    {
        var (fromLeft, fromUp) = (Distance(up, corner), Distance(left, corner));
        // A corner that doesn't lie between the others is farthest away.
        var isOutside = ~(Vector.GreaterThanOrEqual(up, corner) ^ Vector.GreaterThanOrEqual(left, corner));
        var fromCorner = Distance(fromLeft, fromUp) | isOutside;
        return Vector.ConditionalSelect(Vector.LessThanOrEqual(fromLeft, Vector.Min(fromUp, fromCorner)), left,
            Vector.ConditionalSelect(Vector.LessThanOrEqual(fromUp, fromCorner), up, corner));
    }

    static Vector<byte> Distance(Vector<byte> a, Vector<byte> b) => Vector.Max(a, b) - Vector.Min(a, b);
}
