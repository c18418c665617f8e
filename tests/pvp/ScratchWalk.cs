/*
 * Plays real races by remote control, to be looked at rather than judged. Look lets one game run
 * by itself, uses the first three items that its racer gets and takes pictures of each. Two runs
 * two games of the same race side by side and writes down what each believes of the racers, so
 * that the columns can be compared.
 */
namespace Tomoshibi.Tests;

public sealed class ScratchWalk
{
    const string B = "SQ_BattleCtrl.Instance.";

    [Fact]
    public void Look()
    {
        using var play = Play.From("SQ_Battle", "quest=e02301-q00001", "party=c01001", "dice=7");
        // Outside the battle there is no mode to read, so the scene's name stands in for it; that
        // also ends the loop below when the race is left.
        string? Mode() => play.Scene == "SQ_Battle" ? play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") : play.Scene;
        play.Until(() => Mode() == "BATTLE_LOOP", "the race", 60f);
        play.Tap("Auto");
        var used = 0;
        // Gives up after 600 rounds of ten steps; too few items by then make the last check fail.
        for (var i = 0; i < 600 && Mode() == "BATTLE_LOOP" && used < 3; i++)
        {
            play.Step(10);
            var item = play.Read<string>(B + "Player.PvpCtrl.PvpItem");
            if (item is "NON" or null)
                continue;
            play.Picture($"item{used}_{item}_held");
            play.Tap("Super");
            for (var k = 0; k < 12; k++)
            {
                // The first picture comes three steps after the tap, the others twelve steps
                // apart: 3, 15, 27 and so on up to 135.
                play.Step(k == 0 ? 3 : 12);
                play.Picture($"item{used}_{item}_{k:00}");
            }
            used++;
        }
        Assert.Equal(3, used);
    }

    [Fact]
    public void Two()
    {
        using var company = new Company(["c01001", "c00570"], "quest=e02301-q00001", "line=60,30,2");
        company.UntilMode("BATTLE_LOOP");
        foreach (var game in company.Games)
            game.Tap("Auto");
        var log = new System.Text.StringBuilder();
        for (var i = 0; i < 300; i++)
        {
            company.Step(10);
            // Each racer is written as coins, an @, his place along the course and his mode.
            foreach (var game in company.Games)
                log.Append(string.Join(" ", new[] { 0, 1, 2 }.Select(n => $"{game.Read<int>($"{B}AllPlayer.{n}.PvpCtrl.Coin")}@{game.Read<float>($"{B}AllPlayer.{n}.Node.Position.X"):0}{game.Read<string>($"{B}AllPlayer.{n}.Mode")}"))).Append("   |  ");
            log.AppendLine();
        }
        // The folder has to be there already, since WriteAllText creates the file but no folder.
        File.WriteAllText("/work/tmp/racecore/two.txt", log.ToString());
    }
}
