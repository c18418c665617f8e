/*
 * Walks through what comes after a race, from the coins piling up over the winner, the bests and
 * the gifts to the quest page. Some tests start in SQ_QuestResult with a race given by place or
 * coins, others run the race from SQ_Battle first. The dialogs come one after another and wait for
 * a tap, so each walk waits until something is shown before it touches it. Two games side by side
 * have to tell the same result.
 */
namespace Tomoshibi.Tests;

/// <summary>What follows a race, up to the way back.</summary>
public sealed class RaceResultWalk
{
    /// <summary>
    /// Shown while the winner or the bests are told, so it serves as their sign. Taps go 250 below
    /// it, not on the heading itself.
    /// </summary>
    const string Anywhere = "Heading";

    [Theory]
    [InlineData("1334x750")]
    [InlineData("1000x750")]
    [InlineData("1800x750")]
    public void Coins_pile_up_and_the_best_are_told(string size)
    {
        using var play = Play.Start("SQ_QuestResult", null, "quest=e02301-q00001", "place=2", "--size", size).UntilScene("SQ_QuestResult");
        // Looks every second frame for the moment when all three sums stand there at once.
        // Intersect counts each text only once, so 3 means three different ones.
        play.Until(() => play.Step(2).Texts().Intersect(["520", "340", "170"]).Count() == 3, "what each has", 60f).Picture($"race_coins_{size}");
        play.Until(Anywhere);
        play.Step(40).Picture($"race_winner_{size}");
        play.TapIn(Anywhere, 0f, -250f).Step(40).Picture($"race_best_{size}");
        // Eight different words, one for each thing somebody can be best in.
        Assert.Equal(8, play.Texts().Intersect(["拾った", "打った", "払った", "守った", "かわした", "走った", "飛んだ", "つかった"]).Count());
        play.TapIn(Anywhere, 0f, -250f).UntilShows("20もらいました").Tap("EventPoints/Close").UntilShows("ごほうび")
            .Tap("EventPoints/Close").UntilGone("EventPoints/Paper").Step(30).Picture($"race_end_{size}");
        play.Tap("RaceTap").UntilScene("SQ_QuestPage");
    }

    [Theory]
    [InlineData("e02301-q00001", "RaceTap")]
    [InlineData("e02401-q00001", "Totals/Next")]
    public void From_the_start_to_the_way_back(string quest, string wayOut)
    {
        using var play = Play.From("SQ_Battle", "quest=" + quest);
        play.LetThemFight().Until(() => play.Read<bool>("SQ_BattleCtrl.Instance.PvpManager.IsCaptured"), "the finish", 300f);
        // The race's camera takes its picture in this very frame.
        play.Picture($"race_real_finish_{quest}", always: true);
        play.UntilScene("SQ_QuestResult");
        // The two quests bring different dialogs, so each round taps away whatever is open. It
        // ends only when the result waits for input and the way out is shown with no gifts lying
        // over it.
        play.Until(() =>
        {
            play.Step(8);
            if (play.IsShown(Anywhere))
            {
                play.Step(20).Picture($"race_real_best_{quest}");
                play.TapIn(Anywhere, 0f, -250f);
            }
            // Where looks at each button only when its turn comes, so one that appears after the
            // tap before it is still found in the same round.
            foreach (var button in new[] { "EventPoints/Close", "RankRewards/Close", "RaceTogetherTap" }.Where(play.IsShown))
            {
                play.Step(20).Picture($"race_real_{button.Split('/')[0]}_{quest}");
                play.Tap(button).Step(20);
            }
            return play.Read<string>("SQ_QuestResultCtrl.NowMode") == "INPUT_WAIT_LOOP" && play.IsShown(wayOut)
                && !play.IsShown("EventPoints/Close") && !play.IsShown("RankRewards/Close");
        }, "the way out", 120f).Step(30).Picture($"race_real_end_{quest}");
        play.Tap(wayOut).UntilQuestsListen().Step(30).Picture($"race_real_back_{quest}");
    }

    [Fact]
    public void Racers_read_the_same_result()
    {
        using var company = new Company(["c01001", "c00570"], "quest=e02301-q00001");
        company.UntilMode("BATTLE_LOOP");
        foreach (var game in company.Games)
            game.Tap("Auto");
        company.Until(static game => game.IsShown(Anywhere), "the best", 250);
        company.Step(30);
        // Both games are tapped before either moves on, so they show the same dialog when they are
        // compared.
        company.Games.ForEach(static game => game.TapIn(Anywhere, 0f, -250f));
        company.Step(40);
        // The texts of the dialogs are joined for each game, and a single distinct one is left
        // only if all of them read the same.
        Assert.Single(company.Games.ConvertAll(static game => string.Join(' ', game.Texts("Dialogs"))).Distinct());
        company.Games[0].Picture("race_two_best");
    }

    [Fact]
    public void Whoever_gives_up_goes_home_without_a_result()
    {
        using var play = Play.From("SQ_Battle", "quest=e02301-q00001");
        play.LetThemFight().Tap("Pause").Step(30).Tap("Right").UntilShows("OK").Step(60).Tap("OK").UntilQuestsListen();
    }

    [Fact]
    public void A_race_without_the_player_leads_out_with_a_word()
    {
        // With place=0 the player is not among the racers. The result then says that it found no
        // record and leads to SQ_GameStart instead of the quest page.
        using var play = Play.Start("SQ_QuestResult", null, "quest=e02301-q00001", "place=0");
        play.UntilShows("灯くらべの記録が見つかりませんでした", 60f).Step(15).Tap("Paper/Close").UntilScene("SQ_GameStart");
    }

    [Theory]
    [InlineData(false, 270, "1334x750")]
    [InlineData(true, 270, "1000x750")]
    [InlineData(true, 60, "1800x750")]
    public void Who_ran_together_reaches_a_rank(bool isHurried, int coins, string size)
    {
        // Both sums are known from the start: 270 coins make a total of 1620, 60 make 360.
        using var play = Play.Start("SQ_QuestResult", null, "quest=e02401-q00001", $"coins={coins}", "--size", size).UntilScene("SQ_QuestResult");
        play.Until(() => Hurry().Contains("RaceTogetherTap"), "each one's part", 60f).Step(20).Picture($"race_shares_{size}");
        play.Tap("RaceTogetherTap").Until(Anywhere).Step(30).Back().Step(40).Back().UntilGone(Anywhere);
        play.Until(() => Hurry().Contains("RankRewards/Close"), "the gifts", 60f).Step(20).Picture($"race_gifts_{size}");
        play.Tap("RankRewards/Close").Step(40).Picture($"race_rank_{size}");
        Assert.Contains($"{coins * 6}", play.Texts());
        // The hint that B begins at 700 is shown only to those who fall short: 360 does, 1620
        // doesn't.
        Assert.Equal(coins == 60, play.Texts().Contains("Bは、700から"));
        play.Tap("Totals/Next").UntilScene("SQ_QuestPage");

        // Called as part of the waiting condition, so each look also moves the game on by four
        // frames. Whoever is hurried taps RaceSkip whenever it is there; the others see the whole
        // show. Returns which of the two buttons can be tapped now.
        string[] Hurry()
        {
            play.Step(4);
            if (isHurried && play.IsShown("RaceSkip"))
                play.Tap("RaceSkip");
            return [.. new[] { "RaceTogetherTap", "RankRewards/Close" }.Where(play.IsShown)];
        }
    }
}
