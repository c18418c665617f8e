/*
 * Computes the samples of a note for each instrument by name. Play looks the name up and calls its
 * player, which builds the sound from partials (Tones), a ring of noise (String), filtered noise
 * (Hiss), a falling sine (Sweep) or a loop of its own. AddKnock, Normalize and Shape then add the
 * stroke, set the peak and round the ends where a player needs it. Noise and filters are made anew
 * in each call and seeded from the note, so no state passes from one note to the next.
 */
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Tomoshibi.Content.Sounds;

/// <summary>Soft mallets, plucked strings, bells, felt taps and breath: every sound is computed from these.</summary>
static class Instruments
{
    const int Rate = Recording.Rate;

    /// <summary>
    /// The array is new with each call, so the caller may change it, as Effect.Damp does.
    /// </summary>
    delegate float[] Player(in Note note);

    static readonly Dictionary<string, Player> players = new()
    {
        ["mallet"] = Mallet, ["kalimba"] = Kalimba, ["koto"] = Koto, ["harp"] = Harp, ["bell"] = Bell, ["bowl"] = Bowl,
        ["pad"] = Pad, ["bass"] = Bass, ["flute"] = Flute, ["tap"] = Tap, ["drum"] = Drum, ["brush"] = Brush, ["wood"] = Wood,
        ["wind"] = Wind, ["glide"] = Glide, ["cut"] = Cut, ["thump"] = Thump, ["spark"] = Spark, ["coin"] = Coin, ["paper"] = Paper,
    };

    /// <summary>
    /// Names here must match the keys above; a name that is missing here counts as held.
    /// </summary>
    static readonly string[] struck = ["mallet", "kalimba", "koto", "harp", "bell", "bowl", "tap", "drum", "wood", "thump", "coin"];

    public static bool Has(string name) => players.ContainsKey(name);
    /// <summary>Whether a note's length is heard; what is struck or plucked rings as long as it does.</summary>
    public static bool IsHeld(string name) => !struck.Contains(name);
    /// <summary>
    /// An unknown name throws, so ask Has first.
    /// </summary>
    public static float[] Play(in Note note) => players[note.Instrument](note);

    /// <summary>Felt on wood: a clear ground tone and a short fourth above two octaves.</summary>
    static float[] Mallet(in Note note)
    {
        // Seconds until the ground tone is at 1/e; high notes die sooner: 0.95 s at 220 Hz, about
        // 0.51 s at 880 Hz. Force raises only the upper partials, so a harder stroke is brighter.
        // The partial at 1.003 beats slowly against the ground tone, 1.3 times a second at 440 Hz.
        var fall = 0.95f * MathF.Pow(220f / note.Frequency, 0.45f);
        var sound = Tones(note.Frequency, fall * 5f, 0.004f,
            (1f, 1f, fall), (3.98f, 0.16f * note.Force, fall * 0.16f), (9.1f, 0.035f * note.Force, fall * 0.05f), (1.003f, 0.25f, fall * 1.2f));
        // Comes after Tones has rounded its beginning, so the knock itself keeps its sharp start.
        AddKnock(sound, note, 0.05f, 900f, 0.012f);
        return sound;
    }

    /// <summary>
    /// Built like the mallet, with a shorter, brighter knock; 0.998 beats against the ground tone
    /// 0.9 times a second at 440 Hz.
    /// </summary>
    static float[] Kalimba(in Note note)
    {
        var fall = 1.3f * MathF.Pow(220f / note.Frequency, 0.5f);
        var sound = Tones(note.Frequency, fall * 4.5f, 0.0025f,
            (1f, 1f, fall), (2.01f, 0.07f, fall * 0.5f), (5.42f, 0.1f * note.Force, fall * 0.12f), (0.998f, 0.3f, fall * 0.9f));
        AddKnock(sound, note, 0.04f, 2200f, 0.006f);
        return sound;
    }

