/*
 * Plays the shop and the coin store from the screen and compares what is shown with what the
 * server's store holds. The constructor makes one short visit and then sets a purse without gold,
 * so that paying in gold leads to the coin store. Tests bend the server before or between taps,
 * through Trouble, NextPurchase, RefuseNext or Change, and then follow the dialogs. Purse and
 * Things read the server's state afresh, so they tell what was really booked, whatever the screen
 * says.
 */
using Tomoshibi.Backend;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>The shop, and the store for gold coins over every scene that runs out of them.</summary>
public sealed class ShopWalk : IDisposable
{
    const string Yes = "はい", Close = "Frame/Paper/Close", Coins = "60枚", Credited = "金貨を60枚";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public ShopWalk()
    {
        // The visit is over before the purse is changed, so no running play holds older sums.
        using (server.Play(device, "SQ_Party").UntilScene("SQ_Party")) { }
        server.Change<Purse>(OwnServer.First, static purse => (purse.Gold, purse.Silver, purse.Copper) = (0, 500, 60_000));
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <summary>
    /// A new Player at each use: a value kept from before a purchase would not show the booking.
    /// </summary>
    Purse Purse => new Player(server.Game.Store, OwnServer.First).Get<Purse>();
    Dictionary<string, int> Things => new Player(server.Game.Store, OwnServer.First).Get<ItemBox>().Counts;

    /// <summary>
    /// With a birthday on record the store sells at once; otherwise it first asks for year and
    /// month, as Each_kind_of_thing_is_bought_once shows. Reading, changing and writing happen in
    /// one Exclusively call, so that no request of the game comes between.
    /// </summary>
    void GiveBirthday(int year = 1990) => server.Game.Exclusively(() =>
    {
        var payer = PlatformPlayer.Read(server.Game.Store, OwnServer.First) ?? new();
        (payer.BirthYear, payer.BirthMonth) = (year, 6);
        payer.Write(server.Game.Store, OwnServer.First);
        return true;
    });

    Play Open() => server.Play(device, "SQ_Shop").UntilScene("SQ_Shop").UntilShows("お店").Step(90);

    /// <summary>Who runs out of gold coins buys some on the way, and says first when he was born.</summary>
    [Fact]
    public void Each_kind_of_thing_is_bought_once()
    {
        // The costume has to be missing before the shop opens, or it could not be bought; the
        // count of 1 at the end proves the purchase.
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts.Remove("cos0057002"));
        using var play = Open();
        play.Picture("shop");
        // The only one leaves the shelf.
        play.Tap("衣装").Step(60).Tap("アカリの祭り着").Tap("BuyCopper").Tap(Yes).UntilShows("×1 を買いました").Tap(Close).UntilShows("いまは売りものがありません。");
        play.Tap("品もの").Step(60).Tap("技の巻物入れ").Tap("BuySilver").Tap(Yes).UntilShows("105").Tap("Outside").UntilShows("あと79");

        // The purse holds no gold, so Yes opens the coin store instead of buying.
        play.Tap("小びんの油").Step(20).Tap("BuyGold").Tap(Yes).UntilShows("500枚").Step(30).Tap("500枚");
        play.UntilShows("生まれた年と月").Tap("Year").Type("1990").Tap("Month").Type("6").Tap("Register")
            .UntilShows("1990年6月生まれ").Tap("Register").UntilShows("登録しました").Tap(Close);
        play.UntilShows("金貨を500枚").Picture("shop-coins");
        play.Tap("Outside").UntilShows("めぐり券 ×3").Picture("shop-bonus");
        play.Tap("Outside").UntilGone("500枚").Step(40);
        // Buying coins does not finish the purchase that led there; the oil has to be chosen once
        // more.
        play.Tap("品もの").Step(60).Tap("小びんの油").Step(20).Tap("BuyGold").Tap(Yes).UntilShows("×1 を買いました");

        // Somebody else was faster, on another device: the answer stands, and the shelf too.
        play.Tap(Close).Step(40).Tap("装具の荷かご");
        // The dialog is already open and still offers the goods when the count is filled up behind
        // its back, so it is the server that must refuse.
        server.Change<ShopBook>(OwnServer.First, static book => book.Bought["g0004"] = 80);
        play.Tap("BuySilver").Tap(Yes).UntilShows("これ以上は買えません").Tap(Close).UntilGone("装具の荷かご").Step(60).Tap("おすすめ").UntilShows("道中の焼き菓子");

        // Gold: 0 + 500 - 10 for the oil. Silver: 500 - 100 for the scroll case, and nothing for
        // the refused basket. Copper: 60,000 - 50,000 for the costume.
        Assert.Equal((490, 400, 10_000L), (Purse.Gold, Purse.Silver, Purse.Copper));
        Assert.Equal((1, 6, 3), (Things["cos0057002"], Things["itm30001"], Things["itm50001"]));
    }

