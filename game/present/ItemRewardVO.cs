/*
 * Carries one item given as a reward: its id, type, param and count stay here, and the other
 * arguments go on to RewardBase.
 */
namespace Tomoshibi;

public sealed class ItemRewardVO(string reward_type, bool present, int box_rarity, string chest_id, string item_id, string item_type, int param, int cnt)
    : RewardBase(reward_type, present, box_rarity, chest_id)
{
    public string item_id { get; set; } = item_id;
    public string item_type { get; set; } = item_type;
    public int param { get; set; } = param;
    public int cnt { get; set; } = cnt;
}
