/*
 * Turns the server's answers about players into FollowlistVO and FollowVO objects for the calls in
 * FollowProxy. Follow and follower lists go through ReadFollows or ReadFollowers, which differ in
 * keys and counts but share ReadPlayers; search and block lists read their entries directly. Each
 * entry of a list ends in DeserializeUserData. Nothing is stored here: the caller puts the result
 * into SVO.
 */
namespace Tomoshibi;

public static partial class FollowProxy
{
    public static FollowDataVO DeserializeUserData(Dictionary<string, object?> a)
    {
        var player = AnswerReader.Read<FollowDataVO>(a);
        // A missing or empty dictionary keeps the blank CharaVO, so that SortList can read its
        // level without a null check.
        if (DictionaryUtil.GetDictionary(a, "favorite_chara") is { Count: > 0 } favorite)
            player.favorite_chara = CharaProxy.ListDeserialize_chara(favorite, true);
        return player;
    }

    public static FollowlistVO DeserializeSearch(Dictionary<string, object?> a) =>
        new() { search_result_list = [.. DictionaryUtil.GetObjects(a, "result").Select(DeserializeUserData)] };

    public static FollowlistVO DeserializeFollowlist(Dictionary<string, object?> a) => ReadFollows(a, "max_follow_cnt", "curr_follow_cnt");
    /// <summary>
    /// The race list has keys of its own but lands in the same fields, so max_follow_cnt and
    /// curr_follow_cnt of this result mean race follows.
    /// </summary>
    public static FollowlistVO DeserializePvpFollowlist(Dictionary<string, object?> a) => ReadFollows(a, "max_multi_follow_cnt", "curr_multi_follow_cnt");
    public static FollowlistVO DeserializeFollowerlist(Dictionary<string, object?> a) => ReadFollowers(a, "curr_follower_cnt");
    public static FollowlistVO DeserializePvpFollowerlist(Dictionary<string, object?> a) => ReadFollowers(a, "curr_multi_follower_cnt");

    public static FollowlistVO DeserializeBlocklist(Dictionary<string, object?> a) => new()
    {
        max_block_cnt = DictionaryUtil.GetInt(a, "max_block_cnt"),
        curr_block_cnt = DictionaryUtil.GetInt(a, "curr_block_cnt"),
        block_list = [.. DictionaryUtil.GetObjects(a, "block_list").Select(DeserializeUserData)],
    };

    public static FollowVO DeserializeFollow(Dictionary<string, object?> a) => AnswerReader.Read<FollowVO>(a);
    public static FollowVO DeserializePvpFollow(Dictionary<string, object?> a) => AnswerReader.Read<FollowVO>(a);
    public static FollowVO DeserializeBlock(Dictionary<string, object?> a) => AnswerReader.Read<FollowVO>(a);

    static FollowlistVO ReadFollows(Dictionary<string, object?> a, string limit, string count) => new()
    {
        max_follow_cnt = DictionaryUtil.GetInt(a, limit),
        curr_follow_cnt = DictionaryUtil.GetInt(a, count),
        curr_block_cnt = DictionaryUtil.GetInt(a, "curr_block_cnt"),
        follow_list = ReadPlayers(a, "follow_list", FollowDataVO.RELATION_FOLLOW),
    };

    /// <summary>
    /// Followers land in follow_list too, and no limit is read for them.
    /// </summary>
    static FollowlistVO ReadFollowers(Dictionary<string, object?> a, string count) => new()
    {
        curr_follower_cnt = DictionaryUtil.GetInt(a, count),
        curr_block_cnt = DictionaryUtil.GetInt(a, "curr_block_cnt"),
        follow_list = ReadPlayers(a, "follower_list", FollowDataVO.RELATION_FOLLOWER),
    };

    /// <summary>Each once. The list itself says how they stand to the player, not its entries.</summary>
    static List<FollowDataVO> ReadPlayers(Dictionary<string, object?> a, string key, int relation)
    {
        // Of entries with the same user_id the first stays. ToList is needed, for a lazy query
        // would read the entries anew each time and lose the relation set below.
        var players = DictionaryUtil.GetObjects(a, key).Select(DeserializeUserData).DistinctBy(static player => player.user_id).ToList();
        // The friend mark wins over the list: an entry of follower_list gets 3 with it and 2
        // without.
        foreach (var player in players)
            player.relation = player.friend ? FollowDataVO.RELATION_MUTUAL_FOLLOW : relation;
        return players;
    }
}
