/*
 * Strips unwanted characters and tags by pattern, then cuts names and profiles to their longest
 * length, so what was removed does not count.
 */
using System.Text.RegularExpressions;

namespace Tomoshibi;

/// <summary>Cleans what players write about themselves.</summary>
public static partial class RegexUtil
{
    /// <summary>
    /// Surrogates cover emoji; the last class is whitespace or a literal asterisk.
    /// </summary>
    [GeneratedRegex(@"\p{Cs}|\<.+?\>|[\s*]")]
    private static partial Regex Unwanted();

    [GeneratedRegex(@"\<.+?\>")]
    private static partial Regex Tags();

    public static string GetCorrectionUserName(string s) => Cut(Unwanted().Replace(s, ""), OutGameConst.MAX_USER_NAME_LENGTH);
    public static string GetCorrectionProfile(string s) => Cut(Unwanted().Replace(s, ""), OutGameConst.MAX_PROFILE_LENGTH);
    public static string GetCorrectionRichText(string s) => Tags().Replace(s, "");

    static string Cut(string s, int length) => s.Length > length ? s[..length] : s;
}
