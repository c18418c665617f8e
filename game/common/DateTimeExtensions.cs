/*
 * Formats dates with fixed patterns or with patterns from the game's texts, without converting the
 * time zone.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Dates as the game writes them.</summary>
public static class DateTimeExtensions
{
    public static string ToPattern(this DateTime time) => Write(time, "yyyy/MM/dd HH:mm:ss");
    public static string ToShortDatePattern(this DateTime time) => Write(time, "yyyy/MM/dd");
    /// <summary>
    /// The pattern itself is looked up, so the order of the parts follows the text data.
    /// </summary>
    public static string ToLongDatePattern(this DateTime time) => Write(time, text_mast_Proxy.Get_string("DATE_TIME_FORMAT_Y_M_D"));
    public static string ToFullDateTimePattern(this DateTime time) => Write(time, text_mast_Proxy.Get_string("DATE_TIME_FORMAT_FULL"));
    public static string ToShortTimePattern(this DateTime time) => Write(time, "HH:mm");
    public static string ToLongTimePattern(this DateTime time) => Write(time, "HH:mm:ss");

    /// <summary>
    /// In a pattern, / and : stand for the culture's separators; the invariant culture keeps them
    /// as written.
    /// </summary>
    static string Write(DateTime time, string pattern) => time.ToString(pattern, CultureInfo.InvariantCulture);
}
