/*
 * Plays the present box, the item box and the achievements through the game's own proxies, with a
 * server behind them. Each test opens a PlayerSession, calls a proxy and lets session.Until run
 * until that proxy's member has its answer; calls are not stacked up. The answers land in the
 * static SVO, where the assertions read them, while the server's side is reached through
 * session.Server.Store as player 1. What a test writes into the store has to be there before Load,
 * or the game won't see it.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server.</summary>
public sealed class PresentServerTests : Stage
{
    /// <summary>
    /// Fetches the player, the items and the presents, waiting for each before asking for the next.
    /// It fills the parts of SVO that the tests compare.
    /// </summary>
    static void Load(PlayerSession session)
    {
        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        ItemBoxProxy.List();
        session.Until(ItemBoxProxy.m_List);
        PresentBoxProxy.GetPresentList_Call(null, PresentBoxProxy.All, PresentBoxProxy.All);
        session.Until(PresentBoxProxy.m_GetPresentList);
    }

    [Fact]
    public void Rewards_go_through_the_present_box_into_the_players_hands()
    {
        using var session = new PlayerSession();
        MemberProxy.DailyLogin();
        session.Until(MemberProxy.m_DailyLogin);
        AchievementProxy.AchievementListCall(false);
        session.Until(AchievementProxy.AchievementListProxy);
        var reached = SVO.achievement_list.GetCleardMissionIdList();
        Assert.Equal(["ac_general_1_1"], reached);
        AchievementProxy.AchievementReceiveAllRewardCall(reached);
        session.Until(AchievementProxy.AchievementReceiveAllProxy);

        Load(session);
        // Taken after Load and before receiving, so the differences of 1 and 1000 below come from
        // the two presents alone.
        var (oil, copper) = (Oil(), SVO.user_data.copper_coin);
        var ids = SVO.m_PresentList.presents.ConvertAll(static present => present.present_id);
        Assert.Equal((2, 2), (ids.Count, SVO.user_data.present_cnt));
        var screen = new PresentBoxUICtrl();
        // The box holds no present 999. It comes back as failed, and the real ones beside it are
        // still received.
        PresentBoxProxy.ReceivePresent_Call([.. ids, 999], screen);
        session.Until(PresentBoxProxy.m_ReceivePresent);
        Assert.Equal(ids, screen.success_present_id);
        Assert.Equal([999], screen.fail_present_id);
        Assert.Equal((oil + 1, copper + 1000), (Oil(), SVO.user_data.copper_coin));

        var history = new PresentListVO();
        PresentBoxProxy.GetReceiveHistoryList_Call(1, history);
        session.Until(PresentBoxProxy.m_GetReceiveHistoryList);
        Assert.Equal((2, "N"), (history.total_count, history.presents[0].receive_status));

        // Reads the count from the store and not from SVO, so it is what the server saved. A
        // player who has none yet counts as 0.
        int Oil() => new Player(session.Server.Store, 1).Get<ItemBox>().Counts.GetValueOrDefault("itm30001");
    }

    /// <summary>Whoever comes again brings a wick for the next rank, a large one if they are rare.</summary>
    [Theory]
    [InlineData("c00690", "itm40001")]
    [InlineData("c00440", "itm40002")]
    public void Who_comes_again_brings_a_wick(string person, string wick)
    {
        using var session = new PlayerSession();
        foreach (var wicks in new[] { 0, 1, 2 })
        {
            // Each round replaces the whole box with one present under a new id: 7, 8, then 9.
            var box = new PresentBox { Waiting = [new() { Id = 7 + wicks, Reward = $"H:{person}:1" }] };
            new Player(session.Server.Store, 1).Set(box);
            Load(session);
            PresentBoxProxy.ReceivePresent_Call([7 + wicks], new PresentBoxUICtrl());
            session.Until(PresentBoxProxy.m_ReceivePresent);
            // The first arrival brings no wick, the second one, the third two, so the count equals
            // the loop's number. Nothing is loaded again after receiving, so that call itself has
            // to bring the new count to the game. The fallback to 0 is for a wick that isn't in
            // the list yet.
            Assert.Equal((wicks, 0), (ItemBoxProxy.GetItemVoInfo(wick)?.cnt ?? 0, SVO.user_data.soul));
        }
    }

    /// <summary>The game could not sort it in among the others.</summary>
    [Fact]
    public void A_tool_that_an_update_took_away_leaves_the_box_unseen()
    {
        using var session = new PlayerSession();
        new Player(session.Server.Store, 1).Set(new PresentBox { Waiting = [new() { Id = 7, Reward = "A:gone:1" }, new() { Id = 8, Reward = "A:r00001:1" }] });
        Load(session);
        var screen = new PresentBoxUICtrl();
        PresentBoxProxy.ReceivePresent_Call([7, 8], screen);
        session.Until(PresentBoxProxy.m_ReceivePresent);
        // Both presents count as received, but only r00001 reaches the screen's list.
        Assert.Equal([7, 8], screen.success_present_id);
        Assert.Equal("r00001", Assert.Single(screen.accessoryList.accessory).accessory_id);
    }

    [Fact]
    public void A_save_of_an_older_version_still_loads()
    {
        using var session = new PlayerSession();
        // Written as raw JSON under the type's name, not through Set, so it can hold a field like
        // Gone and leave others out. The 150 Exp have to come out as rank 2.
        session.Server.Store.Write(1, nameof(Profile), """{"Name":"むかしの人","Exp":150,"Gone":true}""");
        session.Server.Store.Write(1, nameof(ItemBox), """{"Counts":{"itm30001":1}}""");
        Load(session);
        Assert.Equal(("むかしの人", 2, 1), (SVO.user_data.user_name, SVO.user_data.rank, SVO.item_list.items.Count));

        ItemBoxProxy.QuestKeyRecovery("itm30001", 1, null, null);
        session.Until(ItemBoxProxy.m_QuestKeyRecovery);
        // A used up item stays in the list with a count of 0. The second try therefore finds the
        // entry but nothing to spend, and Until is given the error that has to come.
        Assert.Equal((true, 0), (SVO.user_data.quest_key!.curr >= 30, SVO.item_list.items[0].cnt));
        ItemBoxProxy.QuestKeyRecovery("itm30001", 1, null, null);
        session.Until(ItemBoxProxy.m_QuestKeyRecovery, "errors.itembox.shortitem");
    }
}
