namespace Tomoshibi.Backend;

/// <summary>The game's days, counted. Each begins at four in the morning, Japan time.</summary>
public static class GameDay
{
    static readonly TimeSpan FromUtc = TimeSpan.FromHours(9 - 4);

    public static DateTimeOffset StartOf(int day) => new DateTimeOffset(day * TimeSpan.TicksPerDay, TimeSpan.Zero) - FromUtc;

    public static DayOfWeek WeekdayOf(DateTimeOffset time) => (time + FromUtc).UtcDateTime.DayOfWeek;

    public static int Of(DateTimeOffset time) => (int)((time + FromUtc).UtcTicks / TimeSpan.TicksPerDay);
}
