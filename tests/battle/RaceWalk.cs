/*
 * Runs races in the battle scene with auto on, first in two windows that must agree, then alone on
 * each listed course. Begin or a Company leads to BATTLE_LOOP, the game runs by itself from there,
 * and the outcome is read from the race record in SVO, which Told turns into one line of text for
 * comparing.
 */
namespace Tomoshibi.Tests;

/// <summary>A race from its first picture to what it leads to.</summary>
public sealed class RaceWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.";

    static string? Mode(Play play) => play.Scene == "SQ_Battle" ? play.Read<string>(Battle + "m_Mode") : null;

    static Play Begin(params string[] wishes)
    {
        var play = Play.From("SQ_Battle", wishes);
        return play.Until(() => Mode(play) == "BATTLE_LOOP", "the race", 60f);
    }

    /// <summary>What each racer has done, by his number.</summary>
    static string Told(Play play)
    {
        const string Racers = "SVO.m_QuestRegisterBattleVO.m_PvpVo.m_Pvp";
        // One piece per racer, six numbers with spaces between, and the pieces sorted as text. Two
        // windows may hold the racers in a different order and still tell the same.
        return string.Join(", ",
            Enumerable.Range(0, play.Read<int>(Racers))
                .Select(racer => string.Join(' ', ((string[])["user_id", "goal_order", "coin", "get_coin", "lost_coin", "warp"])
                    .Select(value => play.Read<long>($"{Racers}.{racer}.{value}"))))
                .Order());
    }

    [Theory]
    [InlineData("stays")]
    [InlineData("leaves at the goal")]
    public void Two_windows_tell_the_same_race(string deed)
    {
        using var company = new Company(["c01001", "c00570"], "quest=e02301-q00001", "road=250");
        company.UntilMode("BATTLE_LOOP");
        foreach (var game in company.Games)
            game.Tap("Auto");
        if (deed != "stays")
        {
            // The master is dropped when the race is cleared but not yet won, so the win has to
            // come about without it.
            company.Until(static game => game.Read<bool>(Battle + "PvpManager.IsPvpClear"), "at the end");
            company.Lose(company.Master);
        }
        company.UntilWon();
        var stories = company.Games.ConvertAll(Told);
        // The numbers hold no commas, so the pieces count the racers.
        Assert.Equal(3, stories[0].Split(',').Length);
        Assert.Single(stories.Distinct());
    }

    /// <summary>Alone against one's own shadows: they arrive, too, everybody has a place, and the record goes to the results.</summary>
    [Theory]
    [InlineData("e02301-q00001", 285)]
    [InlineData("e02301-q00002", 278)]
    [InlineData("e02301-q00003", 232)]
    [InlineData("e02401-q00001", 60)]
    [InlineData("e02401-q00002", 70)]
    public void Every_course_can_be_run_to_its_end(string quest, int road)
    {
        using var play = Begin($"quest={quest}", $"road={road}");
        Assert.Equal((3, 3), (play.Read<int>(Battle + "FieldPlayers"), play.Read<int>(Battle + "AllPlayer")));
        play.Tap("Auto");
        play.Until(() => play.Read<bool>(Battle + "Player.PvpCtrl.IsGoal"), "the goal", 150f).Step(20).Picture($"race_{quest}");
        // Lamps, where there are any, burn in their order: nobody has struck at one too soon.
        const string Lamps = Battle + "Map.PvpMapCtrl.CurrentOrderInClearWave.m_ClearConditions";
        // The path gives null on a course without lamps; the range is then empty and the check
        // passes.
        Assert.All(Enumerable.Range(0, play.Read<int?>(Lamps) ?? 0), group => Assert.Equal("SUCCESS", play.Read<string>($"{Lamps}.{group}.m_ClearStatus")));
        play.UntilScene("SQ_QuestResult", 60f);
        Assert.Equal("clear", play.Read<string>("SVO.m_QuestRegisterBattleVO.m_QuestResult"));
        // Sorted places of 0, 1 and 2 prove that no two racers share one and that nobody is left
        // without.
        var places = Enumerable.Range(0, 3).Select(racer => play.Read<int>($"SVO.m_QuestRegisterBattleVO.m_PvpVo.m_Pvp.{racer}.goal_order")).Order();
        Assert.Equal([0, 1, 2], places);
    }
}
