/*
 * Brings two kinds of account data, UserDataVO and FriendDataVO, into one shape, so that a reader
 * need not know which of them a profile came from. Each of the two filling constructors copies the
 * common values and leaves the favourite character to TakeFavorite, which they share. What only
 * one source supplies keeps its default for the other: a friend's favourite has a max level of 0,
 * and the player's own data has relation 0 and block false.
 */
namespace Tomoshibi;

/// <summary>A profile as its page shows it, the player's own or another's.</summary>
public sealed class UserInfoViewData
{
    /// <summary>
    /// Texts and the level table start empty rather than null, and numbers at 0, so an unfilled
    /// profile can be read without null checks.
    /// </summary>
    public UserInfoViewData() { }

    public UserInfoViewData(UserDataVO user)
    {
        (user_id, user_name, user_profile, user_base, last_play_time) = (user.user_id, user.user_name, user.user_profile, user.user_base, user.last_play_time);
        (rank, exp, exp_table, curr_chara_cnt) = (user.rank, user.exp, user.exp_table, user.curr_chara_cnt);
        // The player's data counts skl and equ accessories apart, while a friend's come as one
        // number, so they are added here: 30 and 12 give 42. The limits are added in the same way,
        // which keeps count and limit comparable.
        curr_accessory_cnt = user.curr_skl_accessory_cnt + user.curr_equ_accessory_cnt;
        max_accessory_cnt = user.max_skl_accessory_cnt + user.max_equ_accessory_cnt;
        (curr_follow_cnt, max_follow_cnt, curr_follower_cnt) = (user.curr_follow_cnt, user.max_follow_cnt, user.curr_follower_cnt);
        // TakeFavorite has already filled id, level and trust level; its result serves only to
        // reach the max level, which stays 0 when there is no main favourite.
        if (TakeFavorite(user.favorite) is { } chara)
            favorite_chara_max_level = chara.max_level;
    }

    public UserInfoViewData(FriendDataVO friend)
    {
        (user_id, user_name, user_profile, user_base, last_play_time) =
            (friend.user_id, friend.user_name, friend.user_profile, friend.user_base, friend.last_play_time);
        (rank, exp, exp_table, curr_chara_cnt) = (friend.rank, friend.exp, friend.exp_table, friend.curr_chara_cnt);
        (curr_accessory_cnt, max_accessory_cnt) = (friend.curr_accessory_cnt, friend.max_accessory_cnt);
        (curr_follow_cnt, max_follow_cnt, curr_follower_cnt) = (friend.curr_follow_cnt, friend.max_follow_cnt, friend.curr_follower_cnt);
        // The returned character is not needed here, as the max level is left at 0 for a friend.
        TakeFavorite(friend.favorite);
        (relation, block) = (friend.relation, friend.is_blacklisted_user);
    }

    public long user_id { get; set; }
    public string user_name { get; set; } = "";
    public string user_profile { get; set; } = "";
    public string user_base { get; set; } = "";
    public long last_play_time { get; set; }
    public int rank { get; set; }
    public long exp { get; set; }
    public List<long> exp_table { get; set; } = [];
    public int curr_chara_cnt { get; set; }
    public int curr_accessory_cnt { get; set; }
    public int max_accessory_cnt { get; set; }
    public int curr_follow_cnt { get; set; }
    public int max_follow_cnt { get; set; }
    public int curr_follower_cnt { get; set; }
    public string favorite_chara_id { get; set; } = "";
    public int favorite_chara_level { get; set; }
    /// <summary>Known of the player's own favourite only.</summary>
    public int favorite_chara_max_level { get; set; }
    public int favorite_chara_trust_level { get; set; }
    public int relation { get; set; }
    public bool block { get; set; }

    /// <summary>Without a main favourite the page shows none.</summary>
    CharaVO? TakeFavorite(FavoriteVO favorite)
    {
        // Leaving before the assignment keeps the id empty and both levels at 0.
        if (favorite.Main is not { } chara)
            return null;
        (favorite_chara_id, favorite_chara_level, favorite_chara_trust_level) = (chara.chara_id, chara.level, chara.trust_level);
        return chara;
    }
}