    /// <summary>A struck bell of small bronze, its beating included.</summary>
    static float[] Bell(in Note note)
    {
        // At 440 Hz the bell sounds for 8.8 s; much lower, the 9 s limit in Tones cuts it. The
        // pair 1 and 1.0025 beats 1.1 times a second there.
        var fall = 2.2f * MathF.Pow(440f / note.Frequency, 0.4f);
        return Tones(note.Frequency, fall * 4f, 0.005f,
            (1f, 0.7f, fall), (1.0025f, 0.3f, fall), (2.003f, 0.3f, fall * 0.6f), (2.74f, 0.14f * note.Force, fall * 0.35f),
            (5.38f, 0.06f * note.Force, fall * 0.14f), (0.5f, 0.12f, fall * 0.8f));
    }

    /// <summary>A singing bowl: nobody hears it begin.</summary>
    static float[] Bowl(in Note note)
    {
        var fall = 3f * MathF.Pow(220f / note.Frequency, 0.3f);
        return Tones(note.Frequency, fall * 3.5f, 0.09f, (1f, 0.8f, fall), (1.004f, 0.35f, fall), (2.71f, 0.13f, fall * 0.5f), (5.1f, 0.03f, fall * 0.25f));
    }

    /// <summary>
    /// Its length is fixed at 0.9 s, whatever the note asks for; after that the slowest partial has
    /// fallen by 4.5 times its 0.2 s.
    /// </summary>
    static float[] Coin(in Note note) => Tones(note.Frequency, 0.9f, 0.002f,
        (1f, 0.55f, 0.2f), (1.505f, 0.5f, 0.16f), (2.76f, 0.24f, 0.07f), (4.07f, 0.1f, 0.04f));

    /// <summary>Partials as (multiple, level, seconds until 1/e).</summary>
    static float[] Tones(float frequency, float seconds, float attack, params ReadOnlySpan<(float Multiple, float Level, float Fall)> partials)
    {
        var sound = new float[(int)(Math.Min(seconds, 9f) * Rate)];
        foreach (var (multiple, level, fall) in partials)
        {
            // High notes lose their upper partials here: the mallet's 9.1 goes above about 1758
            // Hz.
            if (frequency * multiple > 16000f)
                continue;
            // Long before its sound ends, a short partial is gone.
            var heard = Math.Min(sound.Length, (int)(fall * 12f * Rate));
            AddSine(sound.AsSpan(0, heard), MathF.Tau * frequency * multiple / Rate, 0f, level, MathF.Exp(-1f / (fall * Rate)));
        }
        // The release also hides the few samples at the end that AddSine doesn't reach.
        Shape(sound, attack, 0.05f);
        return sound;
    }

    /// <summary>Up to fifteen samples at the end stay as they are: whoever calls this fades them out.</summary>
    /// <param name="keep">What is left of the level from one sample to the next.</param>
    static void AddSine(Span<float> sound, float turn, float angle, float level, float keep = 1f)
    {
        // Turning pointers are sines without a call for each sample; sixteen neighbours turn on together.
        var size = Vector512<float>.Count;
        Span<float> sines = stackalloc float[size], cosines = stackalloc float[size];
        // After the loop this is keep to the power of size: the fall over one whole vector.
        var left = 1f;
        for (var i = 0; i < size; i++, left *= keep)
            (sines[i], cosines[i]) = (MathF.Sin(angle + i * turn) * level * left, MathF.Cos(angle + i * turn) * level * left);
        var (sine, cosine) = (Vector512.Create<float>(sines), Vector512.Create<float>(cosines));
        // One turn by sixteen samples, with their fall already in it, so the loop below needs no
        // separate level.
        var (turnSine, turnCosine) = (MathF.Sin(size * turn) * left, MathF.Cos(size * turn) * left);
        // The cast takes whole vectors only: of 100 samples it covers 96 and leaves the last 4.
        foreach (ref var samples in MemoryMarshal.Cast<float, Vector512<float>>(sound))
        {
            samples += sine;
            (sine, cosine) = (sine * turnCosine + cosine * turnSine, cosine * turnCosine - sine * turnSine);
        }
    }

