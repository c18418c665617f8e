namespace Tomoshibi;

/// <summary>A place for a request under way, or a request that somebody proposes; that one has no status.</summary>
public sealed class RequestSlotVO
{
    public const string STATUS_COMPLETED = "completed";
    public const string STATUS_REQUESTING = "requesting";
    public const string STATUS_EMPTY = "empty";
    public const string STATUS_UNRELEASED = "unreleased";

    public int slot_no { get; set; }
    public string status { get; set; } = "";
    public long request_no { get; set; }
    public string request_type_id { get; set; } = "";
    public string request_id { get; set; } = "";
    public string chara_id { get; set; } = "";
    public string chara_group_id { get; set; } = "";
    public int chara_level { get; set; }
    public int chara_trust_level { get; set; }
    public long from_time { get; set; }
    public long to_time { get; set; }
    public string scenario_id { get; set; } = "";
    public int? return_fee_gold_coin { get; set; }
    public int? return_fee_silver_coin { get; set; }
    public int clear_cnt { get; set; }
    public int progress { get; set; }
    /// <summary>The player's rank that opens the place.</summary>
    public int release_rank { get; set; }
    public long? request_proposal_no { get; set; }
}
