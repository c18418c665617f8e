/*
 * Swipes through a long list in a steered game and times thirty frames after each swipe, while the
 * list may still be rolling.
 */
using System.Globalization;

namespace Tomoshibi.Bench;

/// <summary>Long lists in full swing: 30 pictures a second without a graphics chip.</summary>
static class ListBench
{
    public static void Run()
    {
        Measure("SQ_CharacterList", "people=300");
    }

    static void Measure(string scene, params string[] wishes)
    {
        using var game = new SteeredGame(scene, wishes);
        while (game.Scene != scene || !game.IsShown("List/View"))
            game.Ask("step", 10);
        game.Ask("step", 60);
        // Rounds 0 and 1 go one way, 2 and 3 the other, and 4 to 7 repeat this, so swipes cancel
        // out.
        for (var round = 0; round < 8; round++)
        {
            // Down twice, then back up.
            var way = round % 4 < 2 ? 1 : -1;
            var place = game.Ask("press", "List/View");
            var (x, y) = (place[0].GetSingle(), place[1].GetSingle());
            // Four moves reach 360, and the finger lifts at 400, still under way.
            for (var i = 1; i <= 4; i++)
                game.Ask("touch", "Moved", x, y + way * 90 * i);
            game.Ask("touch", "Ended", x, y + way * 400);
            var picture = game.Ask("measure", 30, true).GetDouble();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{scene} {1000 / picture,10:0} pictures a second ({picture:0.00} ms)"));
        }
    }
}
