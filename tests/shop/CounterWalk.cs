/*
 * Trades at the exchange counter in a running game, from the tabs and their details to the thanks
 * and what is left afterwards. The walks find things by the texts on the screen, and wait for a
 * text before they tap what comes with it. Where the state matters, a test writes the player's
 * records on the server while the game runs, so that the game's own view is out of date.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The exchange counter: tabs, banners, a trade.</summary>
public sealed class CounterWalk
{
    [Fact]
    public void Found_things_are_traded()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(scene: "SQ_Shop", wishes: "exchange=true").UntilScene("SQ_Shop");
        play.UntilShows("芝居の切符", 40f).Step(90).Picture("counter");
        play.Tap("Counter/Help").Until("Sheet", 30f).Step(90).Picture("counter-help");
        play.Back().UntilGone("Sheet").Step(60);
        play.Tap("芝居の切符").UntilShows("この品と取りかえますか？").Step(30).Tap("Body/Details").UntilShows("いちばん前の、まんなかの席。")
            .Until(() => play.Texts().Any(static text => text.EndsWith("まで")), "its end").Step(30).Picture("counter-thing");
        play.Back().Step(40).Back().Step(40);
        play.Tap("夜払いの証").UntilShows("紫の火種").Step(60).Picture("counter-medals");
        // Three sheets lie over each other here: where it is found, the thing that is needed, and
        // the trade. Each Back closes one.
        play.Tap("紫の火種").UntilShows("いる数").Step(30).Tap("Used/One").Tap("見つかる場所").UntilShows("旅の道").Back().Step(40).Back().Step(40).Back().Step(40);
        play.Tap("銅貨").UntilShows("鍛えの金粉").Step(60);
        // The place of the neighbouring thing is noted while the list is free, for the taps that
        // go on during the trade.
        var (x, y) = play.Place("道中の焼き菓子");
        play.Tap("鍛えの金粉").UntilShows("この品と取りかえますか？").Step(30).Picture("counter-trade");
        play.Tap("Body/Details").UntilShows("品をくわしく").Step(30).Picture("counter-details");
        play.Back().UntilGone("Person/Frame").Step(20);
        // A hasty finger goes on tapping.
        play.Tap("Body/Exchange").Until(() => play.TapIn("Canvas", x, y).Texts().Contains("鍛えの金粉 ×1 を受けとりました。"), "the thanks");
        // One of ten is gone: the further taps have neither traded twice nor opened the neighbour.
        play.Step(18).Tap("Paper/Close").UntilShows("あと9回").Step(60);
        play.Tap("あつめもの").UntilShows("旅ごよみの砂時計").Step(60).Tap("Narrow/Banner").Step(40).Picture("counter-banners");
        play.Back().Step(40).Tap("共闘").UntilShows("三人ぶんの焼き菓子").Step(60).Picture("counter-company");
        play.Tap("三人ぶんの焼き菓子").UntilShows("いる数").Step(30).Tap("Used/One").Tap("見つかる場所").UntilShows("三つ太鼓").Back().Step(40).Back().Step(40).Back().Step(40);
        play.Back().UntilScene("SQ_MyPage");
    }

    [Fact]
    public void A_ticket_brings_whomever_the_player_chooses()
    {
        using var server = new OwnServer();
        using var play = server.Play(scene: "SQ_Party").UntilScene("SQ_Party");
        // The ticket is given before the way to the counter, which is then reached by the menu and
        // not by a wish.
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts["itm60001"] = 1);
        play.Until("Common/Menu").Step(45).Tap("Common/Menu").Until("CommonMenu/Dialog/Frame")
            .Step(10).Tap("交換所").UntilScene("SQ_Shop").UntilShows("芝居の切符", 40f).Step(90);
        play.Tap("特別").UntilShows("トキワ").Step(60).Picture("counter-people");
        play.Tap("トキワ").UntilShows("この品と取りかえますか？").Step(30).Tap("Body/Details").Step(90).Picture("counter-person");
        play.Back().Step(40).Tap("Body/Exchange").UntilShows("トキワ", 30f).Step(90).Picture("counter-met");
        // Taps on through the meeting, whose length isn't known here, until the thanks appear or
        // the time is up.
        play.Until(() => play.Step(20).TapIn("Canvas", 600f, 300f).Texts().Any(static text => text.Contains("来てくれました")), "the thanks", 60f);
        // The one ticket is spent, and the tab has nothing more to offer.
        play.Tap("Paper/Close").UntilShows("いまは、ならんでいる品がありません。", 30f);
    }

    /// <summary>Most of them went on another device meanwhile.</summary>
    [Fact]
    public void What_is_refused_is_asked_again_with_what_is_left()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(scene: "SQ_Shop", wishes: "exchange=true").UntilScene("SQ_Shop").UntilShows("芝居の切符", 40f).Step(60);
        play.Tap("銅貨").UntilShows("鍛えの金粉").Step(60);
        // After the refusal the dialog stays open with the one that is left, so the same button
        // now trades ×1.
        AskForTwo("鍛えの金粉", "x0207").Tap("Body/Exchange").UntilShows("鍛えの金粉 ×1 を受けとりました。").Tap("Paper/Close").UntilShows("あと0回").Step(60);
        // This time the player leaves without trading, so that later there is a refused wish that
        // must not come up again.
        AskForTwo("鍛えの金油", "x0208").Back().UntilGone("Body/Exchange").Step(60);
        // On Monday at four it is back, also for whoever waits there, and he isn't asked again.
        server.SetTime(new(2026, 5, 17, 19, 2, 0, TimeSpan.Zero), play);
        play.UntilGone("あと0回").Step(60);
        Assert.False(play.IsShown("Body/Exchange"));

        Play AskForTwo(string name, string offer)
        {
            play.Tap(name).UntilShows("この品と取りかえますか？").Step(30);
            // The count is raised only after the dialog has opened, so the game still believes
            // that two can be had. 9 of 10 are taken, which leaves one. The week is written along
            // with it, as the count holds for that week alone.
            server.Change<ExchangeBook>(OwnServer.First, book => (book.Week, book.Taken[offer]) = (GameDay.Of(server.Now) / 7, 9));
            return play.Tap("PlusOne").Tap("Body/Exchange").UntilShows("うまくいきませんでした").Tap("Paper/Close").UntilShows("あと1回").Step(30);
        }
    }
}
