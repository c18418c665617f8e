using System.Globalization;

namespace Tomoshibi;

public static partial class OutGameUtility
{
    /// <summary>The game's day of a moment: it begins at four in the morning, Japan time.</summary>
    public static DateTime GetGameDateTime(DateTime utc) => utc.AddHours(TimeUtil.JST - 4).Date;

    /// <summary>The daily log-in has not been made on the present game day. A mark that can't be read counts as none.</summary>
    public static bool IsNeedDailyLoginAPI()
    {
        var stored = PlayerPrefsEx.GetString("DailyLogin", "");
        if (!long.TryParse(stored, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var packed))
            return true;
        try
        {
            return GetGameDateTime(TimeUtil.UnixTimeToDateTime(TimeUtil.GetNowUnixTimeStamp())) > GetGameDateTime(DateTime.FromBinary(packed));
        }
        catch (ArgumentException)
        {
            return true;
        }
    }

    public static void EnabledMultiTouch(bool isEnabled) => Pointers.MultiTouch = isEnabled;
    public static bool GetInputMultiTouchState() => Pointers.MultiTouch;
}
