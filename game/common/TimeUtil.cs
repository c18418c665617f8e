using System.Globalization;

namespace Tomoshibi;

/// <summary>The server's times: Unix milliseconds, shown in Japan time, counted from a clock that follows the server's.</summary>
public static class TimeUtil
{
    public const int JST = 9;

    static readonly DateTime m_UnixEpoch = DateTime.UnixEpoch;

    /// <summary>Now as the server counts it, once an answer has told.</summary>
    static DateTime ServerNow => SVO.isReadyTimeGapForSv ? Clock.UtcNow.UtcDateTime + SVO.timeGapForSv : Clock.UtcNow.UtcDateTime;

    public static long GetNowUnixTimeStamp() => (long)(ServerNow - m_UnixEpoch).TotalMilliseconds;
    public static DateTime GetNowUnixDateTime() => ServerNow.AddHours(JST);
    public static DateTime GetNowDateTimeForSv() => ToLocal(ServerNow);
    public static long UnixTimeFromDateTime(DateTime datetime) => (long)(ToUtc(datetime) - m_UnixEpoch).TotalMilliseconds;
    public static DateTime UnixTimeToDateTime(long unixTime) => m_UnixEpoch.AddMilliseconds(unixTime);

    /// <summary>The moment at which the device's own clock will show that the server's time has come.</summary>
    public static DateTime ServerUnixTimeToDateTimeForSv(long fromServerUnixTime) =>
        SVO.isReadyTimeGapForSv ? UnixTimeToDateTime(fromServerUnixTime) - SVO.timeGapForSv : UnixTimeToDateTime(fromServerUnixTime);

    /// <summary>Time left as of the latest answer.</summary>
    public static TimeSpan GetRemainTimeFromNowTime(long targetTime) => UnixTimeToDateTime(targetTime) - UnixTimeToDateTime(SVO.server_time);
    public static TimeSpan GetRemainTimeFromNowLocalTime(long targetTime) => UnixTimeToDateTime(targetTime) - Clock.UtcNow.UtcDateTime;
    public static TimeSpan GetRemainTimeFromServerTime(long targetTime) => UnixTimeToDateTime(targetTime) - ServerNow;
    public static DateTime ConvertUnixtimeToLocalDateTime(long unixTime) => UnixTimeToDateTime(unixTime).AddHours(JST);

    public static string ConvertSecondToTimeString(int seconds) => $"{seconds / 3600:D2}:{seconds % 3600 / 60:D2}:{seconds % 60:D2}";
    public static string ConvertMinuteToTimeString(int minute) => $"{minute / 60:D2}:{minute % 60:D2}:00";

    public static string GetLoginTimeString(TimeSpan time) => Elapsed(time, "USER_LAST_LOGIN_TIME_");
    public static string GetLoginTimeStringForFollowContent(TimeSpan time) => Elapsed(time, "FOLLOW_LIST_USER_LAST_LOGIN_TIME_");

    /// <summary>What lies ahead happened under a wrong clock of the servers, and counts as just now.</summary>
    static string Elapsed(TimeSpan time, string keys)
    {
        var (count, unit) = time < TimeSpan.Zero ? (0, "MINUTES")
            : time.Days != 0 ? (time.Days, "DAY") : time.Hours != 0 ? (time.Hours, "HOUR") : (time.Minutes, "MINUTES");
        return count.ToString(CultureInfo.InvariantCulture) + text_mast_Proxy.Get_string(keys + unit);
    }

    static DateTime ToLocal(DateTime utc) => DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(utc, Clock.Zone), DateTimeKind.Local);

    /// <summary>Also for an hour that the device's clock skips in spring.</summary>
    static DateTime ToUtc(DateTime time) =>
        time.Kind == DateTimeKind.Utc ? time
        : DateTime.SpecifyKind(time - Clock.Zone.GetUtcOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified)), DateTimeKind.Utc);
}
