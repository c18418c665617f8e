/*
 * Holds the player's account as plain data: identity, rank, currencies, box sizes, tickets,
 * tutorial progress and a copy of the character who stands in at home. Members marked Answered are
 * the ones that an answer of the server can fill; the unmarked ones are set by other code. Setting
 * the id, name or rank also hands the value to the crash report. The strings and collections that
 * are not nullable start empty, so callers can read them before the first answer has come.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The player's own account. One of them lives as long as the game runs; every answer renews what it knows.</summary>
public sealed partial class UserDataVO
{
    long m_user_id;
    string m_user_name = "";
    int m_rank;

    [Answered] public long user_id
    {
        get => m_user_id;
        set
        {
            // Zero is stored but not reported, so after a reset to 0 the crash report keeps the
            // last id it was given. The invariant culture keeps the digits free of the device's
            // regional format.
            m_user_id = value;
            if (value != 0)
                CrashReport.SetExtra("user_id", value.ToString(CultureInfo.InvariantCulture));
        }
    }

    [Answered] public string user_name
    {
        get => m_user_name;
        set
        {
            // Same rule as for the id: an empty name is stored, yet does not overwrite the
            // reported one. Null would be stored and then throw at the length test.
            m_user_name = value;
            if (value.Length > 0)
                CrashReport.SetExtra("user_name", value);
        }
    }

    [Answered] public int rank
    {
        get => m_rank;
        set
        {
            m_rank = value;
            if (value > 0)
                CrashReport.SetExtra("rank", value.ToString(CultureInfo.InvariantCulture));
        }
    }

    [Answered] public string user_uqid { get; set; } = "";
    [Answered] public string user_profile { get; set; } = "";
    [Answered] public string user_base { get; set; } = "";
    [Answered] public long last_play_time { get; set; }
    [Answered("last_login_dt")] public long last_login_time { get; set; }
    [Answered] public int max_rank { get; set; }
    /// <summary>
    /// Counted from the very start, not from the present rank: WithinRank subtracts the entry of
    /// exp_table at which the rank began.
    /// </summary>
    [Answered] public long exp { get; set; }
    /// <summary>What is reached in all when a rank begins. The last two frame the present rank; a single one means that no rank follows.</summary>
    [Answered] public List<long> exp_table { get; set; } = [];
    [Answered] public int gold_coin { get; set; }
    [Answered] public int silver_coin { get; set; }
    [Answered] public long copper_coin { get; set; }
    [Answered] public long exchange_ticket { get; set; }
    public int challenge_ticket { get; set; }
    public int max_challenge_ticket { get; set; }
    [Answered] public int soul { get; set; }
    [Answered] public int max_party_cnt { get; set; }
    [Answered] public int curr_chara_cnt { get; set; }
    [Answered] public int curr_skl_accessory_cnt { get; set; }
    /// <summary>
    /// Present size of the box; IsSkillExtensionMax holds it against the limit below and also
    /// counts a size above that limit as full.
    /// </summary>
    [Answered] public int max_skl_accessory_cnt { get; set; }
    /// <summary>How far the box can be made larger.</summary>
    [Answered] public int max_skl_accessory_cnt_limit { get; set; }
    [Answered] public int curr_equ_accessory_cnt { get; set; }
    [Answered] public int max_equ_accessory_cnt { get; set; }
    [Answered] public int max_equ_accessory_cnt_limit { get; set; }
    [Answered] public int max_follow_cnt { get; set; }
    [Answered] public int curr_follower_cnt { get; set; }
    [Answered] public int curr_follow_cnt { get; set; }
    [Answered("curr_multi_follow_cnt")] public int curr_pvp_follow_cnt { get; set; }
    /// <summary>How many people may be away on requests.</summary>
    [Answered] public int max_salvage_cnt { get; set; }
    [Answered] public MandateVO? exp_boost { get; set; }
    /// <summary>Action points.</summary>
    [Answered] public MandateVO? quest_key { get; set; }
    [Answered] public MandateVO? event_key { get; set; }
    public ItemResultVO? questkeyResult { get; set; }
    public FavoriteVO favorite { get; set; } = new(null);
    /// <summary>Who greets at home while the main favourite is away.</summary>
    public string substitute_chara_id { get; set; } = "";
    /// <summary>
    /// Copied from one character together with the id above. SetCharaVOToSubstituteChara writes the
    /// group as values, so a later change to that character does not show here by itself.
    /// </summary>
    public string substitute_chara_group_id { get; set; } = "";
    public int substitute_chara_level { get; set; }
    public int substitute_chara_max_level { get; set; }
    public int substitute_chara_trust_level { get; set; }
    public int substitute_chara_trust_state { get; set; }
    public int substitute_chara_user_trust_state { get; set; }
    public string substitute_chara_costume_id { get; set; } = "";
    public string substitute_chara_status { get; set; } = "";
    /// <summary>
    /// Raised on the device too: receiving an achievement adds the presents counted in its rewards,
    /// without waiting for a fresh total.
    /// </summary>
    public int present_cnt { get; set; }
    public int news_cnt { get; set; }
    public int ClearedMissionCnt { get; set; }
    public string last_quest_no { get; set; } = "";
    public string last_quest_id { get; set; } = "";
    public string last_quest_status { get; set; } = "";
    public long last_quest_update_time { get; set; }
    [Answered] public string next_quest_id { get; set; } = "";
    /// <summary>By category.</summary>
    public Dictionary<int, int> tutorial_progress { get; set; } = [];
    [Answered] public int play_time_sec { get; set; }
    public string? today_fatigue_chara_id { get; set; }
    public string? today_left_chara_id { get; set; }
    public string? today_fatigue_chara_group_id { get; set; }
    public string? today_left_chara_group_id { get; set; }
    /// <summary>
    /// A field and not a property, so code that looks for the Answered mark has to search fields as
    /// well.
    /// </summary>
    [Answered("appearance_chara")] public List<AppearanceCharaVO> appearanceCharaVoList = [];
    public LoginBonusVO loginBonusVo { get; set; } = new();
    public List<LoginBonusVO> parallelLoginBonusVoList { get; set; } = [];
    public AccountBanVO? accountBanVo { get; set; }
    /// <summary>The title that the player wears.</summary>
    [Answered] public string? award_id { get; set; }

    /// <summary>The list for races has no limit of its own.</summary>
    public int max_pvp_follow_cnt => max_follow_cnt;
}
