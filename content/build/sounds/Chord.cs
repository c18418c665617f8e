namespace Tomoshibi.Content.Sounds;

/// <summary>A chord by its usual short name: "Dm9", "Bbmaj7", "C6", "Gsus4".</summary>
readonly record struct Chord(int Root, int Third, int Fifth, int Seventh, bool HasNinth)
{
    static readonly Dictionary<string, (int Third, int Fifth, int Seventh)> kinds = new()
    {
        [""] = (4, 7, 12), ["m"] = (3, 7, 12), ["maj7"] = (4, 7, 11), ["maj9"] = (4, 7, 11), ["m7"] = (3, 7, 10), ["m9"] = (3, 7, 10),
        ["7"] = (4, 7, 10), ["6"] = (4, 7, 9), ["m6"] = (3, 7, 9), ["sus4"] = (5, 7, 10), ["sus2"] = (2, 7, 12), ["add9"] = (4, 7, 14),
        ["m11"] = (3, 7, 10), ["dim"] = (3, 6, 9),
    };

    public static Chord? Parse(string name)
    {
        var length = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        return name.Length > 0 && Note.PitchOf(name[..length].ToLowerInvariant() + "0") is { } root && kinds.TryGetValue(name[length..], out var kind)
            ? new((int)root % 12, kind.Third, kind.Fifth, kind.Seventh, name.EndsWith('9')) : null;
    }

    /// <summary>Root, third and fifth close together, in the order that moves least from the chord before.</summary>
    public float[] Close(float lowest, float[]? before)
    {
        Span<int> tones = [Root, Root + Third, Root + Fifth];
        float[]? best = null;
        var least = float.MaxValue;
        for (var start = 0; start <= tones.Length; start++)
        {
            // The last is the first again, an octave up.
            var under = start == tones.Length ? lowest + 12f : lowest;
            var chord = new float[tones.Length];
            for (var i = 0; i < chord.Length; i++)
                under = chord[i] = Above(tones[(start + i) % tones.Length], i == 0 ? under : under + 1f);
            var way = before is null ? chord[0] : chord.Zip(before, static (to, from) => MathF.Abs(to - from)).Sum();
            if (way < least)
                (best, least) = (chord, way);
        }
        return best!;
    }

    static float Above(int tone, float lowest) => lowest + ((tone - lowest) % 12f + 12f) % 12f;

    /// <summary>1 is the root at or above the lowest pitch, 3 the third, 8 the root an octave higher, 10 the third there.</summary>
    public float Degree(int degree, float lowest)
    {
        // The ninth of a plain minor seventh is outside most keys; its fourth never is.
        var second = Third == 3 && Seventh == 10 && !HasNinth ? 5 : 2;
        var root = lowest + ((Root - lowest % 12 + 12) % 12);
        return root + 12 * ((degree - 1) / 7) + ((degree - 1) % 7) switch { 0 => 0, 1 => second, 2 => Third, 3 => 5, 4 => Fifth, 5 => 9, _ => Seventh };
    }
}
