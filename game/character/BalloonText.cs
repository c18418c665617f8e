namespace Tomoshibi;

/// <summary>How spoken lines are broken, and how large a balloon they need.</summary>
public static class BalloonText
{
    /// <summary>What follows a break is broken again from this length on.</summary>
    const int LongRest = 20;
    const float ReadingTimeOfCharacter = 0.09f, LeastReadingTime = 1.2f;

    /// <summary>A line stays at least as long as it takes to read it; voices are short.</summary>
    public static float ReadingTimeOf(string text) => LeastReadingTime + text.Length * ReadingTimeOfCharacter;

    /// <summary>Long lines are broken after the full stop or, without one, the comma nearest to their middle.</summary>
    public static string AutoNewLineMessage(string text, int longest = OutGameConst.DivisionLength) => string.Join('\n', text.Split('\n').Select(line =>
        line.Length <= longest ? line : Break(line, '。') ?? Break(line, '、') ?? line));

    public static Vector2 SizeOf(string text, int sizeType)
    {
        var lines = text.Split('\n');
        var breaks = lines.Length - 1;
        var height = breaks switch
        {
            0 => OutGameConst.MessageBalloonSizeY1Line[sizeType],
            1 => OutGameConst.MessageBalloonSizeY2Line[sizeType],
            2 => OutGameConst.MessageBalloonSizeY3Line[sizeType],
            _ => OutGameConst.MessageBalloonSizeY3Line[sizeType] + OutGameConst.MessageBalloonAddSizeYMoreLine[sizeType] * breaks,
        };
        var beyond = Math.Max(0, lines.Max(static line => line.Length) - OutGameConst.MessageBalloonBaseCharLength);
        return new(OutGameConst.MessageBalloonSizeX12[sizeType] + OutGameConst.MessageBalloonInterval[sizeType] * beyond, height);
    }

    /// <summary>Null where the mark gives no place to break.</summary>
    static string? Break(string line, char mark)
    {
        var places = Enumerable.Range(0, line.Length).Where(i => line[i] == mark).ToArray();
        if (places is [] || places is [var only] && only == line.Length - 1)
            return null;
        var next = places.MinBy(place => Math.Abs(place - line.Length / 2)) + 1;
        var rest = line[next..];
        return line[..next] + '\n' + (rest.Length >= LongRest && places.Length > 1 ? Break(rest, mark) ?? rest : rest);
    }
}