    /// <summary>
    /// Force makes the string brighter; its level is evened out by Normalize.
    /// </summary>
    static float[] Koto(in Note note) => String(note, 2.6f, 0.13f, 0.55f + 0.25f * note.Force, 3.5f);
    static float[] Harp(in Note note) => String(note, 3.4f, 0.36f, 0.3f + 0.2f * note.Force, 4f);

    /// <summary>A plucked string: noise that runs in a ring and grows dull.</summary>
    static float[] String(in Note note, float fall, float place, float brightness, float longest)
    {
        var frequency = note.Frequency;
        var seconds = Math.Min(longest, fall * 2.2f * MathF.Pow(220f / frequency, 0.35f));
        var sound = new float[(int)(seconds * Rate)];
        // The ring's own filter delays by half a sample; an all-pass does the part that the ring's length can't.
        var period = Rate / frequency - 0.5f;
        // Taking off 0.1 leaves the all-pass at least 0.1 and less than 1.1 samples to do. With
        // nearly 0 its coefficient would come close to 1 and it would ring by itself.
        var ring = new float[(int)(period - 0.1f)];
        // Seed and pitch both choose the noise, so the same note gives the same pluck.
        var noise = new Noise(note.Seed * 31 + (int)(note.Pitch * 7));
        var dull = new Filter();
        var pluck = new float[ring.Length];
        for (var i = 0; i < pluck.Length; i++)
            pluck[i] = noise.Next();
        // The second pass starts with the filter's memory from the end of the first, so the ring's
        // end runs into its beginning without a jump. Only the second pass stays in the ring.
        for (var pass = 0; pass < 2; pass++)
            for (var i = 0; i < pluck.Length; i++)
                ring[i] = dull.Low(pluck[i], frequency * (3f + 14f * brightness));
        // Taking away a copy shifted by the plucking place weakens the partials that have a node
        // there. A ring of 200 samples and a place of 0.13 give a shift of 26, which hits around
        // partial 7.7. A shift of 0 would leave silence, hence at least 1.
        var comb = Math.Max(1, (int)(ring.Length * place));
        // The array must be complete before the ring is written again, as each value reads two
        // places of it.
        var excited = ring.Select((value, i) => value - ring[(i + ring.Length - comb) % ring.Length]).ToArray();
        // The averaging in the ring lets a constant offset through, so it would fade only slowly;
        // it is taken off here.
        var mean = excited.Average();
        for (var i = 0; i < ring.Length; i++)
            ring[i] = excited[i] - mean;

        // A period of 100.5 gives a ring of 100, a part of 0.5 and a coefficient of 1/3.
        var part = period - ring.Length;
        var coefficient = (1f - part) / (1f + part);
        // Loss per round, chosen so that low partials are down to a thousandth after the given
        // time. For the koto at 220 Hz that is 5.46 s, or about 1201 rounds, and keep is 0.9943.
        // The averaging below takes high partials away sooner.
        var keep = MathF.Pow(0.001f, 1f / (frequency * fall * 2.1f * MathF.Pow(220f / frequency, 0.35f)));
        var at = 0;
        var before = 0f;
        var allPass = 0f;
        var allPassIn = 0f;
        // Each value is heard, averaged with the one before it, weakened, delayed by the all-pass
        // and put back for the next round.
        for (var i = 0; i < sound.Length; i++)
        {
            var value = ring[at];
            sound[i] = value;
            var soft = (value + before) * 0.5f * keep;
            before = value;
            allPass = coefficient * (soft - allPass) + allPassIn;
            allPassIn = soft;
            ring[at] = allPass;
            at = at + 1 == ring.Length ? 0 : at + 1;
        }
        Normalize(sound, 0.9f);
        Shape(sound, 0.0015f, 0.08f);
        return sound;
    }

