using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>What people who run together reach with their coins: the sooner they arrive, the more each coin counts.</summary>
public sealed record RaceRanks(string Name, int Score, string Gifts)
{
    public const string Best = "S";
    public const int Racers = 3;

    static readonly (long Milliseconds, int Rate)[] rates = [(95_000, 3), (115_000, 2), (long.MaxValue, 1)];
    static readonly RaceRanks[] all = [new("C", 0, "C:400"), new("B", 700, "C:700"),
        new("A", 1300, "C:1000;I:itm70002:1"), new(Best, 2100, "C:1000;I:itm70002:1;I:itm20013:1")];

    /// <summary>The best of all is a surprise.</summary>
    public static IEnumerable<RaceRanks> Listed => all.Where(static rank => rank.Name != Best);

    public List<Reward> Rewards => Reward.Read(Gifts);

    public static int RateOf(long time) => rates.First(rate => time <= rate.Milliseconds).Rate;
    public static RaceRanks Of(int score) => all.Last(rank => score >= rank.Score);
    /// <summary>What the next rank takes; the best has none after it.</summary>
    public static int After(RaceRanks rank) => all.SkipWhile(other => other != rank).ElementAtOrDefault(1)?.Score ?? rank.Score;

    /// <summary>Nobody can carry more.</summary>
    public static int MostCoins(Masters masters) => masters.Rows<osd_coop_coin_mast_VO>().Max(static row => (int)row.limit_coin);
}
