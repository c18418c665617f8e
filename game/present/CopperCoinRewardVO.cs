/*
 * Carries an amount of copper coins, which MargeReward adds up into a new instance.
 */
namespace Tomoshibi;

public sealed class CopperCoinRewardVO(string reward_type, bool present, int box_rarity, string chest_id, int copper_coin)
    : RewardBase(reward_type, present, box_rarity, chest_id)
{
    public int copper_coin { get; set; } = copper_coin;
}
