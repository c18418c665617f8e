using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Texts of the tables, and the values of characters and accessories as they are shown.</summary>
public static class StringExtension
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    /// <summary>Tables and answers write "nothing" in several ways.</summary>
    public static bool IsNullOrNullStringOrEmpty([NotNullWhen(false)] this string? s) => string.IsNullOrEmpty(s) || s is "null" or "NULL";

    /// <summary>For cells in which "null" stands for none.</summary>
    public static string? NullIfNullString(this string s) => s == "null" ? null : s;

    public static string ToStringParam(this int num, bool nothing, bool minus) => Show(num == 0 && nothing, num < 0 && minus, num.ToString(culture));

    /// <summary>Technique of a character, kept in tenths.</summary>
    public static string ToStringCharTech(this int num, bool nothing, bool minus) => Show(num == 0 && nothing, num < 0 && minus, (num / 10).ToString(culture));

    /// <summary>Luck, kept in tenths.</summary>
    public static string ToStringLuck(this int num, bool nothing, bool minus) => Show(num == 0 && nothing, num <= -10 && minus, (num / 10).ToString(culture));

    public static string ToStringAcceTech(this int num, bool nothing, bool minus)
    {
        if (num == 0 && nothing)
            return text_mast_Proxy.Get_string("PARAM_NOTHING");
        var value = num / (float)game_const_mast_Proxy.Get_int("PARAM_TECH_UNIT");
        return Show(false, value < 0f && minus, value.ToString("0.####", culture));
    }

    public static string ToStringSecondParam(this float seconds, bool unit) =>
        seconds == 0f
            ? text_mast_Proxy.Get_string("PARAM_NOTHING")
            : seconds.ToString("0.##", culture) + (unit ? text_mast_Proxy.Get_string("ACCESSORY_SECOND") : "");

    public static string ToStringAnyParamDst(int sign, string text) => sign switch
    {
        < 0 => string.Format(culture, text_mast_Proxy.Get_string("PARAM_VALUE_DOWN"), text),
        > 0 => string.Format(culture, text_mast_Proxy.Get_string("PARAM_VALUE_UP"), text),
        _ => text_mast_Proxy.Get_string("ACCESSORY_VALUE_UP_ZERO"),
    };

    public static string ToStringParamDst(this int num) => ToStringAnyParamDst(num, num.ToStringParam(false, false));
    public static string ToStringCharTechDst(this int num) => ToStringAnyParamDst(num / 10, num.ToStringCharTech(false, false));
    public static string ToStringAcceTechDst(this int num) => ToStringAnyParamDst(num, num.ToStringAcceTech(false, false));
    public static string ToStringLuckDst(this int num) => ToStringAnyParamDst(num / 10, num.ToStringLuck(false, false));

    /// <summary>Tables write a line break as a backslash and an n.</summary>
    public static string ToCorrectLine(this string s) => s.Replace("\\n", "\n", StringComparison.Ordinal);

    /// <summary>Clear when the code is no colour.</summary>
    public static Color ToColor(this string code)
    {
        if (Color.TryParse(code, out var color))
            return color;
        Log.Warning("カラーコードの変換失敗 : " + code);
        return Color.Clear;
    }

    public static bool IsContainsEmptyString(this string s) => s.Contains(' ') || s.Contains('\u3000');

    static string Show(bool nothing, bool minus, string value) =>
        nothing ? text_mast_Proxy.Get_string("PARAM_NOTHING") : minus ? string.Format(culture, text_mast_Proxy.Get_string("PARAM_MINUS_COLOR"), value) : value;

    /// <summary>What somebody else has written, for a text that reads tags.</summary>
    public static string ToPlain(this string text) => text.Replace('<', '＜');
}
