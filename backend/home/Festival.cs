namespace Tomoshibi.Backend;

/// <summary>From Friday to Sunday the town celebrates, and the roads cost half the oil.</summary>
public static class Festival
{
    public static bool IsOn(DateTimeOffset now) => GameDay.WeekdayOf(now) is DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday;

    public static uint CostOf(uint usual, DateTimeOffset now) => IsOn(now) ? (usual + 1) / 2 : usual;
}
