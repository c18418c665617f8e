namespace Tomoshibi;

public sealed class AwardRewardVO : RewardBase
{
    public AwardRewardVO(string reward_type, bool present, int box_rarity, string chest_id, string award_id)
    {
        (this.reward_type, this.present, this.box_rarity, this.chest_id) = (reward_type, present, box_rarity, chest_id);
        this.award_id = award_id;
    }

    public override string reward_type { get; set; }
    public override bool present { get; set; }
    public override int box_rarity { get; set; }
    public string award_id { get; set; }
}
