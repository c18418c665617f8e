/*
 * Plays races against the game server as several players in one process and checks what each is
 * paid. Enter logs a player in and puts him into a network room, Begin opens a race and has its
 * members say that they are ready, and Finish, or a test's own report, hands in a result. What the
 * game knows of the current player is static, so a Member keeps his connection, session and id,
 * and Act puts them back. Requests go out as whoever acted or logged in last.
 */
using Tomoshibi.Backend;
using static Tomoshibi.QuestEventCommonMenuCtrl;
using Racer = Tomoshibi.PvpQuestRegisterBattleVO.PvpCategoryRankingData;

namespace Tomoshibi.Tests;

/// <summary>What the game server believes of a race, and what it gives for it.</summary>
public sealed class RaceServerTests : Stage
{
    /// <summary>
    /// The server's answer when the acting player has no race that this register takes: he has
    /// handed it in before, or it is of the kind that goes through Pvp2QuestRegister.
    /// </summary>
    const string NoRace = "errors.register.nosuchosdquest";

    readonly PlayerSession session = new(AccountStart.Advanced);

    public override void Dispose()
    {
        // Begin leaves its party in a static field, where the next test would still find it.
        SVO.battle_coop_party = null;
        session.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Two_can_not_both_be_first_and_who_never_arrived_gets_least()
    {
        // The creator enters first, because the other can only join a room that exists. The second
        // login leaves the second player current, hence the Act that follows.
        var (first, second) = (Enter("first player", create: true), Enter("second player", create: false));
        first.Act();
        var race = Begin("e02301", first, second);
        // Thirty points bring a thousand more.
        Assert.Equal((1600L, 30), Finish(race, first, distance: 327));
        // The first is still the acting player. His second report of the same race is refused, and
        // the refusal leaves the race open for the other.
        PvpQuestProxy.PvpQuestRegister();
        session.Until(PvpQuestProxy.m_PvpQuestRegister, NoRace);
        // The same distance now brings twenty points instead of thirty, because the first has
        // already reported. Twenty don't reach the step that paid the thousand.
        Assert.Equal((500L, 20), Finish(race, second, distance: 327));
        Assert.Equal(1, Books<Deeds>(first).Of(Deed.RaceWon));
        Assert.Equal((0, 1), (Books<Deeds>(second).Of(Deed.RaceWon), Books<Deeds>(second).Of(Deed.Race)));

        second.Act();
        DailyMissionProxy.DailyMissionListCall();
        session.Until(DailyMissionProxy.DailyMissionListProxy);
        Assert.Contains("dm008", SVO.dailyMission_list.GetCleardMissionIdList());
        first.Act();
        AchievementProxy.AchievementListCall(false);
        session.Until(AchievementProxy.AchievementListProxy);
        Assert.Equal(["ac_coop_1_1", "ac_coop_2_1"],
            SVO.achievement_list.GetCleardMissionIdList().Where(static id => id.StartsWith("ac_coop", StringComparison.Ordinal)).Order());

        LeaveRoom(first, second);
        // The same name opens the same account, so the ten points of this race join the thirty he
        // has. A distance of 200 falls short of the course and gets the smallest pay.
        first = Enter("first player", create: true);
        Assert.Equal((300L, 10), Finish(Begin("e02301", first), first, distance: 200));
        PvpQuestProxy.EventRewardListCall("ev0023");
        session.Until(PvpQuestProxy.m_EventRewardListCall);
        var running = SVO.event_chapters.Find(static entry => entry.event_id == "ev0023")!;
        // 30 + 10 = 40 points: the first step was passed in the first race and is marked as
        // received, the second is still ahead.
        Assert.Equal((40, "True False"),
            (running.total_event_point, string.Join(' ', running.event_point_rewards.Take(2).Select(static step => step.received))));
    }

    /// <summary>Each has seen himself before the other's shadow.</summary>
    [Fact]
    public void Two_who_lost_each_other_on_the_way_can_both_be_first()
    {
        var (first, second) = (Enter("first player", create: true), Enter("second player", create: false));
        first.Act();
        var race = Begin("e02301", first, second);
        // He leaves before either has reported, so neither is refuted by the other. His report
        // still goes through, since it needs his session and not the room.
        LeaveRoom(second);
        Assert.Equal((1600L, 30), Finish(race, second, distance: 327));
        Assert.Equal((1600L, 30), Finish(race, first, distance: 327));
    }

    /// <summary>Nobody carries more than the table allows, and the sooner they arrive the more a coin counts.</summary>
    [Theory]
    [InlineData(95, 300, "A", 3, 900, "C:1000 I:itm70002:1")]
    [InlineData(96, 300, "B", 2, 600, "C:700")]
    [InlineData(200, 99999, "B", 1, 400, "C:700")]
    [InlineData(80, 99999, "S", 3, 1200, "C:1000 I:itm70002:1 I:itm20013:1")]
    [InlineData(200, -5, "C", 1, 0, "C:400")]
    public void A_race_together_has_a_rank(int seconds, int coins, string rank, int rate, int final, string gifts)
    {
        // The purse is held between 0 and 400 and multiplied by a rate that falls with time. At 95
        // seconds the rate is 3 and 300 coins become 900; at 96 it is 2 and they become 600. 99999
        // coins count as 400, which makes 1200 at 80 seconds and 400 at 200; -5 counts as 0.
        var player = Enter("player", create: true);
        var race = Begin("e02401", player);
        SVO.m_QuestStartResponseVO = new(race, []);
        SVO.m_QuestRegisterBattleVO = new()
        {
            m_QuestResult = QuestRegisterBattleVO.RESULT_CLEAR, m_ClearTime = seconds * 1000,
            m_PvpVo = new() { m_Pvp = [new() { user_id = player.Id, coin = coins }, new() { user_id = 1, coin = coins }] }
        };
        // The plain register doesn't take this kind of race, and its refusal must not use the race
        // up: the next call hands in the same result.
        PvpQuestProxy.PvpQuestRegister();
        session.Until(PvpQuestProxy.m_PvpQuestRegister, NoRace);
        PvpQuestProxy.Pvp2QuestRegister();
        session.Until(PvpQuestProxy.m_Pvp2QuestRegister);
        var told = SVO.m_Pvp2QuestRegisterResponseVO;
        // The bonus is told against the coins as reported, not as limited: 99999 coins that end as
        // 1200 give -98799, and -5 that end as 0 give 5.
        Assert.Equal((rank, rate, final, final - coins), (told.rank, told.coin_bonus_rate, told.coin_final_each[0], told.coin_bonuses[0]));
        // Older presents may lie in the box, so as many as the case names are taken from its end.
        Assert.Equal(gifts, string.Join(' ', Books<PresentBox>(player).Waiting.Select(static present => present.Reward).TakeLast(gifts.Split(' ').Length)));
    }

    [Fact]
    public void Each_rank_but_the_best_is_announced()
    {
        PvpQuestProxy.Pvp2RankRewardList("e02401", "q00001", 1, 1);
        session.Until(PvpQuestProxy.m_Pvp2RankRewardList);
        var told = SVO.m_Pvp2RankRewardListResponseVO;
        // The announcement has to agree with what the races pay: two gifts for A, 700 copper for
        // B, 400 for C.
        Assert.Equal((2, 700, 400), (told.a_rank_rewards.Count, told.b_rank_rewards[0].m_RewardCount, told.c_rank_rewards[0].m_RewardCount));
        PvpQuestProxy.Pvp2RankRewardList("e02201", "q00001", 1, 1);
        session.Until(PvpQuestProxy.m_Pvp2RankRewardList, "errors.battlestart.notavailablequest");
    }

    /// <summary>Who arrived is told by how far he came.</summary>
    [Fact]
    public void The_courses_are_as_long_as_the_server_believes() => Assert.All(Events.Courses, static course =>
        Assert.Contains($"m_MoveArea=\"0,-2.6,{course.Value},5.2\"",
            string.Concat(Directory.GetFiles(Resources.InProject($"bundles/battle_map/{course.Key}-01-01")!).Select(File.ReadAllText))));

    /// <summary>
    /// Makes a new Player for each reading, so that the books come from the store as the last
    /// request left them.
    /// </summary>
    T Books<T>(Member member) where T : class, new() => session.Server.Exclusively(() => new Player(session.Server.Store, member.Id).Get<T>());

    sealed record Member(PhotonNetworkCtrl Net, string Session, int Id)
    {
        public void Act() => (SA.m_PhotonNetworkCtrl, SVO.session, SVO.user_id) = (Net, Session, Id);
    }

    Member Enter(string name, bool create)
    {
        session.LogIn(name);
        QuestProxy.List(null, null);
        session.Until(QuestProxy.m_List);
        // Session and id are taken from the statics before another login overwrites them. A node
        // of his own keeps his connection apart from the others'.
        var member = new Member(new Node(name).Add<PhotonNetworkCtrl>(), SVO.session!, SVO.user_id);
        member.Net.Run(() => _ = create ? member.Net.CreateRoom("room", null, null) : member.Net.JoinRoom("room", null, null), null);
        Until(() => member.Net.SuccessConnectRoom);
        return member;
    }

    void LeaveRoom(params Member[] members)
    {
        foreach (var member in members)
            member.Net.Disconnect(null);
        Until(() => members.All(static member => !member.Net.IsConnected()));
    }

    /// <summary>The first of them leads.</summary>
    long Begin(string chapter, params Member[] members)
    {
        // The room is asked for by the acting player, so members[0] has to be acting when Begin is
        // called.
        SVO.battle_coop_party = new() { player = Describe(members[0]), sub_players = [.. members.Skip(1).Select(Describe)] };
        var (room, race) = (0L, 0L);
        PvpQuestProxy.CreateRoom(new() { chapter_id = chapter, quest_id = "q00001" }, "", JoinMutual.ACCEPT_OTHER, number => room = number, null);
        session.Until(PvpQuestProxy.m_CreateRoom);
        PvpQuestProxy.PvpQuestStart(room, number => race = number, null);
        session.Until(PvpQuestProxy.m_PvpQuestStart);
        // They get ready in reverse, so that the leader comes last and is the acting player when
        // Begin returns.
        foreach (var member in members.Reverse())
        {
            member.Act();
            PvpQuestProxy.PvpQuestReady(race, null, null);
            session.Until(PvpQuestProxy.m_PvpQuestReady);
        }
        return race;

        static CoopPlayerVO Describe(Member member) => new() { user_id = member.Id, chara = new() { chara_group_id = "c00570" } };
    }

    /// <summary>Everybody says that he was first. The copper and the points that it brings.</summary>
    (long, int) Finish(long race, Member member, int distance)
    {
        member.Act();
        SVO.m_QuestStartResponseVO = new(race, []);
        // Time and coins are the same in each report, which leaves the distance and the order of
        // the reports to decide the pay.
        SVO.m_QuestRegisterBattleVO = new()
        {
            m_QuestResult = QuestRegisterBattleVO.RESULT_CLEAR, m_ClearTime = 100_000,
            m_PvpVo = new() { m_Pvp = [new Racer { user_id = member.Id, coin = 100, distance = distance }] }
        };
        PvpQuestProxy.PvpQuestRegister();
        session.Until(PvpQuestProxy.m_PvpQuestRegister);
        var result = SVO.m_QuestRegisterResponseVO;
        return (result.event_point_reward.OfType<CopperCoinRewardVO>().First().copper_coin, result.GotEventPoint());
    }
}
