namespace Tomoshibi;

/// <summary>The player's coins after a draw.</summary>
public partial class RewardApplicationResponseVO
{
    public int gold_coin_after { get; set; }
    public long copper_coin_after { get; set; }
}
