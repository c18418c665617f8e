/*
 * Measures the packed sounds and prints the results. Run builds fights by chance from the cue
 * sheets and adds figures on loudness, bass leaps and loops; RunRecorded rebuilds a fight from a
 * log of cues. Both mix the signal in question into one buffer and all else into another, then let
 * BandsHeard compare the two. That comparison goes through Bands, which adds up the power in each
 * third of an octave from Transform's spectrum.
 */
using System.Globalization;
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
    /// <summary>
    /// Both count samples. Instant must be a power of two, because Transform only works on such
    /// lengths.
    /// </summary>
    const int Window = 1 << 15, Instant = 1 << 12;
    /// <summary>
    /// Above and Faint are ratios of power: 2 is 3 dB, and 0.01 is 20 dB below the strongest band.
    /// </summary>
    const double LowestBand = 100, HighestBand = 10000, Above = 2.0, Faint = 0.01;
    /// <summary>Small speakers give nothing below.</summary>
    const double LowestHeard = 350;
    /// <summary>Music, effects and voices beside the effects, as categories.json says.</summary>
    static readonly float[] gains = [0.9f / 1.1f, 1f, 1.4f / 1.1f];
    const int Moments = 24;
    const float WideLeap = 7f;
    /// <summary>So long after its swing a blow falls.</summary>
    const int SwingFirst = Recording.Rate / 25;

    /// <summary>
    /// Each must be a cue of the effects sheet, or the lookup throws.
    /// </summary>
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
                // The moment seeds the chance, so the signals and pieces are compared under the
                // same seeds. Of 24 sorted counts, number 12 is the usual one and number 0 the
                // worst.
                var counts = Enumerable.Range(0, Moments).Select(moment => BandsHeard(effects, music[piece], signal, moment)).Order().ToList();
                Console.WriteLine($"  {piece} {signal,-12} {counts[counts.Count / 2],2} {counts[0],2}");
            }
        Console.WriteLine("loudness, with the level of each");
        // A level of 0.5 takes off about 6 dB.
        foreach (var (name, cue) in effects.Concat(music).OrderBy(static entry => entry.Key, StringComparer.Ordinal))
            Console.WriteLine($"  {name,-16} {Loudness.Of(cue.Sound) + 20 * Math.Log10(cue.Level):0.0}");
        Console.WriteLine("leaps of more than a fifth between the first notes of two bars");
        foreach (var file in Directory.GetFiles(Path.Combine(sources.Folder, "sounds", "music"), "*.score").Order())
            Console.WriteLine($"  {Path.GetFileNameWithoutExtension(file),-24} {Leaps(new(file, File.ReadAllText(file)))}");
        Console.WriteLine("largest difference between both ends of a round");
        // A negative LoopStart means that the music doesn't repeat. The recording must go on for
        // 1000 samples after LoopEnd, since these are compared with the ones after LoopStart.
        foreach (var (name, cue) in music.Where(static entry => entry.Value.Wave.LoopStart >= 0))
            Console.WriteLine(
                $"  {name} {Enumerable.Range(0, 1000).Max(i => Math.Abs(cue.Sound.Channels[0][cue.Wave.LoopStart + i] - cue.Sound.Channels[0][cue.Wave.LoopEnd + i])):0.00000}");
        return 0;
    }

    /// <summary>
    /// The same of a fight that was played:
    /// <c>bench fights sounds=FILE</c> writes when which cue began, how loud and fast it was, and when it was stopped.
    /// </summary>
    public static int RunRecorded(string packed, string recording)
    {
        var folder = Path.Combine(packed, "server", "ExternalSounds", "Android");
        var sheets = new Dictionary<string, Dictionary<string, Heard>>();
        var sounds = new List<(string Name, int From, int Until, Heard Cue, float[] Sound)>();
        foreach (var line in File.ReadLines(recording))
        {
            // The words are the start in seconds, sheet, cue, volume, speed, and the seconds until
            // it was stopped, where 0 means that it wasn't.
            var words = line.Split(' ');
            double Number(int index) => double.Parse(words[index], CultureInfo.InvariantCulture);
            var place = words[1].StartsWith("battle_", StringComparison.Ordinal) ? "Battle/" + words[1] : words[1];
            // Lines about sheets or cues that aren't in the package are passed over.
            if (!File.Exists(Path.Combine(folder, place + ".acb")))
                continue;
            if (!sheets.TryGetValue(place, out var sheet))
                sheets[place] = sheet = Load(folder, place);
            if (!sheet.TryGetValue(words[2], out var cue))
                continue;
            var from = (int)(Number(0) * Recording.Rate);
            var sound = Stretch(cue.Sound.Channels[0], Number(4), (float)Number(3) * cue.Gain);
            // A sound that loops has no end of its own and lasts until it is stopped.
            var until = cue.Wave.LoopStart < 0 ? from + sound.Length : int.MaxValue;
            sounds.Add((words[2], from, Number(5) > 0 ? Math.Min(until, from + (int)(Number(5) * Recording.Rate)) : until, cue, sound));
        }

        Console.WriteLine("heard in this fight: times, then bands above 350 Hz, usually and at worst");
        // Looping sounds are not judged themselves, but they still count among the rest that
        // covers others.
        foreach (var group in sounds.Where(static sound => sound.Cue.Wave.LoopStart < 0)
            .GroupBy(static sound => sound.Name).OrderByDescending(static group => group.Count()))
        {
            // Only the first 24 times are measured, though the printed number counts all.
            var counts = group.Take(Moments).AsParallel().Select(one =>
            {
                var (alone, rest) = (new float[Window], new float[Window]);
                // Takes each sound that overlaps the window, even one that began before it; the
                // inner loop then starts at the window's first sample.
                foreach (var sound in sounds)
                    if (sound.From < one.From + Window && sound.Until > one.From)
                        for (var i = Math.Max(0, sound.From - one.From); i < Window && one.From + i < sound.Until; i++)
                        {
                            var at = one.From + i - sound.From;
                            // Folds the place back into the loop: with a loop from 100 to 500,
                            // place 950 becomes 150.
                            if (sound.Cue.Wave is { LoopStart: >= 0 } wave && at >= wave.LoopEnd)
                                at = wave.LoopStart + (at - wave.LoopStart) % (wave.LoopEnd - wave.LoopStart);
                            (sound == one ? alone : rest)[i] += sound.Sound[at];
                        }
                return BandsHeard(alone, rest, LowestHeard);
            }).Order().ToList();
            Console.WriteLine($"  {group.Key,-30} {group.Count(),3} {counts[counts.Count / 2],2} {counts[0],2}");
        }
        return 0;
    }

    /// <summary>
    /// Plays faster or slower by reading between samples, which shifts the pitch as well. The
    /// length is cut from one sample less than there are, so that the neighbour at + 1 exists: 1001
    /// samples at speed 2 give 500. The speed must be above zero.
    /// </summary>
    static float[] Stretch(float[] sound, double speed, float volume)
    {
        var stretched = new float[(int)((sound.Length - 1) / speed)];
        for (var i = 0; i < stretched.Length; i++)
        {
            var at = i * speed;
            var part = (float)(at - (int)at);
            stretched[i] = (sound[(int)at] * (1f - part) + sound[(int)at + 1] * part) * volume;
        }
        return stretched;
    }

    /// <param name="Gain">Beside effects of the usual loudness.</param>
    sealed record Heard(Recording Sound, Wave Wave, float Level, float Gain);

    /// <summary>
    /// The waves may lie in the .awb beside the sheet or in the sheet itself; each cue says which.
    /// Level keeps the cue's own gain, while Gain also takes in its category, which must be 0 to 2.
    /// </summary>
    static Dictionary<string, Heard> Load(string folder, string sheet)
    {
        var file = File.ReadAllBytes(Path.Combine(folder, sheet + ".acb"));
        var companion = Path.Combine(folder, sheet + ".awb");
        var data = File.Exists(companion) ? File.ReadAllBytes(companion) : file;
        return CueSheetFile.Read(file)!.AsParallel().ToDictionary(static cue => cue.Name, cue =>
            new Heard(Recording.Read(cue.Wave, (cue.Wave.IsInCompanion ? data : file).AsSpan((int)cue.Wave.Offset, cue.Wave.Size).ToArray()),
                cue.Wave, cue.Gain, cue.Gain * gains[cue.Category]));
    }

    /// <summary>Three blows a second, each after its swing, and six shades that come, strike and go.</summary>
    static int BandsHeard(Dictionary<string, Heard> effects, Heard music, string signal, int moment)
    {
        var chance = new Random(moment);
        var (alone, rest) = (new float[Window], new float[Window]);
        // The music must be at least as long as the window, or Next gets a negative bound and
        // throws.
        var from = chance.Next(music.Sound.Length - Window);
        for (var i = 0; i < Window; i++)
            rest[i] = music.Sound.Channels[0][from + i] * music.Gain;
        foreach (var (swing, blow) in ((string, string)[])[("swing_light", "hit_light"), ("swing_heavy", "hit_heavy")])
        {
            // The blow in question falls at the start of the window; another may fall anywhere, or
            // begin up to a third of a window before it.
            var at = blow == signal ? 0 : chance.Next(-Window / 3, Window);
            // The swing goes into the rest even when its own blow is the signal, so the blow has
            // to stand out from it.
            Mix(rest, effects[swing], at - SwingFirst);
            Mix(blow == signal ? alone : rest, effects[blow], at);
        }
        foreach (var name in (string[])["step", "step", "shade_rise", "shade_fade"])
            Mix(rest, effects[name], chance.Next(-Window / 3, Window));
        // hit_light and hit_heavy were already mixed in above. hit_us shares their prefix but not
        // that loop, so it is named here.
        if (!signal.StartsWith("hit_", StringComparison.Ordinal) || signal == "hit_us")
            Mix(alone, effects[signal], 0);
        return BandsHeard(alone, rest, LowestBand);
    }

    static int BandsHeard(float[] alone, float[] rest, double lowest)
    {
        // The first band that lies wholly above the limit: 350 Hz gives 5.4 and so band 6, which
        // begins at 400 Hz.
        var first = (int)Math.Ceiling(3 * Math.Log2(lowest / LowestBand));
        var heard = new HashSet<int>();
        // The instants overlap by half, 15 in a window. A band that stands out in one of them
        // counts, and the set counts it once.
        for (var at = 0; at + Instant <= Window; at += Instant / 2)
        {
            var (own, others) = (Bands(alone.AsSpan(at, Instant)), Bands(rest.AsSpan(at, Instant)));
            var strongest = own.Max();
            // The second test drops bands that beat a quiet rest but are themselves faint beside
            // the signal's strongest. In silence both sides are 0, and nothing is heard.
            for (var band = first; band < own.Length; band++)
                if (own[band] > others[band] * Above && own[band] > strongest * Faint)
                    heard.Add(band);
        }
        return heard.Count;
    }

    /// <summary>
    /// Adds to what is there. With a negative place the beginning is cut off: at -100, sample 100
    /// comes first.
    /// </summary>
    static void Mix(float[] into, Heard cue, int at)
    {
        var sound = cue.Sound.Channels[0];
        for (var i = Math.Max(0, -at); i < sound.Length && at + i < into.Length; i++)
            into[at + i] += sound[i] * cue.Gain;
    }

    static double[] Bands(ReadOnlySpan<float> sound)
    {
        var spectrum = new Complex[sound.Length];
        // Fades both ends of the piece to zero, or the hard cuts would spill power into bands
        // where the sound has none.
        for (var i = 0; i < sound.Length; i++)
            spectrum[i] = sound[i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / sound.Length));
        Transform(spectrum);
        // From 100 to 10000 Hz this gives 20 bands.
        var bands = new double[(int)Math.Ceiling(3 * Math.Log2(HighestBand / LowestBand))];
        // 200 Hz is an octave above the lowest and falls into band 3. Frequencies below 100 Hz
        // come out negative and are dropped. The upper half of the spectrum only mirrors the lower
        // for real samples.
        for (var i = 1; i < sound.Length / 2; i++)
            if (3 * Math.Log2(i * (double)Recording.Rate / sound.Length / LowestBand) is >= 0 and var band && band < bands.Length)
                bands[(int)band] += spectrum[i].Magnitude * spectrum[i].Magnitude;
        return bands;
    }

    /// <summary>
    /// A fast Fourier transform in place.
    /// </summary>
    static void Transform(Complex[] values)
    {
        // Puts the values in the order of their reversed index bits, which the joining below
        // needs: of eight, 1 changes with 4 and 3 with 6. The test i < j keeps a pair from being
        // changed back.
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (values[i], values[j]) = (values[j], values[i]);
        }
        // Joins neighbouring halves into spectra of twice the size until one is left.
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

    /// <summary>
    /// Looks only at bass tones that begin exactly on a bar. Bars without one are left out, so two
    /// neighbours in the list may lie further apart.
    /// </summary>
    static int Leaps(Score score)
    {
        var firsts = score.Course.SelectMany(section =>
            section.Tones.Where(tone => tone.Part.Instrument == "bass" && tone.At % score.Beats == 0).OrderBy(static tone => tone.At))
            .Select(static tone => tone.Pitch).ToList();
        // Pitches 40, 48, 41 give one leap: 8 is too wide, 7 is not. With fewer than two tones the
        // count is 0.
        return firsts.Zip(firsts.Skip(1)).Count(static pair => Math.Abs(pair.First - pair.Second) > WideLeap);
    }
}
