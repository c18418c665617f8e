using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>From Friday to Sunday the town celebrates, and the roads cost half the oil.</summary>
public static class Festival
{
    public const string Id = "festival", Opening = "ev00001001";
    const int Days = 3;

    public static bool IsOn(DateTimeOffset now) => DayOf(now) < Days;

    public static uint CostOf(uint usual, DateTimeOffset now) => IsOn(now) ? (usual + 1) / 2 : usual;

    /// <summary>As lists of quests tell it; null while there is none.</summary>
    public static JsonObject? Describe(DateTimeOffset now)
    {
        if (!IsOn(now))
            return null;
        var first = GameDay.Of(now) - DayOf(now);
        return new()
        {
            ["apply_value"] = 0.5,
            ["campaign_from_time"] = GameDay.StartOf(first).ToUnixTimeMilliseconds(),
            ["campaign_to_time"] = GameDay.StartOf(first + Days).ToUnixTimeMilliseconds(),
        };
    }

    /// <summary>Counted from the latest Friday.</summary>
    static int DayOf(DateTimeOffset now) => ((int)GameDay.WeekdayOf(now) - (int)DayOfWeek.Friday + 7) % 7;
}
