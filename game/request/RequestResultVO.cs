/*
 * Carries the outcome of a request from the proxy to the result page. AnswerReader fills the
 * properties marked Answered, DeserializeResult adds the rewards, the trust story and the growth,
 * and TakeResult the ids of the request.
 */
namespace Tomoshibi;

/// <summary>How a request ended.</summary>
public sealed class RequestResultVO
{
    public const string SUCCESS_DEGREE_FAILURE = "failure";
    public const string SUCCESS_DEGREE_SUCCESS = "success";
    public const string SUCCESS_DEGREE_EXCELLENT = "excellent";

    [Answered] public string success_degree { get; set; } = "";
    [Answered] public int progress_before { get; set; }
    [Answered] public int progress_after { get; set; }
    [Answered] public int gold_coin_before { get; set; }
    [Answered] public int gold_coin_after { get; set; }
    [Answered] public int silver_coin_before { get; set; }
    [Answered] public int silver_coin_after { get; set; }
    [Answered] public int copper_coin_before { get; set; }
    [Answered] public int copper_coin_after { get; set; }
    /// <summary>A story about trust has opened.</summary>
    public bool trust_up_event { get; set; }
    /// <summary>
    /// Empty when no trust story has opened.
    /// </summary>
    public string scenario_id { get; set; } = "";
    [Answered] public List<string> reward_order { get; set; } = [];
    public List<RewardBase> pickup_reward { get; set; } = [];
    /// <summary>One for each level of trust.</summary>
    public List<RewardBase> trust_level_up_reward { get; set; } = [];
    public CharaGrowthPatternResponseVO grown_chara { get; set; } = new();
    [Answered] public List<Dictionary<string, object?>> chara_story_open { get; set; } = [];
    /// <summary>
    /// Copied from the slot before it is emptied; stays blank if no slot was found.
    /// </summary>
    public string cleared_request_type_id { get; set; } = "";
    public string cleared_request_id { get; set; } = "";

    /// <summary>
    /// Trust going from 3 to 4 gives the person's id; 4 before and after gives null.
    /// </summary>
    public string? GetTrustLevelupCharaId() => grown_chara.trust_level_before != grown_chara.trust_level_after ? grown_chara.chara_id : null;
    public bool IsOpenedNewCharaStory() => chara_story_open.Count > 0;
}
