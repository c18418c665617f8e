namespace Tomoshibi.Content.Sounds;

/// <summary>A hall of soft walls, as eight delays that feed each other.</summary>
sealed class Room
{
    static readonly int[] lengths = [1687, 1931, 2203, 2477, 2803, 3109, 3463, 3797];

    /// <summary>The hall's answer to what is sent into it, added to the sound.</summary>
    public static void Add(float[][] send, float[][] sound, int length, float seconds)
    {
        var lines = lengths.Select(size => new float[size]).ToArray();
        var keep = lengths.Select(size => MathF.Pow(0.001f, size / (seconds * Recording.Rate))).ToArray();
        var dull = new float[8];
        var values = new float[8];
        const int early = 900;
        for (var i = 0; i < length; i++)
        {
            var sum = 0f;
            for (var line = 0; line < 8; line++)
            {
                // High tones die sooner, as in a room with cloth.
                dull[line] += (lines[line][i % lengths[line]] - dull[line]) * 0.42f;
                values[line] = dull[line] * keep[line];
                sum += values[line];
            }
            sum *= 0.25f;
            var left = i >= early ? send[0][i - early] : 0f;
            var right = i >= early ? send[1][i - early] : 0f;
            for (var line = 0; line < 8; line++)
                lines[line][i % lengths[line]] = ((line & 1) == 0 ? left : right) + values[line] - sum;
            sound[0][i] += (values[0] - values[2] + values[4] - values[6]) * 0.5f;
            sound[1][i] += (values[1] - values[3] + values[5] - values[7]) * 0.5f;
        }
    }
}
