namespace Tomoshibi;

public sealed class GoldCoinRewardVO : RewardBase
{
    public GoldCoinRewardVO(string reward_type, bool present, int box_rarity, string chest_id, int gold_coin)
    {
        (this.reward_type, this.present, this.box_rarity, this.chest_id) = (reward_type, present, box_rarity, chest_id);
        this.gold_coin = gold_coin;
    }

    public override string reward_type { get; set; }
    public override bool present { get; set; }
    public override int box_rarity { get; set; }
    public int gold_coin { get; set; }
}
