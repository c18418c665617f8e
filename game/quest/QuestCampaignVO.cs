namespace Tomoshibi;

/// <summary>For a while battles cost fewer action points.</summary>
[Answered]
public sealed class QuestCampaignVO
{
    /// <summary>How much is taken off, as a fraction.</summary>
    public double apply_value { get; set; }
    public long campaign_from_time { get; set; }
    public long campaign_to_time { get; set; }

    public bool IsRunning()
    {
        var now = TimeUtil.GetNowUnixTimeStamp();
        return now > campaign_from_time && now < campaign_to_time;
    }
}
