using System.Globalization;

namespace Tomoshibi.Bench;

/// <summary>Fights with hits, numbers and lights: 30 pictures a second without a graphics chip, 8 ms of each for logic.</summary>
static class BattleBench
{
    /// <summary>A party against twenty shades.</summary>
    public static void Run() => Run("battle", "shades=19", "difficulty=3", "level=25");

    /// <summary>Three racers among a hundred coins.</summary>
    public static void RunRace() => Run("race", "quest=e02301-q00001", "road=56", "coins=100");

    static void Run(string name, params string[] wishes)
    {
        using var game = new SteeredGame("SQ_Battle", wishes);
        while (game.Scene != "SQ_Battle" || game.Ask("read", "SQ_BattleCtrl.Instance.m_Mode").GetString() != "BATTLE_LOOP")
            game.Ask("step", 10);
        game.Tap("Auto");
        game.Ask("step", 60);
        for (var round = 0; round < 3; round++)
        {
            var shades = game.Ask("read", "SQ_BattleCtrl.Instance.EnemyNum").GetInt32();
            var logic = game.Ask("measure", 60, false).GetDouble();
            var picture = game.Ask("measure", 60, true).GetDouble();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{name,-9} {1000 / picture,10:0} pictures a second ({picture:0.00} ms, {logic:0.00} ms of them logic) against {shades}"));
        }
    }
}
