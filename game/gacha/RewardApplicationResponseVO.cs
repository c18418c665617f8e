namespace Tomoshibi;

/// <summary>The player's coins before and after a draw.</summary>
[Answered]
public sealed class RewardApplicationResponseVO
{
    public int gold_coin_before { get; set; }
    public int gold_coin_after { get; set; }
    public long copper_coin_before { get; set; }
    public long copper_coin_after { get; set; }
}
