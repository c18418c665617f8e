/*
 * Keeps samples in one float array for each channel, with Length as the part in use; the arrays
 * may be longer. Add grows the sound to fit and mixes onto what is there, so callers build a piece
 * by adding at offsets in samples. Grow makes samples visible without clearing them, so what lies
 * behind Length has to be zero. Cut trims the arrays to the exact length.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using NVorbis;
using Tomoshibi.Engine;

namespace Tomoshibi.Content.Sounds;

/// <summary>Sound under construction: one or two channels of samples, as long as what was put in.</summary>
/// <param name="expected">For so many samples there is room from the beginning.</param>
sealed class Recording(int channels, int expected = 0)
{
    public const int Rate = Mixer.Rate;

    public float[][] Channels { get; private set; } = Enumerable.Range(0, channels).Select(_ => new float[expected]).ToArray();
    public int Length { get; private set; }

    /// <summary>A finished sound as it is heard.</summary>
    public static Recording Read(Wave wave, byte[] vorbis)
    {
        using var reader = new VorbisReader(new MemoryStream(vorbis));
        var samples = new float[wave.Frames * wave.Channels];
        // The decoder may return less than was asked, so the loop goes on until the buffer is full
        // or nothing more comes; what is missing stays silent.
        for (var done = 0; done < samples.Length
            && reader.ReadSamples(samples, done, Math.Min(samples.Length - done, 1 << 16)) is > 0 and var count; done += count) ;
        var sound = new Recording(wave.Channels);
        sound.Grow(wave.Frames);
        // The decoder interleaves channels: with two of them, sample 5 goes to channel 1, frame 2.
        for (var i = 0; i < samples.Length; i++)
            sound.Channels[i % wave.Channels][i / wave.Channels] = samples[i];
        return sound;
    }

    /// <summary>Makes room for that many samples; never shortens.</summary>
    public void Grow(int length)
    {
        if (length <= Length)
            return;
        // At least doubling keeps many small additions from copying the array each time.
        for (var i = 0; i < Channels.Length; i++)
            if (Channels[i].Length < length)
                Array.Resize(ref Channels[i], Math.Max(length, Channels[i].Length * 2));
        Length = length;
    }

    public void Clear()
    {
        // The whole array is cleared, not just Length samples, because Grow relies on silence
        // behind it.
        foreach (var channel in Channels)
            Array.Clear(channel);
        Length = 0;
    }

    public void Add(ReadOnlySpan<float> sound, int at, float left, float right)
    {
        Grow(at + sound.Length);
        Add(Channels[0].AsSpan(at), sound, Channels.Length == 1 ? (left + right) / 2f : left);
        if (Channels.Length > 1)
            Add(Channels[1].AsSpan(at), sound, right);
    }

    public void Cut(int length)
    {
        // A sound shorter than the cut is first padded with silence, so that the slice stays in
        // range.
        Grow(length);
        Channels = [.. Channels.Select(channel => channel[..length])];
        Length = length;
    }

    public void Scale(float gain)
    {
        foreach (var channel in Channels)
            for (var i = 0; i < Length; i++)
                channel[i] *= gain;
    }

    static void Add(Span<float> channel, ReadOnlySpan<float> sound, float gain)
    {
        var into = MemoryMarshal.Cast<float, Vector<float>>(channel);
        var from = MemoryMarshal.Cast<float, Vector<float>>(sound);
        // Whole vectors first, then the rest one by one: with 8 floats to a vector, 20 samples are
        // two vectors and 4 single ones.
        for (var i = 0; i < from.Length; i++)
            into[i] += from[i] * gain;
        for (var i = from.Length * Vector<float>.Count; i < sound.Length; i++)
            channel[i] += sound[i] * gain;
    }
}
