/*
 * Checks how MemberProxy turns answers about the player into the shared SVO objects, without a
 * server. A test wraps a JSON text with Answer.Of, hands it to one of the Deserialize methods and
 * then reads what SVO holds. The constructor lays the ground first: a login bonus table, a fresh
 * player and two characters that an answer can name. Rank experience, cell counts and profile
 * views are worked out from their arguments, so those tests call them directly.
 */
namespace Tomoshibi.Tests;

/// <summary>
/// The tests write to static state such as SVO and the loaded tables. Being in one collection keeps
/// them from running in parallel with the other classes of "stage".
/// </summary>
[Collection("stage")]
public sealed class MemberTests : IDisposable
{
    readonly MasterTables m_Tables = new();

    public MemberTests()
    {
        // The table text goes in before mfLoadAsync, which reads the masters. Its single row "lb"
        // is what the sheets named "lb" in the answers below refer to.
        m_Tables.Set("login_bonus_mast", "sheet_id,item_info_day1,item_info_day3\nlb,H:c1:2,G:500");
        MemberProxy.mfLoadAsync();
        SVO.user_data = new();
        // The ids are those that the daily login answer gives as today's tired and absent
        // characters.
        SVO.chara_list = new() { chara = [new() { chara_id = "tired" }, new() { chara_id = "out" }] };
    }

    public void Dispose() => m_Tables.Dispose();

    /// <summary>
    /// The result is the experience since the rank began, the width of the rank and their ratio.
    /// 1500 between 1000 and 2000 gives 500 of 1000, so 0.5. Beyond the last entry the gauge stays
    /// full: 2500 gives 1000 of 1000. Below the first it goes negative. A single entry counts as
    /// full, while an empty table or a rank of no width gives 0 instead of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(1500, new long[] { 1000, 2000 }, 500, 1000, 0.5f)]
    [InlineData(2500, new long[] { 0, 1000, 2000 }, 1000, 1000, 1f)]
    [InlineData(900, new long[] { 1000, 2000 }, -100, 1000, -0.1f)]
    [InlineData(9000, new long[] { 9000 }, 0, 0, 1f)]
    [InlineData(5, new long[] { }, 0, 0, 0f)]
    [InlineData(5, new long[] { 5, 5 }, 0, 0, 0f)]
    public void Experience_is_measured_within_the_rank(long exp, long[] table, long now, long next, float rate) =>
        Assert.Equal((now, next, rate), UserDataVO.WithinRank(exp, [.. table]));

    [Fact]
    public void Tutorials_and_the_substitute_are_read()
    {
        // The second answer has no substitute_chara, and "c9" must survive it. The progress ends
        // with 13 entries although the answers name four keys, one of them not a number.
        MemberProxy.GetUserDataDeserialize(Answer.Of("""{"substitute_chara":{"chara_id":"c9"},"tutorial_progress":{"9001":3,"x":1,"9999":1,"8001":"99"}}"""));
        MemberProxy.GetUserDataDeserialize(Answer.Of("""{"tutorial_progress":{"9001":3,"x":1,"9999":1,"8001":"99"}}"""));
        var player = SVO.user_data;
        Assert.Equal("c9", player.substitute_chara_id);
        Assert.Equal((13, 3), (player.tutorial_progress.Count, player.tutorial_progress[9001]));
        Assert.True(player.IsFinishedTutorial(TutorialManager.CATEGORY.BATTLE) && !player.IsFinishedMyPageTutorial());
    }

    [Fact]
    public void The_days_presents_are_read()
    {
        // The chara entry of day1 has no count, so its 2 comes from the table's cell "H:c1:2". On
        // day3 the answer's 300 wins over the 500 of the table.
        MemberProxy.DailyLoginParallelDeserialize(Answer.Of("""
            {"login_bonus_sheet_parallel":[], "login_bonus_sheet":{"sheet_id":"lb","progress":"day3",
              "day1":[{"reward_type":"chara","chara_id":"c1"}], "day3":[{"reward_type":"gold_coin","gold_coin":300},{"reward_type":"item","item_id":"i","item_type":"mat","cnt":4}]},
             "login_bonus_reward":[{"reward_type":"gold_coin","gold_coin":100},{"reward_type":"silver_coin","silver_coin":50},{"reward_type":"gold_coin","gold_coin":1}],
             "today_fatigue_chara_id":"tired","today_left_chara_id":"out"}
            """));
        var bonus = SVO.user_data.loginBonusVo;
        Assert.Equal((2, 300, 4),
            (bonus.loginBonusSheet.item_info_day1[0].cnt, bonus.loginBonusSheet.item_info_day3[0].cnt, bonus.loginBonusSheet.item_info_day3[1].cnt));
        // Rewards of one type are added up: 100 and 1 gold make 101. The presents then number 2,
        // like the merged entries, not 3 like the lines of the answer.
        Assert.Equal(["gold_coin 101", "silver_coin 50"], bonus.loginBonusReward.Select(static reward => $"{reward.reward_type} {reward.cnt}"));
        Assert.Equal(["fatigue", "left"], SVO.chara_list.chara.Select(static chara => chara.status));
        Assert.Equal(2, SVO.user_data.present_cnt);
    }

