/*
 * Synthesizes one short mono recording of wordless talk from a speaker, a mood and a seed. Say has
 * Compose lay out the syllables as sample positions, each with a consonant, a vowel and a pitch.
 * Speak then walks through that list sample by sample, asks Articulate what loudness, breath and
 * resonances to head for, and sends pulses and noise through a bank of filters. Say levels the
 * result, adds the plucked tones and fades the end. Chance is drawn from Noise made with the seed,
 * so an added or removed draw changes what follows it.
 */
namespace Tomoshibi.Content.Sounds;

/// <summary>Wordless speech: a few syllables in somebody's pitch, with a small plucked tone under each, as figures of wood would talk.</summary>
static class Voices
{
    const int Rate = Recording.Rate;
    const string Consonants = "mnrywhkt";

    /// <summary>
    /// In hertz, by vowel. Entry 1 also shapes the consonant 'y' in Articulate, and Compose counts
    /// on five entries.
    /// </summary>
    static readonly (float First, float Second, float Third)[] formants =
        [(760, 1230, 2550), (300, 2250, 2950), (350, 1250, 2300), (480, 1900, 2550), (470, 860, 2450)];
    /// <summary>
    /// Semitones above the root that Say finds for a syllable.
    /// </summary>
    static readonly int[] scale = [0, 3, 5, 7, 10];

    /// <summary>
    /// Positions are in samples: the consonant fills Begin to Sound and the vowel Sound to End,
    /// where the next syllable begins.
    /// </summary>
    readonly record struct Syllable(int Begin, int Sound, int End, char Consonant, int Vowel, float Pitch);

    public static Recording Say(Speaker speaker, Mood mood, int seed)
    {
        var syllables = Compose(speaker, mood, seed);
        var sound = Speak(speaker, mood, syllables, seed);
        var result = new Recording(1);
        result.Add(sound, 0, 1f, 1f);
        // Brings the root mean square of the voice to 0.14: one of 0.07 is doubled. The tones come
        // later and so keep their own level.
        result.Scale(0.14f / MathF.Sqrt(sound.Average(static value => value * value)));
        foreach (var syllable in syllables)
        {
            // The note number an octave above the voice, with 69 at 440 Hz. A voice of 220 Hz
            // gives 69, the root below it is 62, and step 7 hits it exactly.
            var pitch = 69f + 12f * MathF.Log2(syllable.Pitch * 2f / 440f);
            var root = MathF.Floor((pitch - 2f) / 12f) * 12f + 2f;
            var near = scale.MinBy(step => Math.Abs(root + step - pitch)) + root;
            result.Add(Effect.Damp(new("kalimba", near, 0.08f, 0.6f, Seed: seed)), syllable.Sound, 0.055f, 0.055f);
        }
        result.Cut(syllables[^1].End + Rate / 4);
        // Fades the last eighth of a second; i = 0 is the very last sample and becomes silent.
        for (var i = 0; i < Rate / 8; i++)
            result.Channels[0][^(i + 1)] *= i / (Rate / 8f);
        return result;
    }

    static List<Syllable> Compose(Speaker speaker, Mood mood, int seed)
    {
        var chance = new Noise(seed);
        float Part() => chance.Next() * 0.5f + 0.5f;
        // Both ends can occur: with 3 to 5 syllables a Part of 0.5 gives 3 + (int)1.495 = 4. There
        // must be at least one, since Say and Speak read the last.
        var count = mood.Fewest + (int)(Part() * (mood.Most - mood.Fewest + 0.99f));
        var syllables = new List<Syllable>();
        var at = Rate / 100;
        var before = -1;
        for (var i = 0; i < count; i++)
        {
            // A lone syllable takes the mood's middle pitch; otherwise the bend runs from First
            // over Middle to Last.
            var part = count == 1 ? 0.5f : i / (count - 1f);
            var bend = part < 0.5f ? mood.First + (mood.Middle - mood.First) * part * 2f : mood.Middle + (mood.Last - mood.Middle) * (part * 2f - 1f);
            var consonant = Consonants[(int)(Part() * (Consonants.Length - 0.01f))];
            var vowel = (int)(Part() * 4.99f);
            // Moves on by one to three of five places, so the same vowel never comes twice in a
            // row.
            if (vowel == before)
                vowel = (vowel + 1 + (int)(Part() * 2f)) % 5;
            before = vowel;
            var length = Rate / (mood.Rate * speaker.Pace) * (i == count - 1 ? 1.35f : 0.85f + 0.3f * Part());
            var lead = (int)(consonant switch { 'm' or 'n' => 0.055f, 'h' => 0.045f, 'k' or 't' => 0.04f, _ => 0.03f } * Rate);
            syllables.Add(new(at, at + lead, at + lead + (int)length, consonant, vowel, speaker.Pitch * bend * (1f + 0.04f * chance.Next())));
            at += lead + (int)length;
        }
        return syllables;
    }

