namespace Tomoshibi;

/// <summary>Soul points.</summary>
public sealed class SoulRewardVO : RewardBase
{
    public SoulRewardVO(string a_reward_type, bool a_present, int a_box_rarity, int a_soul) =>
        (reward_type, present, box_rarity, soul) = (a_reward_type, a_present, a_box_rarity, a_soul);

    public override string reward_type { get; set; }
    public override bool present { get; set; }
    public override int box_rarity { get; set; }
    public int soul { get; set; }
}
