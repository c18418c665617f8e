/*
 * Holds one player's profile as plain values: who he is, how far he has come, how full his lists
 * and collections are, and how he stands to the player. The relation is kept twice, for journeys
 * and for races, beside one block flag; SetFollow, SetBlock and their like change these in place.
 */
namespace Tomoshibi;

/// <summary>Another player's profile.</summary>
public partial class FriendDataVO
{
    [Answered] public long user_id { get; set; }
    [Answered] public string user_uqid { get; set; } = "";
    [Answered] public string user_name { get; set; } = "";
    [Answered] public string user_profile { get; set; } = "";
    [Answered] public string user_base { get; set; } = "";
    [Answered] public long last_play_time { get; set; }
    [Answered] public int rank { get; set; }
    [Answered] public int max_rank { get; set; }
    [Answered] public long exp { get; set; }
    [Answered] public List<long> exp_table { get; set; } = [];
    [Answered] public int curr_chara_cnt { get; set; }
    [Answered] public int curr_accessory_cnt { get; set; }
    [Answered] public int max_accessory_cnt { get; set; }
    [Answered] public int curr_skl_accessory_cnt { get; set; }
    [Answered("max_skl_accessory_cnt")] public int max_skl_accessory_cnt_limit { get; set; }
    [Answered] public int curr_equ_accessory_cnt { get; set; }
    [Answered("max_equ_accessory_cnt")] public int max_equ_accessory_cnt_limit { get; set; }
    [Answered] public int curr_follow_cnt { get; set; }
    [Answered] public int max_follow_cnt { get; set; }
    [Answered] public int curr_follower_cnt { get; set; }
    /// <summary>
    /// Bears no Answered mark, unlike its neighbours, and starts as an object made from null, so
    /// readers find something here before a value is assigned.
    /// </summary>
    public FavoriteVO favorite { get; set; } = new(null);
    [Answered] public long last_login_dt { get; set; }
    [Answered] public int relation { get; set; }
    [Answered("multi_relation")] public int pvpRelation { get; set; }
    [Answered("block")] public bool is_blacklisted_user { get; set; }
    /// <summary>
    /// Null until it is set, whereas the other texts start empty.
    /// </summary>
    [Answered] public string? award_id { get; set; }
}
