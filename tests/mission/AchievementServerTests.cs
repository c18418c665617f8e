using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server.</summary>
public sealed class AchievementServerTests : Stage
{
    /// <summary>Several series of one category count different things, and a title comes with its pay.</summary>
    [Fact]
    public void Each_series_counts_its_own()
    {
        using var session = new PlayerSession();
        var player = new Player(session.Server.Store, 1);
        player.Set(new Deeds { Counts = { ["Gift"] = 30, ["Enemy"] = 49 }, Kills = { ["o00010"] = 500, ["o05010"] = 9 } });
        AchievementProxy.AchievementListCall(false);
        session.Until(AchievementProxy.AchievementListProxy);
        Assert.Equal(["ac_general_2_1", "ac_general_2_2", "ac_crusade_2_1", "ac_crusade_2_2"], SVO.achievement_list.GetCleardMissionIdList());

        AchievementProxy.AchievementReceiveRewardCall("ac_crusade_2_2", null, null);
        session.Until(AchievementProxy.AchievementReceiveProxy);
        Assert.Equal("aw0013", Assert.Single(SVO.achievement_reward!.reward_award_list!).award_id);
        Assert.Equal(["W:aw0013:1", "S:30"], player.Get<PresentBox>().Waiting.Select(static present => present.Reward));
    }
}