    static float[] Speak(Speaker speaker, Mood mood, List<Syllable> syllables, int seed)
    {
        var sound = new float[syllables[^1].End + Rate / 12];
        var noise = new Noise(seed + 1);
        var (f1, f2, f3, f4, burst, soft) = (new Filter(), new Filter(), new Filter(), new Filter(), new Filter(), new Filter());
        var now = formants[syllables[0].Vowel];
        // Starts a little low and glides up to the first syllable.
        var pitch = syllables[0].Pitch * 0.94f;
        var (phase, before, level, index) = (0f, 0f, 0f, 0);
        for (var i = 0; i < sound.Length; i++)
        {
            while (index < syllables.Count - 1 && i >= syllables[index].End)
                index++;
            var syllable = syllables[index];
            var (wantedLevel, air, aim) = Articulate(syllable, i);
            var wanted = aim;
            // Every sixteenth sample is often enough for a tongue.
            if ((i & 15) == 0)
            {
                const float reach = 0.016f;
                now = (now.First + (wanted.First - now.First) * reach,
                    now.Second + (wanted.Second - now.Second) * reach, now.Third + (wanted.Third - now.Third) * reach);
            }
            // Loudness and pitch creep towards their aims, as jumps would click.
            level += (wantedLevel - level) * 0.0018f;
            pitch += (syllable.Pitch - pitch) * 0.0007f;

            var time = i / (float)Rate;
            phase += pitch * (1f + (0.008f + 0.022f * speaker.Tremble) * MathF.Sin(MathF.Tau * 5.3f * time)) / Rate;
            phase -= MathF.Floor(phase);
            // One cycle of the throat: it opens over 42 percent, closes over the next 20 and stays
            // shut. The filters get its slope, not the flow itself.
            var flow = phase < 0.42f ? 0.5f - 0.5f * MathF.Cos(MathF.PI * phase / 0.42f) : phase < 0.62f ? MathF.Cos(MathF.PI * (phase - 0.42f) / 0.4f) : 0f;
            var pulse = (flow - before) * 9f;
            before = flow;
            var breath = noise.Next();
            var source = pulse * level + breath * (level * speaker.Air * 0.12f * (0.3f + flow) + air * 0.25f);
            var size = speaker.Size;
            var value = f1.Band(source, now.First * size, 6f) + 0.85f * f2.Band(source, now.Second * size, 10f)
                + 0.55f * f3.Band(source, now.Third * size, 12f) + 0.25f * f4.Band(source, 3600f * size, 12f);
            // The burst of 'k' and 't' fills the last eightieth of a second before the vowel,
            // while Articulate asks for silence.
            if (syllable.Consonant is 'k' or 't' && i >= syllable.Sound - Rate / 80 && i < syllable.Sound)
                value += burst.Band(breath, syllable.Consonant == 'k' ? 1700f * size : 3900f, 2f) * 0.12f;
            sound[i] = soft.Low(value, 5200f) * mood.Force;
        }
        return sound;
    }

    static (float Level, float Air, (float First, float Second, float Third) Formants) Articulate(in Syllable syllable, int at)
    {
        var vowel = formants[syllable.Vowel];
        // Speak moves on at each End, so only the tail after the last syllable gets here.
        if (at >= syllable.End)
            return (0f, 0f, vowel);
        if (at >= syllable.Sound)
            return (1f - 0.35f * (at - syllable.Sound) / (syllable.End - syllable.Sound), 0f, vowel);
        return syllable.Consonant switch
        {
            'm' => (0.5f, 0f, (250f, 1000f, 2200f)),
            'n' => (0.5f, 0f, (250f, 1500f, 2400f)),
            'r' => (0.45f, 0f, (400f, 1450f, 2100f)),
            'y' => (0.7f, 0f, formants[1]),
            'w' => (0.7f, 0f, (320f, 700f, 2300f)),
            'h' => (0.1f, 0.6f, vowel),
            _ => (0f, 0f, vowel),
        };
    }
}
