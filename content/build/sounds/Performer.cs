namespace Tomoshibi.Content.Sounds;

/// <summary>Plays a score into a buffer.</summary>
static class Performer
{
    readonly record struct Played(Score.Tone Tone, int At, float Force, int Number);

    /// <summary>
    /// The loop begins after a while, not at the start: at its end the music has gone through that while a second time, with
    /// everything still ringing, so that the jump back joins two places that sound the same. A round is as long as whole blocks
    /// of the encoder, and the music goes on behind it: so both places are encoded alike too.
    /// </summary>
    public static (Recording Sound, int LoopStart, int LoopEnd) Play(Score score, int seed)
    {
        const int block = 1024, behind = 8 * block;
        var bars = score.Course.Sum(section => section.Chords.Count);
        var once = (int)Math.Round(bars * score.Beats * 60.0 / score.Tempo * Recording.Rate / block) * block;
        var beat = once / (double)(bars * score.Beats);
        var lap = score.Loops ? Math.Min(once, 470 * block) : 0;

        var played = new List<Played>();
        for (var pass = 0; pass < (score.Loops ? 2 : 1); pass++)
        {
            var start = 0.0;
            var chance = new Noise(seed);
            var number = 0;
            foreach (var section in score.Course)
            {
                foreach (var tone in section.Tones)
                {
                    var late = chance.Next();
                    var soft = chance.Next();
                    number++;
                    var at = pass * once + (start + Swung(tone.At, score.Swing)) * beat + (1 + late) * 0.005 * Recording.Rate;
                    if (!score.Loops || at < once + lap + behind)
                        played.Add(new(tone, (int)at, tone.Force * (1f + 0.1f * soft), number));
                }
                start += section.Chords.Count * score.Beats;
            }
        }

        const int longestTone = 10 * Recording.Rate;
        var expected = once + lap + behind + longestTone;
        var (dry, send, track) = (new Recording(2, expected), new Recording(2, expected), new Recording(1, expected));
        foreach (var tones in played.GroupBy(static played => played.Tone.Part))
        {
            var part = tones.Key;
            // A pad sounds different on both sides.
            foreach (var (side, pan) in part.Instrument == "pad" ? [(0, -1f), (1, 1f)] : ((int?, float)[])[(null, part.Pan)])
            {
                track.Clear();
                PlayPart(part, tones, beat, side, track);
                Place(track.Channels[0].AsSpan(0, track.Length), part, pan, beat, dry, send);
            }
        }

        var length = score.Loops ? once + lap + behind : Math.Max(once, dry.Length) + (int)(score.RoomSeconds * 0.8f * Recording.Rate);
        dry.Grow(length);
        send.Grow(length);
        Room.Add(send.Channels, dry.Channels, length, score.RoomSeconds);
        dry.Cut(length);
        if (!score.Loops)
            FadeOut(dry);
        return (dry, score.Loops ? lap : -1, score.Loops ? once + lap : 0);
    }

    static void PlayPart(Score.Part part, IEnumerable<Played> tones, double beat, int? side, Recording track)
    {
        var sounds = new Dictionary<Note, float[]>();
        foreach (var (tone, at, force, number) in tones)
        {
            var seconds = Instruments.IsHeld(part.Instrument) ? (float)Math.Round(tone.Length * beat / Recording.Rate, 3) : 0f;
            var note = new Note(part.Instrument, tone.Pitch, seconds, MathF.Round(force * 4f) / 4f, Seed: side ?? number % 3);
            if (!sounds.TryGetValue(note, out var sound))
                sounds.Add(note, sound = Instruments.Play(note));
            track.Add(sound, at, force, force);
        }
    }

    /// <summary>Puts a part where it stands in the hall, with its echoes.</summary>
    static void Place(ReadOnlySpan<float> track, Score.Part part, float pan, double beat, Recording dry, Recording send)
    {
        var level = MathF.Pow(10f, part.Level / 20f);
        var (left, right) = (level * MathF.Sqrt((1f - pan) / 2f), level * MathF.Sqrt((1f + pan) / 2f));
        dry.Add(track, 0, left, right);
        send.Add(track, 0, left * part.Room, right * part.Room);
        for (var (echo, times) = (part.Echo, 1); echo > 0.03f; echo *= part.Echo, times++)
            dry.Add(track, (int)(beat * 0.75 * times), (times & 1) == 0 ? left * echo : right * echo * 0.6f,
                (times & 1) == 0 ? right * echo * 0.6f : left * echo);
    }

    /// <summary>Every second half of a beat comes later.</summary>
    static double Swung(double at, float swing)
    {
        var part = at - Math.Floor(at);
        return Math.Abs(part - 0.5) < 0.01 ? at + swing : at;
    }

    static void FadeOut(Recording sound)
    {
        var length = Math.Min(sound.Length, Recording.Rate / 2);
        foreach (var channel in sound.Channels)
            for (var i = 0; i < length; i++)
                channel[sound.Length - 1 - i] *= i / (float)length;
    }
}
