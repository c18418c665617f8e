/*
 * Builds exchange offers from hand-made answers and checks how dialog, goods row, list filter and
 * tabs judge them. The constructor loads the tables and gives the player fixed means, against
 * which the prices in the rows are reckoned. Offer turns a price such as "I:itm10001:2" into a
 * value object.
 */
namespace Tomoshibi.Tests;

public sealed class ExchangeDialogTests : Stage
{
    /// <summary>The first moment of 2027 in Japan.</summary>
    const long NewYear = 1798729200000;

    public ExchangeDialogTests()
    {
        MasterTables.AsWritten();
        AddServices();
        // With 700 copper, 1000 tickets, 5 of itm10001 and 400 of itm10002, and none of itm10003,
        // a row's result can be worked out by hand.
        SVO.user_data = new() { copper_coin = 700, exchange_ticket = 1000 };
        SVO.item_list.items = [new("itm10001", "mat", 0, 0, 5), new("itm10002", "mat", 0, 0, 400)];
    }

    static ExchangerVO Offer(string price, int taken = 0, int stock = 0, string id = "x0101", long reset = 0, long end = 0)
    {
        var offer = AnswerReader.Read<ExchangerVO>(new()
        {
            ["exchange_id"] = id, ["consume_item_info"] = price, ["goods_type"] = "sol", ["term_times"] = taken,
            ["stock_num_per_term"] = stock, ["term_reset_time"] = reset, ["validation_to_time"] = end,
        });
        // Needs the tables of the constructor, and comes before anybody asks the offer for its
        // price or tab.
        offer.GetClientMaster();
        return offer;
    }

    /// <summary>One more than can be paid, to show what is missing; then the button rests.</summary>
    [Theory]
    [InlineData("I:itm10001:2", 0, 0, 3, false)]
    [InlineData("I:itm10002:2", 7, 10, 3, true)]
    [InlineData("I:itm10002:2", 0, 0, 99, true)]
    [InlineData("I:itm10002:2;I:itm10001:3", 0, 0, 2, false)]
    [InlineData("C:300", 0, 0, 3, false)]
    [InlineData("E:10", 10, 10, 1, false)]
    [InlineData("I:itm10003:1", 0, 0, 1, false)]
    public void The_count_ends_where_the_stock_or_the_purse_does(string price, int taken, int stock, int most, bool canTakeMost)
    {
        var dialog = Copy<Shop_ExchangeDialogCtrl>("shop/exchange_dialog");
        dialog.InitDialog(null, null, null);
        dialog.SetInformation(Offer(price, taken, stock), null, false);
        // Twelve taps would reach 121, beyond each limit. Of itm10001 5 / 2 = 2 can be paid, so
        // the count stops at 3 and the button rests. With 7 of 10 taken, 3 are left and can be
        // paid. 400 / 2 = 200 is cut at 99. Where nothing is left or owned, the count stays at 1.
        for (var i = 0; i < 12; i++)
            dialog.Node.Find("Frame/Body/Times/PlusTen")!.Get<ButtonCtrl>()!.OnPointerClick(new());
        Assert.Equal((most, canTakeMost), (dialog.countNumber, dialog.Node.Find("Frame/Body/Exchange")!.Active));
    }

    /// <summary>Used up, an offer says when it comes again; else until when it is there.</summary>
    [Theory]
    [InlineData(5, NewYear, 0, "01月01日 00:00")]
    [InlineData(5, NewYear, NewYear + 1, "01月01日 00:00")]
    [InlineData(5, NewYear + 60000, NewYear, "01月01日 00:00まで")]
    [InlineData(2, NewYear, NewYear, "01月01日 00:00まで")]
    [InlineData(2, NewYear, 0, null)]
    public void An_offer_names_the_time_that_matters(int taken, long reset, long end, string? expected)
    {
        var goods = Copy<Shop_ExchangerItem>("shop/exchange_goods");
        goods.Init(Offer("E:10", taken, 5, reset: reset, end: end), null);
        var time = goods.Node.Find("Time")!;
        // Null stands for a hidden time. Used up, the offer shows its return only if that comes
        // before its end; otherwise the end, marked with まで. An end of 0 means there is none.
        Assert.Equal(expected, time.Active ? time.Find("Word")!.Get<Text>()!.Value : null);
    }

    /// <summary>
    /// The limits are exact: 5 of 5 can be paid, 6 cannot, nor 1001 of 1000 tickets. Several prices
    /// must be met together, and the last row fails on stock alone, with 1 of 1 taken.
    /// </summary>
    [Theory]
    [InlineData("I:itm10001:5", true)]
    [InlineData("I:itm10001:6", false)]
    [InlineData("I:itm10001:5;I:itm10003:1", false)]
    [InlineData("I:itm10001:5;;I:itm10002", true)] // what is not told whole costs nothing
    [InlineData("E:1001", false)]
    [InlineData("I:itm10001:5", false, 1)]
    public void Only_what_is_left_and_can_be_paid_counts_as_to_be_had(string price, bool canBeHad, int taken = 0) =>
        Assert.Equal(canBeHad, AccessoryDropExchangeListCtrl.IsAddableIntoList(Offer(price, taken, stock: 1), ExchangerDisplayType.Exchangable));

    /// <summary>
    /// The kind of goods goes before the id: x0002 is Character with "cha" but Collection with
    /// "skl". With "?" the id decides. Special needs itm60001 as the only price; a ticket beside it
    /// makes it Character again.
    /// </summary>
    [Theory]
    [InlineData("cha", "x0002", "E:1", ExchangerType.Character)]
    [InlineData("?", "x0002", "E:1", ExchangerType.Character)]
    [InlineData("cha", "x0002", "I:itm60001:1", ExchangerType.Special)]
    [InlineData("cha", "x0002", "I:itm60001:1;E:1", ExchangerType.Character)]
    [InlineData("skl", "x0002", "E:1", ExchangerType.Collection)]
    [InlineData("sol", "x0001", "E:1", ExchangerType.Soul)]
    [InlineData("bg", "x0008", "E:1", ExchangerType.Background)]
    [InlineData("oth", "x0006", "E:1", ExchangerType.ExchangeItem)]
    [InlineData("gft", "x0005", "E:1", ExchangerType.CopperCoin)]
    [InlineData("oth", "unknown", "E:1", ExchangerType.Unknown)]
    public void Each_offer_has_its_tab(string goods, string id, string price, ExchangerType tab)
    {
        // Read directly, since Offer fixes the kind of goods to "sol".
        var offer = AnswerReader.Read<ExchangerVO>(new() { ["exchange_id"] = id, ["goods_type"] = goods, ["consume_item_info"] = price });
        offer.GetClientMaster();
        Assert.Equal(tab, offer.ExchangerType);
    }
}
