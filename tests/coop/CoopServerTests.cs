/*
 * Sends the game's own coop requests to the session's server and checks which rooms are found, who
 * may fight and what is paid and won. There is one session for several players: whoever stands in
 * the static SVO and SA is the one who asks, so a LogIn or Member.Act comes before a change of
 * speaker. A proxy call merely begins a request; session.Until waits for its end and for the error
 * it should bring, or none. The usual path is Enter, CreateRoom, Start, Ready and Finish, each
 * needing the number or the state that the one before it left.
 */
using Tomoshibi.Backend;
using static Tomoshibi.QuestEventCommonMenuCtrl;

namespace Tomoshibi.Tests;

/// <summary>What the game server believes of a room, and what it gives its members.</summary>
public sealed class CoopServerTests : Stage
{
    const string NoRoom = "errors.battlestart.nosuchroom", NoFight = "errors.register.nosuchcoopquest";

    readonly PlayerSession session = new(AccountStart.Advanced);
    readonly QuestVO quest = new() { chapter_id = "e02201", quest_id = "q00001" };

    public override void Dispose()
    {
        // The party is static and would outlive this test, so it is cleared before the next one
        // can find it.
        SVO.battle_coop_party = null;
        session.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Whoever_wants_the_same_is_found_and_every_member_pays_and_wins_once()
    {
        var first = Enter("first player", create: true);
        var room = 0L;
        CoopQuestProxy.CreateRoom(quest, "ev0022", JoinMutual.ACCEPT_OTHER, number => room = number, null);
        session.Until(CoopQuestProxy.m_CreateRoom);
        // The one who opened the room is asking here, and his own room isn't offered to him.
        Assert.Null(Search(quest));

        session.LogIn("stranger");
        Assert.Equal(["room"], Search(quest)!);
        Assert.Null(Search(new() { chapter_id = "e02201", quest_id = "q00002" }));
        // The stranger shares no friendship with the first player, so a search among friends
        // passes over a room that is open to everybody.
        Assert.Null(Search(quest, JoinMutual.DECLINE_OTHER));
        var second = Enter("second player", create: false);
        // Enter left the second player as the one who asks, and the start is refused although the
        // party names the first as leader. The same call passes below, once the first acts.
        Start(room, NoRoom, first, second);

        first.Act();
        var fight = Start(room, null, first, second);
        Assert.Null(Search(quest));
        session.LogIn("late");
        // The latecomer has the right number of the fight but wasn't among the members it was
        // started with.
        Ready(fight, NoFight);

        // The second player asks twice, as after a lost answer, and must get the same boxes again.
        // ToList makes the calls run here and in this order, which leaves the second player acting
        // for the Finish that follows.
        var tokens = new[] { first, second, second }.Select(member =>
        {
            member.Act();
            Ready(fight, null);
            return string.Join(' ', SVO.m_QuestStartResponseVO.drop!.Select(static box => box.drop_token));
        }).ToList();
        Assert.Single(tokens.Distinct());
        Assert.Equal((130, 1), Finish(null));
        // The same win can't be handed in twice.
        Finish(NoFight);
        first.Act();
        var trefoils = Trefoils();
        // One point below rank 81, so that the win carries him over. The table then spans ranks 81
        // to 82, and 141 is left to him where the second player kept 130.
        SetExp(first, Members.Ranks.StartOf(81) - 1);
        Assert.Equal((141, 1), Finish(null));
        Assert.Equal([Members.Ranks.StartOf(81), Members.Ranks.StartOf(82)], SVO.user_data.exp_table);
        // The boxes in SVO are from the second player's last Ready. They serve for the first as
        // well, since the tokens were the same for both.
        Assert.Equal(trefoils + SVO.m_QuestStartResponseVO.drop!.Count(static box => box.rarity == BoxRarity.NORMAL), Trefoils());

        DailyMissionProxy.DailyMissionListCall();
        session.Until(DailyMissionProxy.DailyMissionListProxy);
        AchievementProxy.AchievementListCall(false);
        session.Until(AchievementProxy.AchievementListProxy);
        Assert.Contains("dm007", SVO.dailyMission_list.GetCleardMissionIdList());
        Assert.Contains("ac_coop_1_1", SVO.achievement_list.GetCleardMissionIdList());

        int Trefoils() => session.Server.Exclusively(() => new Player(session.Server.Store, first.Id).Get<ItemBox>().Counts["itm70004"]);
    }

    [Fact]
    public void Two_who_search_in_the_same_moment_don_t_wait_in_two_rooms()
    {
        var first = Enter("first player", create: true);
        Assert.Null(Search(quest));

        session.LogIn("second player");
        List<string>? found = null;
        // The search is sent but not awaited. It has to be still open at the server when the first
        // player announces his room, and that room must then be its answer.
        CoopQuestProxy.SearchRoomList(quest, "ev0022", JoinMutual.ACCEPT_OTHER, names => found = names, null);
        first.Act();
        CoopQuestProxy.CreateRoom(quest, "ev0022", JoinMutual.ACCEPT_OTHER, null, null);
        session.Until(CoopQuestProxy.m_CreateRoom);
        session.Until(CoopQuestProxy.m_SearchRoomList);
        Assert.Equal(["room"], found!);
    }

    [Fact]
    public void A_search_that_lasts_into_the_next_day_belongs_to_that_day()
    {
        var clock = (SetClock)session.Server.Options.Time;
        var tomorrow = GameDay.Of(clock.Time) + 1;
        clock.Time = GameDay.StartOf(tomorrow) - TimeSpan.FromSeconds(1);
        session.LogIn("first player");
        Assert.Null(Search(quest));
        session.LogIn("second player");
        CoopQuestProxy.SearchRoomList(quest, "ev0022", JoinMutual.ACCEPT_OTHER, null, null);
        // Real time, not the server's: the request needs a moment to arrive while the clock still
        // shows the old day. Moving the clock at once could let the whole search fall into the new
        // day and prove nothing.
        Thread.Sleep(200);
        clock.Time += TimeSpan.FromSeconds(5);
        session.Until(CoopQuestProxy.m_SearchRoomList);
        Assert.Equal(tomorrow, session.Server.Exclusively(() => new Player(session.Server.Store, SVO.user_id).Get<DailyBook>().Day));
    }

    [Fact]
    public void Whoever_only_goes_on_searching_holds_up_nobody_else()
    {
        Assert.Null(Search(quest));
        var restless = SVO.user_id;
        session.LogIn("second player");
        CoopQuestProxy.SearchRoomList(quest, "ev0022", JoinMutual.ACCEPT_OTHER, null, null);
        var clock = (SetClock)session.Server.Options.Time;
        // The server's clock stands still unless it is moved here. Each turn adds a second to it
        // and about 20 real milliseconds, so the limit of 500 turns is over eight minutes for the
        // server and some ten seconds for the test.
        for (var second = 0; !CoopQuestProxy.m_SearchRoomList.m_callback_task_finish; second++)
        {
            Assert.True(second < 500, "no answer");
            clock.Time += TimeSpan.FromSeconds(1);
            session.Server.Exclusively(() =>
            {
                // Puts the restless player on the board anew with the present time, as if he
                // searched once a second. The second player's search has to end in spite of it.
                session.Server.Board.Expect(new(0, "", "ev0022", "e02201-q00001", 1, restless), clock.Time);
                return true;
            });
            Step();
            Thread.Sleep(20);
        }
    }

    [Fact]
    public void Who_is_of_another_light_or_has_not_come_far_enough_stays()
    {
        quest.quest_id = "q00002";
        var member = Enter("player", create: true);
        var room = 0L;
        CoopQuestProxy.CreateRoom(quest, "ev0022", JoinMutual.ACCEPT_OTHER, number => room = number, null);
        session.Until(CoopQuestProxy.m_CreateRoom);
        // The start itself passes; it is Ready that looks at the character, c00570 for every
        // member that Describe makes, and refuses it for this quest.
        Ready(Start(room, null, member), "errors.chara.coopnotavailable");

        // One point short of rank 5, and the search itself is refused.
        SetExp(member, Members.Ranks.StartOf(5) - 1);
        CoopQuestProxy.SearchRoomList(quest, "ev0022", JoinMutual.ACCEPT_OTHER, null, null);
        session.Until(CoopQuestProxy.m_SearchRoomList, "errors.battlestart.notavailablequest");
    }

    [Fact]
    public void Whoever_leads_next_goes_on_with_the_fight_that_has_begun()
    {
        var first = Enter("first player", create: true);
        var room = 0L;
        CoopQuestProxy.CreateRoom(quest, "ev0022", JoinMutual.ACCEPT_OTHER, number => room = number, null);
        session.Until(CoopQuestProxy.m_CreateRoom);
        var second = Enter("second player", create: false);
        first.Act();
        var fight = Start(room, null, first, second);

        first.Net.LeaveRoom(null, null);
        // Leaving takes a while to reach the server. The new leader must not claim the room while
        // the old one is still counted in it.
        Until(() => session.Server.Rooms.AccountsIn("room").SequenceEqual([second.Id]));
        second.Act();
        CoopQuestProxy.CoopChangeOwner(room, first.Id, null, null);
        session.Until(CoopQuestProxy.m_CoopChangeOwner);
        // The same number comes back: the start finds the running fight and doesn't open a second
        // one.
        Assert.Equal(fight, Start(room, null, second));
        Assert.Null(Search(quest));
        Ready(fight, null);
    }

    [Fact]
    public void A_room_for_friends_is_found_by_friends_and_none_by_whoever_wants_his_peace()
    {
        var first = Enter("first player", create: true);
        CoopQuestProxy.CreateRoom(quest, "ev0022", JoinMutual.DECLINE_OTHER, null, null);
        session.Until(CoopQuestProxy.m_CreateRoom);

        session.LogIn("friend");
        var friend = SVO.user_id;
        Follow(first.Id);
        // Following in one direction is not enough. The room is found after the first player
        // follows back.
        Assert.Null(Search(quest, JoinMutual.DECLINE_OTHER));
        first.Act();
        Follow(friend);
        session.LogIn("friend");
        Assert.Equal(["room"], Search(quest)!);
        Assert.Equal(["room"], Search(quest, JoinMutual.DECLINE_OTHER)!);
        session.LogIn("stranger");
        Assert.Null(Search(quest));

        first.Act();
        // The same room is announced again, now for everybody. It must be found by a friend who
        // wants friends alone as well as by a stranger, until that stranger blocks its owner.
        CoopQuestProxy.CreateRoom(quest, "ev0022", JoinMutual.ACCEPT_OTHER, null, null);
        session.Until(CoopQuestProxy.m_CreateRoom);
        session.LogIn("friend");
        Assert.Equal(["room"], Search(quest, JoinMutual.DECLINE_OTHER)!);
        session.LogIn("stranger");
        Assert.Equal(["room"], Search(quest)!);
        FollowProxy.Block_Call(first.Id);
        session.Until(FollowProxy.m_Block);
        Assert.Null(Search(quest));
    }

    /// <summary>
    /// Writes to the server's store directly, whoever is acting at the time. The returned value has
    /// no meaning.
    /// </summary>
    void SetExp(Member member, long exp) => session.Server.Exclusively(() =>
    {
        var player = new Player(session.Server.Store, member.Id);
        var profile = player.Get<Profile>();
        profile.Exp = exp;
        player.Set(profile);
        return true;
    });

    void Follow(long player)
    {
        FollowProxy.Follow(player, (int)FollowProxy.FollowBy.SearchId);
        session.Until(FollowProxy.m_Follow);
    }

    sealed record Member(PhotonNetworkCtrl Net, string Session, int Id)
    {
        /// <summary>
        /// The three belong together: with one of them left over from another player, a request
        /// would mix two people. It changes who asks without logging in again.
        /// </summary>
        public void Act() => (SA.m_PhotonNetworkCtrl, SVO.session, SVO.user_id) = (Net, Session, Id);
    }

    /// <summary>
    /// Leaves the new player as the one who asks. The room has one fixed name, so somebody must
    /// have created it before another joins; the wait ends when the connection to the room stands.
    /// </summary>
    Member Enter(string name, bool create)
    {
        session.LogIn(name);
        var member = new Member(new Node(name).Add<PhotonNetworkCtrl>(), SVO.session!, SVO.user_id);
        member.Net.Run(() => _ = create ? member.Net.CreateRoom("room", null, null) : member.Net.JoinRoom("room", null, null), null);
        Until(() => member.Net.SuccessConnectRoom);
        return member;
    }

    /// <summary>
    /// Null when the answer brings no list. The player who asks is whoever acts at the moment.
    /// </summary>
    List<string>? Search(QuestVO wanted, JoinMutual scope = JoinMutual.ACCEPT_OTHER)
    {
        List<string>? found = null;
        CoopQuestProxy.SearchRoomList(wanted, "ev0022", scope, names => found = names, null);
        session.Until(CoopQuestProxy.m_SearchRoomList);
        return found;
    }

    /// <summary>
    /// The first member is described as the leader and the others as his company, but the request
    /// comes from whoever is acting, who may be somebody else. The result stays 0 if no number
    /// arrives, as when an error is expected.
    /// </summary>
    long Start(long room, string? error, params Member[] members)
    {
        SVO.battle_coop_party = new() { player = Describe(members[0]), sub_players = [.. members.Skip(1).Select(Describe)] };
        var fight = 0L;
        CoopQuestProxy.CoopQuestStart(room, number => fight = number, null);
        session.Until(CoopQuestProxy.m_CoopQuestStart, error);
        return fight;

        static CoopPlayerVO Describe(Member member) => new() { user_id = member.Id, chara = new() { chara_group_id = "c00570" } };
    }

    void Ready(long fight, string? error)
    {
        CoopQuestProxy.CoopQuestReady(fight, null, null);
        session.Until(CoopQuestProxy.m_CoopQuestReady, error);
    }

    /// <summary>The oil that is left, and how many fights together the player has had.</summary>
    (int, int) Finish(string? error)
    {
        // After an expected error the response in SVO may still be an earlier one, so the pair is
        // worth reading after a success alone.
        SVO.m_QuestRegisterBattleVO = new() { m_QuestResult = QuestRegisterBattleVO.RESULT_CLEAR, m_MissionClear = [true, false, false], m_ClearTime = 60_000 };
        CoopQuestProxy.CoopQuestRegister();
        session.Until(CoopQuestProxy.m_CoopQuestRegister, error);
        return (SVO.m_QuestRegisterResponseVO.quest_key?.curr ?? 0,
            session.Server.Exclusively(() => new Player(session.Server.Store, SVO.user_id).Get<Deeds>().Of(Deed.Coop)));
    }
}
