namespace Tomoshibi.Content.Sounds;

/// <summary>How loud a sound seems: deep tones count less, high ones a little more, as for the ear.</summary>
static class Loudness
{
    /// <summary>In decibels below full scale: the loudest 0.4 s of a short sound, the middle of a long one without its quiet places.</summary>
    public static float Of(Recording sound)
    {
        const int block = Recording.Rate / 10;
        var powers = new double[Math.Max(1, (sound.Length + block - 1) / block)];
        foreach (var channel in sound.Channels)
        {
            var (deep, bright) = (new Filter(), new Filter());
            for (var i = 0; i < sound.Length; i++)
            {
                var value = deep.High(channel[i], 60f, 0.5f);
                value += 0.58f * bright.High(value, 1700f);
                powers[i / block] += value * value / (double)block / sound.Channels.Length;
            }
        }

        var windows = Enumerable.Range(0, Math.Max(1, powers.Length - 3)).Select(start => powers.Skip(start).Take(4).Sum() / 4).ToList();
        var loudest = windows.Max();
        var power = sound.Length < 6 * Recording.Rate ? loudest : windows.Where(window => window > loudest / 100).Average();
        return (float)(10 * Math.Log10(power + 1e-12));
    }

    /// <summary>Brings a sound to a loudness; peaks that would not fit are rounded, never cut.</summary>
    public static void Set(Recording sound, float decibels)
    {
        sound.Scale(MathF.Pow(10f, (decibels - Of(sound)) / 20f));
        const float knee = 0.6f, ceiling = 0.89f;
        foreach (var channel in sound.Channels)
            for (var i = 0; i < sound.Length; i++)
            {
                var size = Math.Abs(channel[i]);
                if (size > knee)
                    channel[i] = MathF.CopySign(knee + (ceiling - knee) * MathF.Tanh((size - knee) / (ceiling - knee)), channel[i]);
            }
    }

    /// <summary>The course that moves mouths and levels, relative to the sound's loudest place.</summary>
    public static byte[] Envelope(Recording sound)
    {
        const int size = Recording.Rate / Engine.Wave.EnvelopeRate;
        var levels = new float[(sound.Length + size - 1) / size];
        var first = sound.Channels[0];
        for (var i = 0; i < sound.Length; i++)
            levels[i / size] += first[i] * first[i] / size;
        var highest = levels.Max();
        return [.. levels.Select(level => highest > 0f ? (byte)(255f * MathF.Sqrt(level / highest)) : (byte)0)];
    }
}
