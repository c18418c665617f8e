/*
 * Sends people out on requests with the game's own proxies against a real server, and checks
 * times, fees, rewards, letters and who stands in for the favourite. A call is started on a proxy,
 * session.Until waits for it and may name the error it should end with, and the answer is then
 * read from the static SVO. Where a state can't be reached by playing, a test writes the player's
 * books in the store directly and loads again, as SVO knows nothing of it before.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server.</summary>
public sealed class RequestServerTests : Stage
{
    const string Seeking = "rt00001";

    /// <summary>
    /// The three answers fill what the tests read from SVO: the player, the characters and the
    /// requests. It is called again whenever the server's view has to replace the game's.
    /// </summary>
    static void Load(PlayerSession session)
    {
        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
        RequestProxy.List();
        session.Until(RequestProxy.m_List);
    }

    /// <summary>
    /// The slot is looked up by its number, because the list holds only places in use: somebody
    /// sent to place 2 can be at index 0. It throws if the start failed.
    /// </summary>
    static RequestSlotVO Send(PlayerSession session, int slot, string type, string id, string group)
    {
        RequestProxy.Start(slot, type, id, group, null);
        session.Until(RequestProxy.m_Start);
        return SVO.request_slots.Find(place => place.slot_no == slot)!;
    }

    static int CountLetters(PlayerSession session)
    {
        MemberProxy.GetMypageData();
        session.Until(MemberProxy.m_GetMypage);
        return SVO.m_NewsCnt;
    }

    [Fact]
    public void Somebody_is_away_comes_back_once_and_is_paid_once()
    {
        var clock = new SetClock("2026-05-13 03:00:00");
        Clock.Use(clock);
        using var session = new PlayerSession(time: clock);
        Load(session);
        Assert.Equal((4, 19, "new"),
            (SVO.request_types.Count, SVO.request_types.Sum(static type => type.requests.Count), SVO.request_types[0].requests[1].flag));

        // Shizuku likes what the sea brings.
        var slot = Send(session, 1, Seeking, "02", "c02350");
        Assert.Equal((RequestSlotVO.STATUS_REQUESTING, 120 * 60_000L, 12), (slot.status, slot.to_time - slot.from_time, slot.return_fee_silver_coin));
        // Each row breaks one rule: place 1 is taken, request 02 is already under way, c02350 is
        // away, and place 3 isn't open to this account.
        foreach (var (place, id, group) in new[] { (1, "01", "c01630"), (2, "02", "c01630"), (2, "01", "c02350"), (3, "01", "c01630") })
        {
            RequestProxy.Start(place, Seeking, id, group, null);
            session.Until(RequestProxy.m_Start, "errors.parameter.invalid");
        }
        RequestProxy.Pickup(slot.request_no);
        session.Until(RequestProxy.m_Pickup, "errors.parameter.invalid");
        // The story on the way is answered once.
        Assert.Equal("ev09010200", slot.scenario_id);
        // The first answer is accepted, the second refused by name.
        foreach (var refusal in new[] { null, "errors.request.already_supported" })
        {
            RequestProxy.Support(slot.request_no, 0);
            session.Until(RequestProxy.m_Support, refusal);
        }
        Load(session);
        Assert.True(SVO.chara_list.GetCharaVOByCharaGroupId("c02350")!.is_salvage);
        RequestProxy.Check();
        session.Until(RequestProxy.m_Check);
        Assert.Equal((slot.to_time, "シズクが依頼から帰ってきましたよ。"),
            (LocalPushManager.m_NotificationDatas["ID_REQUEST_SLOT_1"].Unixtime, LocalPushManager.m_NotificationDatas["ID_REQUEST_SLOT_1"].Message));

        // Exactly the 120 minutes of the request pass, so the moment of return already counts as
        // completed. The check then also takes the planned notification away.
        clock.Time += TimeSpan.FromMinutes(120);
        RequestProxy.Check();
        session.Until(RequestProxy.m_Check);
        Assert.Equal(RequestSlotVO.STATUS_COMPLETED, SVO.request_slots[0].status);
        Assert.DoesNotContain("ID_REQUEST_SLOT_1", LocalPushManager.m_NotificationDatas.Keys);
        // Both are read before the pickup: it has to bring 1000 copper and use up the letter that
        // told of the return.
        var (copper, letters) = (SVO.user_data.copper_coin, CountLetters(session));
        RequestProxy.Pickup(slot.request_no);
        session.Until(RequestProxy.m_Pickup);
        Assert.Equal(letters - 1, CountLetters(session));
        var result = SVO.request_result;
        Assert.Equal(["itm10001", "itm20013"], result.pickup_reward.OfType<ItemRewardVO>().Select(static item => item.item_id));
        Assert.Equal((RequestResultVO.SUCCESS_DEGREE_EXCELLENT, copper + 1000, 240L),
            (result.success_degree, SVO.user_data.copper_coin, result.grown_chara.trust_exp_after - result.grown_chara.trust_exp_before));
        // A second pickup is refused, and the reload shows that the server didn't pay again
        // either.
        RequestProxy.Pickup(slot.request_no);
        session.Until(RequestProxy.m_Pickup, "errors.parameter.invalid");
        Load(session);
        Assert.Equal((copper + 1000, false, "cleared"),
            (SVO.user_data.copper_coin, SVO.chara_list.GetCharaVOByCharaGroupId("c02350")!.is_salvage, SVO.request_types[0].requests[1].flag));
    }

    /// <summary>Her way, what she wears and where she stands went with an update of the tables.</summary>
    [Fact]
    public void Whoever_left_before_an_update_comes_home()
    {
        using var session = new PlayerSession();
        Load(session);
        var player = new Player(session.Server.Store, SVO.user_id);
        var (roster, tools) = (player.Get<Roster>(), player.Get<AccessoryBox>());
        roster.People.ForEach(static person => person.Background = "gone");
        tools.Accessories.ForEach(static owned => owned.Kind = "gone");
        player.Set(roster);
        player.Set(tools);
        // The errand is written into the book directly, since no start would accept an id that the
        // tables don't know. Picking it up must still free the person, and after the next log-in
        // the unknown background becomes the default and the accessory slots are empty.
        player.Set(new RequestBook { Errands = [new() { No = 1, Slot = 1, Type = Seeking, Id = "gone", Group = "c02350" }] });
        RequestProxy.Pickup(1);
        session.Until(RequestProxy.m_Pickup);
        session.LogIn("first");
        Load(session);
        var person = SVO.chara_list.GetCharaVOByCharaGroupId("c02350")!;
        Assert.Equal((false, person.m_chara_mast_VO!.default_bg), (person.is_salvage, person.background_id));
        Assert.All(person.slot, static slot => Assert.Equal(0, slot.accessory_uqid));
    }

    [Fact]
    public void Who_is_called_back_brings_nothing_and_who_takes_the_coach_costs_what_was_told()
    {
        using var session = new PlayerSession();
        Load(session);
        var (silver, gold) = (SVO.user_data.silver_coin, SVO.user_data.gold_coin);
        var slot = Send(session, 2, Seeking, "02", "c02350");
        RequestProxy.Abort(slot.request_no);
        session.Until(RequestProxy.m_Abort);
        // She can leave again at once, and as only 24 silver are missing at the end, calling her
        // back cost nothing. The coach takes either 24 silver or 3 gold, here the silver.
        slot = Send(session, 2, Seeking, "04", "c02350");
        Assert.Equal((24, 3), (slot.return_fee_silver_coin, slot.return_fee_gold_coin));
        RequestProxy.TimeReduction(slot.request_no, SVO.CURRENCY_SILVER);
        session.Until(RequestProxy.m_TimeReduction);
        Assert.Equal((silver - 24, gold, "itm10003"), (SVO.user_data.silver_coin, SVO.user_data.gold_coin, SVO.request_result.pickup_reward[0].m_RewardId));

        var purse = new Player(session.Server.Store, 1).Get<Purse>();
        // Without gold the 3 can't be paid: the call fails and she stays on her way.
        purse.Gold = 0;
        new Player(session.Server.Store, 1).Set(purse);
        slot = Send(session, 2, Seeking, "04", "c02350");
        RequestProxy.TimeReduction(slot.request_no, SVO.CURRENCY_GOLD);
        session.Until(RequestProxy.m_TimeReduction, "errors.member.shortgoldcoin");
        Load(session);
        Assert.Equal(RequestSlotVO.STATUS_REQUESTING, SVO.request_slots[0].status);
    }

    [Fact]
    public void Who_set_out_under_a_clock_that_was_ahead_is_back_once_it_is_right()
    {
        var clock = new SetClock("2027-05-13 03:00:00");
        Clock.Use(clock);
        using var session = new PlayerSession(time: clock);
        Load(session);
        var slot = Send(session, 1, Seeking, "02", "c02350");
        // Her return now lies about a year ahead. The server must treat her as back instead of
        // letting her wait for it, and the time left must be zero.
        clock.Time = clock.Time.AddYears(-1);
        RequestProxy.Check();
        session.Until(RequestProxy.m_Check);
        Assert.Equal((RequestSlotVO.STATUS_COMPLETED, TimeSpan.Zero),
            (SVO.request_slots[0].status, TimeUtil.GetRemainTimeFromServerTime(SVO.request_slots[0].to_time)));
        RequestProxy.Pickup(slot.request_no);
        session.Until(RequestProxy.m_Pickup);
    }

    /// <summary>Also among letters that came in between, and of somebody who set out under a clock that was ahead.</summary>
    [Fact]
    public void Letters_tell_when_everybody_came_back_however_late_the_player_comes()
    {
        var clock = new SetClock("2027-05-13 03:00:00");
        Clock.Use(clock);
        using var session = new PlayerSession(AccountStart.Advanced, time: clock);
        Load(session);
        Send(session, 1, Seeking, "01", "c00570");
        clock.Time = clock.Time.AddYears(-1);
        // These two leave under the right clock, so their own return times hold. The first left
        // under the wrong one.
        var (late, early) = (Send(session, 2, Seeking, "04", "c02350").to_time, Send(session, 3, Seeking, "02", "c01630").to_time);
        // A letter one millisecond before the later return shows that the list is ordered by time
        // and not by kind.
        new Player(session.Server.Store, 1).Set(new NewsBook { Letters = [new() { Id = 500, About = "FL:10002:ヨネ", Received = late - 1 }] });
        clock.Time += TimeSpan.FromDays(2);
        NewsboxProxy.NoticeListCall();
        session.Until(NewsboxProxy.NoticeListProxy);
        // Newest first: the return of 01 still lies in the future and is told as of now, 04 and 02
        // carry the times when they came back, not when the list was asked for, and ヨネ falls
        // between them.
        Assert.Equal([("01", clock.Time.ToUnixTimeMilliseconds()), ("04", late), ("ヨネ", late - 1), ("02", early)],
            SVO.m_NewsVO.notice_list.Select(static letter => (letter.notice_info[2], letter.receive_time)));
        Assert.Equal(4, SVO.m_NewsVO.GetCountByUnread());
    }

    /// <summary>Five people, who all go out, one after the other; the guide greets when nobody is left.</summary>
    [Fact]
    public void Game_and_server_name_the_same_person_in_place_of_the_favourite()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        var player = new Player(session.Server.Store, 1);
        var roster = player.Get<Roster>();
        var favorite = roster.Favorites[Characters.MainFavorite];
        // True sorts before false, so the favourite is kept for certain and four others fill up
        // the five.
        roster.People = [.. roster.People.OrderByDescending(person => person.Group == favorite).Take(5)];
        player.Set(roster);
        Load(session);
        string StandIn()
        {
            // This is whom the game chose by itself after the last start or return. Loading puts
            // the server's choice in its place, and the two must agree. An empty id means that the
            // favourite is at home.
            var chosen = SVO.user_data.substitute_chara_id;
            Load(session);
            Assert.Equal(chosen, SVO.user_data.substitute_chara_id);
            return chosen;
        }
        string Return(RequestSlotVO slot)
        {
            RequestProxy.Abort(slot.request_no);
            session.Until(RequestProxy.m_Abort);
            return StandIn();
        }

        Assert.Equal("", StandIn());
        var first = Send(session, 1, Seeking, "01", favorite);
        var last = first;
        // Each round sends away whoever is standing in, so that another has to be found, until all
        // five are out and the guide's id comes up.
        for (var place = 2; place <= 5; place++)
            last = Send(session, place, Seeking, $"0{place}", CharaVO.SerchFrom_chara_id(StandIn())!.chara_group_id);
        Assert.Equal(game_const_mast_Proxy.Get_string("NAVI_CHARA_ID"), StandIn());
        // The first to return stands in at once, and the favourite's return ends it.
        Assert.Equal(last.chara_id, Return(last));
        Assert.Equal("", Return(first));
    }

    /// <summary>Also in a save that doesn't know yet who does, and the same person after every start of the game. Another one may be tired.</summary>
    [Fact]
    public void Somebody_at_home_stands_in_for_the_favourite()
    {
        using var session = new PlayerSession();
        Load(session);
        Send(session, 1, Seeking, "01", "c00570");
        var player = new Player(session.Server.Store, 1);
        var book = player.Get<RequestBook>();
        book.StandIn = "";
        player.Set(book);
        Load(session);
        var first = SVO.user_data.substitute_chara_id;
        Assert.True(first is "c01630" or "c02350", first);

        var slot = Send(session, 2, Seeking, "02", first);
        var second = SVO.user_data.substitute_chara_id;
        Assert.Equal(first == "c01630" ? "c02350" : "c01630", second);
        RequestProxy.Abort(slot.request_no);
        session.Until(RequestProxy.m_Abort);
        Load(session);
        Assert.Equal(second, SVO.user_data.substitute_chara_id);

        var profile = player.Get<Profile>();
        profile.Days = 4;
        player.Set(profile);
        MemberProxy.DailyLogin();
        session.Until(MemberProxy.m_DailyLogin);
        // The tired one is at home too, but isn't the one who stands in now.
        Assert.Equal(first, SVO.user_data.today_fatigue_chara_id);
    }

    /// <summary>Gifts lie in no chest of a quest.</summary>
    [Fact]
    public void Who_looks_for_a_gift_hears_of_the_requests_that_bring_it()
    {
        using var session = new PlayerSession();
        DropLocationVO? places = null;
        DropProxy.DropLocation("itm20011", found => places = found);
        session.Until(DropProxy.m_DropLocation);
        // The list of quests is there but empty, while two requests of rt00004 bring the item.
        Assert.Empty(places!.drop_quest_location_list!);
        Assert.Equal(["rt00004-02", "rt00004-05"], places.drop_request_location_list!.Select(static place => $"{place.request_type_id}-{place.request_id}"));
    }
}