    /// <summary>Several slightly different voices that swell and go.</summary>
    static float[] Pad(in Note note)
    {
        const float release = 1.6f;
        var sound = new float[(int)((note.Length + release) * Rate)];
        var noise = new Noise(note.Seed + 7);
        // Each voice is up to 0.32% off the pitch if the noise stays within -1 and 1, so the four
        // drift against each other. Their levels of 0.25 add up to 1 for the ground tone.
        for (var voice = 0; voice < 4; voice++)
        {
            var detune = 1f + noise.Next() * 0.0032f;
            var phase = noise.Next();
            for (var partial = 1; partial <= 7; partial++)
            {
                var frequency = note.Frequency * partial * detune;
                // The partials only get higher from here, so the rest can be left out as well.
                if (frequency > 3200f)
                    break;
                AddSine(sound, MathF.Tau * frequency / Rate, phase * partial * MathF.PI, 0.25f / MathF.Pow(partial, 1.75f));
            }
        }
        // The release begins where the note's length ends. The swell takes half the length, at
        // most 0.9 s.
        Shape(sound, Math.Min(0.9f, note.Length * 0.5f), release);
        return sound;
    }

    static float[] Bass(in Note note)
    {
        var fall = 1.1f + note.Length * 0.5f;
        var sound = Tones(note.Frequency, Math.Min(note.Length + 0.25f, fall * 4f), 0.012f,
            (1f, 1f, fall), (2f, 0.28f, fall * 0.5f), (3f, 0.1f * note.Force, fall * 0.25f));
        // Tones has already faded the last 0.05 s; this longer fade multiplies with it. A note of
        // 1 s lasts 1.25 s and fades from 1.05 s on. An attack of 0 leaves the beginning alone.
        Shape(sound, 0f, 0.2f);
        return sound;
    }

    /// <summary>A bamboo flute: a little late on its pitch, more air than tone at first.</summary>
    static float[] Flute(in Note note)
    {
        const float release = 0.22f;
        var sound = new float[(int)((note.Length + release) * Rate)];
        var noise = new Noise(note.Seed + 3);
        var (air, breath) = (new Filter(), new Filter());
        var (phase, turn, wind) = (0f, 0f, 0f);
        for (var i = 0; i < sound.Length; i++)
        {
            // Every eighth sample is often enough for lips.
            if ((i & 7) == 0)
            {
                // The pitch starts 0.35 semitones low and closes in within a few times 0.05 s. The
                // sway of 0.16 semitones sets in at 0.35 s and is full at 0.95 s.
                var time = i / (float)Rate;
                var scoop = -0.35f * MathF.Exp(-time / 0.05f);
                var sway = 0.16f * Math.Clamp((time - 0.35f) / 0.6f, 0f, 1f) * MathF.Sin(MathF.Tau * 4.8f * time);
                turn = note.Frequency * MathF.Pow(2f, (scoop + sway) / 12f) / Rate;
                wind = 0.3f + 0.7f * MathF.Exp(-time / 0.07f);
            }
            phase += turn;
            // Only the part of a turn is kept, so the float doesn't lose precision in long notes.
            phase -= MathF.Floor(phase);
            var (sine, cosine) = MathF.SinCos(MathF.Tau * phase);
            // Higher partials follow from one sine and cosine by the angle formulas. In the same
            // way, 0.06 * second * (1 - 2 sine²) below is the fourth partial at 0.03.
            var (second, third) = (2f * sine * cosine, sine * (3f - 4f * sine * sine));
            var tone = sine + 0.24f * second + 0.11f * third + 0.06f * second * (1f - 2f * sine * sine);
            sound[i] = 0.62f * tone + wind * (air.Band(noise.Next(), note.Frequency * 2f, 3f) * 0.5f + breath.Low(noise.Next(), 2600f) * 0.05f);
        }
        Shape(sound, 0.07f, release);
        return sound;
    }

