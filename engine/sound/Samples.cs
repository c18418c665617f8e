using NVorbis;

namespace Tomoshibi.Engine;

/// <summary>A decoded wave. It grows while another thread decodes, so that a sound begins with its first packet.</summary>
sealed class Samples
{
    const int Packet = 8192;

    /// <summary>Channels one after the other within a frame; valid up to <see cref="Ready"/>.</summary>
    public short[] Data { get; private set; } = [];
    public readonly int Channels;
    public readonly int Frames;

    int ready;

    Samples(int frames, int channels)
    {
        Frames = frames;
        Channels = channels;
    }

    /// <summary>Decoded frames.</summary>
    public int Ready => Volatile.Read(ref ready);
    public long Size => (long)Frames * Channels * sizeof(short);

    public static Samples Of(Wave wave)
    {
        var samples = new Samples(wave.Frames, wave.Channels);
        _ = Jobs.Run(() => samples.Decode(wave));
        return samples;
    }

    void Decode(Wave wave)
    {
        Data = new short[Frames * Channels];
        try
        {
            using var reader = new VorbisReader(wave.Sheet!.Open(wave), closeOnDispose: true);
            if (reader.Channels != Channels)
                throw new InvalidDataException($"{reader.Channels} channels instead of {Channels}");
            var packet = new float[Packet * Channels];
            var done = 0;
            while (done < Data.Length && reader.ReadSamples(packet, 0, Math.Min(packet.Length, Data.Length - done)) is > 0 and var count)
            {
                for (var i = 0; i < count; i++)
                    Data[done + i] = (short)(Math.Clamp(packet[i], -1f, 1f) * short.MaxValue);
                done += count;
                Volatile.Write(ref ready, done / Channels);
            }
        }
        finally
        {
            // What could not be decoded is silence: a sound always ends when its length says.
            Volatile.Write(ref ready, Frames);
        }
    }
}