    [Fact]
    public void Several_sheets_are_read_side_by_side()
    {
        // Sheets are matched by sheet_group_id, not by position. The "default" group becomes
        // loginBonusVo although it comes second, and "spring" goes into the parallel list.
        // "summer" has a next sheet but no current one, so it makes no entry of its own.
        MemberProxy.DailyLoginParallelDeserialize(Answer.Of("""
            {"login_bonus_sheet_parallel":[{"sheet_id":"x","sheet_group_id":"spring","progress":"day1","day1":[{"reward_type":"item"}]},{"sheet_id":"lb","sheet_group_id":"default","progress":"day1","day1":[{"reward_type":"item"}]}],
             "next_login_bonus_sheet_parallel":[{"sheet_id":"x2","sheet_group_id":"spring"},{"sheet_id":"lb2","sheet_group_id":"default"},{"sheet_id":"y2","sheet_group_id":"summer"}],
             "login_bonus_add_reward_parallel":[{"reward_type":"gold_coin","gold_coin":5,"sheet_group_id":"spring"}]}
            """));
        var player = SVO.user_data;
        var other = Assert.Single(player.parallelLoginBonusVoList);
        Assert.Equal(("lb", "lb2", "x", "x2"),
            (player.loginBonusVo.loginBonusSheet.sheet_id, player.loginBonusVo.nextLoginBonusSheet.sheet_id,
                other.loginBonusSheet.sheet_id, other.nextLoginBonusSheet.sheet_id));
        // The additional reward names "spring", so it lands on that sheet and the default one
        // stays without.
        Assert.Equal((0, 1, 1), (player.loginBonusVo.loginBonusAddReward.Count, other.loginBonusAddReward.Count, player.present_cnt));
    }

    /// <summary>
    /// The count is the number that ends a cell, as in "I:itm:3". A cell with no number there gives
    /// 0 and does not throw, and a "W" cell gives 0 even though it ends in 1.
    /// </summary>
    [Theory]
    [InlineData("G:500", 500)]
    [InlineData("I:itm:3", 3)]
    [InlineData("G", 0)]
    [InlineData("A:r1", 0)]
    [InlineData("S:many", 0)]
    [InlineData("W:aw1:1", 0)]
    [InlineData("null", 0)]
    public void A_cell_says_how_many(string cell, int count) => Assert.Equal(count, MemberProxy.CountOf(cell));

    [Fact]
    public void The_home_page_is_read()
    {
        SVO.mypageDataVo = new();
        SVO.m_GlimmetAssetBaseUrl = "http://assets/";
        // A first answer leaves a banner behind, so that the next one has to replace the list and
        // not add to it.
        MemberProxy.MypageDeserialize(Answer.Of("""{"banners":[{"priority":9}]}"""));
        MemberProxy.MypageDeserialize(Answer.Of("""
            {"banners":[{"priority":50,"image_url":"b/top_L.v2.png","banner_type":3},{"priority":7,"image_url":"b/plain"}], "achievement_not_receive_cnt":4, "daily_mission_attained_cnt":2,
             "marquees":[{"type":"info","message":"hello"},{"type":"Info","achievement_id":"nobody"}], "campaigns":[{"campaign_type":1,"value":1.99},{"campaign_type":2,"value":-1.55}]}
            """));
        var page = SVO.mypageDataVo;
        // Lower priority comes first, 7 before 50. The file name is the last part of the path up
        // to its first dot, with ".bytes" added, while server_url keeps the full path behind the
        // base address.
        Assert.Equal(["plain.bytes", "top_L.bytes"], page.bannerDatas.Select(static banner => banner.fileName));
        Assert.Equal(("http://assets/b/top_L.v2.png", "3", 6),
            (page.bannerDatas[1].server_url, page.bannerDatas[1].banner_type, SVO.m_AchievementNotReceiveCnt));
        // The marquee whose achievement "nobody" is unknown is dropped. Campaign values are cut to
        // one decimal towards zero: 1.99 becomes 1.9, and -1.55 becomes -1.5.
        Assert.Equal("hello", Assert.Single(page.marqueeDatas).message);
        Assert.Equal([1.9f, -1.5f], page.campaignData.Select(static campaign => campaign.GetCampaignValue()));
    }

    [Fact]
    public void A_profile_is_shown_alike_for_the_player_and_for_others()
    {
        var favorite = new FavoriteVO(new CharaVO { chara_id = "c", level = 50, max_level = 80 });
        var own = new UserInfoViewData(new UserDataVO
        {
            curr_skl_accessory_cnt = 30, curr_equ_accessory_cnt = 12, max_skl_accessory_cnt = 100, max_equ_accessory_cnt = 50, favorite = favorite
        });
        var other = new UserInfoViewData(new FriendDataVO
        {
            curr_accessory_cnt = 7, max_accessory_cnt = 9, curr_skl_accessory_cnt = 30, relation = 3, is_blacklisted_user = true, favorite = favorite
        });
        // For the player the two kinds of accessories are added, 30 + 12 = 42 and 100 + 50 = 150.
        Assert.Equal((42, 150, 50, 80, 0, false),
            (own.curr_accessory_cnt, own.max_accessory_cnt, own.favorite_chara_level, own.favorite_chara_max_level, own.relation, own.block));
        // For others the given totals 7 and 9 are used and the 30 is ignored. The favorite's
        // highest level stays 0 here, though the same FavoriteVO gives 80 for the player.
        Assert.Equal((7, 9, 50, 0, 3, true),
            (other.curr_accessory_cnt, other.max_accessory_cnt, other.favorite_chara_level, other.favorite_chara_max_level, other.relation, other.block));
    }
}
