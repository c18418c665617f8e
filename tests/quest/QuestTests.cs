/*
 * Checks how quests, chapters, battle results and refilling stocks are worked out from master
 * tables and server answers, without a server. The constructor writes three small tables and loads
 * them through their proxies, so that expected levels and limits can be traced back to those rows.
 * Much of the state lies in the static SVO: a test fills it, calls a proxy or a VO and reads the
 * outcome there, so values can outlive a test.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class QuestTests : IDisposable
{
    readonly MasterTables m_Tables = new();

    public QuestTests()
    {
        // Two stages of one quest, told apart by rarity. The first has NULL as map file, -1 for
        // the friend, and 10 levels plus 2 for each victory; the second names its map and adds no
        // level.
        m_Tables.Set("battle_quest_rarity_mast",
            "chapter_id,quest_id,dificality,rarity,map_file,friend_appear_map,map_num,map_add_lv,map_clear_add_lv\na00002,q00010,3,1,NULL,-1,4,10,2\na00002,q00010,3,2,boss,2,4,0,0");
        m_Tables.Set("battle_quest_dificality_mast", "chapter_id,quest_id,dificality,limit_add_lv_clear_cnt\na00002,q00010,3,5");
        m_Tables.Set("battle_group_mast", "group_id,rarity,element_type,chara_type,chara_id_list\nall,0,0,0,\nthem,0,0,0,c1");
        battle_quest_rarity_mast_Proxy.mfLoadAsync();
        battle_quest_dificality_mast_Proxy.mfLoadAsync();
        battle_group_mast_Proxy.mfLoadAsync();
        SVO.event_chapters = [];
    }

    public void Dispose() => m_Tables.Dispose();

    /// <summary>
    /// The fraction is dropped, not rounded: 1 of 3 gives 33. As 0.53 has no exact binary form,
    /// even 53 of 100 ends at 52. Nothing out of nothing is 0 and no division error.
    /// </summary>
    [Theory]
    [InlineData(53, 100, 52)]
    [InlineData(59, 100, 58)]
    [InlineData(1, 3, 33)]
    [InlineData(100, 100, 100)]
    [InlineData(0, 0, 0)]
    public void A_clear_rate_is_cut_off(int part, int all, int percent) => Assert.Equal(percent, QuestListVO.PercentOf(part, all));

    [Theory]
    [InlineData("i0001:3", "i0001", 3)]
    [InlineData("i0001", "i0001", -1)]
    [InlineData("i0001:x", "i0001", -1)]
    [InlineData("", "", -1)]
    public void What_a_battle_uses_up(string info, string item, int count)
    {
        var quest = new QuestVO { battle_item_info = info };
        Assert.Equal((item, count), (quest.GetConsumeItemId(), quest.GetConsumeItemCnt()));
    }

    [Fact]
    public void A_quest_finds_its_stage_and_grows_with_each_victory()
    {
        var quest = new QuestVO
        {
            chapter_id = "a00002", quest_id = "q00010", difficulty = 3, clear_cnt = 4, prev_clear_cnt = 4, mission_clear = [true, false, false]
        };
        quest.GetClientMaster();
        // Rarity 1 has no map file, so the name is put together from chapter, quest, difficulty
        // and rarity. The friend's -1 turns into 4, the map_num of that row. The level is 10 + 2 *
        // 4 victories = 18.
        Assert.Equal(("a00002-q00010-03-01", "boss", 4u, 18),
            (quest.GetBattleMapFileName(), quest.GetBattleMapFileName(2), quest.FriendAppearMap, quest.MapAddLv));
        // 4 + 3 would be 7, but the table's limit stops the count at 5, while the previous count
        // stays 4.
        quest.AddRoundCountOnLevelUpEvent(3);
        quest.RefreshMissionClear([false, true]);
        Assert.Equal((5, 4, false), (quest.AddLvClearCnt, quest.AddLvPrevClearCnt, quest.IsLimitAddLevel));
        Assert.Equal([true, true, false], quest.mission_clear);

        // Without GetClientMaster no limit is known to this quest, so all 7 count. Its numbers are
        // the digits of the ids.
        var free = new QuestVO { chapter_id = "e01019", quest_id = "f00001" };
        free.AddRoundCountOnLevelUpEvent(7);
        Assert.Equal((1019, 1, 7), (free.chapter_no, free.quest_no, free.AddLvClearCnt));
    }

    [Theory]
    [InlineData(4, 5, true)]
    [InlineData(5, 6, false)]
    [InlineData(4, 4, false)]
    public void An_enemy_is_seen_growing_up_to_his_last_step(int before, int after, bool isSeen)
    {
        static QuestVO With(int victories)
        {
            var quest = new QuestVO { chapter_id = "a00002", quest_id = "q00010", difficulty = 3, clear_cnt = victories, prev_clear_cnt = victories };
            quest.GetClientMaster();
            return quest;
        }
        Assert.Equal(isSeen, With(after).HasGrownSince(With(before)));
    }

    /// <summary>
    /// With no character owned, a group that is missing from the table or has an empty list still
    /// lets the player go; a group that names its people shuts him out.
    /// </summary>
    [Theory]
    [InlineData("nobody", true)]
    [InlineData("all", true)]
    [InlineData("them", false)]
    public void Somebody_must_be_allowed_to_go(string group, bool available)
    {
        SVO.chara_list = new();
        Assert.Equal(available, new QuestVO { enlist_chara_group_id = group }.IsPlayableCharacterAvailable());
    }

    /// <summary>
    /// Hours count from now, and the player has rank 4. Time is judged before rank: in the third
    /// row both fail, yet the answer is "over", which also stands for a time that hasn't begun.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, 4, "")]
    [InlineData(-1, 1, 5, "too low")]
    [InlineData(-2, -1, 5, "over")]
    [InlineData(1, 2, 4, "over")]
    public void Fights_together_say_why_they_are_closed(int fromHours, int toHours, int rank, string words)
    {
        Clock.Use(new SetClock("2026-12-23T01:00:00"));
        (SVO.user_data.rank, var now, var coop) = (4, TimeUtil.GetNowUnixTimeStamp(), new QuestOpenCoopCheckCtrl());
        coop.SetParam(now + fromHours * 3_600_000, now + toHours * 3_600_000, rank, "over", "too low");
        Assert.Equal((words.Length == 0, words), (coop.CanPlayCoopQuest, coop.WhyNot));
    }

    /// <summary>
    /// A locked quest doesn't hold the difficulty back, a flag of "null" does. Difficulty 3 has no
    /// quests here and isn't done.
    /// </summary>
    [Theory]
    [InlineData("cleared", "locked", 1, true)]
    [InlineData("cleared", "null", 1, false)]
    [InlineData("cleared", "cleared", 3, false)]
    public void A_difficulty_is_done_when_nothing_of_it_is_open(string first, string second, int difficulty, bool done) =>
        Assert.Equal(done, new QuestListVO { quest = new() { [1] = [new() { flag = first }, new() { flag = second }] } }.IsAllClearedNormalQuest(difficulty));

    [Fact]
    public void The_list_is_read_and_an_opened_room_is_noticed()
    {
        const string Room =
            """{"event":{"A":[{"event_id":"hidden"}],"E6":[{"event_id":"ev1","from_time":5,"to_time":9,"help_image_url":"a:b","chapter":[{"chapter_id":"e00001","flag":"new"},{"chapter_id":"e00002","flag":"FLAG"}]}]}}""";
        bool Opened() => SVO.event_chapters.Single().is_unlock_continual_battle_room_chapter;

        QuestProxy.ListDeserialize(Answer.Of("""
            {"main":{"quest_key_campaign":{"apply_value":0.5},"part":[{"part_no":1,"chapter":[{"chapter_id":"a00012","quest":[{"quest_id":"a00012-q00003","bonus":{"bonus_id":4},
              "dificality":[{"dificality":1,"flag":"cleared","clear_cnt":2,"mission_clear":[true,false]},{"dificality":3,"flag":"new","reward_order":["drop_reward"],"drop_reward":[{"reward_type":"soul","soul":3}]}]}]}]}]}}
            """));
        // The order matters, as each reading is compared with the one before: locked to new
        // reports an opened room, new to new reports nothing.
        QuestProxy.ListDeserialize(Answer.Of(Room.Replace("FLAG", "locked", StringComparison.Ordinal)));
        Assert.False(Opened());
        QuestProxy.ListDeserialize(Answer.Of(Room.Replace("FLAG", "new", StringComparison.Ordinal)));
        Assert.True(Opened());
        QuestProxy.ListDeserialize(Answer.Of(Room.Replace("FLAG", "new", StringComparison.Ordinal)));
        Assert.False(Opened());
        Assert.Equal((5, 9, "S"),
            (SVO.event_chapters[0].chapter[1].from_time, SVO.event_chapters[0].chapter[1].to_time, SVO.event_chapters[0].chapter[1].chapter_type));

        var chapter = SVO.main_quests.Single().quests.Single();
        Assert.Equal((12, "N", 2, 1, 50),
            (chapter.chapter_no, chapter.chapter_type, chapter.m_QuestCount, chapter.m_QuestClearedCount, chapter.QuestClearRate));
        Assert.Equal((0.5, 2, 1), (chapter.actPointCampaignVO!.apply_value, chapter.m_MissionCount, chapter.m_MissionAchievementCount));
        // CountOn gives cleared quests, quests, achieved missions and missions of one difficulty.
        // Difficulty 1 has one cleared quest with one of two missions; difficulty 3 has an open
        // quest without missions.
        Assert.Equal(((1, 1, 1, 2), (0, 1, 0, 0)), (chapter.CountOn(1), chapter.CountOn(3)));
        var hard = chapter.quest[3].Single();
        Assert.Equal(("a00012", "q00003", 4, 3), (hard.chapter_id, hard.quest_id, hard.bonus.bonus_id, hard.m_RewardList!.Single().m_RewardCount));
    }

    [Fact]
    public void Helpers_may_have_any_number()
    {
        QuestProxy.HelperListDeserialize(Answer.Of("""{"helper_list":[{"user_id":5000000000},{"user_id":2}]}"""));
        Assert.Equal([5_000_000_000, 2], SVO.helper_list.Select(static helper => helper.user_id));
    }

    /// <summary>
    /// The score goes only with a victory and the wave only with a retreat. Without a victory the
    /// missions are sent as false in the same number, although two were achieved.
    /// </summary>
    [Theory]
    [InlineData("clear", "score", "[true,false,true]")]
    [InlineData("abort", "retire_wave", "[false,false,false]")]
    [InlineData("failure", "", "[false,false,false]")]
    public void A_result_sends_what_belongs_to_it(string result, string more, string missions)
    {
        SVO.m_QuestStartResponseVO = new(null, null, "7", 1, [new(BoxRarity.GOLD, "t1", "", "", "soul"), new(BoxRarity.NORMAL, "t2", "", "", "item")]);
        SVO.m_QuestRegisterBattleVO = new()
        {
            m_QuestResult = result, m_MissionClear = [true, false, true],
            m_ReceiveDamage = 1234.9f, m_PartyRestHP = new() { ["c1"] = 1200, ["c2"] = 0 }
        };
        SVO.m_QuestRegisterBattleVO.AddEnemy("o1");
        SVO.m_QuestRegisterBattleVO.AddEnemy("o2");
        SVO.m_QuestRegisterBattleVO.AddEnemy("o1");
        var sent = QuestProxy.GetQuestRegisterParam();
        Assert.Equal(more, string.Join(',', new[] { "score", "retire_wave" }.Where(sent.ContainsKey)));
        Assert.Equal((missions, "c1:1200 c2:0", "", 1234),
            (JSONUtil.Stringify(sent["mission_clear"]), sent["party_hp_af"], sent["chara_num"], sent["ttl_damge_get"]));
        Assert.Equal("""[["t1","t2"],[{"enemy_id":"o1","kill_cnt":2},{"enemy_id":"o2","kill_cnt":1}]]""",
            JSONUtil.Stringify(new[] { sent["drop_token"], sent["enemy"] }));
    }

    [Fact]
    public void Boxes_of_one_chest_are_shown_once()
    {
        DropVO Box(string chest, string token) => new(BoxRarity.GOLD, token, chest, "r", "item");
        var start = new QuestStartResponseVO(1, [Box("x", "A"), Box("", "B"), Box("x", "C"), Box("", "D")]);
        // C shares chest x with A and takes its place at the front. Boxes without a chest aren't
        // merged, so B and D both stay. For a fight together A is passed on as well.
        Assert.Equal(["C", "B", "D"], start.GetDropListInBattle()!.Select(static box => box.drop_token));
        Assert.Equal(["3", "A", "3", "B"], start.GetDropParamToCoopQuest()![..4]);
    }

    [Fact]
    public void A_stock_refills_while_nobody_looks()
    {
        var clock = new SetClock("2026-12-22 00:00");
        Clock.Use(clock);
        SVO.isReadyTimeGapForSv = false;
        try
        {
            // Ten are missing and the first is due at once, so the stock is full after nine more
            // waits: 9 * 300 s = 2,700,000 ms.
            var next = TimeUtil.GetNowUnixTimeStamp();
            var stock = new MandateVO(10, 20, 300, next);
            stock.AddRecoverPushNotification("stock");
            Assert.Equal(next + 2_700_000, LocalPushManager.m_NotificationDatas["stock"].Unixtime);

            clock.Time += TimeSpan.FromSeconds(1000);
            var told = 0;
            // In 1000 s recoveries fall at 0, 300, 600 and 900, so 10 becomes 14 with four
            // callbacks, and the one at 1200 is 200 s away. It is still full at 1200 + 5 * 300 =
            // 2700 s.
            Assert.Equal((TimeSpan.FromSeconds(200), 14, 4), (stock.UpdateNextRecoverTime(() => told++), stock.curr, told));
            stock.AddRecoverPushNotification("stock");
            Assert.Equal(next + 2_700_000, LocalPushManager.m_NotificationDatas["stock"].Unixtime);
            clock.Time += TimeSpan.FromDays(1);
            stock.UpdateNextRecoverTime(null);
            Assert.Equal(20, stock.curr);

            // A next time of 0 means that nothing refills: the stock stays at 3, and asking for
            // its notification removes the earlier one of that key.
            var still = new MandateVO(3, 20, 300, 0);
            still.UpdateNextRecoverTime(null);
            still.AddRecoverPushNotification("stock");
            Assert.Equal((3, false), (still.curr, LocalPushManager.m_NotificationDatas.ContainsKey("stock")));
        }
        finally
        {
            Clock.Use(TimeProvider.System);
        }
    }
}
