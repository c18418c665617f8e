/*
 * Carries one granted award by its id; MargeReward has no case for it, so two never become one.
 */
namespace Tomoshibi;

public sealed class AwardRewardVO(string reward_type, bool present, int box_rarity, [Answered("a_chest_id")] string chest_id, string award_id)
    : RewardBase(reward_type, present, box_rarity, chest_id)
{
    public string award_id { get; set; } = award_id;
}
