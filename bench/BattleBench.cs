using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

namespace Tomoshibi.Bench;

/// <summary>A party against twenty shades with hits, numbers and lights: 30 pictures a second without a graphics chip, 8 ms of each for logic. The built game plays it.</summary>
static class BattleBench
{
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tomoshibi-bench-");
        var program = Path.Combine(AppContext.BaseDirectory, "..", "..", "app", "release", "Tomoshibi.dll");
        var start = new ProcessStartInfo("dotnet", ["exec", program, "--steered", "--data", folder.FullName, "--scene", "SQ_Battle", "shades=17", "difficulty=3", "level=8"]) { RedirectStandardInput = true, RedirectStandardOutput = true };
        using var game = Process.Start(start)!;

        JsonElement Ask(params object[] words)
        {
            game.StandardInput.WriteLine(JsonSerializer.Serialize(words));
            game.StandardInput.Flush();
            return JsonDocument.Parse(game.StandardOutput.ReadLine()!).RootElement.GetProperty("ok");
        }

        while (Ask("scene").GetString() != "SQ_Battle" || Ask("read", "SQ_BattleCtrl.Instance.m_Mode").GetString() != "BATTLE_LOOP")
            Ask("step", 10);
        Ask("press", "Auto");
        Ask("release");
        Ask("step", 60);
        for (var round = 0; round < 3; round++)
        {
            var shades = Ask("read", "SQ_BattleCtrl.Instance.EnemyNum").GetInt32();
            var logic = Ask("measure", 60, false).GetDouble();
            var picture = Ask("measure", 60, true).GetDouble();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"battle    {1000 / picture,10:0} pictures a second ({picture:0.00} ms, {logic:0.00} ms of them logic) against {shades}"));
        }
        game.StandardInput.Close();
        game.WaitForExit();
        folder.Delete(recursive: true);
    }
}
