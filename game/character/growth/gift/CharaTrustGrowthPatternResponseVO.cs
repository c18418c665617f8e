namespace Tomoshibi;

/// <summary>How a gift or care has raised somebody's trust. The constructor's order is that of the answers.</summary>
public sealed class CharaTrustGrowthPatternResponseVO(string chara_id, int trust_level_before,
    int trust_level_after, long trust_exp_before, long trust_exp_after, List<long> trust_exp_table)
{
    public string chara_id { get; set; } = chara_id;
    public int trust_level_before { get; set; } = trust_level_before;
    public int trust_level_after { get; set; } = trust_level_after;
    public long trust_exp_before { get; set; } = trust_exp_before;
    public long trust_exp_after { get; set; } = trust_exp_after;
    public List<long> trust_exp_table { get; set; } = trust_exp_table;
}
