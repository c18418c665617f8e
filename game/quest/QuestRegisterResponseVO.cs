/*
 * Carries the outcome of a battle, mostly as pairs of values before and after it. After a normal
 * battle AnswerReader creates it, and QuestRegisterDeserialize then sets the rewards, party and
 * used item, which carry no Answered mark. After a trial the object is built directly, with the
 * player's rank and experience equal on both sides. The small members at the end answer questions
 * about the stored values.
 */
namespace Tomoshibi;

/// <summary>What a battle changed.</summary>
public sealed class QuestRegisterResponseVO
{
    /// <summary>
    /// In such a pair, equal values mean that the battle changed nothing.
    /// </summary>
    [Answered] public long fastest_clear_time_before { get; set; }
    [Answered] public long fastest_clear_time_after { get; set; }
    [Answered] public int highest_max_combo_before { get; set; }
    [Answered] public int highest_max_combo_after { get; set; }
    [Answered] public long highest_score_before { get; set; }
    [Answered] public long highest_score_after { get; set; }
    [Answered] public bool helper_can_follow { get; set; }
    [Answered] public List<string> reward_order { get; set; } = [];
    /// <summary>
    /// Set by hand after the general read, because the reward reader needs switches that differ
    /// from those for event_point_reward.
    /// </summary>
    public List<RewardBase> drop_reward { get; set; } = [];
    [Answered] public long drop_copper_coin { get; set; }
    [Answered] public long drop_copper_coin_buff { get; set; }
    [Answered] public bool first_clear { get; set; }
    [Answered] public List<RewardBase> first_clear_reward { get; set; } = [];
    [Answered] public List<RewardBase> mission_reward { get; set; } = [];
    public List<RewardBase> event_point_reward { get; set; } = [];
    /// <summary>
    /// A trial puts the player's current rank in both, so no rise can be seen.
    /// </summary>
    [Answered] public int rank_before { get; set; }
    [Answered] public int rank_after { get; set; }
    [Answered] public long exp { get; set; }
    [Answered] public long exp_before { get; set; }
    [Answered] public long exp_after { get; set; }
    /// <summary>
    /// After a trial this is the player's own list, not a copy; changing it would change
    /// SVO.user_data.
    /// </summary>
    [Answered] public List<long> exp_table { get; set; } = [];
    [Answered] public int max_party_cnt_before { get; set; }
    [Answered] public int max_party_cnt_after { get; set; }
    [Answered] public int max_salvage_cnt_before { get; set; }
    [Answered] public int max_salvage_cnt_after { get; set; }
    [Answered] public int event_point_before { get; set; }
    [Answered] public int event_point_after { get; set; }
    [Answered] public int general_event_point { get; set; }
    [Answered] public int special_effect_event_point { get; set; }
    [Answered] public int add_round_cnt { get; set; }
    [Answered] public int curr_follow_cnt { get; set; }
    [Answered] public int max_follow_cnt { get; set; }
    [Answered] public MandateVO? exp_boost { get; set; }
    [Answered] public MandateVO? quest_key { get; set; }
    [Answered] public MandateVO? event_key { get; set; }
    [Answered] public MandateVO? chara_burnish { get; set; }
    [Answered] public string next_quest_id { get; set; } = "";
    /// <summary>
    /// One entry per character. It holds levels but no trust after a normal battle, comes from the
    /// tutorial party in the prologue, and has just the leader after a trial.
    /// </summary>
    public List<CharaGrowthPatternResponseVO> party { get; set; } = [];
    /// <summary>
    /// Kept as raw dictionaries; IsOpenTargetCharaStory looks at their "chara_id".
    /// </summary>
    [Answered] public List<Dictionary<string, object?>> chara_story_open { get; set; } = [];
    [Answered] public int challenge_ticket_before { get; set; }
    [Answered] public int challenge_ticket_after { get; set; }
    /// <summary>
    /// Set together with the two counts by SetConsumeItem. While this is null, the counts are 0 and
    /// mean nothing.
    /// </summary>
    public string? consume_item_id { get; set; }
    public int consume_item_before_cnt { get; set; }
    public int consume_item_after_cnt { get; set; }
    /// <summary>
    /// Null and an empty list both count as nothing locked, here and for the accessories.
    /// </summary>
    [Answered] public List<string>? locked_chara { get; set; }
    public List<long>? locked_accessory { get; set; }

    /// <summary>Null when the battle used up nothing.</summary>
    public void SetConsumeItem(IReadOnlyDictionary<string, object?>? item)
    {
        // Returns without clearing, so values from an earlier call would remain.
        if (item is null)
            return;
        consume_item_id = DictionaryUtil.GetString(item, "item_id");
        consume_item_before_cnt = DictionaryUtil.GetInt(item, "cnt_before");
        consume_item_after_cnt = DictionaryUtil.GetInt(item, "cnt_after");
    }

    /// <summary>
    /// True as soon as one entry names the character; an empty list gives false.
    /// </summary>
    public bool IsOpenTargetCharaStory(string a_CharaId) => chara_story_open.Exists(story => DictionaryUtil.GetString(story, "chara_id") == a_CharaId);
    public bool IsLockedChara => locked_chara is { Count: > 0 };
    public bool IsLockedAccessory => locked_accessory is { Count: > 0 };
    /// <summary>
    /// The net change: from 120 to 150 gives 30. It comes from the totals, not from
    /// general_event_point or special_effect_event_point.
    /// </summary>
    public int GotEventPoint() => event_point_after - event_point_before;
}
