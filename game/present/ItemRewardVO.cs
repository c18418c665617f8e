namespace Tomoshibi;

public sealed class ItemRewardVO : RewardBase
{
    public ItemRewardVO(string reward_type, bool present, int box_rarity, string chest_id, string item_id, string item_type, int param, int cnt)
    {
        (this.reward_type, this.present, this.box_rarity, this.chest_id) = (reward_type, present, box_rarity, chest_id);
        (this.item_id, this.item_type, this.param, this.cnt) = (item_id, item_type, param, cnt);
    }

    public override string reward_type { get; set; }
    public override bool present { get; set; }
    public override int box_rarity { get; set; }
    public string item_id { get; set; }
    public string item_type { get; set; }
    public int param { get; set; }
    public int cnt { get; set; }
}
