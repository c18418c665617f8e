namespace Tomoshibi;

public sealed class SilverCoinRewardVO : RewardBase
{
    public SilverCoinRewardVO(string reward_type, bool present, int box_rarity, string chest_id, int silver_coin)
    {
        (this.reward_type, this.present, this.box_rarity, this.chest_id) = (reward_type, present, box_rarity, chest_id);
        this.silver_coin = silver_coin;
    }

    public override string reward_type { get; set; }
    public override bool present { get; set; }
    public override int box_rarity { get; set; }
    public int silver_coin { get; set; }
}
