using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Points that come back with time, up to a maximum. What was given beyond it stays.</summary>
public sealed class Stock
{
    public int Points;
    /// <summary>Unix milliseconds from which the next point counts.</summary>
    public long Since;

    public void Update(int max, int seconds, DateTimeOffset now)
    {
        var time = now.ToUnixTimeMilliseconds();
        var gained = Points < max ? Math.Min((time - Since) / (seconds * 1000L), max - Points) : 0;
        Points += (int)Math.Max(gained, 0);
        Since = Points >= max ? time : Since + gained * seconds * 1000L;
    }

    /// <summary>For a stock that is up to date. One that is not full says when its next point comes.</summary>
    public JsonObject Describe(int max, int seconds) => new()
    {
        ["curr"] = Points,
        ["max"] = max,
        ["recovery_speed"] = seconds,
        ["first_recovery_time"] = Points >= max ? 0L : Since + seconds * 1000L,
    };
}