    /// <summary>The shelf opens with what the player has.</summary>
    [Fact]
    public void A_lost_list_of_things_is_asked_for_again()
    {
        // Set before the game starts, since the list is asked for while the shop opens; closing
        // the message asks again.
        server.Game.Trouble.DropNext("/api/itembox/list");
        using var play = server.Play(device, "SQ_Shop").UntilScene("SQ_Shop").UntilShows("もう一度").Step(120).Tap(Close).UntilShows("お店").Step(90);
        play.Tap("品もの").UntilShows("小びんの油");
    }

    /// <summary>Wherever it breaks off: the next who asks settles it, and says so.</summary>
    [Fact]
    public void Broken_purchases_are_settled_and_credited_once_each()
    {
        const string Found = "とどいていなかった買いもの", Brought = "買いもの";
        // Otherwise the first tap on a product would open the form for the birthday.
        GiveBirthday();
        // No using here: the loop kills and replaces the play, and the local functions below share
        // this variable, so they act on whichever is current.
        var play = Open();
        (string Break, string Settle)[] cases =
        [
            ("halfway", "at once"), ("unanswered", "again"), ("halfway", "shop"), ("halfway", "store"), ("halfway", "presents"), ("halfway", "settings"),
            ("unanswered", "shop"), ("unanswered", "store"), ("uncredited", "store"), ("uncredited", "presents"), ("elsewhere", "store"),
            ("unanswered", "without payments"), ("unanswered", "title"),
        ];
        for (var i = 0; i < cases.Length; i++)
        {
            if (i > 0)
            {
                // The last case may have ended in the shop itself; going by way of SQ_Party makes
                // sure the shop is entered anew.
                Go("SQ_Party");
                Go("SQ_Shop").UntilShows("お店").Step(90);
            }
            play.Tap("金貨").Step(60);
            Break(cases[i].Break);
            // No break may credit anything yet. With i = 3 the purse holds 180 here and 240 after
            // Settle. The case stands in both tuples only so that a failure names it.
            Assert.Equal((cases[i], i * 60), (cases[i], Purse.Gold));
            // These two are settled in the same run; the others lose the game first and must be
            // found by a new one.
            if (cases[i].Settle is not ("at once" or "again"))
            {
                // Killed before the cut is lifted, so that the old run cannot deliver the coins
                // itself; the next one needs the way free.
                play.Kill();
                server.Game.Trouble.Cuts = null;
                play.Dispose();
                // The title settles once it is tapped, so that run starts there. The others start
                // in SQ_Party, from where Settle goes to the place under test.
                play = cases[i].Settle == "title" ? server.Play(device).ToTitle().UntilTitleListens()
                    : server.Play(device, "SQ_Party").UntilScene("SQ_Party").Step(60);
            }
            Settle(cases[i].Settle);
            Assert.Equal((cases[i], (i + 1) * 60), (cases[i], Purse.Gold));
        }
        play.Dispose();

        void Break(string how)
        {
            switch (how)
            {
                case "halfway":
                    // The game is told that the purchase failed, yet something stays open at the
                    // platform, which the next inquiry finds.
                    server.Game.NextPurchase = PurchaseEnding.StopsHalfway;
                    play.Tap(Coins).UntilShows("買えませんでした");
                    break;
                case "unanswered":
                    // Only the answer gets lost, the purchase itself is made. Asking again must
                    // therefore not buy a second time, which the sum after Settle checks.
                    server.Game.Trouble.DropNext("/sdk/GlimmetPaymentPurchase");
                    play.Tap(Coins).UntilShows("もう一度");
                    break;
                case "uncredited":
                    // Unlike DropNext, this holds for each call to the path until Cuts is cleared,
                    // so trying again doesn't help and the coins stay uncredited.
                    server.Game.Trouble.Cuts = static path => path == "/api/purchase/sync";
                    play.Tap(Coins).Step(30);
                    break;
                case "elsewhere":
                    // On another device; and this one never hears that the platform has settled it.
                    server.Game.Exclusively(() =>
                    {
                        var payer = PlatformPlayer.Read(server.Game.Store, OwnServer.First)!;
                        // 101 is the product of 60 coins, the same that is tapped below, so the
                        // sum grows by 60 here too.
                        payer.Aborted.Add(101);
                        payer.Write(server.Game.Store, OwnServer.First);
                        return true;
                    });
                    server.RefuseNext("GlimmetPaymentRecover", "STORE_SERVER_ERROR");
                    play.Tap(Coins).UntilShows(Found).Tap(Close).UntilShows("ストアがお休み");
                    break;
            }
        }

        void Settle(string where)
        {
            switch (where)
            {
                // Closing the message of failure is enough: the store looks after what is open and
                // finds it.
                case "at once": play.Tap(Close).UntilShows(Found).Tap(Close).UntilShows(Credited).Tap("Outside").Step(60); break;
                // Closing repeats the lost call, so this is still the same purchase and no Found
                // comes up.
                case "again": play.Tap(Close).UntilShows(Credited).Tap("Outside").Step(60); break;
                case "shop": Go("SQ_Shop").UntilShows(Found).Tap(Close).UntilShows(Credited).Tap("Outside").Step(60); break;
                // The credit is told before the goods are shown, so the yen sign appears only
                // after that message is tapped away.
                case "store": play.Tap("AddGold").UntilShows(Found).Tap(Close).UntilShows(Credited).Tap("Outside").UntilShows("¥").Back().Step(30); break;
                case "without payments":
                    // The list of payments is refused, and the steps of "store" must still succeed
                    // unchanged.
                    server.RefuseNext("GlimmetPaymentGetPayments", "STORE_SERVER_ERROR");
                    goto case "store";
                case "presents": Go("SQ_PresentBox").UntilShows(Found).Tap(Close).UntilShows("おとどけしました").Tap(Close).Step(30); break;
                case "title":
                    // The coins are there by then: a store without its list takes nothing of that back.
                    server.RefuseNext("GlimmetPaymentGetProducts", "STORE_SERVER_ERROR");
                    play.Tap("Screen").UntilShows(Found).Tap(Close).UntilShows("おとどけしました").Tap(Close).Step(30);
                    break;
                // Recovery lies further down, so the page is dragged first. The player asks for it
                // himself here, and the dialog is awaited by the shorter word, with which Found
                // also ends.
                case "settings": Go("SQ_Setting").Step(60).Drag("Content", 0f, 400f).Step(60).Tap("Recovery").UntilShows(Brought).Tap(Close).Step(30); break;
            }
        }

        Play Go(string scene) => play.Go(scene).UntilScene(scene).Step(30);
    }

