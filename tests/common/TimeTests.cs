/*
 * Checks the game's calendar, the clock corrected by the server, and the daily log-in mark. The
 * clock and the time gap are static, so the class sits in the "stage" collection, whose tests do
 * not run in parallel, and Dispose puts both back after each test.
 */
using System.Globalization;

namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class TimeTests : IDisposable
{
    public void Dispose()
    {
        Clock.Use(TimeProvider.System);
        SVO.timeGapForSv = default;
        SVO.isReadyTimeGapForSv = false;
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// 19:00 UTC is 04:00 of the next day in Japan. One second earlier it is 03:59:59 there, which
    /// still belongs to the day before.
    /// </summary>
    [Theory]
    [InlineData("2026-12-22T18:59:59", "2026-12-22")]
    [InlineData("2026-12-22T19:00:00", "2026-12-23")]
    [InlineData("2026-12-23T15:30:00", "2026-12-23")]
    public void The_game_day_begins_at_four_in_Japan(string utc, string day) =>
        Assert.Equal(DateTime.Parse(day), OutGameUtility.GetGameDateTime(DateTime.Parse(utc)));

    [Fact]
    public void Now_is_the_servers_whatever_the_device_thinks()
    {
        // The device's clock differs from the server's noon and its zone is five hours behind UTC.
        // Noon UTC is expected as 21:00, nine hours ahead, from one method and as 07:00, in the
        // device's zone, from the other.
        Clock.Use(new SetClock("2026-01-01T10:00:00", zoneHours: -5));
        var server = new DateTimeOffset(2026, 1, 1, 12, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
        SVO.SetServerTime(server);

        Assert.Equal(server, TimeUtil.GetNowUnixTimeStamp());
        Assert.Equal(new DateTime(2026, 1, 1, 21, 0, 0), TimeUtil.GetNowUnixDateTime());
        Assert.Equal(new DateTime(2026, 1, 1, 7, 0, 0), TimeUtil.GetNowDateTimeForSv());
        Assert.Equal(server, TimeUtil.UnixTimeFromDateTime(TimeUtil.GetNowDateTimeForSv()));
        Assert.Equal(new DateTime(2026, 1, 1, 10, 0, 0), TimeUtil.ServerUnixTimeToDateTimeForSv(server));
        Assert.Equal(TimeSpan.FromHours(1), TimeUtil.GetRemainTimeFromServerTime(server + 3_600_000));
    }

    /// <summary>
    /// Hours run on past a day: 360000 seconds are 100 hours.
    /// </summary>
    [Theory]
    [InlineData(3661, "01:01:01")]
    [InlineData(360000, "100:00:00")]
    public void Seconds_are_written_as_hours(int seconds, string text) => Assert.Equal(text, TimeUtil.ConvertSecondToTimeString(seconds));

    /// <summary>Marks of the same game day, of the day before, and what is none.</summary>
    [Theory]
    [InlineData("2026-12-22T19:00:00", false)]
    [InlineData("2026-12-22T18:59:59", true)]
    [InlineData("", true)]
    [InlineData("yesterday", true)]
    [InlineData("4611686018427387903", true)]
    public void The_daily_log_in_is_due_once_a_game_day(string mark, bool isDue)
    {
        Clock.Use(new SetClock("2026-12-23T01:00:00", zoneHours: 9));
        // Marks that read as a time are stored in the binary form of DateTime; the others go in as
        // written. The long number does parse as a whole number but holds more ticks than a
        // DateTime can, so it has to count as no mark.
        if (DateTimeOffset.TryParse(mark + "Z", CultureInfo.InvariantCulture, out var time))
            mark = time.UtcDateTime.ToBinary().ToString(CultureInfo.InvariantCulture);
        PlayerPrefsEx.SetString("DailyLogin", mark);
        Assert.Equal(isDue, OutGameUtility.IsNeedDailyLoginAPI());
        PlayerPrefsEx.DeleteKey("DailyLogin");
    }
}
