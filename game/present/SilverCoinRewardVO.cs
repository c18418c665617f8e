/*
 * Adds a settable silver_coin number to what RewardBase holds of a reward.
 */
namespace Tomoshibi;

public sealed class SilverCoinRewardVO(string reward_type, bool present, int box_rarity, string chest_id, int silver_coin)
    : RewardBase(reward_type, present, box_rarity, chest_id)
{
    public int silver_coin { get; set; } = silver_coin;
}
