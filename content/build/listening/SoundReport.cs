using System.Numerics;
using Tomoshibi.Content.Sounds;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// What a pair of ears would judge, in numbers: in how many bands of a third of an octave each signal of a fight stands 3 dB above all the rest,
/// how loud each sound is, how often a bass leaps, and whether a piece of music is the same where it begins again.
/// </summary>
static class SoundReport
{
    const int Window = 1 << 15, Instant = 1 << 12;
    const double LowestBand = 100, HighestBand = 10000, Above = 2.0, Faint = 0.01;
    /// <summary>Beside the effects, as categories.json says.</summary>
    const float MusicGain = 0.9f / 1.1f;
    const int Moments = 24;
    const float WideLeap = 7f;

    static readonly string[] signals = ["shade_hiss", "shade_growl", "hit_us", "s015", "hit_light", "hit_heavy"];

    public static int Run(Sources sources, string packed)
    {
        var folder = Path.Combine(packed, "server", "ExternalSounds", "Android");
        var effects = Load(folder, "external_se_common");
        var music = Load(folder, "external_bgm");

        Console.WriteLine("heard in a fight: bands, usually and at worst");
        foreach (var piece in (string[])["bgm004001", "bgm004004", "bgm004002"])
            foreach (var signal in signals)
            {
                var counts = Enumerable.Range(0, Moments).Select(moment => BandsHeard(effects, music[piece].Sound.Channels[0], signal, moment)).Order().ToList();
                Console.WriteLine($"  {piece} {signal,-12} {counts[counts.Count / 2],2} {counts[0],2}");
            }
        Console.WriteLine("loudness, with the level of each");
        foreach (var (name, cue) in effects.Concat(music).OrderBy(static entry => entry.Key, StringComparer.Ordinal))
            Console.WriteLine($"  {name,-16} {Loudness.Of(cue.Sound) + 20 * Math.Log10(cue.Gain):0.0}");
        Console.WriteLine("leaps of more than a fifth between the first notes of two bars");
        foreach (var file in Directory.GetFiles(Path.Combine(sources.Folder, "sounds", "music"), "*.score").Order())
            Console.WriteLine($"  {Path.GetFileNameWithoutExtension(file),-24} {Leaps(new(file, File.ReadAllText(file)))}");
        Console.WriteLine("largest difference between both ends of a round");
        foreach (var (name, cue) in music.Where(static entry => entry.Value.Wave.LoopStart >= 0))
            Console.WriteLine($"  {name} {Enumerable.Range(0, 1000).Max(i => Math.Abs(cue.Sound.Channels[0][cue.Wave.LoopStart + i] - cue.Sound.Channels[0][cue.Wave.LoopEnd + i])):0.00000}");
        return 0;
    }

    sealed record Heard(Recording Sound, Wave Wave, float Gain);

    static Dictionary<string, Heard> Load(string folder, string sheet)
    {
        var file = File.ReadAllBytes(Path.Combine(folder, sheet + ".acb"));
        var companion = Path.Combine(folder, sheet + ".awb");
        var data = File.Exists(companion) ? File.ReadAllBytes(companion) : file;
        return CueSheetFile.Read(file)!.AsParallel().ToDictionary(static cue => cue.Name, cue =>
            new Heard(Recording.Read(cue.Wave, (cue.Wave.IsInCompanion ? data : file).AsSpan((int)cue.Wave.Offset, cue.Wave.Size).ToArray()), cue.Wave, cue.Gain));
    }

    /// <summary>Three blows a second and six shades that come, strike and go.</summary>
    static int BandsHeard(Dictionary<string, Heard> effects, float[] music, string signal, int moment)
    {
        var chance = new Random(moment);
        var rest = new float[Window];
        var from = chance.Next(music.Length - Window);
        for (var i = 0; i < Window; i++)
            rest[i] = music[from + i] * MusicGain;
        foreach (var name in (string[])["swing_light", "hit_light", "swing_light", "hit_heavy", "step", "step", "shade_rise", "shade_fade"])
            if (name != signal)
                Mix(rest, effects[name], chance.Next(-Window / 3, Window));
        var alone = new float[Window];
        Mix(alone, effects[signal], 0);
        var heard = new HashSet<int>();
        for (var at = 0; at + Instant <= Window; at += Instant / 2)
        {
            var (own, others) = (Bands(alone.AsSpan(at, Instant)), Bands(rest.AsSpan(at, Instant)));
            var strongest = own.Max();
            for (var band = 0; band < own.Length; band++)
                if (own[band] > others[band] * Above && own[band] > strongest * Faint)
                    heard.Add(band);
        }
        return heard.Count;
    }

    static void Mix(float[] into, Heard cue, int at)
    {
        var sound = cue.Sound.Channels[0];
        for (var i = Math.Max(0, -at); i < sound.Length && at + i < into.Length; i++)
            into[at + i] += sound[i] * cue.Gain;
    }

    static double[] Bands(ReadOnlySpan<float> sound)
    {
        var spectrum = new Complex[sound.Length];
        for (var i = 0; i < sound.Length; i++)
            spectrum[i] = sound[i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / sound.Length));
        Transform(spectrum);
        var bands = new double[(int)Math.Ceiling(3 * Math.Log2(HighestBand / LowestBand))];
        for (var i = 1; i < sound.Length / 2; i++)
            if (3 * Math.Log2(i * (double)Recording.Rate / sound.Length / LowestBand) is >= 0 and var band && band < bands.Length)
                bands[(int)band] += spectrum[i].Magnitude * spectrum[i].Magnitude;
        return bands;
    }

    static void Transform(Complex[] values)
    {
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (values[i], values[j]) = (values[j], values[i]);
        }
        for (var size = 2; size <= values.Length; size <<= 1)
        {
            var step = Complex.FromPolarCoordinates(1, -Math.Tau / size);
            for (var start = 0; start < values.Length; start += size)
            {
                var turn = Complex.One;
                for (var i = start; i < start + size / 2; i++, turn *= step)
                {
                    var (even, odd) = (values[i], values[i + size / 2] * turn);
                    (values[i], values[i + size / 2]) = (even + odd, even - odd);
                }
            }
        }
    }

    static int Leaps(Score score)
    {
        var firsts = score.Course.SelectMany(section => section.Tones.Where(tone => tone.Part.Instrument == "bass" && tone.At % score.Beats == 0).OrderBy(static tone => tone.At)).Select(static tone => tone.Pitch).ToList();
        return firsts.Zip(firsts.Skip(1)).Count(static pair => Math.Abs(pair.First - pair.Second) > WideLeap);
    }
}
