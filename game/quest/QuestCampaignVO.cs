namespace Tomoshibi;

/// <summary>For a while battles cost fewer action points.</summary>
public sealed class QuestCampaignVO
{
    public QuestCampaignVO() { }

    public QuestCampaignVO(IReadOnlyDictionary<string, object?> data)
        : this(DictionaryUtil.GetDouble(data, "apply_value"), DictionaryUtil.GetLong(data, "campaign_from_time"), DictionaryUtil.GetLong(data, "campaign_to_time")) { }

    public QuestCampaignVO(double apply_value, long campaign_from_time, long campaign_to_time) =>
        (this.apply_value, this.campaign_from_time, this.campaign_to_time) = (apply_value, campaign_from_time, campaign_to_time);

    /// <summary>How much is taken off, as a fraction.</summary>
    public double apply_value { get; set; }
    public long campaign_from_time { get; set; }
    public long campaign_to_time { get; set; }
}
