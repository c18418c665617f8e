using System.Diagnostics.CodeAnalysis;

namespace Tomoshibi;

public static partial class StringExtension
{
    /// <summary>Tables and answers write "nothing" in several ways.</summary>
    public static bool IsNullOrNullStringOrEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text) || text is "null" or "NULL";
}
