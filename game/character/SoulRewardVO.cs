/*
 * Adds a settable soul amount to RewardBase, whose fourth argument is null here.
 */
namespace Tomoshibi;

/// <summary>Soul points.</summary>
public sealed class SoulRewardVO(string reward_type, bool present, int box_rarity, int soul) : RewardBase(reward_type, present, box_rarity, null)
{
    public int soul { get; set; } = soul;
}
