/*
 * Holds the reward chosen for display beside the raw reward entries of the same answer; the
 * parameterless constructor gives an empty one with no reward to show.
 */
namespace Tomoshibi;

/// <summary>What the latest receive of a daily mission brought.</summary>
public sealed class DailyMissionRewardVO(List<string> reward_order, RewardBase? daily_mission_reward, List<Dictionary<string, object?>> reward_List)
{
    public DailyMissionRewardVO() : this([], null, []) { }

    public List<string> reward_order { get; set; } = reward_order;
    public RewardBase? daily_mission_reward { get; set; } = daily_mission_reward;
    public List<Dictionary<string, object?>> reward_List { get; set; } = reward_List;
}
