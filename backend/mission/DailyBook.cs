namespace Tomoshibi.Backend;

/// <summary>A player's missions of one day.</summary>
public sealed class DailyBook
{
    public int Day;
    /// <summary>How often he had done what when the day began.</summary>
    public Dictionary<string, int> Before = [];
    /// <summary>When a mission's reward was taken.</summary>
    public Dictionary<string, long> Received = [];

    /// <summary>With the first call of a day, whatever it is about.</summary>
    public static void Open(Player player, DateTimeOffset now)
    {
        var today = GameDay.Of(now);
        if (player.Get<DailyBook>().Day != today)
            player.Set(new DailyBook { Day = today, Before = player.Get<Deeds>().Counts });
    }
}
