namespace Tomoshibi;

/// <summary>
/// When messages arrive over a way that is long and uneven and loses some of them.
/// A lost one is sent again, and those behind it wait; lost news is gone.
/// </summary>
public sealed class PoorWay
{
    readonly Func<double> chance;
    double latestMessage, latestNews;

    /// <param name="chance">From 0 to 1.</param>
    public PoorWay(Func<double> chance) => this.chance = chance;

    /// <summary>Seconds on the way, and what may come on top.</summary>
    public double Delay { get; set; }
    public double Jitter { get; set; }
    /// <summary>How much of all is lost, from 0 to 1.</summary>
    public double Loss { get; set; }

    /// <summary>Null: never.</summary>
    public double? GetArrival(double now, bool mayGetLost)
    {
        var time = now + Delay + chance() * Jitter;
        for (; chance() < Loss; time += 2.1 * Delay + 0.025)
            if (mayGetLost)
                return null;
        if (!mayGetLost)
            return latestMessage = Math.Max(latestMessage, time);
        if (time < latestNews)
            return null;
        return latestNews = time;
    }
}