    /// <summary>The store fails on what was bought before, or only the answer to the credit gets lost: nobody tells of a lost purchase.</summary>
    [Theory]
    [InlineData("failed", "shop")]
    [InlineData("failed", "title")]
    [InlineData("unheard", "store")]
    [InlineData("unheard", "presents")]
    public void Coins_that_have_arrived_are_not_told_as_lost(string how, string where)
    {
        GiveBirthday();
        using (var play = Open())
        {
            play.Tap("金貨").Step(60);
            // Two ways to 60 coins. "failed" buys once properly, then fails a second time while
            // the store won't tell the status either. "unheard" has its coins booked, but the
            // answer to the sync is dropped and the game doesn't know.
            if (how == "failed")
            {
                play.Tap(Coins).UntilShows(Credited).Tap("Outside").Step(60);
                server.Game.NextPurchase = PurchaseEnding.Fails;
                server.RefuseNext("GlimmetPaymentGetPurchasingStatus", "STORE_SERVER_ERROR");
                play.Tap(Coins).UntilShows("買えませんでした").Tap(Close).UntilGone("買えませんでした").Step(30);
            }
            else
            {
                server.Game.Trouble.DropNext("/api/purchase/sync");
                play.Tap(Coins).UntilShows("もう一度");
            }
            // Closed without a farewell, so that the next run has to judge by what the server and
            // the device have kept.
            play.Kill();
        }
        Assert.Equal(60, Purse.Gold);

        // A dialog would lie over what is tapped.
        using var next = where == "title" ? server.Play(device).ToTitle().UntilTitleListens() : server.Play(device, "SQ_Party").UntilScene("SQ_Party").Step(60);
        // Each way ends at something that can be reached only if no message about a lost purchase
        // stands in between; in the store even a further purchase goes through.
        switch (where)
        {
            case "shop": next.Go("SQ_Shop").UntilScene("SQ_Shop").UntilShows("お店").Step(90).Tap("金貨").UntilShows(Coins); break;
            case "store": next.Tap("AddGold").UntilShows("¥").Tap(Coins).UntilShows(Credited); break;
            case "presents": next.Go("SQ_PresentBox").UntilScene("SQ_PresentBox").Until("Foot/Count").Step(70).Back().UntilScene("SQ_MyPage"); break;
            case "title": next.Tap("Screen").UntilScene("SQ_DataLoad"); break;
        }
    }

