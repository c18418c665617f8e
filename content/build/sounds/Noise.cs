namespace Tomoshibi.Content.Sounds;

/// <summary>Chance that is the same in every build.</summary>
struct Noise(int seed)
{
    uint state = (uint)seed * 2654435761u + 12345u | 1u;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state / 2147483648f;
    }

    /// <summary>The same for a text in every build.</summary>
    public static int SeedOf(string text)
    {
        var hash = 2166136261u;
        foreach (var letter in text)
            hash = (hash ^ letter) * 16777619u;
        return (int)(hash & 0x7fffffff);
    }
}
