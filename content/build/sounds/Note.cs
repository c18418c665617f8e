namespace Tomoshibi.Content.Sounds;

/// <summary>One sound of an instrument. Pitches are counted in semitones, 69 is the a of 440 Hz.</summary>
readonly record struct Note(string Instrument, float Pitch, float Length, float Force = 1f, float Target = float.NaN, int Seed = 0)
{
    public float Frequency => HertzOf(Pitch);
    /// <summary>Where a gliding sound goes.</summary>
    public float TargetFrequency => float.IsNaN(Target) ? Frequency : HertzOf(Target);

    public static float HertzOf(float pitch) => 440f * MathF.Pow(2f, (pitch - 69f) / 12f);

    /// <summary>"d5", "f#4", "bb3"; null when it is no pitch.</summary>
    public static float? PitchOf(ReadOnlySpan<char> name)
    {
        var step = name.Length < 2 || name[0] == ' ' ? -1 : "c d ef g a b".IndexOf(name[0]);
        if (step < 0)
            return null;
        var rest = name[1..];
        if (rest.Length > 1 && rest[0] is '#' or 'b')
        {
            step += rest[0] == '#' ? 1 : -1;
            rest = rest[1..];
        }
        return int.TryParse(rest, out var octave) ? step + 12 * (octave + 1) : null;
    }
}