    /// <summary>What may be bought only so often says how often still, then it is gone.</summary>
    [Fact]
    public void A_limited_product_counts_down()
    {
        // Limit 2 less 0 bought gives "あと2". It is the only product in the answer, so the shelf is
        // empty after two purchases. The birthday comes along in the answer, which is why
        // GiveBirthday isn't needed.
        server.Game.Trouble.AnswerNext("/sdk/GlimmetPaymentGetProducts",
            """{"ok":{"products":[{"id":101,"label":60,"price":120,"buy_limit":2,"bought_quantity":0}],"player_birthday":"1990-06"}}""");
        using var play = Open();
        play.Tap("金貨").Step(60).Shows("あと2").Tap(Coins).UntilShows(Credited).Tap("Outside").UntilShows("あと1");
        play.Tap(Coins).UntilShows(Credited).Tap("Outside").UntilShows("いまは売りものがありません。");
    }

    /// <summary>A store that is closed, and one that sells no more to somebody so young: the shelf stays open.</summary>
    [Fact]
    public void What_the_store_refuses_leads_back_to_the_shelf()
    {
        // Young enough for a monthly limit: 3600 coins go beyond it, while 660 can still be bought
        // further down.
        GiveBirthday(2012);
        using var play = Open();
        play.Tap("金貨").Step(60).Drag("60枚", 0f, 300f).Step(40).Tap("3600枚").UntilShows("ひと月5000円まで").Picture("shop-limit");
        play.Tap(Close).UntilGone("ひと月5000円まで").Step(30);
        // Both calls are refused, the purchase and the question how it stands, so the game learns
        // nothing and must still end with a plain message and no coins.
        server.RefuseNext("GlimmetPaymentPurchase", "STORE_SERVER_ERROR");
        server.RefuseNext("GlimmetPaymentGetPurchasingStatus", "STORE_SERVER_ERROR");
        play.Tap("1400枚").UntilShows("買えませんでした").Tap(Close).UntilGone("買えませんでした").Step(30);
        Assert.Equal(0, Purse.Gold);

        // What was bought before is no lost purchase.
        play.Tap("660枚").UntilShows("受けとりました").Tap("Outside").Step(60);
        // A purchase that went through comes before this failure on purpose: the game must not
        // take the older one for a lost one.
        server.Game.NextPurchase = PurchaseEnding.Fails;
        play.Tap("660枚").UntilShows("買えませんでした").Tap(Close).UntilGone("買えませんでした").Step(30);
        play.Tap("品もの").UntilShows("小びんの油");
    }

    /// <summary>The store lies over the fight, which goes on where it was.</summary>
    [Fact]
    public void Who_falls_without_gold_buys_some_and_gets_up()
    {
        GiveBirthday();
        using var play = server.Play(device, "SQ_Battle", "party=c01001", "helper=false", "foes=o07120:90").UntilScene("SQ_Battle");
        // The fight has to be lost first, hence the longer wait of 60.
        play.UntilShows("夜は、まだ明けません", 60f).Step(30).Tap("金貨でつづける").UntilShows("金貨が足りません").Tap(Yes).UntilShows(Coins);
        play.Picture("store-in-fight");
        play.Tap(Coins).UntilShows(Credited).Tap("Outside").UntilShows("¥").Back().UntilShows("夜は、まだ明けません");
        // 60 bought less 10 for getting up leaves 50. The purse is awaited before the dialog, so
        // the fight goes on only after payment.
        play.Tap("金貨でつづける").UntilShows("金貨10枚").Tap(Yes).Until(() => Purse.Gold == 50, "paid").UntilGone("夜は、まだ明けません");
    }

