/*
 * Breaks a text into lines and gives every character its line, offset and width. Arrange lets
 * RichText.Read fill Characters, then moves along them with Place and closes lines with EndLine,
 * which adds up Width and Height. Each call overwrites the results of the one before, so a shared
 * instance must be read before it is used again.
 */
namespace Tomoshibi.Engine;

/// <summary>Arranges characters in lines. Its lists are kept, so that arranging again allocates nothing.</summary>
sealed class TextLayout
{
    /// <summary>Rounding must not break a line that was given exactly its preferred width.</summary>
    const float Tolerance = 0.01f;

    internal readonly List<TextCharacter> Characters = [];
    internal readonly List<TextLine> Lines = [];

    internal float Width { get; private set; }
    internal float Height { get; private set; }
    /// <summary>A line had to end where none may, such as inside a foreign word.</summary>
    internal bool IsForced { get; private set; }

    /// <summary>An infinite width breaks no lines.</summary>
    internal void Arrange(string text, bool rich, Font font, float size, float width = float.PositiveInfinity, float lineSpacing = 1f)
    {
        RichText.Read(text, rich, size, Characters);
        Lines.Clear();
        Width = Height = 0f;
        IsForced = false;

        var first = 0;
        var lastBreak = -1;
        var x = 0f;
        for (var i = 0; i < Characters.Count; i++)
        {
            var character = Characters[i];
            if (character.Codepoint == '\n')
            {
                // The line feed is placed first, because Place takes the line number from
                // Lines.Count and EndLine reads the offset of the last character.
                Place(i, x, 0f);
                EndLine(first, i + 1, size, lineSpacing);
                (first, lastBreak, x) = (i + 1, -1, 0f);
                continue;
            }

            var advance = character.Codepoint == 0 ? 0f : font.Advance(character.Codepoint) * character.Size;
            // A break at i means that the line may end before i. The second half of a pair is
            // passed over, so pairs stay whole.
            if (i > first && character.Codepoint != 0 && LineBreaks.Between(Before(i), character.Codepoint))
                lastBreak = i;
            // The first character of a line is kept even if it is too wide; otherwise the loop
            // would never move on.
            if (x + advance > width + Tolerance && i > first && character.Codepoint != 0 && !LineBreaks.IsSpace(character.Codepoint))
            {
                var end = lastBreak > first ? lastBreak : i;
                IsForced |= lastBreak <= first;
                EndLine(first, end, size, lineSpacing);
                (first, lastBreak, x) = (end, -1, 0f);
                // Characters behind the break are placed again on the new line. With advances of
                // 10 and a width of 35, "あいう、" overflows at index 3, but '、' may not begin a line;
                // the break at 2 is taken and the loop resumes with 'う'.
                i = end - 1;
                continue;
            }
            Place(i, x, advance);
            x += advance;
        }
        // An empty text and one that ends in a line feed get an empty last line, so Lines is never
        // empty afterwards; Text.ShownHeight needs that.
        if (first < Characters.Count || Characters.Count == 0 || Characters[^1].Codepoint == '\n')
            EndLine(first, Characters.Count, size, lineSpacing, isLast: true);
    }

    int Before(int index) => Characters[index - 1].Codepoint == 0 && index > 1 ? Characters[index - 2].Codepoint : Characters[index - 1].Codepoint;

    void Place(int index, float x, float width)
    {
        var character = Characters[index];
        character.X = x;
        character.Width = width;
        character.Line = Lines.Count;
        Characters[index] = character;
    }

    /// <summary>Spaces at a break that the text itself does not ask for hang over the edge.</summary>
    void EndLine(int first, int end, float size, float lineSpacing, bool isLast = false)
    {
        var last = end - 1;
        if (!isLast && last >= first && Characters[last].Codepoint != '\n')
            while (last > first && LineBreaks.IsSpace(Characters[last].Codepoint))
                last--;

        var width = last < first ? 0f : Characters[last].X + Characters[last].Width;
        // A line without characters has no size of its own and takes the base size.
        var largest = first < end ? 0f : size;
        for (var i = first; i < end; i++)
            largest = Math.Max(largest, Characters[i].Size);

        var full = largest * Font.LineHeight;
        var height = Lines.Count == 0 ? full : full * lineSpacing;
        // Line spacing goes above the characters and spares the first line: with a full height of
        // 30 and a spacing of 1.5, the second line is 45 high and its baseline sits 15 lower.
        Lines.Add(new(first, end, width, Height, height, Height + height - full + largest * Font.Baseline));
        Width = Math.Max(Width, width);
        Height += height;
    }
}
