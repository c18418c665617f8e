/*
 * Calls the game's own proxies against a server and compares what they leave in SVO, the client's
 * shared state, with what the server should have counted. Load fetches people, parties, the
 * player, quests and helpers. A test then puts a quest and a helper, or null, into SVO, and Start
 * and Finish send the beginning and the result of a battle. Every call is followed by
 * session.Until, which waits for its answer or for the error that is expected. Where a test needs
 * a certain past, it writes books straight into the store through Player, and the client learns of
 * them with its next call.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server, from the list of quests to what a battle brings.</summary>
public sealed class QuestServerTests : Stage
{
    /// <summary>
    /// Takes the first quest of the newest chapter at the given difficulty, which for a new player
    /// is a00002-q00001. A difficulty that isn't open yet has no key, so asking for it throws.
    /// </summary>
    static QuestVO Choose(int difficulty) => SVO.main_quests[^1].quests[^1].quest[difficulty][0];

    static void Load(PlayerSession session)
    {
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
        PartyProxy.List(null, null, false);
        session.Until(PartyProxy.m_List);
        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        QuestProxy.List(null, null);
        session.Until(QuestProxy.m_List);
        QuestProxy.Helper(null, null);
        session.Until(QuestProxy.m_Helper);
    }

    /// <summary>
    /// SVO.battle_quest and SVO.battle_helper must be set before, and Load must have run, since the
    /// party is taken from its list. A null error means that the call has to succeed.
    /// </summary>
    static void Start(PlayerSession session, string? error = null)
    {
        SVO.battle_party = SVO.party_list.default_party;
        QuestProxy.QuestStart(true, "", null, false);
        session.Until(QuestProxy.m_QuestStart, error);
    }

    /// <summary>
    /// Reports the first and the third mission as done and the second as missed, whatever the
    /// result is. Tests that count missions rely on these two. A new report is made each time, so
    /// enemies don't pile up from one battle to the next.
    /// </summary>
    static void Finish(PlayerSession session, string result, string? error = null)
    {
        SVO.m_QuestRegisterBattleVO = new()
        {
            m_QuestResult = result, m_MissionClear = [true, false, true], m_ClearTime = 61_000, m_MaxCombo = 12, m_Score = 300
        };
        SVO.m_QuestRegisterBattleVO.AddEnemy("o00010");
        QuestProxy.QuestRegister();
        session.Until(QuestProxy.m_QuestRegister, error);
    }

    /// <summary>Whoever lives at the house moves in when the first player looks for help, and has a number too.</summary>
    [Fact]
    public void The_next_player_still_finds_his_number_free()
    {
        using var session = new PlayerSession();
        session.LogIn("10001");
        Load(session);
        // There is nothing to compare: the login itself would fail if a neighbour had taken the
        // next number.
        session.LogIn("10002");
    }

    /// <summary>Nobody meets himself on the road.</summary>
    [Fact]
    public void Whoever_goes_along_is_not_lent_as_well()
    {
        using var session = new PlayerSession();
        Load(session);
        Assert.Equal(["c01001", "c00690", "c00780"], Lent());
        // The party goes into the store directly, so the helpers have to be asked for again.
        // c01001 is now in it and drops out of the list, the other two move up, and c00130 fills
        // the third place.
        new Player(session.Server.Store, SVO.user_id).Set(new PartyBook { Parties = [["c01001", "c00570", "c02350"]] });
        QuestProxy.Helper(null, null);
        session.Until(QuestProxy.m_Helper);
        Assert.Equal(["c00690", "c00780", "c00130"], Lent());

        static IEnumerable<string> Lent() =>
            SVO.helper_list.Select(static helper => helper.favorite.GetCharaVO(FavoriteCharaIndex.SUB_DEFAULT, true)!.chara_group_id);
    }

    /// <summary>Neighbours lend the very person who is on show at home, and know less about her.</summary>
    [Fact]
    public void The_players_own_people_keep_what_they_have_woven()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        Load(session);
        // The object is kept from before the call. If the answer wrote a neighbour's poorer copy
        // of c01001 into the player's own, its sheets would show it.
        var own = SVO.on_view_chara = CharaVO.SerchFrom_chara_id("c01001")!;
        QuestProxy.Helper(null, null);
        session.Until(QuestProxy.m_Helper);
        Assert.Equal([true, true, true, true], own.soulSheet.Select(static sheet => sheet.open));
    }

    /// <summary>The same neighbours lend to whoever is far on and to whoever has only begun.</summary>
    [Fact]
    public void Who_is_lent_suits_the_party()
    {
        using var session = new PlayerSession();
        Load(session);
        var player = new Player(session.Server.Store, SVO.user_id);
        var roster = player.Get<Roster>();
        // The first person gets level 31, the second 40, the third 49 and so on, each with just
        // the experience at which the level starts.
        foreach (var (place, person) in roster.People.Index())
            (person.Rank, person.Exp) = (Characters.HighestRank, Characters.Levels.StartOf(31 + 9 * place));
        player.Set(roster);
        Load(session);
        // Who was told of stays the same, whomever the player takes along in the end.
        player.Set(new PartyBook { Parties = [[roster.People[0].Group, "", ""]] });
        SVO.battle_quest = Choose(1);
        SVO.battle_helper = SVO.helper_list[0];
        Start(session);
        // The party has shrunk to one person of level 31 by now, yet both the last in the list and
        // the one who comes along still have the 37 of the list that was loaded before.
        Assert.Equal((37, 37), (Lent().level, SVO.battle_helper.m_HelperChara!.level));
        var neighbour = SVO.helper_list[^1];
        FollowProxy.Search_Call(null, neighbour.rank, null);
        session.Until(FollowProxy.m_Search);
        MemberProxy.GetFriendData(neighbour.user_id);
        session.Until(MemberProxy.m_GetFriendData);
        var found = SVO.m_FollowUserSearch.search_result_list.Find(player => player.user_id == neighbour.user_id);
        // The same neighbour is read from three answers, the helpers, the search and the friend's
        // page, and all must agree on the rank.
        Assert.Equal((29, 29, 29), (neighbour.rank, found?.rank, SVO.friend_data.rank));
        Assert.Equal(37, SVO.friend_data.favorite.GetCharaVO(FavoriteCharaIndex.MAIN, true)!.level);

        session.LogIn("second");
        Load(session);
        // A player who has just begun sees the same neighbours at level 5 and rank 1, so their
        // strength is worked out for whoever asks and isn't stored with them.
        Assert.Equal((5, 1), (Lent().level, SVO.helper_list[^1].rank));

        static CharaVO Lent() => SVO.helper_list[^1].favorite.GetCharaVO(FavoriteCharaIndex.SUB_DEFAULT, true)!;
    }

    /// <summary>The owner has sent his favourite out, and chooses another while a player still makes up his party.</summary>
    [Fact]
    public void Whoever_was_offered_comes_along()
    {
        using var session = new PlayerSession();
        Load(session);
        var owner = SVO.user_id;
        var player = new Player(session.Server.Store, owner);
        player.Set(new Profile { Name = "アオバ" });
        // The favourite is out on an errand from the start. This must not keep her from being
        // offered, nor mark her as away in the battle, which is the false at the end.
        player.Set(new RequestBook { Errands = [new() { Group = player.Get<Roster>().Favorites[0] }] });
        session.LogIn("second");
        Load(session);
        (SVO.battle_quest, SVO.battle_helper) = (Choose(1), SVO.helper_list.Find(helper => helper.user_id == owner));
        var offered = SVO.battle_helper!.m_HelperChara!.chara_group_id;
        session.LogIn("first");
        // Picks anybody but the one who was offered; with the same person the change would prove
        // nothing.
        CharaProxy.SetFavorite(SVO.chara_list.chara.First(person => person.chara_group_id != offered).chara_group_id, FavoriteCharaIndex.MAIN);
        session.Until(CharaProxy.m_SetFavorite);
        session.LogIn("second");
        // The quest and the helper in SVO are still those chosen before the two logins, so the
        // server has to remember whom it offered, and can't go by the owner's present favourite.
        Start(session);
        Assert.Equal((offered, false), (SVO.battle_helper.m_HelperChara.chara_group_id, SVO.battle_helper.m_HelperChara.is_salvage));
    }

    [Fact]
    public void Whoever_lives_next_door_has_done_what_his_title_asks_for()
    {
        using var session = new PlayerSession();
        Load(session);
        // The neighbours are there because Load has asked for helpers. Their records must hold the
        // numbers that their titles stand for: 10 battles for one, 5 stories for the other.
        Assert.Equal((10, 5), (RecordOf(9002).battle_clear_cnt_normal, RecordOf(9001).chara_story_open_cnt));

        MemberRecordVO RecordOf(long neighbour)
        {
            MemberProxy.GetMemberRecordData(neighbour);
            session.Until(MemberProxy.m_MemberRecordData);
            return SVO.m_MemberRecord;
        }
    }

    [Fact]
    public void With_the_players_level_the_large_bottle_grows()
    {
        using var session = new PlayerSession();
        new Player(session.Server.Store, SVO.user_id).Set(new ItemBox { Counts = new() { ["itm30002"] = 1 } });
        Load(session);
        Assert.Equal(61, Bottle());
        (SVO.battle_quest, SVO.battle_helper) = (Choose(1), null);
        // One point of experience short of the second rank, so that any victory brings it. The 60
        // points of oil pay for the battle.
        new Player(session.Server.Store, SVO.user_id).Set(new Profile { Exp = Members.Ranks.StartOf(2) - 1, ActionPoints = { Points = 60 } });
        Start(session);
        Finish(session, "clear");
        Assert.Equal((2, 62), (SVO.user_data.rank, Bottle()));

        // Asks for the items anew each time, because the server works out what the bottle holds
        // from the rank: 61 at rank 1, 62 at rank 2.
        int Bottle()
        {
            ItemBoxProxy.List();
            session.Until(ItemBoxProxy.m_List);
            return SVO.item_list.items.Single(static item => item.item_id == "itm30002").param;
        }
    }

    [Fact]
    public void A_battle_costs_and_brings_what_was_promised()
    {
        using var session = new PlayerSession();
        Load(session);
        var player = SVO.user_data;
        SVO.battle_quest = Choose(1);
        SVO.battle_helper = SVO.helper_list[0];
        Assert.Equal(("a00002-q00001", QuestClearType.NEW, 3),
            ($"{SVO.battle_quest.chapter_id}-{SVO.battle_quest.quest_id}", SVO.battle_quest.m_QuestClearType, SVO.helper_list.Count));
        // The third difficulty is missing until the quest has been won once.
        Assert.False(SVO.main_quests[^1].quests[^1].quest.ContainsKey(3));

        // Both numbers are copied before the start, because the answers change the same user
        // object that player refers to.
        var (points, silver) = (player.quest_key!.curr, player.silver_coin);
        Start(session);
        Assert.Equal((points - SVO.battle_quest.cost, true), (player.quest_key.curr, player.quest_key.first_recovery_time > 0));
        // The clocks show minutes and seconds.
        Assert.All([player.quest_key, player.exp_boost!], static stock => Assert.InRange(stock.recovery_speed, 1, 3600));
        Assert.Equal((SVO.battle_helper.m_HelperChara!.m_chara_mast_VO is not null, true), (true, SVO.m_QuestStartResponseVO.drop!.Count > 0));

        Finish(session, QuestRegisterBattleVO.RESULT_CLEAR);
        var result = SVO.m_QuestRegisterResponseVO;
        // Two missions pay because Finish reports two of the three as done.
        Assert.Equal((true, 1, 2, 3), (result.first_clear, result.first_clear_reward.Count, result.mission_reward.Count, result.party.Count));
        // The gift lies in the first box, what the missions pay in the next two.
        Assert.Equal(("item", 3), (result.drop_reward[0].reward_type, result.drop_reward[0].box_rarity));
        Assert.Equal(["item 3", "copper_coin 1000", "silver_coin 30"],
            result.drop_reward.Take(3).Select(static reward => $"{reward.reward_type} {reward.m_RewardCount}"));
        // The three boxes before these hold the gift and the missions' pay, so what is left must
        // add up to the drops that were announced at the start.
        Assert.Equal(SVO.m_QuestStartResponseVO.drop.Count, result.drop_reward.Skip(3).Sum(static reward => reward.m_RewardCount));
        // The silver grows by just the 30 of a mission, and the first victory makes a00002-q00002
        // the next quest.
        Assert.Equal((silver + 30, result.exp_after, "a00002-q00002"), (player.silver_coin, player.exp, player.next_quest_id));
        Assert.True(result.party.TrueForAll(static grown => grown.exp_after > grown.exp_before && grown.exp_boost_effect == grown.exp));

        // The battle has been settled, so the same report a second time finds none that is open
        // and brings nothing twice.
        Finish(session, QuestRegisterBattleVO.RESULT_CLEAR, "errors.register.nosuchquestno");
    }

    /// <summary>A page or a room may have told the festival's price just before it ended.</summary>
    [Fact]
    public void The_price_outlives_the_festival_for_a_moment()
    {
        using var session = new PlayerSession();
        Load(session);
        (SVO.battle_quest, SVO.battle_helper) = (Choose(1), null);
        // The cost is read as a plain number before the clock is moved, so both prices are
        // compared with the same one.
        var (clock, cost) = ((SetClock)session.Server.Options.Time, (int)SVO.battle_quest.cost);
        clock.Time = new(2026, 5, 17, 19, 2, 0, TimeSpan.Zero);
        // Two minutes after the festival's end at 19:00 UTC half the price still holds, rounded
        // up: a cost of 5 becomes 3. One minute later the full price is due.
        Assert.Equal((cost + 1) / 2, Paid());
        clock.Time += TimeSpan.FromMinutes(1);
        Assert.Equal(cost, Paid());

        // Fills the oil up to 100 before each battle, so that what is missing afterwards is the
        // price, and the second call doesn't depend on the first.
        int Paid()
        {
            new Player(session.Server.Store, SVO.user_id).Set(new Profile { ActionPoints = { Points = 100 } });
            Start(session);
            return 100 - SVO.user_data.quest_key!.curr;
        }
    }

    /// <summary>Ten times a day, and in one piece.</summary>
    [Fact]
    public void Who_lends_somebody_is_thanked()
    {
        using var session = new PlayerSession();
        session.LogIn("second");
        Load(session);
        SVO.battle_helper = SVO.helper_list.Find(static helper => helper.user_id == 1);
        SVO.battle_quest = Choose(1);
        // The thanks come with the start, so no battle has to be finished. Ten of them add up to
        // 2000, 200 each, in a single present; the eleventh adds nothing.
        for (var battle = 0; battle < 11; battle++)
            Start(session);
        Assert.Equal(["C:2000"], new Player(session.Server.Store, 1).Get<PresentBox>().Waiting.Select(static present => present.Reward));
    }

    /// <summary>
    /// With one place left the player is asked, at the limit no longer.
    /// </summary>
    [Theory]
    [InlineData(Members.Follows - 1, true)]
    [InlineData(Members.Follows, false)]
    public void Whoever_can_follow_nobody_else_is_not_asked_to(int follows, bool isAsked)
    {
        using var session = new PlayerSession();
        Load(session);
        var player = new Player(session.Server.Store, 1);
        // Makes up as many followed players as the case needs, with numbers from 100 on, so that
        // the helper isn't among them.
        player.Set(new FollowBook { Road = new() { Follows = Enumerable.Range(100, follows).ToDictionary(static id => (long)id, static _ => 0L) } });
        SVO.battle_helper = SVO.helper_list[0];
        SVO.battle_quest = Choose(1);
        Start(session);
        Finish(session, QuestRegisterBattleVO.RESULT_CLEAR);
        Assert.Equal(isAsked, SVO.m_QuestRegisterResponseVO.helper_can_follow);
    }

    [Fact]
    public void Missions_pay_once_and_a_defeat_brings_nothing()
    {
        using var session = new PlayerSession();
        Load(session);
        SVO.battle_helper = null;
        SVO.battle_quest = Choose(1);
        Start(session);
        Finish(session, QuestRegisterBattleVO.RESULT_CLEAR);
        // The same quest is won again with the same two missions, and neither the first victory
        // nor the missions pay any more.
        Start(session);
        Finish(session, QuestRegisterBattleVO.RESULT_CLEAR);
        Assert.Equal((false, 0), (SVO.m_QuestRegisterResponseVO.first_clear, SVO.m_QuestRegisterResponseVO.mission_reward.Count));

        // The quests are fetched again, so the missions read next come from the server and not
        // from the client's memory.
        QuestProxy.List(null, null);
        session.Until(QuestProxy.m_List);
        Assert.Equal([true, false, true], Choose(1).mission_clear);
        SVO.battle_quest = Choose(3);
        var (exp, copper) = (SVO.user_data.exp, SVO.user_data.copper_coin);
        Start(session);
        // The report still claims two missions, but with a defeat they count for nothing:
        // experience, copper and drops stay as they were.
        Finish(session, QuestRegisterBattleVO.RESULT_FAILED);
        Assert.Equal((exp, copper, 0), (SVO.user_data.exp, SVO.user_data.copper_coin, SVO.m_QuestRegisterResponseVO.drop_reward.Count));
    }

    /// <summary>Harder forms of its quests may still wait for their first victory.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, -1)]
    public void The_end_of_the_journey_comes_once(int difficulty, int told)
    {
        using var session = new PlayerSession();
        var player = new Player(session.Server.Store, 1);
        var book = player.Get<QuestBook>();
        // Marks every quest of the chapters that begin with a as won at difficulty 1, which is the
        // whole journey.
        foreach (var quest in session.Server.Masters.Rows<Tables.battle_quest_mast_VO>().Where(static quest => quest.chapter_id[0] == 'a'))
            book.Cleared[Quests.Key(quest.chapter_id, quest.quest_id, 1)] = new() { Count = 1 };
        // Leaves one victory open, and Choose(1) picks just this quest. In the other case the
        // journey is over already, and the battle is a first victory at difficulty 3.
        if (difficulty == 1)
            book.Cleared.Remove("a00004-q00001-1");
        player.Set(book);
        Load(session);
        // The client's setting is put back to -1, so that a 0 afterwards can only come from this
        // battle. With difficulty 3 it has to stay at -1.
        PlayerPrefsEx.SetInt(OutGameConst.key_ClearAllQuest, -1);
        SVO.battle_helper = null;
        SVO.battle_quest = Choose(difficulty);
        Start(session);
        Finish(session, QuestRegisterBattleVO.RESULT_CLEAR);
        Assert.Equal((true, "", told),
            (SVO.m_QuestRegisterResponseVO.first_clear, SVO.user_data.next_quest_id, PlayerPrefsEx.GetInt(OutGameConst.key_ClearAllQuest, -1)));
    }

    [Fact]
    public void A_story_opens_with_the_level_that_it_waits_for()
    {
        using var session = new PlayerSession();
        var player = new Player(session.Server.Store, 1);
        var roster = player.Get<Roster>();
        (roster.People[0].Exp, roster.People[0].TrustExp) = (Characters.Levels.StartOf(20) - 1, Characters.TrustLevels.StartOf(30));
        player.Set(roster);
        var id = roster.People[0].Id;
        // The condition in the server's own tables is set to level 20 to match the experience
        // given above.
        session.Server.Masters.Rows<Tables.chara_story_condition_mast_VO>().Find(row => row.chara_id == id)!.chara_level = 20;
        Load(session);
        SVO.battle_helper = null;
        SVO.battle_quest = Choose(1);
        // Looks the leader up at each call, so that what is compared is the list's present state
        // and not an object kept from before the battle.
        CharaVO Leader() => SVO.chara_list.GetCharaVOByCharaId(id)!;
        Assert.Equal([false], Leader().chara_story.main.Select(static story => story.open));

        Start(session);
        Finish(session, QuestRegisterBattleVO.RESULT_CLEAR);
        Assert.Equal([true], Leader().chara_story.main.Select(static story => story.open));
        // Among all the player's people, the answer may name just the one whose story has opened.
        Assert.Equal([id], SVO.chara_list.chara.Select(static person => person.chara_id).Where(SVO.m_QuestRegisterResponseVO.IsOpenTargetCharaStory));
        // The list and the party must share one object. With two, the party would go on showing
        // the leader as she was before the battle.
        Assert.Same(Leader(), SVO.party_list.default_party!.leader_chara);
    }

    [Fact]
    public void Only_what_is_open_and_paid_for_can_be_fought()
    {
        using var session = new PlayerSession();
        Load(session);
        SVO.battle_helper = null;
        // Made by hand, because the list doesn't have this difficulty yet and Choose would throw.
        SVO.battle_quest = new() { chapter_id = "a00002", quest_id = "q00001", difficulty = 3 };
        Start(session, "errors.battlestart.nosuchquest");
        SVO.battle_quest = Choose(1);
        // Counts down what the oil allows and starts a battle each time. With 12 points and a cost
        // of 5 that would be two battles, with 2 points left, and the start after the loop is the
        // first that can't be paid.
        for (var left = SVO.user_data.quest_key!.curr; left >= SVO.battle_quest.cost; left -= SVO.battle_quest.cost)
            Start(session);
        Start(session, "errors.battlestart.shortitem");
    }
}
