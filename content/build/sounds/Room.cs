using System.Runtime.Intrinsics;

namespace Tomoshibi.Content.Sounds;

/// <summary>A hall of soft walls, as eight delays that feed each other.</summary>
sealed class Room
{
    static readonly int[] lengths = [1687, 1931, 2203, 2477, 2803, 3109, 3463, 3797];

    /// <summary>The hall's answer to what is sent into it, added to the sound.</summary>
    public static void Add(float[][] send, float[][] sound, int length, float seconds)
    {
        const int early = 900, remembered = 4096;
        // What went into all delays, moment by moment.
        var past = new Vector256<float>[remembered];
        var keep = Vector256.Create([.. lengths.Select(size => MathF.Pow(0.001f, size / (seconds * Recording.Rate)))]);
        var dull = Vector256<float>.Zero;
        for (var i = 0; i < length; i++)
        {
            // High tones die sooner, as in a room with cloth.
            dull += (Vector256.Create(Out(0), Out(1), Out(2), Out(3), Out(4), Out(5), Out(6), Out(7)) - dull) * 0.42f;
            var values = dull * keep;
            var pairs = values.GetLower() + values.GetUpper();
            var left = i >= early ? send[0][i - early] : 0f;
            var right = i >= early ? send[1][i - early] : 0f;
            past[i % remembered] = Vector256.Create(left, right, left, right, left, right, left, right)
                + values - Vector256.Create((pairs[0] + pairs[1] + pairs[2] + pairs[3]) * 0.25f);
            sound[0][i] += (pairs[0] - pairs[2]) * 0.5f;
            sound[1][i] += (pairs[1] - pairs[3]) * 0.5f;

            float Out(int line) => past[(i - lengths[line] + remembered) % remembered][line];
        }
    }
}
