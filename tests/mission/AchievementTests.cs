/*
 * Checks on the game's side how achievements are ordered, linked and counted for the page, and how
 * a received reward is sorted into its result. The first test builds the list by hand from a small
 * master table, the second reads a JSON answer through AchievementReceiveDeserialize.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class AchievementTests : IDisposable
{
    readonly MasterTables m_Tables = new();

    public AchievementTests()
    {
        // Two series: "level" with the steps a1 to a3, and "quest" with b1 alone. The list entries
        // carry just an id, so series and level come from this table.
        m_Tables.Set("achievement_mast",
            "achievement_id,achievement_category,achievement_category_num,level\na1,level,1,1\na2,level,1,2\na3,level,1,3\nb1,quest,1,1");
        achievement_mast_proxy.mfLoadAsync();
    }

    public void Dispose() => m_Tables.Dispose();

    /// <summary>Each letter is a step: open, achieved, received.</summary>
    [Theory]
    [InlineData("raoo", "a2 b1 a1", "a2>a3", 1)]
    [InlineData("oooo", "a1 b1", "", 0)]
    [InlineData("aaoa", "a1 b1", "a1>a2>a3", 2)]
    [InlineData("rrro", "b1 a1 a2 a3", "", 0)]
    public void A_series_shows_the_step_that_matters(string states, string order, string chain, int shown)
    {
        var achievements = new AchievementListVO();
        // Pairs the letters with the ids, so "raoo" means a1 received, a2 achieved, a3 and b1
        // open. A received step has both times set.
        foreach (var (id, state) in new[] { "a1", "a2", "a3", "b1" }.Zip(states))
            achievements.list.Add(new() { achievement_id = id, achievement_dt = state == 'o' ? 0 : 1, incentive_receive_dt = state == 'r' ? 1 : 0 });

        // What can be received comes first, then open steps, then received ones. With "raoo" a2
        // stands for its series, b1 follows and a1 goes last; a3 is not listed by itself but hangs
        // behind a2.
        var sorted = achievements.GetSortAchieveList(false);
        Assert.Equal(order, string.Join(' ', sorted.Select(static achievement => achievement.achievement_id)));
        // Counts series with something to receive, not steps: "aaoa" has three achieved steps but
        // gives 2.
        Assert.Equal(shown, achievements.GetShowMissionClearCount());

        // Follows the links from the first entry that has one. The last step has no successor but
        // is still added. An open first step gets no link, so "oooo" gives an empty chain.
        var links = new List<string>();
        for (var step = sorted.Find(static achievement => achievement.next_achievement_vo is not null); step is not null; step = step.next_achievement_vo)
            links.Add(step.achievement_id);
        Assert.Equal(chain, string.Join('>', links));
    }

    /// <summary>
    /// A single reward shows the first entry with its repeats, so r, r, s gives "r 2". Receiving
    /// everything shows no single reward but lists people and titles instead. present_cnt grows by
    /// the number of entries in both cases.
    /// </summary>
    [Theory]
    [InlineData(false, """{"reward_type":"item","item_id":"i","cnt":1},{"reward_type":"chara","chara_id":"c"}""", "i 1", 0, 0, 2)]
    [InlineData(false,
        """{"reward_type":"accessory","accessory_id":"r"},{"reward_type":"accessory","accessory_id":"r"},{"reward_type":"accessory","accessory_id":"s"}""",
        "r 2", 0, 0, 3)]
    [InlineData(true,
        """{"reward_type":"chara","chara_id":"c"},{"reward_type":"award","award_id":"w"},{"reward_type":"accessory","accessory_id":"r"}""", "", 1, 1, 3)]
    [InlineData(false, "", "", 0, 0, 0)]
    public void What_was_received_waits_in_the_present_box(bool all, string entries, string single, int people, int titles, int presents)
    {
        // Starts at 10, so that adding to the count can be told from setting it.
        SVO.user_data = new() { present_cnt = 10 };
        AchievementProxy.AchievementReceiveDeserialize(Answer.Of($$"""{"incentive":[{{entries}}]}"""), all);
        var result = SVO.achievement_reward!;
        Assert.Equal(single, result.achievement_reward is { } reward ? $"{reward.m_RewardId} {reward.m_RewardCount}" : "");
        Assert.Equal((people, titles, 10 + presents), (result.reward_chara_list!.Count, result.reward_award_list!.Count, SVO.user_data.present_cnt));
    }
}
