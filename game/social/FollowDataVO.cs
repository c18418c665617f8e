/*
 * Holds one player of a follow, follower, block or search list as read from an answer, and turns
 * the relation and the block mark into a single follow type.
 */
namespace Tomoshibi;

/// <summary>A player in a list of others.</summary>
public class FollowDataVO
{
    public const int RELATION_NON = 0;
    public const int RELATION_FOLLOW = 1;
    public const int RELATION_FOLLOWER = 2;
    public const int RELATION_MUTUAL_FOLLOW = 3;
    public const int RELATION_BLOCK = 4;

    /// <summary>When they began to follow; only compared.</summary>
    [Answered] public long follow_dt;

    [Answered] public long user_id { get; set; }
    [Answered] public bool friend { get; set; }
    [Answered] public string user_name { get; set; } = "";
    [Answered] public string user_profile { get; set; } = "";
    [Answered] public string user_base { get; set; } = "";
    [Answered] public long last_login_dt { get; set; }
    [Answered] public int rank { get; set; }
    /// <summary>
    /// It has no Answered mark, so FollowProxy.DeserializeUserData fills it by hand; without a
    /// favourite in the answer it stays a blank CharaVO, not null.
    /// </summary>
    public CharaVO favorite_chara { get; set; } = new();
    [Answered("block")] public bool is_blacklisted_user { get; set; }
    [Answered] public string? award_id { get; set; }
    /// <summary>
    /// For follow and follower lists FollowProxy overwrites this; block and search lists keep what
    /// the answer said.
    /// </summary>
    [Answered] public int relation { get; set; }

    public eFollowType GetFollowType() => FollowTypes.Of(relation, is_blacklisted_user);
}
