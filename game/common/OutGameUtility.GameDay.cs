using System.Globalization;

namespace Tomoshibi;

public static partial class OutGameUtility
{
    /// <summary>The game's day of a moment: it begins at four in the morning, Japan time.</summary>
    public static DateTime GetGameDateTime(DateTime utc) => utc.AddHours(TimeUtil.JST - 4).Date;
    public static DateTime Today => GetGameDateTime(TimeUtil.UnixTimeToDateTime(TimeUtil.GetNowUnixTimeStamp()));

    /// <summary>The daily log-in has not been made on the present game day. A mark that can't be read counts as none.</summary>
    public static bool IsNeedDailyLoginAPI()
    {
        var stored = PlayerPrefsEx.GetString(OutGameConst.dailyLoginKey, "");
        if (!long.TryParse(stored, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var packed))
            return true;
        try
        {
            return Today > GetGameDateTime(DateTime.FromBinary(packed));
        }
        catch (ArgumentException)
        {
            return true;
        }
    }

    /// <summary>The log-in of this game day is made; the home page may greet once for it.</summary>
    public static void NoteDailyLogin()
    {
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginKey, TimeUtil.UnixTimeToDateTime(SVO.server_time).ToBinary().ToString(CultureInfo.InvariantCulture));
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginFirstKey, "true");
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginFatigueKey, SVO.user_data.today_fatigue_chara_id ?? "NULL");
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginLeftKey, SVO.user_data.today_left_chara_id ?? "NULL");
        PlayerPrefsEx.Save();
    }

    public static void EnabledMultiTouch(bool isEnabled) => Pointers.MultiTouch = isEnabled;
    public static bool GetInputMultiTouchState() => Pointers.MultiTouch;
}
