/*
 * Reads and writes a movie as one file: a header, a table of sizes, then the pictures and the
 * sound back to back. Opening reads the header and table only and turns the sizes into offsets;
 * the file then stays open, and each picture or the sound is read when asked for. Reads name their
 * own offset and leave the stream's position alone, so they need no order among themselves, but
 * they must come before Dispose.
 */
using System.Text;

namespace Tomoshibi.Engine;

/// <summary>A movie in the game's own form: a list of JPEG pictures and, as a sheet of one cue, its sound.</summary>
public sealed class MovieFile : IDisposable
{
    /// <summary>The cue that holds a movie's sound.</summary>
    public const string SoundName = "movie";

    static ReadOnlySpan<byte> Signature => "TMBMOVE\0"u8;

    readonly FileStream file;
    readonly (long Offset, int Size)[] pictures;
    readonly (long Offset, int Size) sound;

    MovieFile(FileStream file)
    {
        this.file = file;
        using var reader = new BinaryReader(file, Encoding.UTF8, leaveOpen: true);
        if (!reader.ReadBytes(Signature.Length).AsSpan().SequenceEqual(Signature))
            throw new InvalidDataException("no movie");
        (Width, Height, Rate) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadSingle());
        var count = reader.ReadInt32();
        // Checked before the array is made, so a false count can't claim huge memory: a file of
        // 400 bytes may name at most 100 pictures. The pattern for the rate also turns away NaN.
        if (Width is < 1 or > 4096 || Height is < 1 or > 4096 || Rate is not (> 0f and <= 120f) || count < 1 || count > file.Length / sizeof(int))
            throw new InvalidDataException("a movie of impossible size");
        pictures = new (long, int)[count];
        for (var i = 0; i < count; i++)
            pictures[i].Size = reader.ReadInt32();
        sound.Size = reader.ReadInt32();
        // The data begins right after the table: with sizes 10 and 20 from offset 100, the
        // pictures lie at 100 and 110 and the sound at 130.
        var offset = file.Position;
        for (var i = 0; i < count; i++)
        {
            pictures[i].Offset = offset;
            offset += pictures[i].Size;
        }
        sound.Offset = offset;
        if (Array.Exists(pictures, static picture => picture.Size < 0) || sound.Size < 0 || offset + sound.Size > file.Length)
            throw new EndOfStreamException("a movie that was cut off");
    }

    public int Width { get; }
    public int Height { get; }
    /// <summary>Pictures a second.</summary>
    public float Rate { get; }
    public int Count => pictures.Length;
    public float Length => Count / Rate;

    /// <summary>Null when there is no such file, or when it is no whole movie.</summary>
    public static MovieFile? Open(string path)
    {
        FileStream? file = null;
        try
        {
            // The stream is assigned before the constructor runs, so the catch below can close it
            // when the header is refused.
            return new(file = File.OpenRead(path));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            file?.Dispose();
            Log.Warning($"movie {path}: {exception.Message}");
            return null;
        }
    }

    public byte[] Picture(int index) => Read(pictures[Math.Clamp(index, 0, Count - 1)]);
    public byte[] Sound() => Read(sound);

    /// <summary>
    /// Must keep the order in which the constructor reads. The target stays open for the caller.
    /// </summary>
    public static void Write(Stream target, int width, int height, float rate, IReadOnlyList<byte[]> pictures, byte[] sound)
    {
        using var writer = new BinaryWriter(target, Encoding.UTF8, leaveOpen: true);
        writer.Write(Signature);
        writer.Write(width);
        writer.Write(height);
        writer.Write(rate);
        writer.Write(pictures.Count);
        foreach (var picture in pictures)
            writer.Write(picture.Length);
        writer.Write(sound.Length);
        foreach (var picture in pictures)
            writer.Write(picture);
        writer.Write(sound);
    }

    public void Dispose() => file.Dispose();

    byte[] Read((long Offset, int Size) part)
    {
        var bytes = new byte[part.Size];
        for (var done = 0; done < bytes.Length;)
        {
            // One read may bring fewer bytes than asked for; zero means that the file ended early.
            var count = RandomAccess.Read(file.SafeFileHandle, bytes.AsSpan(done), part.Offset + done);
            if (count == 0)
                throw new EndOfStreamException();
            done += count;
        }
        return bytes;
    }
}
