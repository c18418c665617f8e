namespace Tomoshibi.Content.Sounds;

/// <summary>Plays a score into a buffer.</summary>
static class Performer
{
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

        var dry = new Recording(2);
        var send = new Recording(2);
        var sounds = new Dictionary<(string, float, float, int, float), float[]>();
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
                    if (score.Loops && at >= once + lap + behind)
                        continue;
                    Add(tone, (int)at, tone.Force * (1f + 0.1f * soft), number, beat, sounds, dry, send);
                }
                start += section.Chords.Count * score.Beats;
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

    static void Add(in Score.Tone tone, int at, float force, int number, double beat,
        Dictionary<(string, float, float, int, float), float[]> sounds, Recording dry, Recording send)
    {
        var part = tone.Part;
        var seconds = (float)Math.Round(tone.Length * beat / Recording.Rate, 3);
        var wide = part.Instrument == "pad";
        for (var side = 0; side < (wide ? 2 : 1); side++)
        {
            var key = (part.Instrument, tone.Pitch, seconds, wide ? side : number % 3, MathF.Round(force * 4f) / 4f);
            if (!sounds.TryGetValue(key, out var sound))
                sounds.Add(key, sound = Instruments.Play(new(part.Instrument, tone.Pitch, seconds, key.Item5, Seed: key.Item4)));
            var level = MathF.Pow(10f, part.Level / 20f) * force;
            var pan = wide ? side * 2 - 1 : part.Pan;
            var (left, right) = (level * MathF.Sqrt((1f - pan) / 2f), level * MathF.Sqrt((1f + pan) / 2f));
            dry.Add(sound, at, left, right);
            send.Add(sound, at, left * part.Room, right * part.Room);
            for (var (echo, times) = (part.Echo, 1); echo > 0.03f; echo *= part.Echo, times++)
                dry.Add(sound, at + (int)(beat * 0.75 * times), (times & 1) == 0 ? left * echo : right * echo * 0.6f,
                    (times & 1) == 0 ? right * echo * 0.6f : left * echo);
        }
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
