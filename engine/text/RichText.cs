/*
 * Splits a string into the styled characters that TextLayout.Arrange places in lines. Read walks
 * the string once; at a '<' it hands the piece up to the next '>' to Take, which pushes or pops
 * the stacks whose tops style the characters that follow. Source leads from a result back to its
 * place in the string, which Text.Lines uses.
 */
using System.Globalization;

namespace Tomoshibi.Engine;

/// <summary>Takes the tags color and size out of a text; everything else in angle brackets is text.</summary>
static class RichText
{
    /// <summary>One character for each UTF-16 unit that is shown.</summary>
    internal static void Read(string text, bool rich, float size, List<TextCharacter> result)
    {
        result.Clear();
        Stack<Color>? colors = null;
        Stack<float>? sizes = null;
        for (var i = 0; i < text.Length; i++)
        {
            if (rich && text[i] == '<' && text.IndexOf('>', i) is > 0 and var end && Take(text.AsSpan(i + 1, end - i - 1), ref colors, ref sizes))
            {
                // The loop's own step then moves past the '>', so the tag leaves no character
                // behind.
                i = end;
                continue;
            }
            var character = new TextCharacter
            {
                Codepoint = text[i],
                Size = sizes is { Count: > 0 } ? sizes.Peek() : size,
                Color = colors is { Count: > 0 } ? colors.Peek() : null,
                Source = i,
            };
            if (char.IsSurrogatePair(text, i))
            {
                // A pair at index 4 gives two entries: source 4 with the whole code point, source
                // 5 with 0.
                character.Codepoint = char.ConvertToUtf32(text[i], text[i + 1]);
                result.Add(character);
                character.Source = ++i;
                character.Codepoint = 0;
            }
            result.Add(character);
        }
    }

    static bool Take(ReadOnlySpan<char> tag, ref Stack<Color>? colors, ref Stack<float>? sizes)
    {
        switch (tag)
        {
            // A closing tag with nothing of its kind open returns false and is shown as text.
            case "/color":
                return colors?.TryPop(out _) ?? false;
            case "/size":
                return sizes?.TryPop(out _) ?? false;
        }
        if (tag.StartsWith("color=") && Color.TryParse(tag[6..].Trim('"'), out var color))
        {
            (colors ??= new()).Push(color);
            return true;
        }
        if (tag.StartsWith("size=") && float.TryParse(tag[5..].Trim('"'), NumberStyles.Float, CultureInfo.InvariantCulture, out var size)
            && size is >= 0f and < 1000f)
        {
            (sizes ??= new()).Push(size);
            return true;
        }
        return false;
    }
}
