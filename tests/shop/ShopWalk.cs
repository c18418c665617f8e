using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class ShopWalk : IDisposable
{
    const string Yes = "はい", Close = "Frame/Paper/Close";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public ShopWalk()
    {
        using (server.Play(device, "SQ_Party").UntilScene("SQ_Party")) { }
        server.Change<Purse>(OwnServer.First, static purse => (purse.Gold, purse.Silver, purse.Copper) = (0, 500, 60_000));
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    Purse Purse => new Player(server.Game.Store, OwnServer.First).Get<Purse>();
    Dictionary<string, int> Things => new Player(server.Game.Store, OwnServer.First).Get<ItemBox>().Counts;

    Play Open() => server.Play(device, "SQ_Shop").UntilScene("SQ_Shop").UntilShows("お店").Step(90);

    /// <summary>Who runs out of gold coins buys some on the way, and says first when he was born.</summary>
    [Fact]
    public void Each_kind_of_thing_is_bought_once()
    {
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts.Remove("cos0057002"));
        using var play = Open();
        // The only one leaves the shelf.
        play.Tap("衣装").Step(60).Tap("アカリの祭り着").Tap("BuyCopper").Tap(Yes).UntilShows("1こ買いました").Tap(Close).UntilShows("いまは売りものがありません。");
        play.Tap("品もの").Step(60).Tap("技の巻物入れ").Tap("BuySilver").Tap(Yes).UntilShows("105").Tap("Outside").UntilShows("あと9");

        play.Tap("小びんの油").Step(20).Tap("BuyGold").Tap(Yes).UntilShows("500枚").Step(30).Tap("500枚");
        play.UntilShows("生まれた年と月").Tap("Year").Type("1990").Tap("Month").Type("6").Tap("Register").UntilShows("1990年6月生まれ").Tap("Register").UntilShows("登録しました").Picture2("shop-birthday").Tap(Close);
        play.UntilShows("金貨を500枚").Picture2("shop-coins").Tap("Outside").UntilShows("めぐり券を3こ").Picture2("shop-bonus").Tap("Outside").UntilGone("500枚").Step(40);
        play.Tap("品もの").Step(60).Tap("小びんの油").Step(20).Tap("BuyGold").Tap(Yes).UntilShows("1こ買いました");

        Assert.Equal((490, 400, 10_000L), (Purse.Gold, Purse.Silver, Purse.Copper));
        Assert.Equal((1, 6, 3), (Things["cos0057002"], Things["itm30001"], Things["itm50001"]));
    }

    /// <summary>Wherever it breaks off: the next who asks settles it, and says so.</summary>
    [Fact]
    public void A_broken_purchase_is_settled_and_credited_once()
    {
        const string Found = "とどいていなかった買いもの", Coins = "60枚", Credited = "金貨を60枚";
        server.Game.Exclusively(() =>
        {
            var payer = PlatformPlayer.Read(server.Game.Store, OwnServer.First) ?? new();
            (payer.BirthYear, payer.BirthMonth) = (1990, 6);
            payer.Write(server.Game.Store, OwnServer.First);
            return true;
        });
        var settled = 0;
        var trouble = server.Game.Trouble;
        var play = Open();
        (string What, Action Break)[] breaks =
        [
            ("the payment stops halfway", () => { server.Game.NextPurchase = PurchaseEnding.StopsHalfway; Buy("買えませんでした"); play.Tap(Close).Step(20); }),
            ("the payment's answer is lost", () => { trouble.DropNext("/sdk/GlimmetPaymentPurchase"); Buy(""); play.Step(90); }),
        ];
        foreach (var (what, halt) in breaks)
        {
            halt();
            Assert.True(Purse.Gold == settled * 60, what);
            play.Go("SQ_MyPage").UntilScene("SQ_MyPage").Step(30).Go("SQ_Shop").UntilShows(Found).Tap(Close).UntilShows(Credited).Tap("Outside").Step(60);
            Assert.True(Purse.Gold == ++settled * 60, what);
        }
        play.Dispose();

        void Buy(string told) => play.Tap("金貨").Step(60).Tap(Coins).UntilShows(told);
    }
}

static class Pictured
{
    public static Play Picture2(this Play play, string name)
    {
        play.Picture(name, always: true);
        return play;
    }
}
