/*
 * Plays events against the game server and checks when they are open, what they cost and what they
 * give. Load fetches the lists that the game keeps in SVO, Event picks one of them by its type,
 * and Fight sends the start and the end of a battle. Where the hour matters, one clock is given
 * both to Clock and to the session, so that moving it moves both sides. Through Player a test
 * reads or writes the account's books in the store, past the game.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Events open and close, and each takes and gives what is its own.</summary>
public sealed class EventServerTests : Stage
{
    /// <summary>Noon in Japan on a day of that week in May.</summary>
    static SetClock Noon(int day) => new($"2026-05-{day:D2} 03:00:00");

    static void List(PlayerSession session)
    {
        QuestProxy.List(null, null);
        session.Until(QuestProxy.m_List);
    }

    /// <summary>
    /// Wants exactly one event of the type. On a Sunday the list can hold the same type twice, for
    /// this week and the next, and then Single throws.
    /// </summary>
    static EventChapterListVO Event(string type) => SVO.event_chapters.Single(entry => entry.event_type == type);

    /// <summary>
    /// With an error named, the start has to be refused with it and nothing is reported. Otherwise
    /// whileAway runs between start and end, which lets time pass in the middle of a battle, and
    /// shades is what the game reports of its enemies.
    /// </summary>
    static void Fight(PlayerSession session, QuestVO quest, string? error = null, int party = 1,
        Action? whileAway = null, List<Dictionary<string, object?>>? shades = null)
    {
        SVO.battle_helper = null;
        SVO.battle_quest = quest;
        // This is the default party itself and no copy, so the number set in the next line stays
        // with it.
        SVO.battle_party = SVO.party_list.default_party!;
        SVO.battle_party.party_no = party;
        QuestProxy.QuestStart(false, "", null, false);
        session.Until(QuestProxy.m_QuestStart, error);
        if (error is not null)
            return;
        whileAway?.Invoke();
        // Each battle is won in 61 seconds with all three missions done; a test changes nothing
        // but the enemies.
        SVO.m_QuestRegisterBattleVO = new()
        {
            m_QuestResult = QuestRegisterBattleVO.RESULT_CLEAR, m_MissionClear = [true, true, true], m_ClearTime = 61_000, m_Enemy = shades ?? []
        };
        QuestProxy.QuestRegister();
        session.Until(QuestProxy.m_QuestRegister);
    }

    /// <summary>
    /// Fight needs the parties, and the tests compare people, accessories and balances, so these
    /// lists are fetched once at the start. Tests that look at the events alone call List instead.
    /// </summary>
    static void Load(PlayerSession session)
    {
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
        PartyProxy.List(null, null, false);
        session.Until(PartyProxy.m_List);
        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        ItemBoxProxy.List();
        session.Until(ItemBoxProxy.m_List);
        AccessoryProxy.List();
        session.Until(AccessoryProxy.m_List);
        List(session);
    }

    /// <summary>Those of tomorrow are known today, and still closed.</summary>
    [Theory]
    [InlineData(11, "S E1 E3 E6 U P P2 G T1 T2 T3", "E5")]
    [InlineData(13, "S C E1 E2 E3 E5 E6 U P P2 G T1 T2 T3", "")]
    [InlineData(14, "C E1 E2 E3 E5 E6 U P P2 T1 T2 T3", "E4")]
    [InlineData(17, "E2 E4 E6 U P P2 T2 T3", "S E1 E3 E6 U P P2 G T1 T2")]
    public void The_week_has_its_events(int day, string open, string tomorrow)
    {
        // The cases run from a Monday to the Sunday of that week. On Sunday some types, such as E6
        // and U, stand in both strings: this week's is still open and next week's is already
        // listed.
        var time = Noon(day);
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        List(session);
        Assert.Equal(open, string.Join(' ', SVO.event_chapters.Where(static entry => entry.IsInEventTime()).Select(static entry => entry.event_type)));
        Assert.Equal(tomorrow, string.Join(' ', SVO.event_chapters.Where(static entry => !entry.IsInEventTime()).Select(static entry => entry.event_type)));
    }

    /// <summary>Saturday's thread lies in plain boxes, and still in the golden ones where it belongs.</summary>
    [Fact]
    public void Boxes_of_an_event_are_told_as_they_were_found()
    {
        var time = Noon(16);
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        // Sets the number of boxes that a battle brings; sixty are enough for three kinds to turn
        // up among them.
        new Player(session.Server.Store, 1).Set(new QuestBook { Boxes = 60 });
        Load(session);
        Fight(session, Event("S").chapter[0].quest[1][0]);
        var found = SVO.m_QuestStartResponseVO.drop!.ConvertAll(static box => (int)box.rarity);
        Assert.Equal((60, 3), (found.Count, found.Distinct().Count()));
        // Other rewards may come before the boxes, so the last sixty are compared, in the order in
        // which the start told them.
        Assert.Equal(found, SVO.m_QuestRegisterResponseVO.drop_reward.TakeLast(60).Select(static reward => (int)reward.box_rarity));
    }

    /// <summary>Whoever set out in time may come home after the event; the reward waits until it is taken.</summary>
    [Fact]
    public void An_events_missions_count_what_began_while_it_ran()
    {
        var time = Noon(14);
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        Load(session);
        for (var i = 0; i < 2; i++)
        {
            Fight(session, Event("E3").chapter[0].quest[1][i]);
            // A quest shows up in the list once the one before it has been won, so the list is
            // fetched again before the next index is used.
            List(session);
        }
        // The third battle begins while the event runs and ends a day later; it still completes
        // the mission.
        Fight(session, Event("E3").chapter[0].quest[1][2], whileAway: () => time.Time += TimeSpan.FromDays(1));
        Assert.Equal(["ac_ea00012_1_1"], Missions());
        // A finished mission stays among the cleared ones until its reward is fetched, and then
        // leaves them.
        AchievementProxy.AchievementReceiveRewardCall("ac_ea00012_1_1");
        session.Until(AchievementProxy.AchievementReceiveProxy);
        Assert.Empty(Missions());

        List<string> Missions()
        {
            AchievementProxy.EventAchievementListCall();
            session.Until(AchievementProxy.EventAchievementListProxy);
            // An event without a list of missions counts as having none finished.
            return SVO.event_achievement_list.Find(static list => list.event_achievement_control_id == "ea00012")?.GetCleardMissionIdList() ?? [];
        }
    }

    [Fact]
    public void A_story_event_counts_points_and_its_lord_wants_tickets()
    {
        using var session = new PlayerSession();
        Load(session);
        var chapters = Event("E1").chapter;
        var lord = chapters[0].free_quest[1][0];
        // The lord asks for tickets, and a new account has none.
        Fight(session, lord, "errors.battlestart.shortitem");
        Assert.Contains(chapters[1].quest[1][0].m_RewardList!, reward => reward.m_RewardId == lord.GetConsumeItemId());
        var player = new Player(session.Server.Store, SVO.user_data.user_id);
        // No boxes from here on, so that the tickets counted below are those of the first win
        // alone.
        player.Set(new QuestBook { Boxes = 0 });

        Fight(session, chapters[1].quest[1][0]);
        var result = SVO.m_QuestRegisterResponseVO;
        Assert.Equal((0, 30, 1), (result.event_point_before, result.event_point_after, result.event_point_reward.Count));
        Fight(session, lord);
        result = SVO.m_QuestRegisterResponseVO;
        // The first win brought three tickets and the lord takes all three, which is why the next
        // try is refused.
        Assert.Equal((lord.GetConsumeItemId(), 3, 0), (result.consume_item_id, result.consume_item_before_cnt, result.consume_item_after_cnt));
        Fight(session, lord, "errors.battlestart.shortitem");

        QuestProxy.EventRewardListCall(Event("E1").event_id);
        session.Until(QuestProxy.m_EventRewardListCall);
        // 30 points from the road and 100 from the lord make 130, which is enough for three steps.
        Assert.Equal((130, 3), (Event("E1").total_event_point, Event("E1").event_point_rewards.Count(static step => step.received)));
        List(session);
        // Beating the lord has opened his second difficulty, and winning the road's first quest
        // has opened its second.
        Assert.Equal([1, 2], Event("E1").chapter[0].free_quest.Keys);
        Assert.Equal(2, Event("E1").chapter[1].quest[1].Count);

        // Tickets that lay in the lord's own boxes are counted, too.
        var (book, items) = (player.Get<QuestBook>(), player.Get<ItemBox>());
        (book.Boxes, items.Counts[lord.GetConsumeItemId()]) = (9, 3);
        // Nine boxes and three tickets go straight into the store. The battle takes the three, so
        // whatever is left afterwards, from one to nine, came out of the boxes.
        player.Set(book);
        player.Set(items);
        Fight(session, lord);
        Assert.InRange(SVO.m_QuestRegisterResponseVO.consume_item_after_cnt, 1, 9);
    }

    [Fact]
    public void While_the_town_celebrates_an_events_road_takes_the_oil_that_it_names()
    {
        var time = Noon(16);
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        Load(session);
        var (chapter, before) = (Event("S").chapter[0], SVO.user_data.quest_key!.curr);
        var quest = chapter.quest[1][0];
        Assert.True(QuestPageStart.IsActPointCampaign(chapter));
        Fight(session, quest);
        // The quest names 4, but while the campaign runs only half of it, 2, is taken.
        Assert.Equal((4, 2), (quest.cost, before - SVO.user_data.quest_key.curr));
    }

    /// <summary>What begins on the last evening counts when it ends in the morning after.</summary>
    [Fact]
    public void Whoever_set_out_in_time_comes_back_in_time()
    {
        var time = Noon(16);
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        Load(session);
        // Twenty hours after noon on Saturday it is Sunday morning, and the event is over by then;
        // the thirty points are given all the same.
        Fight(session, Event("E1").chapter[1].quest[1][0], whileAway: () => time.Time += TimeSpan.FromHours(20));
        Assert.Equal((0, 30), (SVO.m_QuestRegisterResponseVO.event_point_before, SVO.m_QuestRegisterResponseVO.event_point_after));
    }

    /// <summary>Practice and lessons are free at any time: they teach, and that is all.</summary>
    [Theory]
    [InlineData("e02101", false, 10)]
    [InlineData(Quests.Practice, false, 10)]
    [InlineData(Quests.Prologue, true, 10)]
    public void What_costs_nothing_pays_once_at_most(string chapter, bool pays, int exp)
    {
        using var session = new PlayerSession(AccountStart.New);
        Load(session);
        // These chapters are started from a quest made by hand: chapter, quest and difficulty are
        // enough.
        var (copper, quest) = (SVO.user_data.copper_coin, new QuestVO { chapter_id = chapter, quest_id = "q00001", difficulty = 1 });
        for (var battle = 0; battle < 3; battle++)
            Fight(session, quest);
        // Ten points after three battles show that experience is given once. Copper is compared
        // over all three, and the prologue alone adds any.
        Assert.Equal((pays, (long)exp), (SVO.user_data.copper_coin > copper, SVO.user_data.exp));
        Assert.Empty(SVO.m_QuestRegisterResponseVO.drop_reward);
        Assert.Equal(0, SVO.m_QuestRegisterResponseVO.drop_copper_coin);
    }

    [Fact]
    public void Challenge_tickets_come_back_at_four_in_the_morning()
    {
        var time = Noon(13);
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        Load(session);
        // Three tickets a day: before and after go 3 to 2, 2 to 1 and 1 to 0, and the fourth start
        // is refused.
        for (var left = 2; left >= 0; left--)
        {
            Fight(session, Event("C").chapter[0].quest[1][0]);
            Assert.Equal((left + 1, left), (SVO.m_QuestRegisterResponseVO.challenge_ticket_before, SVO.user_data.challenge_ticket));
        }
        Fight(session, Event("C").chapter[0].quest[1][0], "errors.battlestart.shortitem");
        // Sixteen hours after noon it is exactly four in the morning, so the hour itself already
        // belongs to the new day. The list brings the new count to the game.
        time.Time += TimeSpan.FromHours(16);
        List(session);
        Assert.Equal(3, SVO.user_data.challenge_ticket);
    }

    /// <summary>Coins fall out of the wedding's guests alone, and of nobody more than a minute allows.</summary>
    [Theory]
    [InlineData("o05010", 4, 300)]
    [InlineData("o05010", 1_000_000, 1300)]
    [InlineData("o05010", -5, 100)]
    [InlineData("o00010", 4, 100)]
    public void Every_armour_that_breaks_pays(string shade, int breaks, int percent)
    {
        using var session = new PlayerSession();
        Load(session);
        Fight(session, Event("C").chapter[0].quest[1][0], shades: [new() { ["enemy_id"] = shade, ["kill_cnt"] = 3, ["break_cnt"] = breaks }]);
        var result = SVO.m_QuestRegisterResponseVO;
        // The extra copper is told apart from the drop, and both together make the percentage.
        // Four breaks triple the drop, a million are held at thirteen times, and a negative number
        // or another enemy adds nothing.
        Assert.Equal(result.drop_copper_coin * percent / 100, result.drop_copper_coin + result.drop_copper_coin_buff);
    }

    /// <summary>Games report all that stands on the road.</summary>
    [Fact]
    public void Lords_count_wherever_they_come_and_boats_never()
    {
        using var session = new PlayerSession();
        Load(session);
        Fight(session, Event("C").chapter[0].quest[1][0],
            shades: [new() { ["enemy_id"] = "o07120", ["kill_cnt"] = 1 }, new() { ["enemy_id"] = "o95010", ["kill_cnt"] = 2 }]);
        var deeds = new Player(session.Server.Store, 1).Get<Deeds>();
        // The lord counts as a lord and also as an enemy, hence one of each; the two boats add to
        // neither.
        Assert.Equal((1, 1), (deeds.Of(Deed.Lord), deeds.Of(Deed.Enemy)));
    }

    /// <summary>The mended lord is stronger each time, until its smith is told that it is enough.</summary>
    [Fact]
    public void A_lord_stops_growing_when_the_player_says_so()
    {
        using var session = new PlayerSession();
        Load(session);
        var seen = new List<(int Added, int Steps)>();
        // 0 sends no answer, 2 tells the smith to stop and 1 to go on. After the 2 a win adds
        // nothing and the steps stay at 2; the 1 adds a step by itself, which makes 3 although the
        // win before it added none, and the next win makes 4.
        foreach (var answer in (int[])[0, 2, 0, 1, 0])
        {
            var lord = Event("E5").chapter[0].quest[1][0];
            Fight(session, lord);
            if (answer != 0)
            {
                QuestProxy.ScenarioAnswerCall(lord.chapter_id, "ev00140115", answer);
                session.Until(QuestProxy.m_ScenarioReadCall);
            }
            List(session);
            seen.Add((SVO.m_QuestRegisterResponseVO.add_round_cnt, Event("E5").chapter[0].quest[1][0].clear_cnt));
        }
        Assert.Equal([(1, 1), (1, 2), (0, 2), (0, 3), (1, 4)], seen);

        // Beyond his last step nothing is added.
        var player = new Player(session.Server.Store, 1);
        // The key is made of chapter, quest and difficulty. With nine wins written in, one more
        // step is added, and after the tenth none.
        var book = player.Get<QuestBook>();
        book.Cleared["e01401-q00001-1"] = new() { Count = 9 };
        player.Set(book);
        foreach (var added in (int[])[1, 0])
        {
            Fight(session, Event("E5").chapter[0].quest[1][0]);
            Assert.Equal(added, SVO.m_QuestRegisterResponseVO.add_round_cnt);
        }
    }

    /// <summary>The leader has to be of the quest's kind; whoever else isn't stays behind and learns nothing.</summary>
    [Fact]
    public void Some_quests_are_for_one_kind_of_people()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        Load(session);
        var quest = Event("T2").chapter[0].quest[1].Find(static quest => quest.IsLimitQuest())!;
        var kind = quest.m_battle_quest_mast_VO!.limit_chara_type_group;
        var fitting = SVO.chara_list.chara.FindAll(chara => chara.m_CharacterTypeIndex == kind);
        var other = SVO.chara_list.chara.Find(chara => chara.m_CharacterTypeIndex != kind)!;

        // The leader is of another kind, so the start is refused although the second would fit.
        Lead(other, fitting[0]);
        Fight(session, quest, "errors.battlestart.chara_unavailable");
        Lead(fitting[0], other, fitting[1]);
        Fight(session, quest);
        // The one of another kind was in the middle of the party, and just the two who fit have
        // grown.
        Assert.Equal([fitting[0].chara_group_id, fitting[1].chara_group_id],
            SVO.m_QuestRegisterResponseVO.party.Select(static growth => growth.chara_group_id));

        void Lead(params CharaVO[] people)
        {
            // Changes party 1, the one that Fight sets out with; without a third person the last
            // place is sent as an empty string.
            PartyProxy.SetParty(new()
            {
                party_no = 1, leader_chara_group_id = people[0].chara_group_id, sub1_chara_group_id = people[1].chara_group_id,
                sub2_chara_group_id = people.ElementAtOrDefault(2)?.chara_group_id ?? ""
            }, null, null);
            session.Until(PartyProxy.m_SetParty);
        }
    }

    /// <summary>Nobody keeps two lighthouses, until all are let go.</summary>
    [Fact]
    public void Who_wins_a_room_stays_there()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        Load(session);
        var rooms = Event("E6");
        // The second chapter is closed until the first has been won.
        Assert.Equal((false, true), (rooms.chapter[0].IsChapterLocked(), rooms.chapter[1].IsChapterLocked()));
        var (first, second) = (rooms.chapter[0].quest[1][0], rooms.chapter[0].quest[1][1]);
        Fight(session, first);
        Assert.Equal(3, SVO.m_QuestRegisterResponseVO.locked_chara!.Count);
        // All three now hold the first room, so the same party can enter neither that one nor the
        // next.
        Fight(session, first, "errors.battlestart.chara_unavailable");
        Fight(session, second, "errors.battlestart.chara_unavailable");

        QuestProxy.ContinuouslBattleStatus(rooms.event_id);
        session.Until(QuestProxy.m_ContinuousBattleStatus);
        var room = SVO.continual_battle_room!;
        Assert.Equal(3, room.GetClearCharaIds(first.chapter_id, $"{first.chapter_id}-{first.quest_id}")!.Count(static id => !string.IsNullOrEmpty(id)));
        Assert.NotEmpty(room.lockedAccessoryList);

        // What they wear stays with them, whoever wants it, and nobody sells it; the rest of somebody's own things can be put on there too.
        var other = SVO.chara_list.chara.Find(one => !room.IsClearChara(one.chara_group_id))!;
        var locked = room.lockedAccessoryList.Find(static id => SVO.accessory_list.GetAccessoryVOByUqid(id)!.IsSkill());
        // A thing that a keeper wears can't be put into another's slots in the lighthouses.
        ContinuousBattleProxy.SetSlot(rooms.event_id, other.chara_group_id, false, [locked]);
        session.Until(ContinuousBattleProxy.m_SetSlot, "errors.parameter.invalid");
        // CharaProxy.SetSlot isn't told whose slots it changes; it takes the person on view.
        // Outside the lighthouses the locked thing may still be worn.
        SVO.on_view_chara = new(other);
        CharaProxy.SetSlot([locked, other.slot[1].accessory_uqid], false);
        session.Until(CharaProxy.m_SetSlot);
        // With true, the person's own outfit is copied instead of the list. The locked thing is
        // left out, its slot stays at 0 and the failure is noted, while the second one comes
        // along.
        ContinuousBattleProxy.SetSlot(rooms.event_id, other.chara_group_id, true, []);
        session.Until(ContinuousBattleProxy.m_SetSlot);
        Assert.Equal((true, 0, other.slot[1].accessory_uqid),
            (room.isLastSyncEquipFailure, room.GetEquip(other)[0].accessory_uqid, room.GetEquip(other)[1].accessory_uqid));
        // Taking it off again shows that the lock alone, and not a wearer, keeps it from being
        // spare and from being sold.
        CharaProxy.SetSlot([null, other.slot[1].accessory_uqid], false);
        session.Until(CharaProxy.m_SetSlot);
        var kept = SVO.accessory_list.GetAccessoryVOByUqid(locked)!;
        Assert.False(kept.IsSpare);
        AccessoryProxy.Sale([new() { AccessoryVo = kept }]);
        session.Until(AccessoryProxy.m_Sale, "errors.parameter.invalid");

        QuestProxy.ContinuouslBattleResetStatus(rooms.event_id, true, "");
        session.Until(QuestProxy.m_ContinuousBattleResetStatus);
        // Giving up the rooms sets the clear rate back to 0 and empties the locked list in the
        // room already held here, so the same party can go into the second.
        Assert.Equal((0, 0), (Event("E6").chapter[0].QuestClearRate, room.lockedAccessoryList.Count));
        Fight(session, second);
    }

    /// <summary>The keepers stay what they are, and the proof was theirs.</summary>
    [Fact]
    public void When_all_rooms_are_won_anybody_goes_there_again()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        Load(session);
        var player = new Player(session.Server.Store, 1);
        var (rooms, quests, leader) = (new EventBook(), player.Get<QuestBook>(), SVO.party_list.default_party!.leader_chara_group_id);
        // Writes every quest of both books as won, with the leader as the keeper of each room. A
        // room's key has no difficulty, the key of a win ends in it.
        foreach (var quest in Event("E6").chapter.SelectMany(static chapter => (string[])[chapter.chapter_id + "-q00001", chapter.chapter_id + "-q00002"]))
        {
            rooms.Rooms[quest] = new() { Keepers = [leader] };
            quests.Cleared[quest + "-1"] = new() { Count = 1 };
        }
        player.Set(rooms);
        player.Set(quests);
        List(session);
        Assert.True(Event("E6").IsAllQuestClear());
        Fight(session, Event("E6").chapter[1].quest[1][0]);
        // The leader holds a room and is let in all the same. He isn't locked again, and there is
        // no gift for a first win.
        Assert.Equal((false, 0), (SVO.m_QuestRegisterResponseVO.IsLockedChara, SVO.m_QuestRegisterResponseVO.first_clear_reward.Count));
        // The battle must not write new keepers over the old ones.
        Assert.All(player.Get<EventBook>().Rooms.Values, room => Assert.Equal([leader], room.Keepers));
    }

    /// <summary>The answer tells of both weeks, as the list does.</summary>
    [Fact]
    public void Rooms_given_up_on_a_Sunday_are_open_on_Monday()
    {
        var time = Noon(17);
        Clock.Use(time);
        using var session = new PlayerSession(AccountStart.Advanced, time);
        List(session);
        // On a Sunday E6 is listed twice, so Event can't be used; Find takes the first.
        var rooms = SVO.event_chapters.Find(static entry => entry.event_type == "E6")!.event_id;
        QuestProxy.ContinuouslBattleResetStatus(rooms, true, "");
        session.Until(QuestProxy.m_ContinuousBattleResetStatus);
        // Moves the game's clock alone and fetches no new list. The event is therefore open on
        // Monday only if the answer to the reset brought next week's entry as well.
        Clock.Use(Noon(18));
        Assert.True(SVO.FindEvent(rooms)!.IsInEventTime());
    }

    /// <summary>Whoever wore a sold thing in the lighthouses can go on dressing there.</summary>
    [Fact]
    public void What_was_sold_is_worn_in_no_room()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        Load(session);
        var rooms = Event("E6");
        // A spare one is chosen because a thing that is in use can't be sold.
        var (person, skill) = (SVO.chara_list.chara[0], SVO.accessory_list.accessory.Find(static owned => owned.IsSkill() && owned.IsSpare)!);
        ContinuousBattleProxy.SetSlot(rooms.event_id, person.chara_group_id, false, [skill.accessory_uqid]);
        session.Until(ContinuousBattleProxy.m_SetSlot);
        AccessoryProxy.Sale([new() { AccessoryVo = skill }]);
        session.Until(AccessoryProxy.m_Sale);
        QuestProxy.ContinuouslBattleStatus(rooms.event_id);
        session.Until(QuestProxy.m_ContinuousBattleStatus);
        // Being laid out in a room without a won battle doesn't stop the sale, and afterwards the
        // slot there is empty.
        Assert.Equal(0, SVO.continual_battle_room!.GetEquip(person)[0].accessory_uqid);
    }

    /// <summary>What she wears went with an update of the tables.</summary>
    [Fact]
    public void Whoever_lost_a_tool_wears_the_rest_in_the_lighthouses()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        Load(session);
        var (rooms, person, player) = (Event("E6"), SVO.chara_list.chara[0], new Player(session.Server.Store, 1));
        var tools = player.Get<AccessoryBox>();
        // A kind that the tables don't know makes the tool one that no longer exists, while the
        // person's slot still names it.
        tools.Accessories.Find(owned => owned.Id == person.slot[0].accessory_uqid)!.Kind = "gone";
        player.Set(tools);
        QuestProxy.ContinuouslBattleStatus(rooms.event_id);
        session.Until(QuestProxy.m_ContinuousBattleStatus);
        ContinuousBattleProxy.SetSlot(rooms.event_id, person.chara_group_id, true, []);
        session.Until(ContinuousBattleProxy.m_SetSlot);
        var room = SVO.continual_battle_room!;
        // A tool that is gone leaves its slot at 0 without counting as a failure, unlike one that
        // is locked, and the second is copied as usual.
        Assert.Equal((false, 0, person.slot[1].accessory_uqid),
            (room.isLastSyncEquipFailure, room.GetEquip(person)[0].accessory_uqid, room.GetEquip(person)[1].accessory_uqid));
    }

    [Fact]
    public void A_guest_fights_for_nothing_but_the_first_gift()
    {
        using var session = new PlayerSession();
        Load(session);
        var (quest, points) = (Event("G").chapter[0].quest[1][0], SVO.user_data.quest_key!.curr);
        Assert.Empty(quest.m_RewardList!);
        // The same quest is played twice: the first win brings one gift, the second none, and the
        // quest key stays where it was both times.
        foreach (var gifts in (int[])[1, 0])
        {
            SVO.battle_quest = quest;
            QuestProxy.TrialQuestStart(quest, Event("G").event_id, null, null);
            session.Until(QuestProxy.m_TrialQuestStart);
            // The battle is continued once before it is reported, which must not change what the
            // guest gets or pays.
            session.Until(GoldShopProxy.ContinueGame(isGold: false));
            SVO.m_QuestRegisterBattleVO = new() { m_QuestResult = QuestRegisterBattleVO.RESULT_CLEAR, m_MissionClear = [], m_ClearTime = 61_000 };
            QuestProxy.TrialQuestRegister();
            session.Until(QuestProxy.m_TrialQuestRegister);
            Assert.Equal((gifts, points), (SVO.m_QuestRegisterResponseVO.first_clear_reward.Count, SVO.user_data.quest_key.curr));
        }
        // An ordinary quest can't be started as a trial.
        QuestProxy.TrialQuestStart(SVO.main_quests[0].quests[0].quest[1][0], "", null, null);
        session.Until(QuestProxy.m_TrialQuestStart, "errors.battlestart.nosuchquest");
    }
}