    /// <summary>A fingertip on felt.</summary>
    static float[] Tap(in Note note)
    {
        var sound = Sweep(note.Frequency * 1.7f, note.Frequency, 0.022f, 0.14f, 0.042f);
        // The knock goes in before Shape here, so both are rounded together.
        AddKnock(sound, note, 0.4f, 1500f, 0.009f);
        Shape(sound, 0.0015f, 0.02f);
        return sound;
    }

    static float[] Drum(in Note note)
    {
        // A drum at 100 Hz starts at 155 Hz and is down to about 120 Hz after 0.05 s.
        var sound = Sweep(note.Frequency * 1.55f, note.Frequency, 0.05f, 1.1f, 0.26f);
        AddKnock(sound, note, 0.32f * note.Force, 700f, 0.03f);
        Shape(sound, 0.003f, 0.1f);
        return sound;
    }

    static float[] Thump(in Note note)
    {
        var sound = Sweep(note.Frequency * 2.6f, note.Frequency, 0.035f, 0.5f, 0.11f);
        AddKnock(sound, note, 0.7f * note.Force, 1100f, 0.04f);
        Shape(sound, 0.002f, 0.06f);
        return sound;
    }

    static float[] Wood(in Note note)
    {
        var sound = Tones(note.Frequency, 0.3f, 0.001f, (1f, 1f, 0.035f), (2.57f, 0.4f, 0.015f), (4.9f, 0.12f, 0.008f));
        AddKnock(sound, note, 0.15f, 3000f, 0.004f);
        return sound;
    }

    /// <summary>
    /// The pitch plays no part: the noise stays around 7000 Hz, and only length and seed matter.
    /// </summary>
    static float[] Brush(in Note note) => Hiss(note, Math.Max(0.05f, note.Length), 0.012f, 0.035f, 7000f, 7000f, 1.1f);
    static float[] Paper(in Note note) => Hiss(note, Math.Max(0.05f, note.Length), 0.3f, 0.3f, note.Frequency * 2f, note.TargetFrequency * 2f, 0.8f);
    /// <summary>Breath that swells, opens and goes.</summary>
    static float[] Wind(in Note note) => Hiss(note, note.Length, 0.45f, 0.5f, note.Frequency, note.TargetFrequency, 2.6f);
    /// <summary>Something that passes fast.</summary>
    static float[] Cut(in Note note) => Hiss(note, Math.Max(0.06f, note.Length), 0.25f, 0.6f, note.Frequency * 4f, note.TargetFrequency * 4f, 1.6f);

    /// <summary>Noise around a moving frequency; attack and fall as parts of the length.</summary>
    static float[] Hiss(in Note note, float seconds, float attack, float fall, float from, float to, float resonance)
    {
        var sound = new float[(int)(seconds * Rate)];
        var noise = new Noise(note.Seed + 11);
        var (narrow, soft) = (new Filter(), new Filter());
        for (var i = 0; i < sound.Length; i++)
        {
            var part = i / (float)sound.Length;
            // Moves by equal ratios, as pitch is heard: from 1000 to 4000 Hz it is at 2000 Hz
            // halfway. Both ends must be above 0.
            var frequency = from * MathF.Pow(to / from, part);
            sound[i] = soft.Low(narrow.Band(noise.Next(), frequency, resonance), Math.Min(11000f, frequency * 3f));
        }
        // How much noise gets through depends on frequency and resonance, so the peak is set
        // before the ends are rounded.
        Normalize(sound, 0.8f);
        Shape(sound, attack * seconds, fall * seconds);
        return sound;
    }

