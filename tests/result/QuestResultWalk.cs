namespace Tomoshibi.Tests;

/// <summary>What a battle brought, from the first figure to the way back.</summary>
public sealed class QuestResultWalk
{
    const string Result = "SVO.m_QuestRegisterResponseVO.";

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(12)]
    [InlineData(13)]
    [InlineData(40)]
    public void However_many_chests_there_are_a_hurried_player_gets_through(int chests)
    {
        using var play = Play.From("SQ_QuestResult", $"drops={chests}");
        play.HurryThroughResult().Picture($"result_{chests}");
        Assert.Equal(chests, play.Read<int>(Result + "drop_reward.Count"));
        play.Tap("Next").UntilScene("SQ_QuestPage", 30f);
    }

    [Fact]
    public void Levels_shown_are_the_levels_that_everybody_has_afterwards()
    {
        using var play = Play.From("SQ_QuestResult", "quest=a00004-q00004", "level=1", "drops=3");
        play.UntilShows("体力", 60f).Picture("result_level");
        play.HurryThroughResult().Shows("4<size=23>/60</size>").Tap("Next").UntilScene("SQ_QuestPage", 30f);
        Assert.Equal(4, play.Read<int>("SVO.party_list.default_party.leader_chara.level"));
    }

    [Fact]
    public void A_lost_battle_leads_straight_back()
    {
        using var play = Play.From("SQ_QuestResult", "result=failure");
        play.UntilScene("SQ_QuestPage", 10f);
    }

    [Fact]
    public void The_same_quest_begins_anew_without_its_page()
    {
        using var play = Play.From("SQ_QuestResult", "drops=0");
        var oil = play.Read<int>("SVO.user_data.quest_key.curr");
        play.HurryThroughResult().Tap("Again").Until("Yes").Step(15).Picture("result_again");
        play.Tap("Yes").UntilScene("SQ_Battle", 30f);
        Assert.True(play.Read<int>("SVO.user_data.quest_key.curr") < oil);
    }

    [Fact]
    public void A_story_is_told_afterwards()
    {
        using var play = Play.From("SQ_QuestResult", "quest=a00002-q00005", "drops=0");
        play.HurryThroughResult().Tap("Next").UntilShows("雨戸が", 30f);
    }
}
