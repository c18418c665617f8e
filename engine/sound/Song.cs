using NVorbis;

namespace Tomoshibi.Engine;

/// <summary>Music under way. Decoded as a whole a piece takes up to 40 MB, so only the next seconds are there, with its loops already joined.</summary>
sealed class Song
{
    /// <summary>Frames in the ring: more than five seconds.</summary>
    const int Room = 1 << 18;
    const int Packet = 8192;
    /// <summary>Frames around the present one that its curve needs.</summary>
    const int Neighbours = 4;

    readonly Wave wave;
    readonly int channels, loopStart, end;
    readonly bool isEndless;
    readonly short[] ring;
    readonly float[] packet;
    Stream? file;
    VorbisReader? reader;
    /// <summary>The next frame of the wave to decode.</summary>
    int next;
    /// <summary>Frames since the start, as they are heard.</summary>
    long written, read;
    double head;
    int filling;
    bool hasEnded, isBroken;

    public Song(Voice voice)
    {
        wave = voice.Cue.Wave;
        (channels, loopStart, end, isEndless) = (wave.Channels, voice.LoopStart, voice.IsEndless ? voice.LoopEnd : wave.Frames, voice.IsEndless);
        ring = new short[Room * channels];
        packet = new float[Packet * channels];
        Position = voice.Position;
        next = Math.Min((int)Position, end);
        Refill();
    }

    /// <summary>In frames of the wave. Whoever sets the voice to another place begins anew.</summary>
    public double Position { get; private set; }
    public bool IsReady => Volatile.Read(ref written) > 0;

    /// <summary>Adds to the block what is there; what is not decoded yet makes it wait. False at its end.</summary>
    public bool Add(Span<float> block, double step, float left, float right, float slideLeft, float slideRight)
    {
        var isWhole = Volatile.Read(ref hasEnded);
        var ready = Volatile.Read(ref written);
        var second = channels - 1;
        var i = 0;
        for (; i + 1 < block.Length && head < (isWhole ? ready : ready - Neighbours); i += 2, head += step)
        {
            var middle = (long)head;
            var part = (float)(head - middle);
            var (a, b, c, d) = (At(Math.Max(0, middle - 1)), At(middle), At(Math.Min(middle + 1, ready - 1)), At(Math.Min(middle + 2, ready - 1)));
            block[i] += Tracks.Curve(ring[a], ring[b], ring[c], ring[d], part) * left;
            block[i + 1] += Tracks.Curve(ring[a + second], ring[b + second], ring[c + second], ring[d + second], part) * right;
            left += slideLeft;
            right += slideRight;
        }
        Position += i / 2 * step;
        if (isEndless && Position >= end)
            Position = loopStart + (Position - end) % (end - loopStart);
        Volatile.Write(ref read, (long)head);
        if (!isWhole && ready - read < Room / 2)
            Refill();
        return !isWhole || head < ready;
    }

    int At(long frame) => (int)(frame % Room) * channels;

    void Refill()
    {
        if (Interlocked.Exchange(ref filling, 1) == 0)
            _ = Jobs.Run(Fill);
    }

    void Fill()
    {
        while (!hasEnded && written - Volatile.Read(ref read) < Room - Packet - Neighbours)
        {
            var count = Math.Min(Packet, end - next);
            Decode(count);
            for (var i = 0; i < count; i++)
                for (var channel = 0; channel < channels; channel++)
                    ring[At(written + i) + channel] = (short)(Math.Clamp(packet[i * channels + channel], -1f, 1f) * short.MaxValue);
            next += count;
            Volatile.Write(ref written, written + count);
            if (next < end)
                continue;
            if (isEndless)
                (next, reader) = (loopStart, null);
            else
                Volatile.Write(ref hasEnded, true);
        }
        Volatile.Write(ref filling, 0);
    }

    /// <summary>What can't be decoded is silence: a sound always ends when its length says.</summary>
    void Decode(int frames)
    {
        var done = 0;
        try
        {
            if (!isBroken)
            {
                reader ??= Open();
                while (done < frames * channels && reader.ReadSamples(packet, done, frames * channels - done) is > 0 and var count)
                    done += count;
            }
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or ArgumentException or InvalidOperationException)
        {
            isBroken = true;
            Log.Error("music", exception);
        }
        packet.AsSpan(done, frames * channels - done).Clear();
    }

    /// <summary>Begins at the frame that is next. Reading up to there is exact, which the format's own search is not.</summary>
    VorbisReader Open()
    {
        file ??= wave.Sheet!.Open(wave);
        file.Position = 0;
        var opened = new VorbisReader(file, closeOnDispose: false);
        if (opened.Channels != channels)
            throw new InvalidDataException($"{opened.Channels} channels instead of {channels}");
        for (var left = next * (long)channels; left > 0 && opened.ReadSamples(packet, 0, (int)Math.Min(packet.Length, left)) is > 0 and var count;)
            left -= count;
        return opened;
    }
}
