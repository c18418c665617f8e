/*
 * Tests the item dialog, the item icon and the use of an item on copies of the prefabs, without
 * playing through scenes. The constructor adds the services, copies the shared dialogs and calls
 * Init on the item dialog; a test then fills it with Make, opens it with OpenRq and waits for
 * IsOpen before it taps. Callbacks write to ways, so the list shows which ran and in what order.
 * The session gives a server to the test that uses up a bottle.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>What the player has, and what is told about it.</summary>
public sealed class ItemBoxDialogTests : Stage
{
    /// <summary>
    /// Unix time in milliseconds: 15:00 UTC on 31 December 2026, which is midnight of the new year
    /// in Japan.
    /// </summary>
    const long NewYear = 1798729200000;

    readonly PlayerSession session = new();
    readonly ItemBoxDialog dialog;
    readonly List<string> ways = [];

    public ItemBoxDialogTests()
    {
        var services = AddServices();
        services.Add<HadoopLogManager>();
        services.Add<APIErrorDialogCtrl>();
        Copy("ui/common_dialog");
        Copy("ui/header");
        dialog = Copy<ItemBoxDialog>("itembox/ItemBoxDialogPrefab");
        dialog.Init(null, null);
    }

    public override void Dispose()
    {
        session.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Null stands for a part that is missing as well as for one that is hidden, so a test can
    /// expect null for whatever the player doesn't see.
    /// </summary>
    string? Shown(string part) => dialog.Node.Find("Thing/" + part) is { ActiveInScene: true } found ? found.Get<Text>()!.Value : null;
    /// <summary>
    /// Paths start at the dialog's node here, while Shown puts "Thing/" in front. The click goes
    /// straight to the button, whether or not it is in view.
    /// </summary>
    void Tap(string part) => dialog.Node.Find(part)!.Get<ButtonCtrl>()!.OnPointerClick(new());

    /// <summary>Where something can be done about it there is a button; the rest only closes.</summary>
    [Theory]
    [InlineData("itm30001", "quest_key", true, true, "つかう")]
    [InlineData("itm30001", "quest_key", false, true, null)]
    [InlineData("itm10001", "mat", true, true, "見つかる場所")]
    [InlineData("itm10001", "mat", false, false, null)]
    [InlineData("itm20001", "gft", false, true, "見つかる場所")]
    [InlineData("cos0100101", "cos", true, true, null)]
    [InlineData("unheard_of", "mat", true, false, null)]
    public void An_item_offers_what_can_be_done_with_it(string id, string type, bool isItemBox, bool isLocated, string? button)
    {
        // The 0L is the time limit, and none is shown for it. The last argument is null where the
        // caller can't lead to a place, and then no button for places is expected.
        dialog.Make(new(id, type, 0, 0L, 2), isItemBox, () => ways.Add("ok"), isLocated ? ways.Add : null);
        dialog.OpenRq();
        Until(dialog.IsOpen);
        Assert.Equal((button, null), (Shown("Body/Way/Label"), Shown("Body/About/Limit")));
        Assert.All(["TitlePlate/Title", "Body/About/Words"], part => Assert.NotEqual("", Shown(part)));
        if (button == "見つかる場所")
            Tap("Thing/Body/Way");
        Tap("Outside");
        // Closing from outside calls back with "ok" except where the item could have been used.
        // With the button for places, the item's id comes first: itm10001, then ok.
        Assert.Equal(button switch { "つかう" => [], null => ["ok"], _ => [id, "ok"] }, ways);
    }

    /// <summary>Japanese time, wherever the device is; and what is filled next doesn't inherit it.</summary>
    [Fact]
    public void Each_filling_begins_anew()
    {
        dialog.Make(new("itm50001", "tic", 0, NewYear, 2), true, null, null);
        dialog.OpenRq();
        Until(dialog.IsOpen);
        Assert.Equal("2027年1月1日 00:00まで", Shown("Body/About/Limit"));

        // Filled again while still open, so whatever the ticket left behind would show. The
        // offer's words take the place of the item's own; for the goods id "gone" there are none,
        // and the item's words return.
        dialog.Make(new ShopItemListVO.ShopItemVO { goods_id = "g0001", item_id = "itm30001" }, true);
        Assert.Equal((null, "油が30ふえます。", null), (Shown("Body/About/Limit"), Shown("Body/About/Offer"), Shown("Body/About/Words")));
        dialog.Make(new ShopItemListVO.ShopItemVO { goods_id = "gone", item_id = "itm30001" }, true);
        Assert.Equal((null, "油が30ふえる。ちょっとそこまで。"), (Shown("Body/About/Offer"), Shown("Body/About/Words")));

        dialog.MakeForCurrency(ItemInfoUtil.UserCurrencyType.ExchangeTicket, null, () => ways.Add("accessories"));
        Tap("Thing/Body/Way");
        Assert.Equal(("交換券", "accessories"), (Shown("TitlePlate/Title"), ways.Single()));
        Tap("Thing/Close");
        Until(dialog.IsClose);
        // However often the dialog was filled, closing must leave nothing behind on the stack of
        // the back key.
        Assert.Equal(0, SA.m_AndroidBackKeyCtrl.GetStackCount());
    }

    /// <summary>Whoever has asked for it may be waiting for it.</summary>
    [Fact]
    public void Back_takes_nothing_away_before_it_comes()
    {
        dialog.Make(new("itm10001", "mat", 0, 0L, 2), true, null, null);
        dialog.OpenRq();
        // Pressed while the dialog is still coming. If it took the dialog away, the wait for
        // IsOpen would not end well.
        Back();
        Until(dialog.IsOpen);
        Back();
        Until(dialog.IsClose);

        static void Back()
        {
            Input.FeedKey(Key.Escape, true);
            Step();
            // Let go after the step, so that the next Back is a new press.
            Input.FeedKey(Key.Escape, false);
        }
    }

    /// <summary>One bottle is there; the second tap finds none, and an error that nobody has words for is told as well.</summary>
    [Fact]
    public void A_bottle_is_used_up_and_every_answer_told()
    {
        var account = new Player(session.Server.Store, 1);
        account.Set(new ItemBox { Counts = new() { ["itm30002"] = 1 } });
        // The box was changed in the server's store only; user data and item list have to be
        // fetched before SVO knows of the bottle.
        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        ItemBoxProxy.List();
        session.Until(ItemBoxProxy.m_List);
        var bottle = SVO.item_list.items.Single();

        Use("油がいっぱいになりました。");
        // The count is expected in the very object that the dialog was filled with, not just in a
        // newly fetched list.
        Assert.Equal(0, bottle.cnt);
        Use("数が足りません。");
        // Replaces the next answer with a status that has no text, and the status itself is then
        // shown.
        session.Server.Trouble.AnswerNext("/api/itembox/questkey", """{"status":"errors.never.heard.of","data":{}}""");
        Use("errors.never.heard.of");

        void Use(string words)
        {
            dialog.Make(bottle, true, null, null);
            dialog.OpenRq();
            Until(dialog.IsOpen);
            Tap("Thing/Body/Way");
            // A second tap with no step in between must not change the outcome: the single bottle
            // still ends in the message of success.
            Tap("Thing/Body/Way");
            Until(SA.m_CommonDialogCtrl.IsOpen);
            Assert.Contains(SA.m_CommonDialogCtrl.Node.GetAll<Text>(), text => text.Value.Contains(words, StringComparison.Ordinal));
            Assert.False(SA.m_APILoadingCtrl.IsOpen());
            SA.m_CommonDialogCtrl.Node.Find("Frame/Paper/Close")!.Get<ButtonCtrl>()!.OnPointerClick(new());
            // Closing the message has to close the item dialog too, and the next Use starts from
            // there.
            Until(() => SA.m_CommonDialogCtrl.IsClose() && dialog.IsClose());
        }
    }

    /// <summary>An icon that nobody listens to lets the finger through; while its page is busy it keeps its mark.</summary>
    [Fact]
    public void An_icon_is_new_until_it_is_looked_at()
    {
        var page = new Node("Page").Add<SQ_ItemBoxCtrl>();
        var icon = Copy<cItemBoxIconCtrl>("itembox/ItemBoxContent");
        var (button, mark) = (icon.Get<LongPressButtonCtrl>()!, icon.Node.Find("Thing/New")!);
        var threads = new ItemVO("itm10001", "mat", 0, 0L, 7);
        // The ids passed are those already looked at. itm10001 isn't among them, so its mark
        // shows; further down it is, and the mark stays off.
        icon.Make(page, threads, ["itm10002"], item => ways.Add(item.item_id));
        icon.SetIcon();
        icon.SetCount(5);
        // SetCount writes through to the item: 7 becomes 5 in threads as well as on the label.
        Assert.Equal((true, true, 5), (button.Enabled, mark.Active, threads.cnt));
        Assert.Contains(icon.Node.GetAll<Text>(), static text => text.Value == "×5");

        // While the lock is on, a click neither clears the mark nor reaches the callback; Single
        // below would fail on a second entry.
        page.m_ClickLock = true;
        button.OnPointerClick(new());
        Assert.True(mark.Active);
        page.m_ClickLock = false;
        button.OnPointerClick(new());
        Assert.Equal((false, "itm10001"), (mark.Active, ways.Single()));

        icon.Make(page, threads, ["itm10001"], null);
        Assert.Equal((false, false), (button.Enabled, mark.Active));
    }
}
