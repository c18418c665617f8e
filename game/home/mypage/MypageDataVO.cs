namespace Tomoshibi;

/// <summary>What the home page shows besides the player: the latest answer.</summary>
public sealed class MypageDataVO
{
    /// <summary>The smallest priority first.</summary>
    public List<BannerData> bannerDatas { get; set; } = [];
    public List<MarqueeData> marqueeDatas { get; set; } = [];
    [Answered("event_scenario_unread_list")] public List<UnReadOpeningEventData> UnReadOpeningEventDatas { get; set; } = [];
    [Answered("campaigns")] public List<CampaignData> campaignData { get; set; } = [];
}

public sealed class BannerData
{
    [Answered] public int banner_id { get; set; }
    /// <summary>What a tap opens.</summary>
    [Answered] public string banner_type { get; set; } = "";
    [Answered] public string image_path { get; set; } = "";
    [Answered] public string chapter_id { get; set; } = "";
    [Answered] public string chapter_type { get; set; } = "";
    [Answered("dificality")] public int difficulty { get; set; }
    [Answered] public string gacha_control_id { get; set; } = "";
    [Answered] public string url { get; set; } = "";
    [Answered] public int priority { get; set; }
    public string server_url { get; set; } = "";
    public string fileName { get; set; } = "";
    [Answered("moddt")] public long updateTime { get; set; }
}

/// <summary>A line of the ticker.</summary>
public sealed class MarqueeData
{
    public int marquee_id { get; set; }
    /// <summary>"info", or an achievement's line.</summary>
    public string marqueetype { get; set; } = "";
    public string message { get; set; } = "";
    public string achievement_id { get; set; } = "";
    public int priority { get; set; }
}

/// <summary>An event whose opening story the player has not seen.</summary>
[Answered]
public sealed class UnReadOpeningEventData
{
    public string event_id { get; set; } = "";
    public string opening_scenario_id { get; set; } = "";
}

public enum CampaignType { ActPoint = 1, Loveness }

[Answered]
public sealed class CampaignData
{
    public int campaign_type { get; set; }
    public double value { get; set; }

    public CampaignType GetCampaignType() => (CampaignType)campaign_type;

    /// <summary>The factor with one decimal place; what is beyond it is cut off.</summary>
    public float GetCampaignValue() => (float)Math.Truncate(value * 10d) / 10f;
}
