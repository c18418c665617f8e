/*
 * Plays the draw from the page to the list of prizes and back, against a server of its own. Most
 * tests go Visit, Draw, a tap on Front/Next, Watch, Leave, and each helper stops where the next
 * one begins. Draw puts a made-up answer in place of the server's next one, so the prizes are
 * known beforehand. The test with the killed game leaves the answer to the server and compares
 * what the server has recorded. The server field is shared by the helpers and is new for each
 * case.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The moment of the draw, whoever answers.</summary>
public sealed class DrawWalk : IDisposable
{
    const string Eleven =
        "new c00130,new c00570,tool r00003,tool r00009,old c00780,thing itm20013 3,tool r00102,copper_coin 1000,up c01630,tool r00106,new c01001";

    readonly OwnServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Makes a new Player over the store for each question and asks it within Exclusively, so the
    /// server cannot change the records meanwhile.
    /// </summary>
    T Ask<T>(Func<Player, T> question) => server.Game.Exclusively(() => question(new(server.Game.Store, OwnServer.First)));

    List<PastDraw> Past => Ask(static player => player.Get<GachaBook>().Past);

    /// <summary>
    /// Returns only when the cover is gone and 40 steps have passed, so that the next tap meets the
    /// page.
    /// </summary>
    Play Visit(string? device = null) =>
        server.Play(device, "SQ_Gacha", "draw=light04", "helped=true").UntilScene("SQ_Gacha").Until("Draw2").UntilGone("ChangeCover").Step(40);

    /// <summary>Draws once, and that comes: "new" is a companion, "old" a copy, "up" one who rises in rank.</summary>
    Play Draw(Play play, string prizes, string bonus = "", string ceil = "")
    {
        var data = new JsonObject
        {
            ["gacha"] = Read(prizes), ["bonus"] = Read(bonus), ["ceil"] = Read(ceil), ["curr_skl_accessory_cnt"] = 42,
            ["max_skl_accessory_cnt"] = 100, ["curr_equ_accessory_cnt"] = 57, ["max_equ_accessory_cnt"] = 100
        };
        // Must be set before the tap on はい, since it applies to the next spin. The walk then stops
        // at the sign, and the caller has to tap Front/Next.
        server.Game.Trouble.AnswerNext("/api/gacha/spin", new JsonObject { ["status"] = "0", ["data"] = data }.ToJsonString());
        return play.Tap("Draw2").UntilShows("ふりますか").Tap("はい").Until("Sign", 40f);
    }

    /// <summary>
    /// The order of the patterns matters: the one for coins fits any two words, and "tool r00003"
    /// would fail there on parsing the number. "old" becomes the method "soul", and only "up" ends
    /// at rank 2. An empty text gives an empty array; a single word throws.
    /// </summary>
    static JsonArray Read(string prizes) => [.. prizes.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static prize => prize.Split(' ') switch
    {
        ["tool", var id] => new JsonObject { ["reward_type"] = "accessory", ["accessory_id"] = id },
        ["thing", var id, var count] => new JsonObject { ["reward_type"] = "item", ["item_id"] = id, ["cnt"] = int.Parse(count, CultureInfo.InvariantCulture) },
        [("new" or "old" or "up") and var way, var id] => new JsonObject
        {
            ["reward_type"] = "chara", ["chara_id"] = id, ["got_method"] = way == "old" ? "soul"
                : way, ["chara_rank_before"] = 1, ["chara_rank_after"] = way == "up" ? 2 : 1,
        },
        [var coins, var count] => new JsonObject { ["reward_type"] = coins, [coins] = int.Parse(count, CultureInfo.InvariantCulture) },
        _ => throw new FormatException(prize),
    })];

    /// <summary>Taps on, prize by prize, meets everybody, and stands before the list at the end.</summary>
    static Play Watch(Play play) => play.Until(() =>
    {
        // A sign must still be shown 20 steps later before it is tapped, so one that is just
        // vanishing is left alone.
        foreach (var (sign, next) in new[] { ("Page/Next", "Page/Next"), ("また会えました", "つぎへ"), ("Front/Next", "Front/Next") })
            if (play.IsShown(sign) && play.Step(20).IsShown(sign))
                play.Tap(next);
        return play.Step(3).IsShown("Result/Tap");
    }, "the list of what came", 200f).Step(60);

    /// <summary>Taps on until the page is back; how many things hung there in each list. Those of a long one stand in lines.</summary>
    static string Leave(Play play)
    {
        var lists = new List<int>();
        play.Until(() =>
        {
            // Rows that are not shown are left out before reading, so only the present list is
            // counted.
            var hanging = new[] { "Prizes/Upper", "Prizes/Lower" }.Where(play.IsShown).Sum(row => play.Read<int>("GridLayout.Node.Children", row));
            // The first count is kept even if it is 0, later ones only if above 0 and unlike the
            // last. Twelve prizes in lines, then a bonus of 1, then 2 things give "0 1 2". Two
            // lists of equal length in a row would be noted once.
            if (lists.Count == 0 || hanging > 0 && lists[^1] != hanging)
                lists.Add(hanging);
            foreach (var next in (string[])["Finish", "Result/Tap"])
                if (play.IsShown(next))
                    play.TapIn(next, 1100f, 60f);
            // The walk is over when the rendition's scene is gone; waiting for Draw2 and the cover
            // then lets a caller draw again in the same visit.
            return !play.Step(20).Scenes.Contains("SQ_GachaRendition");
        }, "the page", 40f).Until("Draw2").UntilGone("ChangeCover").Step(20);
        return string.Join(' ', lists);
    }

    [Theory]
    [InlineData("one", "new c00130", "", "", "1")]
    [InlineData("eleven", Eleven, "", "", "11")]
    [InlineData("things", "tool r00003,thing itm20013 1,silver_coin 20", "", "", "3")]
    [InlineData("souls", "old c00130,old c00570", "", "", "2")]
    [InlineData("nothing to be seen", "soul 5,tool r99999,new c99999,exchange_ticket 3", "", "", "2")]
    [InlineData("more", Eleven + "," + Eleven, "", "", "0")]
    [InlineData("bonus", "tool r00003", "tool r00102,thing itm20013 2", "", "1 2")]
    [InlineData("none", "", "", "", "0")]
    [InlineData("ceiling", "tool r00003", "", "thing itm60001 1,silver_coin 20", "2")]
    [InlineData("all of it", Eleven + ",tool r00003", "old c00780", "thing itm60001 1,silver_coin 20", "0 1 2")]
    public void Whoever_comes_is_seen_and_hangs_there_at_the_end(string name, string prizes, string bonus, string ceil, string hanging)
    {
        using var play = Visit();
        Watch(Draw(play, prizes, bonus, ceil).Tap("Front/Next"));
        // Taken before Leave, which taps the list away.
        play.Picture("draw-" + name, always: true);
        Assert.Equal(hanging, Leave(play));
    }

    /// <summary>The whirl tells it before anything is seen, and the prize says the same.</summary>
    [Fact]
    public void What_is_heard_never_lies()
    {
        using var play = Visit();
        foreach (var (prize, whirl, arrival) in new[] { ("tool r00003", "se084", "se086"),
            ("old c00570", "se271", "se085"), ("tool r00009", "se272", "se273"), ("silver_coin 20", "se084", "se086") })
        {
            // The result is dropped on purpose: the Heard below is to tell only what sounds after
            // the sign.
            Draw(play, prize).Heard();
            play.Tap("Front/Next").Until("Front/Next");
            // Other sounds are filtered out, but these six must come to exactly two, the whirl
            // before the arrival.
            Assert.Equal([whirl, arrival], play.Heard().Where(static cue => cue is "se084" or "se271" or "se272" or "se085" or "se086" or "se273"));
            Leave(Watch(play));
        }
    }

    /// <summary>
    /// While the doors open, in the whirl, in the white, between two prizes:
    /// whenever somebody has seen enough, he meets who is new and gets his list.
    /// </summary>
    [Fact]
    public void It_can_be_passed_at_any_moment()
    {
        // Silver for the ten draws of this one visit.
        server.Change<Purse>(OwnServer.First, static purse => purse.Silver = 10_000);
        using var play = Visit();
        // Steps between leaving the sign and the first attempt to pass, from the first step to
        // well into the prizes.
        foreach (var moment in new[] { 1, 12, 24, 60, 88, 96, 115, 122, 130, 145 })
        {
            Draw(play, "tool r00003,tool r00102,up c01630,new c00570,old c00780").Tap("Front/Next").Step(moment);
            // One tap may not be enough, as a new companion is still met on the way; so it goes on
            // while Skip is there.
            while (play.IsShown("Front/Skip"))
            {
                if (play.IsShown("Front/Next"))
                    play.Tap("Front/Next").Step(4);
                // The remainder varies the pause between taps from 1 to 5 steps: moment 12 gives
                // 5, moment 24 gives 3.
                play.TapIn("Front/Skip", 30f, 30f).Step(moment % 7);
            }
            Watch(play);
            // Passing must not shorten the list: all five prizes still hang there.
            Assert.Equal("5", Leave(play));
        }
    }

    /// <summary>
    /// Killed before the answer, on the stage, or with an answer that nobody can read: it is paid once, and whoever comes back learns what came.
    /// </summary>
    [Theory]
    [InlineData("answer")]
    [InlineData("stage")]
    [InlineData("reading")]
    public void What_came_while_the_lights_were_out_is_told(string end)
    {
        // Both visits use this folder, so whatever the killed game stored on the device is there
        // for the second.
        var device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
        using (var play = Visit(device).Tap("Draw2").UntilShows("ふりますか"))
            Break(play, end);
        using (var play = Visit(device))
            play.UntilShows("石の週").Picture("draw-told");
        // One draw in the book and 450 silver left: returning has neither drawn nor paid again.
        Assert.Equal((1, 450), (Past.Count, Ask(static player => player.Get<Purse>().Silver)));
        Directory.Delete(device, recursive: true);
    }

    /// <summary>
    /// Expects the question to be open already. Each branch taps はい itself and ends with the game
    /// killed.
    /// </summary>
    void Break(Play play, string end)
    {
        if (end == "answer")
        {
            // Holds the answer back for five seconds, so the kill comes while the game still waits
            // for it.
            server.Game.Trouble.DelayNext("/api/gacha/spin", TimeSpan.FromSeconds(5));
            play.Tap("はい").KillAmidSteps(2000);
        }
        if (end == "stage")
            play.Tap("はい").Until("Sign", 40f).Tap("Front/Next").Step(40).Kill();
        if (end == "reading")
        {
            server.Game.Trouble.GarbleNext("/api/gacha/spin");
            // With an unreadable answer the sign cannot be waited for, so the server's own book
            // tells when the draw has been made.
            play.Tap("はい").Until(() => Past.Count > 0, "a draw").Step(40).Kill();
        }
    }
}