    static float[] Glide(in Note note)
    {
        var sound = new float[(int)(Math.Max(0.03f, note.Length) * Rate)];
        var phase = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            // Adds up the turn of each sample; the current frequency times the elapsed time would
            // give a wrong pitch while it moves.
            phase += note.Frequency * MathF.Pow(note.TargetFrequency / note.Frequency, i / (float)sound.Length) / Rate;
            phase -= MathF.Floor(phase);
            sound[i] = 0.8f * MathF.Sin(MathF.Tau * phase) + 0.1f * MathF.Sin(2f * MathF.Tau * phase);
        }
        Shape(sound, note.Length * 0.3f, note.Length * 0.6f);
        return sound;
    }

    /// <summary>A handful of tiny bells, thrown.</summary>
    static float[] Spark(in Note note)
    {
        ReadOnlySpan<int> steps = [0, 3, 5, 7, 10, 12, 15, 17];
        var length = Math.Max(0.1f, note.Length);
        // The extra 0.5 s holds a bell of 0.45 s that begins at the very end.
        var sound = new float[(int)((length + 0.5f) * Rate)];
        var noise = new Noise(note.Seed + 5);
        // A length of 0.3 s gives 6 + 4 = 10 bells.
        for (var i = 0; i < 6 + (int)(length * 14f); i++)
        {
            // Noise from -1 to 1 becomes an index from 0 to 7; the factor 7.99 keeps a noise of 1
            // inside the eight steps.
            var pitch = note.Pitch + steps[(int)((noise.Next() * 0.5f + 0.5f) * 7.99f)];
            var at = (int)((noise.Next() * 0.5f + 0.5f) * length * Rate);
            var force = 0.16f + 0.14f * noise.Next();
            var drop = Tones(Note.HertzOf(pitch), 0.45f, 0.002f, (1f, 1f, 0.09f), (2.76f, 0.2f, 0.03f));
            for (var j = 0; j < drop.Length && at + j < sound.Length; j++)
                sound[at + j] += drop[j] * force;
        }
        return sound;
    }

    /// <summary>
    /// A sine that falls towards its final pitch while it dies away. The end isn't faded: a tap
    /// still has about 0.036 of its level there, so callers use Shape.
    /// </summary>
    static float[] Sweep(float from, float to, float bend, float seconds, float fall)
    {
        var sound = new float[(int)(seconds * Rate)];
        var phase = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = i / (float)Rate;
            phase += (to + (from - to) * MathF.Exp(-time / bend)) / Rate;
            phase -= MathF.Floor(phase);
            sound[i] = MathF.Sin(MathF.Tau * phase) * MathF.Exp(-time / fall);
        }
        return sound;
    }

    static void AddKnock(float[] sound, in Note note, float level, float frequency, float fall)
    {
        var noise = new Noise(note.Seed + 17);
        var soft = new Filter();
        // After seven falls less than a thousandth is left.
        var length = Math.Min(sound.Length, (int)(fall * 7f * Rate));
        for (var i = 0; i < length; i++)
            sound[i] += soft.Low(noise.Next(), frequency) * level * MathF.Exp(-i / (fall * Rate));
    }

    /// <summary>Rounds the beginning and the end.</summary>
    static void Shape(float[] sound, float attack, float release)
    {
        // Limited to the sound's length, so attack and release may overlap in a short sound; both
        // then apply. The first and last samples become 0 if the ramps have any length.
        var rise = Math.Min(sound.Length, (int)(attack * Rate));
        for (var i = 0; i < rise; i++)
            sound[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / rise);
        var fall = Math.Min(sound.Length, (int)(release * Rate));
        for (var i = 0; i < fall; i++)
            sound[^(i + 1)] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / fall);
    }

    static void Normalize(float[] sound, float peak)
    {
        var highest = 0f;
        foreach (var value in sound)
            highest = Math.Max(highest, Math.Abs(value));
        // Silence stays as it is; dividing by a peak of 0 would fill it with NaN.
        if (highest > 0f)
            for (var i = 0; i < sound.Length; i++)
                sound[i] *= peak / highest;
    }
}
