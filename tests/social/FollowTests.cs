/*
 * Lets players follow, block and search for each other through the game's proxies, with one
 * session that changes between accounts by LogIn. Ask makes a call and waits for its answer, and
 * Name and Follow are built on it. The answers land in the static SVO, which shows the player who
 * asked last, so each check follows its own call. Clock and session share one SetClock, and time
 * moves when a test moves it.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class FollowTests : IDisposable
{
    readonly SetClock time = new("2026-05-13 03:00:00");
    readonly PlayerSession session;

    public FollowTests()
    {
        Clock.Use(time);
        // The session gets the same clock that Clock uses, so a jump in time is the same for both.
        session = new(time: time);
    }

    public void Dispose() => session.Dispose();

    [Fact]
    public void Two_players_follow_each_other_and_one_may_want_his_peace()
    {
        // The session starts out as "first", so he gets his name without a LogIn.
        var first = Name("ひとり");
        session.LogIn("second");
        var second = Name("ふたり");

        Follow(first);
        Assert.Equal(1, SVO.user_data.curr_follow_cnt);
        Ask(FollowProxy.FollowList_Call, FollowProxy.m_FollowList);
        Assert.Equal((first, "ひとり", FollowDataVO.RELATION_FOLLOW), Only(SVO.m_Followlist.follow_list));

        session.LogIn("first");
        Ask(FollowProxy.Followerlist_Call, FollowProxy.m_Followerlist);
        Assert.Equal((second, "ふたり", FollowDataVO.RELATION_FOLLOWER), Only(SVO.m_Followerlist.follow_list));
        Ask(() => FollowProxy.Search_Call(null, -1, "ふたり"), FollowProxy.m_Search);
        Assert.Equal((second, "ふたり", FollowDataVO.RELATION_FOLLOWER), Only(SVO.m_FollowUserSearch.search_result_list));
        // The clock has stood still since the second player logged in, so his last login equals
        // the present time exactly.
        Assert.Equal(time.Time.ToUnixTimeMilliseconds(), SVO.m_FollowUserSearch.search_result_list[0].last_login_dt);

        // Blocking doesn't end the follow: the second player still counts as a follower, now a
        // blocked one. He can take his follow back, which brings his count from 1 to 0, but a new
        // one is refused.
        Ask(() => FollowProxy.Block_Call(second), FollowProxy.m_Block);
        Ask(() => MemberProxy.GetFriendData(second), MemberProxy.m_GetFriendData);
        Assert.Equal(eFollowType.FollowerBlock, SVO.friend_data.GetFollowType());

        session.LogIn("second");
        Ask(() => FollowProxy.Unfollow_Call(first), FollowProxy.m_Unfollow);
        Assert.Equal(0, SVO.user_data.curr_follow_cnt);
        Ask(() => FollowProxy.Follow(first, (int)FollowProxy.FollowBy.SearchId), FollowProxy.m_Follow, "errors.follow.blocked");
    }

    [Fact]
    public void People_of_the_villages_follow_back_and_lend_somebody()
    {
        Name("ひとり");
        // A search without id or name returns people to meet, and First fails the test if none of
        // them is above rank 20.
        Ask(() => FollowProxy.Search_Call("", -1, ""), FollowProxy.m_Search);
        var found = SVO.m_FollowUserSearch.search_result_list.First(static player => player.rank > 20);
        Follow(found.user_id);

        // The follow back is looked for four hours later: in the list, in the other's own book and
        // as a letter.
        time.Time += TimeSpan.FromHours(4);
        Ask(FollowProxy.FollowList_Call, FollowProxy.m_FollowList);
        Assert.Equal((found.user_id, found.user_name, FollowDataVO.RELATION_MUTUAL_FOLLOW), Only(SVO.m_Followlist.follow_list));
        Assert.Single(new Player(session.Server.Store, found.user_id).Get<FollowBook>().Road.Follows);
        Ask(() => NewsboxProxy.NoticeListCall(), NewsboxProxy.NoticeListProxy);
        // The letter's parts are texts, so the id is turned into text before it is compared.
        Assert.Contains(SVO.m_NewsVO.notice_list,
            letter => letter.notice_info is ["FL", var id, var name] && (id, name) == (found.user_id.ToString(), found.user_name));

        Ask(() => QuestProxy.Helper(null, null), QuestProxy.m_Helper);
        Assert.Equal(FollowDataVO.RELATION_MUTUAL_FOLLOW, SVO.helper_list.Find(helper => helper.user_id == found.user_id)?.relation);
    }

    [Fact]
    public void A_friend_lends_somebody_however_many_people_of_the_villages_are_followed_after_him()
    {
        var friend = Name("ひとり");
        session.LogIn("second");
        Name("ふたり");
        Follow(friend);
        Ask(() => FollowProxy.Search_Call("", -1, ""), FollowProxy.m_Search);
        // These are 27 people, all followed later than the friend, and still he must stand first
        // among the helpers.
        for (var id = 9004L; id <= 9030; id++)
            Follow(id);
        Ask(() => QuestProxy.Helper(null, null), QuestProxy.m_Helper);
        Assert.Equal(friend, SVO.helper_list[0].user_id);
    }

    /// <summary>
    /// The stored text is kind, order and a flag for blocked players, parted by semicolons. Parts
    /// that are missing or no numbers become 0, and a missing flag means that blocked players are
    /// shown.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0, true)]
    [InlineData("2;1;0", 2, 1, false)]
    [InlineData("x;y;1", 0, 0, true)]
    public void How_lists_are_sorted_is_remembered(string stored, int kind, int order, bool showsBlocked)
    {
        Preferences.Set(OutGameConst.followsortvo_follow_pprefs_key, stored);
        var settings = FollowProxy.LoadFollowSortVO_Follow();
        Assert.Equal((kind, order, showsBlocked), (settings.m_SortKind, settings.m_SortOrderMode, settings.m_ViewFilter[0]));
        FollowProxy.SaveFollowSortVO_Follow(new() { m_SortKind = 3, m_ViewFilter = [false] });
        Assert.Equal("3;0;0", Preferences.GetText(OutGameConst.followsortvo_follow_pprefs_key));
    }

    /// <summary>
    /// Assert.Single fails unless there is exactly one. The pattern "is var" matches anything and
    /// merely gives the player a name, so the default is never reached.
    /// </summary>
    static (long, string, int) Only(List<FollowDataVO> players) =>
        Assert.Single(players) is var player ? (player.user_id, player.user_name, player.relation) : default;

    void Follow(long id) => Ask(() => FollowProxy.Follow(id, (int)FollowProxy.FollowBy.SearchId), FollowProxy.m_Follow);

    long Name(string name)
    {
        Ask(() => MemberProxy.SetName(name), MemberProxy.m_SetName);
        // The id is read from SVO.user_data, so the data is fetched anew for whoever is logged in
        // now.
        Ask(MemberProxy.GetUserData, MemberProxy.m_GetUserData);
        return SVO.user_data.user_id;
    }

    /// <summary>
    /// Without an error the call has to succeed; with one it has to be refused for just that
    /// reason.
    /// </summary>
    void Ask(Action call, BaseProxy answer, string? error = null)
    {
        call();
        session.Until(answer, error);
    }
}
