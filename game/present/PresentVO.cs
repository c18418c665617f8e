namespace Tomoshibi;

/// <summary>One entry of the present box, or of its history.</summary>
[Answered]
public sealed class PresentVO
{
    public const string RECEIVE_STATUS_N = "N";
    /// <summary>Sold without being received.</summary>
    public const string RECEIVE_STATUS_S = "S";

    public long present_id { get; set; }
    public string message { get; set; } = "";
    public long receive_time { get; set; }
    /// <summary>Unix milliseconds; below 1 it stays for ever.</summary>
    public long expire_time { get; set; }
    public long open_time { get; set; }
    public List<string> reward_order { get; set; } = [];
    public List<RewardBase> present { get; set; } = [];
    public string receive_status { get; set; } = "";
}
