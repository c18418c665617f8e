/*
 * Carries the rewards for the ranks A, B and C of one quest, with the keys that name the quest;
 * the properties are set once by the constructor.
 */
namespace Tomoshibi;

/// <summary>What each rank gives in a quest that is run together.</summary>
public sealed class Pvp2RankRewardListResponseVO(
    string chapter_id, string quest_id, int difficulty, int rarity, IReadOnlyList<RewardBase> a_rank_rewards,
    IReadOnlyList<RewardBase> b_rank_rewards, IReadOnlyList<RewardBase> c_rank_rewards)
{
    /// <summary>
    /// The lists are empty and not null, so a blank instance can be looped over.
    /// </summary>
    public Pvp2RankRewardListResponseVO() : this("", "", 0, 0, [], [], []) { }

    public string chapter_id { get; } = chapter_id;
    public string quest_id { get; } = quest_id;
    public int difficulty { get; } = difficulty;
    public int rarity { get; } = rarity;
    public IReadOnlyList<RewardBase> a_rank_rewards { get; } = a_rank_rewards;
    public IReadOnlyList<RewardBase> b_rank_rewards { get; } = b_rank_rewards;
    public IReadOnlyList<RewardBase> c_rank_rewards { get; } = c_rank_rewards;
}
