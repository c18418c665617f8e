namespace Tomoshibi;

/// <summary>A step of what an event gives for its points.</summary>
[Answered]
public class ScenarioEventPointRewardVO
{
    public int event_point { get; set; }
    public bool received { get; set; }
    public List<string> reward_order { get; set; } = [];
    public List<RewardBase> reward { get; set; } = [];
}
