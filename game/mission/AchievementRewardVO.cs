/*
 * Carries the result of one receive from AchievementProxy to its readers: the raw reward entries,
 * the single reward, opened stories, and the people and titles picked out of the entries.
 * AchievementProxy replaces the whole object for each receive.
 */
namespace Tomoshibi;

/// <summary>What the latest receive of an achievement brought.</summary>
public sealed class AchievementRewardVO
{
    /// <summary>
    /// The state before anything was received: the people and award lists are null here, whereas
    /// AchievementProxy passes lists that may be empty.
    /// </summary>
    public AchievementRewardVO() : this([], null, [], [], null, null) { }

    public AchievementRewardVO(List<string> reward_order, RewardBase? achievement_reward, List<Dictionary<string, object?>> reward_List,
        List<Dictionary<string, object?>> reward_chara_story_List, List<CharaRewardVO>? reward_chara_list, List<AwardRewardVO>? reward_award_list)
    {
        (this.reward_order, this.achievement_reward, this.reward_List) = (reward_order, achievement_reward, reward_List);
        (this.reward_chara_story_List, this.reward_chara_list, this.reward_award_list) = (reward_chara_story_List, reward_chara_list, reward_award_list);
    }

    public List<string> reward_order { get; set; }
    /// <summary>Null when several were received at once.</summary>
    public RewardBase? achievement_reward { get; set; }
    public List<Dictionary<string, object?>> reward_List { get; set; }
    public List<Dictionary<string, object?>> reward_chara_story_List { get; set; }
    public List<CharaRewardVO>? reward_chara_list { get; set; }
    public List<AwardRewardVO>? reward_award_list { get; set; }
}
