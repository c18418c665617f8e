/*
 * Plays the result page in a running game, from the first count to the next quest, the next battle
 * or the quest page. Most tests open it directly with Play.From and describe the battle in
 * arguments such as quest, drops or party. Those that need to change or inspect stored data start
 * an OwnServer and play against it. HurryThroughResult taps on to the end of the page, where Next
 * and Again are offered, while other tests stop at a certain mode or text to look at it.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>What a battle brought, from the first figure to the way back.</summary>
public sealed class QuestResultWalk
{
    /// <summary>
    /// Start of the paths by which Read reaches the answer that the result page shows.
    /// </summary>
    const string Result = "SVO.m_QuestRegisterResponseVO.";

    [Theory]
    [InlineData("a00001-q00001", 0, 0)]
    [InlineData("a00002-q00001", 0, 3)] // what the first victory and the missions pay
    [InlineData("a00002-q00001", 10, 13)]
    [InlineData("a00002-q00001", 11, 14)]
    [InlineData("a00002-q00001", 40, 43)]
    public void However_many_chests_there_are_a_hurried_player_gets_through(string quest, int drops, int chests)
    {
        // The drops asked for come on top of what the quest pays anyway: for a00002-q00001, 10
        // drops and 3 others make 13 chests.
        using var play = Play.From("SQ_QuestResult", "quest=" + quest, $"drops={drops}");
        play.HurryThroughResult().Picture($"result_{chests}");
        Assert.Equal(chests, play.Read<int>(Result + "drop_reward.Count"));
        play.Tap("Next").UntilScene("SQ_QuestPage", 30f);
    }

    [Fact]
    public void Levels_shown_are_the_levels_that_everybody_has_afterwards()
    {
        using var play = Play.From("SQ_QuestResult", "quest=a00004-q00004", "level=1", "drops=3");
        play.Until(() => play.Read<string>("SQ_QuestResultCtrl.NowMode") == "CHARACTER_LEVEL_UP_DIALOG_LOOP", "news that are on their way", 60f);
        play.Back().UntilShows("体力").Picture("result_level");
        // Single also fails when two texts end like this, so the level compared below cannot be
        // somebody else's.
        var shown = play.HurryThroughResult().Texts().Single(static text => text.EndsWith("<size=23>/60</size>", StringComparison.Ordinal));
        play.Tap("Next").PassStory().UntilScene("SQ_QuestPage", 30f);
        var level = play.Read<int>("SVO.party_list.default_party.leader_chara.level");
        // Without a real rise, an unchanged level 1 would pass the comparison too.
        Assert.True(level > 1);
        Assert.Equal($"{level}<size=23>/60</size>", shown);
    }

    /// <summary>A fight that teaches nothing also runs no gauge that a hurried tap could bring to its end.</summary>
    [Theory]
    [InlineData(1, 50, 0.5f)]
    [InlineData(Members.HighestRank, 0, 1f)]
    public void The_way_to_the_next_level_is_shown_however_early_the_tap_comes(int rank, int more, float fill)
    {
        using var server = new OwnServer();
        using var play = server.Play(null, "SQ_Party").UntilScene("SQ_Party", 60f);
        // Set before the result page is entered, so the page starts from this rank. At rank 1, 50
        // points are half of the way, and at the highest rank the gauge is full with 0 more.
        server.Change<Profile>(OwnServer.First, profile => profile.Exp = Members.Ranks.StartOf(rank) + more);
        play.Enter("SQ_QuestResult", "quest=e01801-q00001", "drops=0").UntilScene("SQ_QuestResult")
            .Until(() => play.Read<string>("SQ_QuestResultCtrl.NowMode") == "USER_LEVEL_UP_RENDITION_LOOP", "the count", 60f);
        Assert.Equal(fill, Fill());
        play.TapIn("Title", 600f, -260f).Step(5).Picture($"result_trial_{rank}");
        // The tap must not move the gauge, so the same fill is expected before and after it.
        Assert.Equal(fill, Fill());

        float Fill() => play.Read<float>("Image.FillAmount", "Rank/Gauge/Fill");
    }

    [Fact]
    public void What_people_add_in_their_event_is_told_apart()
    {
        using var play = Play.From("SQ_QuestResult", "quest=e01002-q00001", "party=c00440,c01001,c00130", "drops=0");
        // The condition itself plays: each check runs four steps and taps once before it looks at
        // the texts.
        play.Until(() => play.Step(4).TapIn("Title", 600f, -260f).Texts().Any(static text => text.Contains("仲間の力で9多く")), "what they added", 90f)
            .Step(30).Picture("result_event");
        // The first step back brings the note about the gift box, the second closes the event's
        // points.
        play.Back().UntilShows("贈りもの箱に入れておきました").Back().UntilGone("EventPoints");
    }

    [Fact]
    public void Small_change_that_rains_is_counted_on_top()
    {
        using var play = Play.From("SQ_QuestResult", "quest=e01701-q00001", "drops=0", "broken=o05010,o05010,o05010,o05010");
        play.HurryThroughResult().Picture("result_rain");
        var (usual, more) = (play.Read<long>(Result + "drop_copper_coin"), play.Read<long>(Result + "drop_copper_coin_buff"));
        // The extra coins are twice the usual ones and are kept apart from them, while the page
        // shows the sum: 100 usual ones would give 200 more and show 300.
        Assert.Equal(2 * usual, more);
        Assert.Contains($"{usual + more}", play.Texts());
        play.Tap("Again").Until("Recover").Step(15);
        // The button is there but cannot be pressed, so No is the way out.
        Assert.False(play.Read<bool>("ButtonCtrl.Interactive", "Recover"));
        play.Tap("No").UntilGone("Recover").Step(10).Tap("Next").UntilScene("SQ_QuestPage", 30f);
    }

    /// <summary>What the player says after the fight reaches the server.</summary>
    [Fact]
    public void A_smith_who_is_told_to_stop_stops()
    {
        using var server = new OwnServer();
        using var play = server.Play(null, "SQ_QuestResult", "quest=e01401-q00001", "drops=0");
        play.UntilScene("SQ_QuestResult", 60f).HurryThroughResult().Tap("Next")
            .Until("Skip", 30f).Tap("Skip").Until("Answers").Step(15).Picture("result_smith");
        play.Tap("もう、やめよう").Until("Skip").Tap("Skip").UntilScene("SQ_QuestPage", 30f);
        // Change serves for reading here. The reply was given in the game, so finding it in the
        // server's book proves that it was sent.
        server.Change<QuestBook>(OwnServer.First, static book => Assert.True(book.Cleared["e01401-q00001-1"].IsAtRest));
    }

    [Fact]
    public void A_finger_that_rests_on_a_thing_learns_what_it_is_for()
    {
        using var play = Play.From("SQ_QuestResult", "drops=3");
        // The finger has to stay down for a while, since a short tap would not ask for the
        // details.
        play.HurryThroughResult().Press("Chest3", 1f).Release().Until("Thing/Close").Step(15).Picture("result_detail");
        play.Tap("Thing/Close").Step(30).Tap("Next").UntilScene("SQ_QuestPage", 30f);
    }

    [Fact]
    public void Whoever_came_along_can_be_followed()
    {
        using var play = Play.From("SQ_QuestResult", "drops=0", "helper=true");
        // Taps go on until the question appears, and the check comes after each tap so that none
        // falls on the question itself.
        play.Until(() => play.Step(4).TapIn("Title", 600f, -260f).IsShown("AskFollow/Frame"), "the question", 90f).Step(30).Picture("result_follow");
        play.Tap("AskFollow/Frame/Body/Yes").UntilShows("さんをフォローしました。").Picture("result_followed");
        play.Tap("Paper/Close").Step(30);
        // The count is read from the game's own data, which has to follow without a new start.
        Assert.Equal(1, play.Read<int>("SVO.user_data.curr_follow_cnt"));
        play.Tap("Next").UntilScene("SQ_QuestPage", 30f);
    }

    [Fact]
    public void A_lost_battle_leads_straight_back()
    {
        using var play = Play.From("SQ_QuestResult", "result=failure");
        // No tap is made: a lost battle must pass the result page by itself, within a short limit.
        play.UntilScene("SQ_QuestPage", 10f);
    }

    [Fact]
    public void The_same_quest_begins_anew_without_its_page()
    {
        using var play = Play.From("SQ_QuestResult", "drops=0");
        var oil = play.Read<int>("SVO.user_data.quest_key.curr");
        play.HurryThroughResult().Tap("Again").Until("Yes").Step(15).Picture("result_again");
        // The place is taken while the question stands still, because the second time the tap
        // comes before it has finished opening.
        var (right, up) = play.Place("Yes");
        play.Tap("No").UntilGone("Yes").Step(10);
        // The quick answer while the question still opens.
        play.Tap("Again").Until("Yes").Step(4).TapIn("Canvas", right + 20f, up + 20f).UntilScene("SQ_Battle", 30f);
        Assert.True(play.Read<int>("SVO.user_data.quest_key.curr") < oil);
    }

    [Fact]
    public void The_pause_names_the_price_that_was_paid_for_another_round()
    {
        using var server = new OwnServer();
        // A fixed time keeps the expected price of 3 independent of the moment at which the test
        // runs.
        server.SetTime(new(2026, 5, 16, 3, 0, 0, TimeSpan.Zero));
        using var play = server.Play(null, "SQ_QuestResult", "drops=0").UntilScene("SQ_QuestResult", 60f);
        play.HurryThroughResult().Tap("Again").Until("Yes").Step(15).Tap("Yes");
        // The first battle was begun from the result page, the second from the pause. Both must
        // name the same price.
        for (var round = 0; round < 2; round++)
        {
            play.UntilScene("SQ_Battle", 30f).PassStoriesUntil(() => play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the fight", 60f)
                .Tap("Pause").Until("GoOn").Step(10);
            Assert.Equal(["3"], play.Texts("Body/Cost"));
            play.Tap("Again").Step(5);
        }
    }

    [Fact]
    public void Whoever_has_too_little_oil_refills_his_lantern_and_goes_again()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(null, "SQ_QuestResult", "drops=0", "level=30").UntilScene("SQ_QuestResult", 60f);
        play.HurryThroughResult().Tap("Again").Until("Yes").Step(15).Tap("Yes").UntilScene("SQ_Battle", 30f);
        // Lowered on the server while the battle runs, after its oil was paid, so the shortage is
        // met on the next result page.
        server.Change<Profile>(OwnServer.First, static profile => profile.ActionPoints.Points = 3);
        play.LetThemFight().UntilScene("SQ_QuestResult", 180f).HurryThroughResult().Tap("Again").Until("Yes").Step(15).Shows("不足");
        play.Tap("Recover").UntilShows("小びんの油").Tap("小びんの油").UntilShows("油を30足しますか？").Tap("Right").UntilShows("油が30ふえました。").Tap("Paper/Close");
        // 3 left and 30 added make 33, and the battle's 5 leave the 28 that the question shows.
        play.Until("Yes").Step(15).Shows("28").Tap("Yes").UntilScene("SQ_Battle", 30f);
    }

    [Fact]
    public void Five_more_battles_follow_each_other()
    {
        using var play = Play.From("SQ_QuestResult", "drops=0");
        for (var battle = 0; battle < 5; battle++)
        {
            play.HurryThroughResult().Tap("Again").Until("Yes").Step(15);
            // Read while the question is open, before Yes takes the price.
            var oil = play.Read<int>("SVO.user_data.quest_key.curr");
            play.Tap("Yes").LetThemFight();
            Assert.Equal(oil - 5, play.Read<int>("SVO.user_data.quest_key.curr"));
            play.UntilScene("SQ_QuestResult", 180f);
        }
        play.HurryThroughResult().Tap("Next").UntilQuestsListen();
    }

    /// <summary>The device's battery is empty after the last blow, or when the result was sent and nobody has heard of it yet.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_result_that_nobody_saw_counts_once_at_most(bool wasSent)
    {
        // Both starts use this folder, so whatever the killed game left on the device is found by
        // the second one.
        var device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
        using var server = new OwnServer();
        if (wasSent)
            server.Game.Trouble.DropNext("/api/quest/register");
        using (var play = SetOut())
        {
            // Leaving the battle ends the wait too, in case the moment of the clear result was
            // missed.
            play.Until(() => play.Scene != "SQ_Battle" || play.Read<string>("SVO.m_QuestRegisterBattleVO.m_QuestResult") == "clear", "the last blow", 180f);
            // The offer to try again shows that the sending has failed for the game, so the kill
            // comes after the server has counted.
            if (wasSent)
                play.UntilShows("もう一度", 60f);
            play.Kill();
        }
        // An unsent victory is not counted, while a sent one counts although the player saw
        // nothing of it.
        Assert.Equal(wasSent ? 1 : 0, Wins());

        using (var play = SetOut())
            play.UntilScene("SQ_QuestResult", 180f).HurryThroughResult().Tap("Next").UntilQuestsListen();
        // The second fight adds exactly one. Were the lost answer's victory sent again and counted
        // anew, there would be 3.
        Assert.Equal(wasSent ? 2 : 1, Wins());
        Directory.Delete(device, recursive: true);

        Play SetOut() => server.Play(device, "SQ_QuestPage").UntilQuestsListen().Tap("坂の下の影").UntilQuestsListen().Tap("Leave").PassStory().LetThemFight();

        int Wins()
        {
            var wins = 0;
            // A quest that was never won has no entry in the book and counts as 0.
            server.Change<QuestBook>(OwnServer.First, book => wins = book.Cleared.GetValueOrDefault("a00002-q00001-1")?.Count ?? 0);
            return wins;
        }
    }

    [Fact]
    public void A_story_is_told_afterwards()
    {
        using var play = Play.From("SQ_QuestResult", "quest=a00002-q00005", "drops=0");
        // The story comes between the result and the quest page, so its first words are awaited
        // instead of a scene.
        play.HurryThroughResult().Tap("Next").UntilShows("雨戸が", 30f);
    }
}
