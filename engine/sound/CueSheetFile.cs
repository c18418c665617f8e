/*
 * Writes and reads the binary form of a cue sheet: signature, length of the head, the head with
 * waves and then cues, and last the wave data unless a companion holds it. Cues name their wave by
 * its index, so the waves must come first. Write and Read share no description of the layout, so a
 * field changed in one must change in the other, at the same place and width.
 */
using System.Text;

namespace Tomoshibi.Engine;

/// <summary>
/// The form in which sheets are stored: cues and waves first, then the Vorbis data, either in the same file or in a
/// companion beside it. Several cues may share a wave.
/// </summary>
public static class CueSheetFile
{
    static ReadOnlySpan<byte> Signature => "TMBCUES\0"u8;
    static ReadOnlySpan<byte> CompanionSignature => "TMBWAVE\0"u8;

    /// <summary>With a companion, all data goes there and the sheet stays small.</summary>
    public static (byte[] Sheet, byte[]? Companion) Write(IEnumerable<Cue> cues, Func<Wave, byte[]> dataOf, bool withCompanion)
    {
        var list = cues.ToList();
        // Compared by reference, so three cues of which two share one Wave object store two waves,
        // while separate waves with equal contents stay separate.
        var waves = list.Select(cue => cue.Wave).Distinct(ReferenceEqualityComparer.Instance).Cast<Wave>().ToList();
        var data = new MemoryStream();
        // Written before any wave, so offsets in a companion count from the start of that file and
        // the first is 8.
        if (withCompanion)
            data.Write(CompanionSignature);
        var head = new MemoryStream();
        using (var writer = new BinaryWriter(head, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(waves.Count);
            foreach (var wave in waves)
            {
                var bytes = dataOf(wave);
                writer.Write(wave.Rate);
                writer.Write((byte)wave.Channels);
                writer.Write(wave.Frames);
                writer.Write(wave.LoopStart);
                writer.Write(wave.LoopEnd);
                writer.Write(withCompanion);
                // The length so far is this wave's offset, so it must be noted before the bytes
                // are appended below.
                writer.Write(data.Length);
                writer.Write(bytes.Length);
                writer.Write(wave.Envelope.Length);
                writer.Write(wave.Envelope);
                data.Write(bytes);
            }
            writer.Write(list.Count);
            foreach (var cue in list)
            {
                writer.Write(cue.Name);
                writer.Write(waves.FindIndex(wave => ReferenceEquals(wave, cue.Wave)));
                writer.Write((byte)cue.Category);
                writer.Write(cue.Gain);
                writer.Write(cue.IsPositioned);
                writer.Write(cue.IsAlone);
            }
        }

        using var sheet = new MemoryStream();
        sheet.Write(Signature);
        sheet.Write(BitConverter.GetBytes((int)head.Length));
        head.WriteTo(sheet);
        if (!withCompanion)
            data.WriteTo(sheet);
        return (sheet.ToArray(), withCompanion ? data.ToArray() : null);
    }

    /// <summary>Null when the bytes are no sheet.</summary>
    public static List<Cue>? Read(byte[] file)
    {
        try
        {
            if (!file.AsSpan().StartsWith(Signature))
                return null;
            using var reader = new BinaryReader(new MemoryStream(file, writable: false), Encoding.UTF8);
            reader.BaseStream.Position = Signature.Length;
            // A head of 100 bytes puts the data at 8 + 4 + 100 = 112.
            var dataStart = reader.ReadInt32() + Signature.Length + sizeof(int);
            var waves = new List<Wave>();
            for (var count = reader.ReadInt32(); count > 0; count--)
            {
                var wave = ReadWave(reader, dataStart);
                // Only embedded waves can be checked against the file here; a companion that is
                // too short shows up in CueSheet.Open.
                if (!wave.IsValid || (!wave.IsInCompanion && wave.Offset + wave.Size > file.Length))
                    return null;
                waves.Add(wave);
            }
            var cues = new List<Cue>();
            // The arguments and initializers run in the order they are written, which must remain
            // the order of the stored fields.
            for (var count = reader.ReadInt32(); count > 0; count--)
                cues.Add(new(reader.ReadString(), waves[reader.ReadInt32()])
                {
                    Category = reader.ReadByte(),
                    Gain = reader.ReadSingle(),
                    IsPositioned = reader.ReadBoolean(),
                    IsAlone = reader.ReadBoolean(),
                });
            // The category indexes the mixer's arrays of 8, so 8 or more makes the whole sheet
            // unreadable.
            return cues.TrueForAll(static cue => cue.Category < Mixer.Categories && float.IsFinite(cue.Gain)) ? cues : null;
        }
        catch (Exception exception) when (exception is IOException or ArgumentException or FormatException)
        {
            // A file cut short or a wave index out of range ends here as well, through the
            // exceptions of the reader and the list.
            return null;
        }
    }

    static Wave ReadWave(BinaryReader reader, int dataStart)
    {
        var wave = new Wave
        {
            Rate = reader.ReadInt32(),
            Channels = reader.ReadByte(),
            Frames = reader.ReadInt32(),
            LoopStart = reader.ReadInt32(),
            LoopEnd = reader.ReadInt32(),
            IsInCompanion = reader.ReadBoolean(),
            Offset = reader.ReadInt64(),
            Size = reader.ReadInt32(),
        };
        // The envelope follows the fixed fields, its length first. An embedded offset becomes a
        // position in the file: 500 with data starting at 112 gives 612.
        return wave with
        {
            Envelope = reader.ReadBytes(reader.ReadInt32()),
            Offset = wave.IsInCompanion ? wave.Offset : wave.Offset + dataStart,
        };
    }
}
