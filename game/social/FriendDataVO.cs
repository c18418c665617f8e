namespace Tomoshibi;

/// <summary>Another player's profile.</summary>
public partial class FriendDataVO
{
    public long user_id { get; set; }
    public string user_uqid { get; set; } = "";
    public string user_name { get; set; } = "";
    public string user_profile { get; set; } = "";
    public string user_base { get; set; } = "";
    public long last_play_time { get; set; }
    public int rank { get; set; }
    public int max_rank { get; set; }
    public long exp { get; set; }
    public List<long> exp_table { get; set; } = [];
    public int curr_chara_cnt { get; set; }
    public int curr_accessory_cnt { get; set; }
    public int max_accessory_cnt { get; set; }
    public int curr_skl_accessory_cnt { get; set; }
    public int max_skl_accessory_cnt_limit { get; set; }
    public int curr_equ_accessory_cnt { get; set; }
    public int max_equ_accessory_cnt_limit { get; set; }
    public int curr_follow_cnt { get; set; }
    public int max_follow_cnt { get; set; }
    public int curr_follower_cnt { get; set; }
    public FavoriteVO favorite { get; set; } = new(null);
    public long last_login_dt { get; set; }
    public int relation { get; set; }
    public int pvpRelation { get; set; }
    public bool is_blacklisted_user { get; set; }
    public string? award_id { get; set; }
}
