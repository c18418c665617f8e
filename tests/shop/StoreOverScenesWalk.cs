/*
 * Checks that the coin store can open over a fight or the present box and gives the scene back as
 * it was. The constructor makes a first visit and then enters a birthday, so the store sells
 * without asking for one. Each test runs short of gold, buys 60 coins, goes back and repeats the
 * tap that failed before.
 */
using Tomoshibi.Backend;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>Where coins run out, more can be had, and the scene goes on where it was.</summary>
public sealed class StoreOverScenesWalk : IDisposable
{
    const string Yes = "はい", Coins = "60枚";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public StoreOverScenesWalk()
    {
        using (server.Play(device, "SQ_Party").UntilScene("SQ_Party")) { }
        server.Game.Exclusively(() =>
        {
            // An existing record is kept and only its birthday changed; a new one is made where
            // there is none.
            var payer = PlatformPlayer.Read(server.Game.Store, OwnServer.First) ?? new();
            (payer.BirthYear, payer.BirthMonth) = (1990, 6);
            payer.Write(server.Game.Store, OwnServer.First);
            return true;
        });
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    int Gold => new Player(server.Game.Store, OwnServer.First).Get<Purse>().Gold;

    [Fact]
    public void Who_falls_without_gold_buys_some_and_gets_up()
    {
        using var play = server.Play(device, "SQ_Battle", "party=c01001", "helper=false", "foes=o07120:90").UntilScene("SQ_Battle");
        play.UntilShows("灯りが消えました", 60f).Step(30).Tap("金貨でつづける").UntilShows("金貨が足りません").Tap(Yes).UntilShows(Coins);
        play.Picture("store-in-fight", always: true);
        play.Tap(Coins).UntilShows("金貨を60枚").Tap("Outside").UntilShows("¥").Back().UntilShows("灯りが消えました");
        // The purse starts at 0, so 60 bought less 10 paid must come to 50 on the server before
        // the dialog may go.
        play.Tap("金貨でつづける").UntilShows("金貨10枚").Tap(Yes).Until(() => Gold == 50, "paid").UntilGone("灯りが消えました");
    }

    /// <summary>What found no room can be received once the box has grown.</summary>
    [Fact]
    public void A_full_box_is_enlarged_beside_the_presents()
    {
        // Counts just what fills the equipment box; set as its limit, this leaves no room for even
        // one more.
        var held = new Player(server.Game.Store, OwnServer.First).Get<AccessoryBox>().Accessories.Count(owned => server.Game.Masters.Find<accessory_mast_VO>(row => row.accessory_id == owned.Kind)?.accessory_type == "equ");
        server.Change<Profile>(OwnServer.First, profile => profile.EquipBox = held);
        server.Change<PresentBox>(OwnServer.First, box => box.Waiting = [new() { Id = 500, Message = "おつりです。", Reward = "A:r00107", Time = server.Now.ToUnixTimeMilliseconds() }]);
        using var play = server.Play(device, "SQ_PresentBox").UntilScene("SQ_PresentBox").Until("Foot/Count").Step(70);
        play.Tap("Gift/Tag").UntilShows("いっぱいで").Picture("box-full", always: true);
        play.Tap(Yes).Until("BuyGold").Step(20).Picture("box-buy", always: true);
        // The store is left with Back and the purchase of room is still open, so BuyGold is tapped
        // a second time, now with 60 coins.
        play.Tap("BuyGold").UntilShows("買い足しに").Tap(Yes).UntilShows(Coins).Tap(Coins).UntilShows("金貨を60枚").Tap("Outside").UntilShows("¥").Back();
        play.Until("BuyGold").Step(20).Tap("BuyGold").UntilShows("金貨10枚").Tap(Yes).UntilShows("持てる数がふえました").Picture("box-bought", always: true);
        // The same present that was refused at first is the proof that the box has grown.
        play.Tap("Outside").Step(40).Tap("Gift/Tag").UntilShows("受けとりました");
    }
}
