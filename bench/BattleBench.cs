using System.Globalization;

namespace Tomoshibi.Bench;

/// <summary>A party against twenty shades with hits, numbers and lights: 30 pictures a second without a graphics chip, 8 ms of each for logic.</summary>
static class BattleBench
{
    public static void Run()
    {
        using var game = new SteeredGame("SQ_Battle", "shades=19", "difficulty=3", "level=25");
        while (game.Scene != "SQ_Battle" || game.Ask("read", "SQ_BattleCtrl.Instance.m_Mode").GetString() != "BATTLE_LOOP")
            game.Ask("step", 10);
        game.Tap("Auto");
        game.Ask("step", 60);
        for (var round = 0; round < 3; round++)
        {
            var shades = game.Ask("read", "SQ_BattleCtrl.Instance.EnemyNum").GetInt32();
            var logic = game.Ask("measure", 60, false).GetDouble();
            var picture = game.Ask("measure", 60, true).GetDouble();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"battle    {1000 / picture,10:0} pictures a second ({picture:0.00} ms, {logic:0.00} ms of them logic) against {shades}"));
        }
    }
}
