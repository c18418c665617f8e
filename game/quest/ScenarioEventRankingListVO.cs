/*
 * Carries an event's standings as plain data: one place and point total with two lists of entries
 * beside it, and separately the rewards for a span of ranks. The lists start empty, not null.
 */
namespace Tomoshibi;

public sealed class ScenarioEventRankingListVO
{
    public string chapter_id { get; set; } = "";
    public int event_ranking { get; set; }
    public int event_point { get; set; }
    public List<ScenarioEventRankingVO> top_ranking { get; set; } = [];
    public List<ScenarioEventRankingVO> around_ranking { get; set; } = [];
}

public sealed class ScenarioEventRankingVO
{
    public long user_id { get; set; }
    public string user_name { get; set; } = "";
    /// <summary>
    /// Starts at 1 where event_ranking starts at 0; the two are set separately.
    /// </summary>
    public int rank { get; set; } = 1;
    public CharaVO favorite_chara { get; set; } = new();
    public int event_ranking { get; set; }
    public int event_point { get; set; }
}

public sealed class ScenarioEventRewardRankingVO
{
    public int event_rank_from { get; set; }
    public int event_rank_to { get; set; }
    public List<string> reward_order { get; set; } = [];
    public List<RewardBase> reward_list { get; set; } = [];
}
