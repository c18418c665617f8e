namespace Tomoshibi;

/// <summary>A step of what a race event gives for its points.</summary>
public sealed class PvpEventPointRewardVO : ScenarioEventPointRewardVO
{
    public PvpEventPointRewardVO(int event_point, bool received, List<string> reward_order, List<RewardBase> reward) =>
        (this.event_point, this.received, this.reward_order, this.reward) = (event_point, received, reward_order, reward);
}
