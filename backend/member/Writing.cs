using System.Globalization;
using System.Text;

namespace Tomoshibi.Backend;

/// <summary>What players write about themselves, as others see it.</summary>
static class Writing
{
    public const int LongestName = 10;

    /// <summary>Letters by their kind, but no font draws them.</summary>
    static readonly int[] blanks = [0x115F, 0x1160, 0x2800, 0x3164, 0xFFA0];

    /// <summary>No longer than that, marks on letters included, and with nothing that can't be seen except blanks between words.</summary>
    public static bool Fits(string text, int longest)
    {
        if (text.Length > longest)
            return false;
        var characters = StringInfo.GetTextElementEnumerator(text);
        while (characters.MoveNext())
            if (characters.GetTextElement() is not (" " or "　") and var character && !character.EnumerateRunes().Any(IsSeen))
                return false;
        return true;
    }

    static bool IsSeen(Rune rune) => !blanks.Contains(rune.Value)
        && Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate or UnicodeCategory.PrivateUse
            or UnicodeCategory.OtherNotAssigned or UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
            or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark);
}