    /// <summary>What found no room can be received once the box has grown.</summary>
    [Fact]
    public void A_full_box_is_enlarged_beside_the_presents()
    {
        GiveBirthday();
        // Only accessories of type "equ" count, as the limit set below is that of the equipment
        // box. A limit equal to what is held makes the box exactly full, whatever the account
        // starts with.
        var held = new Player(server.Game.Store, OwnServer.First)
            .Get<AccessoryBox>().Accessories.Count(owned =>
                server.Game.Masters.Find<accessory_mast_VO>(row => row.accessory_id == owned.Kind)?.accessory_type == "equ");
        server.Change<Profile>(OwnServer.First, profile => (profile.SkillBox, profile.EquipBox) = (0, held));
        // Two presents with the ids 500 and 501, both equipment, so that the message has to name 2
        // that found no room.
        server.Change<PresentBox>(OwnServer.First,
            box => box.Waiting = [.. new[] { "A:r00901", "A:r00107" }.Select((reward, i) =>
                new Present { Id = 500 + i, Message = "おつりです。", Reward = reward, Time = server.Now.ToUnixTimeMilliseconds() })]);
        using var play = server.Play(device, "SQ_PresentBox").UntilScene("SQ_PresentBox").Until("Foot/Count").Step(70);
        play.Tap("All").UntilShows("装具がいっぱいです。2こ").Picture("box-full");
        play.Tap(Yes).Until("BuyGold").Step(20).Picture("box-buy");
        // With no gold in the purse the way leads over the store; Back returns to the box dialog,
        // where BuyGold must be tapped again.
        play.Tap("BuyGold").UntilShows("買い足しに").Tap(Yes).UntilShows(Coins).Tap(Coins).UntilShows(Credited).Tap("Outside").UntilShows("¥").Back();
        play.Until("BuyGold").Step(20).Tap("BuyGold").UntilShows("金貨10枚").Tap(Yes).UntilShows("持てる数がふえました").Picture("box-bought");
        play.Tap("Outside").Step(40).Tap("Gift/Tag").UntilShows("受けとりました");
    }

    /// <summary>The bell that was too dear answers now.</summary>
    [Fact]
    public void Coins_for_a_draw_are_bought_at_the_gate()
    {
        GiveBirthday();
        using var play = server.Play(device, "SQ_Gacha", "draw=standard01", "helped=true")
            .UntilScene("SQ_Gacha").Until("Draw0").UntilGone("ChangeCover").Step(40);
        // The draw costs 50, so the first tap can only lead to the store. Coming back draws
        // nothing by itself; the second tap does, and leaves 60 - 50 = 10.
        play.Tap("Draw1").UntilShows("買い足しに").Tap("行く").UntilShows(Coins).Tap(Coins)
            .UntilShows(Credited).Tap("Outside").UntilShows("¥").Back().UntilGone("¥").Step(30);
        play.Tap("Draw1").Tap(Yes).Until(() => Purse.Gold == 10, "drawn");
    }

    /// <summary>The road that was chosen is still there afterwards.</summary>
    [Fact]
    public void Without_a_drop_of_oil_the_way_leads_over_the_shop()
    {
        // Tapped before and after the shop: the same road must be there to choose again.
        const string Road = "坂の下の影";
        // One point is too few for the road, and with both bottles at 0 nothing can fill it up, so
        // the game has to offer the shop.
        server.Change<Profile>(OwnServer.First, static profile => profile.ActionPoints.Points = 1);
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts["itm30001"] = box.Counts["itm30002"] = 0);
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen().Tap(Road)
            .UntilShows("買いに行きますか").Tap("Oil/Frame/Body/Yes").UntilScene("SQ_Shop").UntilShows("お店").Step(90);
        // Paid from the 500 silver of the constructor. Back must lead to the quests, from where
        // the shop was entered.
        play.Tap("大びんの油").Step(20).Tap("BuySilver").Tap(Yes).UntilShows("×1 を買いました").Tap(Close).Step(40).Back().UntilScene("SQ_QuestPage").UntilQuestsListen();
        play.Tap(Road).Until("Oil/Frame/Body/Scroll/View/Content/1");
    }
}
