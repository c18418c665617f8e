namespace Tomoshibi.Engine;

/// <summary>The one source of chance, so that a test can set it.</summary>
public static class Dice
{
    static Random random = new(System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue));

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>A whole number, the upper bound excluded; equal bounds give the bound.</summary>
    public static int Range(int min, int max) => max <= min ? min : random.Next(min, max);

    /// <summary>A number between the bounds, both included.</summary>
    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => random.Next(0, (1 << 24) + 1) / (float)(1 << 24);
}
