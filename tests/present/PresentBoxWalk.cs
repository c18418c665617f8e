/*
 * Plays the present box: taking out, selling and the record. The constructor plays up to the party
 * scene once, and later visits use the same device folder. A test puts presents on the server with
 * Fill, opens the page with Visit, and compares the number shown with Left, which counts on the
 * server. Changes made to the box while the page is open leave it with old contents, and the tests
 * check how it finds back to what is there.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The present box: taking out, selling, the record.</summary>
public sealed class PresentBoxWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new(AccountStart.Advanced);

    public PresentBoxWalk()
    {
        using var play = server.Play(device, "SQ_Party").UntilScene("SQ_Party");
    }

    /// <summary>
    /// The server is closed before the folder is deleted.
    /// </summary>
    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <summary>The last one lies on top.</summary>
    void Fill(params string[] rewards) => server.Change<PresentBox>(OwnServer.First, box =>
    {
        box.Waiting.Clear();
        // Count grows with each Add, so after the clearing the ids run 500, 501, 502 in the order
        // given.
        foreach (var reward in rewards)
            box.Waiting.Add(new() { Id = box.Waiting.Count + 500, Message = "おつりです。", Reward = reward, Time = server.Now.ToUnixTimeMilliseconds() });
    });

    int Left()
    {
        var count = 0;
        server.Change<PresentBox>(OwnServer.First, book => count = book.Waiting.Count);
        return count;
    }

    Play Visit() => server.Play(device, "SQ_PresentBox").UntilScene("SQ_PresentBox").Until("Foot/Count").Step(70);

    [Fact]
    public void Presents_are_taken_out_one_by_one_and_all_at_once()
    {
        Fill("C:3000", "I:itm20013:3", "A:r00107", "H:c00850", "H:c00570", "S:50");
        using var play = Visit();
        play.Picture("presents");
        play.Tap("Gift/Tag").UntilShows("銀貨×50を受けとりました。").Picture("presents-one");
        // A tap near the corner closes the slip; the next tap on the page has to wait until it is
        // gone.
        play.TapIn("Canvas", 60f, 60f).UntilGone("Taken/Slip").Step(30);
        Assert.Equal(("5", 5), (play.Texts("Foot/Count")[0], Left()));

        // Whoever was in it is met before all things are counted.
        play.Tap("All").UntilShows("コハク", 30f).Step(60).Picture("presents-met");
        // Goes on through the meetings until the slip appears. Eight rounds are the limit, so a
        // page that hangs fails at the check below instead of looping for good.
        for (var i = 0; i < 8 && !play.IsShown("Taken/Slip"); i++)
            (play.IsShown("つぎへ") ? play.Tap("つぎへ") : play.TapIn("Canvas", 600f, 300f)).Step(45);
        play.Shows("5こ受けとりました。").Picture("presents-all");
        play.TapIn("Canvas", 60f, 60f).UntilShows("ここには何もありません。").Picture("presents-none");
        Assert.Equal(0, Left());

        play.Tap("Foot/History").UntilShows("済").Step(30).Picture("presents-record");
        // The first Escape leads from the record back to the box, the second out of the scene.
        play.Key(Key.Escape).UntilShows("ここには何もありません。");
        play.Step(20).Key(Key.Escape).UntilScene("SQ_MyPage");
    }

    [Fact]
    public void A_box_of_five_hundred()
    {
        string[] kinds = ["C:3000", "I:itm20013:3", "S:50", "A:r00107", "A:r00901", "E:3", "G:2"];
        Fill([.. Enumerable.Range(0, 500).Select(i => kinds[i % kinds.Length])]);
        using var play = Visit();
        // Ten presents fill a page, so 500 make 50 pages and 49 taps lead to the last.
        for (var page = 2; page <= 50; page++)
            play.Tap("Pages/Next").Step(5);
        // All takes 50 at a time: 450 remain on 45 pages, and the view moves from page 50 to the
        // new last one.
        play.Shows("50/50").Tap("All").UntilShows("50こ受けとりました。").TapIn("Canvas", 60f, 60f).UntilGone("Taken/Slip").Step(60).Shows("45/45");
        Assert.Equal(450, Left());

        // What ran out of time meanwhile is gone.
        server.Change<PresentBox>(OwnServer.First, static box => box.Waiting.RemoveRange(0, 300));
        // The last page shows the oldest presents, which were at the front of the list and have
        // just been removed. 450 − 300 = 150 leaves 15 pages.
        play.Tap("Gift/Tag").UntilShows("もう箱にないものがありました。").Key(Key.Escape).UntilShows("15/15").Step(40);

        // What was chosen for sale is not sold from the record.
        play.Tap("Ways/Sell").Until("ForSale/Grid").Step(40).Tap("SaleFoot/Auto").Step(10);
        Assert.False(play.Tap("Foot/History").UntilShows("済").Step(30).IsShown("All"));
        play.Tap("Ways/Receive").UntilShows("1/15");
        // Still 150, so what Auto had marked was not sold.
        Assert.Equal(150, Left());
    }

    [Fact]
    public void A_skill_whose_time_runs_out_on_the_page_is_told_as_gone()
    {
        var end = server.Now.AddMinutes(5);
        Fill("S:50", "A:r00107");
        // Index 1 was added last and so lies on top, where the tap on Gift/Tag finds it.
        server.Change<PresentBox>(OwnServer.First, box => box.Waiting[1].Expires = end.ToUnixTimeMilliseconds());
        using var play = Visit();
        // One second past the end, with the page still showing the present as it was loaded.
        server.SetTime(end.AddSeconds(1), play);
        play.Tap("Gift/Tag").UntilShows("もう箱にないものがありました。").Back().Until(() => play.Texts("Foot/Count")[0] == "1", "what is still there");
    }

    [Fact]
    public void What_lies_in_the_box_can_be_sold_as_it_is()
    {
        Fill("A:r00101", "A:r00901", "A:r00107", "C:3000", "A:r00914", "A:r00101");
        using var play = Visit();
        play.Tap("Ways/Sell").Until("ForSale/Grid").Step(40).Tap("SaleFoot/Auto").Step(10);

        // What is gone meanwhile can't be sold, and is seen no more.
        server.Change<PresentBox>(OwnServer.First, static box => box.Waiting.RemoveAt(0));
        // One of the chosen is gone, and the sale fails as a whole. Of six presents five remain,
        // and without C:3000, which can't be sold, the page counts 4.
        play.Tap("All").Until("Sale/Frame").Step(20).Tap("Sale/Frame/Body/Yes").UntilShows("うまくいきませんでした")
            .Key(Key.Escape).Until(() => play.Texts("Foot/Count")[0] == "4", "what is still there").Step(40);
        play.Picture("presents-sale");
        play.Tap("SaleFoot/Auto").Step(10).Picture("presents-chosen");
        play.Tap("All").Until("Sale/Frame").Step(20).Picture("presents-question");
        play.Tap("Sale/Frame/Body/Yes").Until("Sold/Frame").Step(20).Picture("presents-sold");
        play.Tap("Sold/Frame/Body/Ok").UntilGone("Sold/Frame").Step(30);
        // Auto chose two of the four. Two are left for sale, and with C:3000 the server holds
        // three.
        Assert.Equal(("2", 3), (play.Texts("Foot/Count")[0], Left()));

        // A record that can't be had gives way to where the player was.
        server.Game.Trouble.AnswerNext("/api/presentbox/histlist", """{"status":"errors.parameter.invalid"}""");
        play.Tap("Foot/History").UntilShows("うまくいきませんでした").Key(Key.Escape).Until("ForSale/Grid").Step(20);
        play.Tap("Ways/Receive").Until(() => play.Texts("Foot/Count")[0] == "3", "what is left");
    }
}
