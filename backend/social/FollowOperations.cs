/*
 * Answers the requests about following, blocking and finding people. Changes go through Change,
 * which runs one method of Follows and reports the count before and after; the rules themselves
 * stand in Follows. Searches and lists gather account ids and pass them to List, which describes
 * each person in the light of one circle. The lists of follows and followers first call
 * TakeAnswers, as it can add followers.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>
/// The multi routes work on the Race circle and the others on Road, while blocks are shared by
/// both.
/// </summary>
static class FollowOperations
{
    /// <summary>
    /// MostFound caps the search by name. OnOnePage caps the suggestions and the stored part of a
    /// search by rank, to which the neighbours are added, so that result can be longer than 10.
    /// </summary>
    const int MostFound = 50, OnOnePage = 10;

    [Operation("/api/friend/search")]
    static JsonObject Search(Request request) => Search(request, inRaces: false);
    [Operation("/api/friend/multi/search")]
    static JsonObject SearchForRaces(Request request) => Search(request, inRaces: true);

    [Operation("/api/friend/followlist")]
    static JsonObject Followed(Request request)
    {
        var follows = new Follows(request);
        // Must come before the list is built: a new follower turns a relation of 1 into 3 and so
        // sets the friend flag.
        follows.TakeAnswers();
        return new()
        {
            ["max_follow_cnt"] = Members.Follows, ["curr_follow_cnt"] = follows.Road.Follows.Count, ["curr_block_cnt"] = follows.Blocked.Count,
            ["follow_list"] = List(request, follows, follows.Road, follows.Road.Follows),
        };
    }

    [Operation("/api/friend/multi/followlist")]
    static JsonObject FollowedForRaces(Request request)
    {
        var follows = new Follows(request);
        follows.TakeAnswers();
        return new()
        {
            ["max_multi_follow_cnt"] = Members.Follows, ["curr_multi_follow_cnt"] = follows.Race.Follows.Count, ["curr_block_cnt"] = follows.Blocked.Count,
            ["follow_list"] = List(request, follows, follows.Race, follows.Race.Follows),
        };
    }

    [Operation("/api/friend/followerlist")]
    static JsonObject Followers(Request request)
    {
        var follows = new Follows(request);
        // May add followers, so the count and the list below have to be read after it.
        follows.TakeAnswers();
        return new()
        {
            ["curr_follower_cnt"] = follows.Road.Followers.Count, ["curr_block_cnt"] = follows.Blocked.Count,
            ["follower_list"] = List(request, follows, follows.Road, follows.Road.Followers)
        };
    }

    [Operation("/api/friend/multi/followerlist")]
    static JsonObject FollowersForRaces(Request request)
    {
        var follows = new Follows(request);
        follows.TakeAnswers();
        return new()
        {
            ["curr_multi_follower_cnt"] = follows.Race.Followers.Count, ["curr_block_cnt"] = follows.Blocked.Count,
            ["follower_list"] = List(request, follows, follows.Race, follows.Race.Followers)
        };
    }

    /// <summary>
    /// Blocks are kept without a time, so each gets 0 as follow_dt. The relation told beside them
    /// is that of the Road circle.
    /// </summary>
    [Operation("/api/friend/blocklist")]
    static JsonObject Blocked(Request request)
    {
        var follows = new Follows(request);
        return new()
        {
            ["max_block_cnt"] = Follows.MostBlocked, ["curr_block_cnt"] = follows.Blocked.Count,
            ["block_list"] = List(request, follows, follows.Road, follows.Blocked.ToDictionary(static id => id, static _ => 0L)),
        };
    }

    [Operation("/api/friend/follow")]
    static JsonObject Follow(Request request) =>
        Change(request, static (follows, id) => follows.Follow(id, inRaces: false), static follows => follows.Road.Follows.Count, "follow");
    [Operation("/api/friend/unfollow")]
    static JsonObject Unfollow(Request request) =>
        Change(request, static (follows, id) => follows.Unfollow(id, inRaces: false), static follows => follows.Road.Follows.Count, "follow");
    [Operation("/api/friend/multi/follow")]
    static JsonObject FollowForRaces(Request request) =>
        Change(request, static (follows, id) => follows.Follow(id, inRaces: true), static follows => follows.Race.Follows.Count, "multi_follow");
    [Operation("/api/friend/multi/unfollow")]
    static JsonObject UnfollowForRaces(Request request) =>
        Change(request, static (follows, id) => follows.Unfollow(id, inRaces: true), static follows => follows.Race.Follows.Count, "multi_follow");
    [Operation("/api/friend/block")]
    static JsonObject Block(Request request) =>
        Change(request, static (follows, id) => follows.Block(id, isBlocked: true), static follows => follows.Blocked.Count, "block");
    [Operation("/api/friend/unblock")]
    static JsonObject Unblock(Request request) =>
        Change(request, static (follows, id) => follows.Block(id, isBlocked: false), static follows => follows.Blocked.Count, "block");

    /// <summary>
    /// The name is put into both keys, so multi_follow gives curr_multi_follow_cnt_before. The
    /// second count is read from the same Follows after the change; where nothing changed, as when
    /// following somebody twice, both numbers are equal. A refusal thrown by the change leaves no
    /// answer.
    /// </summary>
    static JsonObject Change(Request request, Func<Follows, long, int> change, Func<Follows, int> count, string name)
    {
        var follows = new Follows(request);
        var before = change(follows, request.Number("user_id"));
        return new() { [$"curr_{name}_cnt_before"] = before, [$"curr_{name}_cnt_after"] = count(follows) };
    }

    /// <summary>By number, by part of a name or by rank; without any of them, people whom the player doesn't know yet.</summary>
    static JsonObject Search(Request request, bool inRaces)
    {
        Residents.Settle(request);
        var (store, follows) = (request.Server.Store, new Follows(request));
        var circle = inRaces ? follows.Race : follows.Road;
        // The first key present decides: user_uqid, then name, then rank. A user_uqid that isn't
        // made of digits alone finds nobody and doesn't fall back to the others. Without a key,
        // the 1000 highest account numbers are put in an order that changes with the game day,
        // residents last. On day 99 the divisor is 200, so id 3 gets 157 and id 4 gets 76 and
        // comes first; on day 100 it is 201, and they get 39 and 119. Known and blocked people are
        // passed over before ten are taken.
        IEnumerable<long> found;
        if (request.Data.ContainsKey("user_uqid"))
            found = long.TryParse(request.Text("user_uqid"), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
                ? store.All("SELECT id FROM account WHERE id = $0", number) : [];
        else if (request.Data.ContainsKey("name"))
            found = store.All(
                "SELECT account FROM state WHERE feature = 'Profile' AND instr(json_extract(json, '$.Name'), $0) > 0 ORDER BY account DESC LIMIT $1",
                request.Text("name"), MostFound);
        else if (request.Data.ContainsKey("rank"))
        {
            // Clamped before the cast, so -3 searches for rank 0. The query turns the rank into a
            // range of Exp: if rank 5 began at 400 and rank 6 at 600, it would look for 400 to
            // 599. Union drops repeated ids, and the rank of everybody is checked once more on the
            // member.
            var rank = (int)Math.Clamp(request.Number("rank"), 0, Members.HighestRank);
            found = store.All(
                "SELECT account FROM state WHERE feature = 'Profile' AND json_extract(json, '$.Exp') BETWEEN $0 AND $1 ORDER BY account DESC LIMIT $2",
                Members.Ranks.StartOf(rank), Members.Ranks.StartOf(rank + 1) - 1, OnOnePage)
                .Union(Residents.NeighbourIds).Where(id => MemberOperations.Meet(request, MemberOperations.Other(request, id)).Rank == rank);
        }
        else
            found = store.All("SELECT account FROM state WHERE feature = 'Profile' ORDER BY account DESC LIMIT 1000")
                .OrderBy(Residents.IsOne).ThenBy(id => id * 7919 % (GameDay.Of(request.Now) + 101))
                .Where(id => circle.RelationTo(id) == 0 && follows.MayMeet(id)).Take(OnOnePage);
        // ToDictionary throws on a repeated id, so each way of searching must yield an id only
        // once. The 0 stands in for a follow time.
        return new() { ["result"] = List(request, follows, circle, found.Where(id => id != request.Player.Id).ToDictionary(static id => id, static _ => 0L)) };
    }

    /// <summary>Who has no name yet has not arrived.</summary>
    static JsonArray List(Request request, Follows follows, FollowBook.Circle circle, Dictionary<long, long> people) => [.. people
        .Select(entry => (Since: entry.Value, Of: MemberOperations.Other(request, entry.Key)))
        .Select(entry => (entry.Since, entry.Of, Member: MemberOperations.Meet(request, entry.Of)))
        .Where(static entry => entry.Member.Profile.Name.Length > 0)
        .Select(entry =>
        {
            // People without a name are already dropped, so a list can be shorter than the count
            // sent with it. The flag friend needs relation 3, where both follow. The time in
            // follow_dt is whatever the caller put in the dictionary: the stored time for follows
            // and followers, else 0.
            var (id, profile) = (entry.Of.Player.Id, entry.Member.Profile);
            return new JsonObject
            {
                ["user_id"] = id,
                ["friend"] = circle.RelationTo(id) == 3,
                ["user_name"] = profile.Name,
                ["user_profile"] = profile.Words,
                ["user_base"] = profile.Home,
                ["last_login_dt"] = MemberOperations.LastVisitOf(entry.Of),
                ["rank"] = entry.Member.Rank,
                ["favorite_chara"] = Residents.PeopleOf(entry.Of, request).SketchFavorite(),
                ["block"] = follows.Blocked.Contains(id),
                ["award_id"] = profile.Award,
                ["relation"] = circle.RelationTo(id),
                ["follow_dt"] = entry.Since,
            };
        })];
}
