/*
 * Sends the follow, block and search requests and puts their answers into SVO, where the screens
 * read them. Each call hands a BaseProxy of its own the request's name, the arguments and what to
 * do with the answer; it returns nothing, so the result is found in SVO once the answer has been
 * taken. The number of followed players also goes to SVO.user_data, apart for the ordinary and the
 * race list. Following and unfollowing share TakeFollow or, for races, TakePvpFollow.
 */
namespace Tomoshibi;

/// <summary>Who follows whom, as the game's server knows it. Players who race have a second list of their own.</summary>
public static partial class FollowProxy
{
    /// <summary>Where the player found whom he follows.</summary>
    public enum FollowBy
    {
        /// <summary>
        /// The numbers count up from 1, so Helper is 7; a new member in the middle would shift
        /// those behind it.
        /// </summary>
        SearchId = 1,
        SearchName,
        SearchLv,
        Recommend,
        FollowFollower,
        Notice,
        Helper,
    }

    public static readonly BaseProxy m_Search = new();
    public static readonly BaseProxy m_PvpSearch = new();
    public static readonly BaseProxy m_FollowList = new();
    public static readonly BaseProxy m_PvpFollowList = new();
    public static readonly BaseProxy m_Follow = new();
    public static readonly BaseProxy m_PvpFollow = new();
    public static readonly BaseProxy m_Unfollow = new();
    public static readonly BaseProxy m_PvpUnfollow = new();
    public static readonly BaseProxy m_Followerlist = new();
    public static readonly BaseProxy m_PvpFollowerlist = new();
    public static readonly BaseProxy m_Blocklist = new();
    public static readonly BaseProxy m_Block = new();
    public static readonly BaseProxy m_Unblock = new();

    /// <summary>Without any of the three, players who might be nice to meet.</summary>
    public static void Search_Call(string? user_uqid, int rank, string? name) =>
        m_Search.Ask("Search", Wanted(user_uqid, rank, name), static data => SVO.m_FollowUserSearch = DeserializeSearch(data));
    public static void PvpSearch_Call(string? user_uqid, int rank, string? name) =>
        m_PvpSearch.Ask("MuitiSearch", Wanted(user_uqid, rank, name), static data => SVO.m_PvpFollowUserSearch = DeserializeSearch(data));

    public static void FollowList_Call() => m_FollowList.Ask("Followlist", [], static data =>
    {
        SVO.m_Followlist = DeserializeFollowlist(data);
        // The fresh count goes to the player and into the last result, so both tell the same
        // number; the rest of that result stays as it was.
        SVO.m_FollowReleaseResultCount.curr_follow_cnt_after = SVO.user_data.curr_follow_cnt = SVO.m_Followlist.curr_follow_cnt;
    });

    public static void PvPFollowList_Call() => m_PvpFollowList.Ask("MuitiFollowlist", [], static data =>
    {
        SVO.m_PvpFollowlist = DeserializePvpFollowlist(data);
        // The curr_follow_cnt of this list is the race count, since DeserializePvpFollowlist fills
        // it from curr_multi_follow_cnt.
        SVO.m_FollowReleaseResultCount.curr_pvp_follow_cnt_after = SVO.user_data.curr_pvp_follow_cnt = SVO.m_PvpFollowlist.curr_follow_cnt;
    });

    public static void Followerlist_Call() => m_Followerlist.Ask("Followerlist", [], static data => SVO.m_Followerlist = DeserializeFollowerlist(data));
    public static void PvpFollowerlist_Call() =>
        m_PvpFollowerlist.Ask("MuitiFollowerlist", [], static data => SVO.m_PvpFollowerlist = DeserializePvpFollowerlist(data));
    public static void Blocklist_Call() => m_Blocklist.Ask("Blocklist", [], static data => SVO.m_Blocklist = DeserializeBlocklist(data));

    public static void Follow(long a_user_id, int followBy) => m_Follow.Ask("Follow", new() { ["user_id"] = a_user_id, ["follow_by"] = followBy }, TakeFollow);
    public static void PvpFollow(long a_user_id, int followBy) =>
        m_PvpFollow.Ask("MuitiFollow", new() { ["user_id"] = a_user_id, ["follow_by"] = followBy }, TakePvpFollow);
    public static void Unfollow_Call(long user_id) => m_Unfollow.Ask("Unfollow", new() { ["user_id"] = user_id }, TakeFollow);
    public static void PvpUnfollow_Call(long user_id) => m_PvpUnfollow.Ask("MuitiUnfollow", new() { ["user_id"] = user_id }, TakePvpFollow);

    /// <summary>
    /// The answer is dropped, so counts and lists in SVO stay as they were until a list is asked
    /// for again.
    /// </summary>
    public static void Block_Call(long user_id) => m_Block.Ask("Block", new() { ["user_id"] = user_id }, static _ => { });
    /// <summary>
    /// Unlike TakeFollow this replaces the last result but leaves the counts in user_data alone.
    /// </summary>
    public static void Unblock_Call(long user_id) =>
        m_Unblock.Ask("Unblock", new() { ["user_id"] = user_id }, static data => SVO.m_FollowReleaseResultCount = DeserializeBlock(data));

    /// <summary>
    /// Only what is set becomes an argument: null or empty texts and a rank of 0 or less are left
    /// out, so a rank of 12 without number and name asks by rank alone.
    /// </summary>
    static Dictionary<string, object?> Wanted(string? user_uqid, int rank, string? name)
    {
        var wanted = new Dictionary<string, object?>();
        if (!string.IsNullOrEmpty(user_uqid))
            wanted["user_uqid"] = user_uqid;
        if (rank > 0)
            wanted["rank"] = rank;
        if (!string.IsNullOrEmpty(name))
            wanted["name"] = name;
        return wanted;
    }

    static void TakeFollow(Dictionary<string, object?> data)
    {
        // The result must be stored first, for the next line reads the new count from it. The
        // whole object is replaced, so nothing of an earlier answer remains.
        SVO.m_FollowReleaseResultCount = DeserializeFollow(data);
        SVO.user_data.curr_follow_cnt = SVO.m_FollowReleaseResultCount.curr_follow_cnt_after;
    }

    static void TakePvpFollow(Dictionary<string, object?> data)
    {
        SVO.m_FollowReleaseResultCount = DeserializePvpFollow(data);
        SVO.user_data.curr_pvp_follow_cnt = SVO.m_FollowReleaseResultCount.curr_pvp_follow_cnt_after;
    }
}
