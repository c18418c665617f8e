namespace Tomoshibi;

/// <summary>One line of a race's ranking.</summary>
[Answered]
public sealed class PvpRankingVo
{
    /// <summary>Empty for a place that nobody holds.</summary>
    public string chara_id { get; set; } = "";
    public string rank { get; set; } = "";
    public long coin { get; set; }
}
