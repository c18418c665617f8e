/*
 * Carries an amount of gold coins; merging two builds a third with the sum.
 */
namespace Tomoshibi;

public sealed class GoldCoinRewardVO(string reward_type, bool present, int box_rarity, string chest_id, int gold_coin)
    : RewardBase(reward_type, present, box_rarity, chest_id)
{
    public int gold_coin { get; set; } = gold_coin;
}
