using System.Text.Json.Nodes;

namespace Tomoshibi.Tests;

/// <summary>The moment of the draw, whoever answers.</summary>
public sealed class DrawWalk : IDisposable
{
    readonly OwnServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>Draws once, and that comes: "new c00130" is a companion, "old c00130" a copy, "up c00130" one who rises in rank.</summary>
    Play Draw(string prizes, string bonus = "", string ceil = "")
    {
        var data = new JsonObject { ["gacha"] = Read(prizes), ["bonus"] = Read(bonus), ["ceil"] = Read(ceil), ["curr_skl_accessory_cnt"] = 42, ["max_skl_accessory_cnt"] = 100, ["curr_equ_accessory_cnt"] = 57, ["max_equ_accessory_cnt"] = 100 };
        server.Game.Trouble.AnswerNext("/api/gacha/spin", new JsonObject { ["status"] = "0", ["data"] = data }.ToJsonString());
        return server.Play(null, "SQ_Gacha", "draw=light04", "helped=true").UntilScene("SQ_Gacha").Until("Draw2").UntilGone("ChangeCover").Step(40).Tap("Draw2").Until("Confirm/Frame").Tap("はい").Until("Sign", 40f);
    }

    static JsonArray Read(string prizes) => [.. prizes.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static prize => prize.Split(' ') switch
    {
        ["new", var id] => new JsonObject { ["reward_type"] = "chara", ["chara_id"] = id, ["got_method"] = "new", ["chara_rank_before"] = 1, ["chara_rank_after"] = 1 },
        ["old", var id] => new JsonObject { ["reward_type"] = "chara", ["chara_id"] = id, ["got_method"] = "soul", ["chara_rank_before"] = 1, ["chara_rank_after"] = 1 },
        ["up", var id] => new JsonObject { ["reward_type"] = "chara", ["chara_id"] = id, ["got_method"] = "limitover", ["chara_rank_before"] = 1, ["chara_rank_after"] = 2 },
        ["tool", var id] => new JsonObject { ["reward_type"] = "accessory", ["accessory_id"] = id },
        ["thing", var id, var count] => new JsonObject { ["reward_type"] = "item", ["item_id"] = id, ["cnt"] = int.Parse(count) },
        [var coins, var count] => new JsonObject { ["reward_type"] = coins, [coins] = int.Parse(count) },
        _ => throw new FormatException(prize),
    })];

    [Fact]
    public void Strip()
    {
        using var play = Draw("new c00130,new c00570,tool r00003,tool r00009,old c00780,thing itm20013 3,tool r00102,copper_coin 1000,up c01630,tool r00106,new c01001");
        play.Tap("Front/Next").Step(80);
        var i = 0;
        while (!play.IsShown("Finish") && i < 70)
        {
            if (play.IsShown("Page/Next")) { play.Step(40).Tap("Page/Next"); }
            else if (play.IsShown("Front/Next")) play.Tap("Front/Next");
            play.Step(12).Picture($"strip-{i++:00}", always: true);
        }
        play.Step(60).Picture($"strip-{i++:00}", always: true);
    }
}
