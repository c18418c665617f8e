/*
 * Checks the rules behind the draw buttons: what a price is, which buttons a step offers, how many
 * draws a button stands for, and which draws are listed at all. Step and Group build the two
 * objects that most tests need, a single step and the draw around it. The code under test also
 * reads the player's coins, tickets and list of draws from the static SVO. The constructor
 * therefore fills that anew for each case, and the collection keeps these tests from running
 * beside others of the same collection.
 */
using static Tomoshibi.GachaButtonStruct;
using static Tomoshibi.GachaButtonType;

namespace Tomoshibi.Tests;

/// <summary>What the buttons of a draw cost and stand for.</summary>
[Collection("stage")]
public sealed class GachaPriceTests : IDisposable
{
    readonly MasterTables tables = new();
    /// <summary>
    /// What a draw usually costs; a discount in gold is measured against the 600 here.
    /// </summary>
    readonly Dictionary<CurrencyType, int> usual = new() { [CurrencyType.COPPER_COIN] = 100, [CurrencyType.GOLD_COIN] = 600, [CurrencyType.SILVER_COIN] = 500 };

    public GachaPriceTests()
    {
        // The table has to be set before mfLoadAll reads it. Its row is for id "one" and step 1,
        // the same that Step uses.
        tables.Set("gacha_step_mast", "gacha_control_id,step_no,image_id\none,1,\"H:c01001,A:r00001\"");
        ExcelMasterUtil.mfLoadAll();
        (SVO.m_GachaList, SVO.item_list, SVO.user_data) = ([], new(), new());
    }

    public void Dispose()
    {
        tables.Dispose();
        SVO.m_GachaList = [];
    }

    /// <summary>
    /// An empty price gives a count of 0 for that button. The text in more is put in unchanged
    /// after the last field, so it has to begin with a comma.
    /// </summary>
    GachaVO Step(string one, string many = "", string more = "") => new("one", Answer.Of(
        $$"""{"step_no":1,"discount_type":"normal","count_1":{{(one.Length > 0 ? 1 : 0)}},"consume_item_info_1":"{{one}}","gacha_weight_id_1":"a_x1","count_n":{{(many.Length > 0 ? 1 : 0)}},"consume_item_info_n":"{{many}}","gacha_weight_id_n":"a_x10;b_x1"{{more}}}"""),
        usual);

    static GachaGroupVO Group(GachaVO step, string type = "normal", int limit = 0, int used = 0) =>
        new("one", type, limit, used, 0, 0, 0, 0, 0, 0, false, 0, 0, "", "", "", 0, 0, 0, 0, [step]);

    /// <summary>
    /// Adds to the list in SVO, so it counts for the running case only; the constructor begins with
    /// an empty one.
    /// </summary>
    static void Hold(string item, int count) => SVO.item_list.items.Add(new(item, "tic", 0, 0, count));

    /// <summary>
    /// Prices are parted by semicolons and chosen by their letter; a currency that is not named
    /// gives 0, a ticket without a number -1. With gold usually at 600, a discount of 500 counts,
    /// but one of 600 leaves 900, though it is lower than 900. Gold that stands second in the
    /// discount, after a ticket, does not count either.
    /// </summary>
    [Theory]
    [InlineData("G:900;S:75", "", "G", 900)]
    [InlineData("G:900;S:75", "", "S", 75)]
    [InlineData("G:900;S:75", "", "C", 0)]
    [InlineData("I:itm14011", "", "I", -1)]
    [InlineData("I:itm14011:5", "", "I", 5)]
    [InlineData("G:900", "G:500", "G", 500)]
    [InlineData("G:900", "G:600", "G", 900)] // no less than gold usually costs
    [InlineData("G:900", "I:itm1:1;G:500", "G", 900)]
    [InlineData("I:itm1:5", "I:itm1:1", "I", 5)] // tickets know no discount
    public void A_price_is_that_of_its_currency_unless_a_discount_is_lower(string price, string discount, string currency, long expected) =>
        Assert.Equal(expected,
            Step(price, more: discount.Length > 0 ? $$""","discount":{"consume_item_info_1":"{{discount}}"}""" : "").GetGachaPrice(currency, true));

    [Fact]
    public void A_fixed_price_is_what_the_button_asks_for()
    {
        var step = Step("G:60", "G:600", ""","fixed":{"k_gacha_max_time":-1,"k_consume_item_info_n":"G:300","k_gacha_weight_id_n":"a_x10"}""");
        // The fixed price, 300, replaces only the price for many, 600, and only when the last
        // argument is true. With the third argument true it stays at the single price, 60.
        Assert.Equal((true, 300L, 600L, 60L), (step.isFixedGacha, step.GetGachaPriceToCheck(new(step, GOLD_COIN_BUTTON, false, true)),
            step.GetGachaPriceToCheck(new(step, GOLD_COIN_BUTTON, false, false)), step.GetGachaPriceToCheck(new(step, GOLD_COIN_BUTTON, true, true))));
    }

    /// <summary>Coins for ten and five draws left.</summary>
    [Fact]
    public void So_many_are_drawn_as_the_button_tells()
    {
        SVO.user_data.copper_coin = 1000;
        var step = Step("C:100");
        // 1000 copper at 100 each would pay for ten, but 8 - 3 = 5 draws are left, and the smaller
        // number wins.
        Assert.Equal(5u, GachaDraw.GetGachaSpinStruct(Group(step, limit: 8, used: 3), new(step, COPPER_COIN_MANY_BUTTON, true, false)).times);
    }

    /// <summary>
    /// The number after the x counts: 1 + 9 = 10 for two parts. Three parts give 3 here, not the 6
    /// of a plain sum, and an empty id gives 0.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("w01x10", 10)]
    [InlineData("w01x1;w02x9", 10)]
    [InlineData("w01x1;w02x2;w03x3", 3)]
    public void Prizes_are_counted_by_the_weight_id(string weights, int expected) => Assert.Equal(expected, GachaVO.GetTimesToWeightId(weights));

    /// <summary>
    /// Buttons come currency by currency, for gold and silver two each. In a box the eleventh
    /// ticket brings a third button; outside a box even 50 tickets leave it at two. An unknown
    /// letter gives the single entry UNDEFIND.
    /// </summary>
    [Theory]
    [InlineData("G:900;S:75", "G:900;S:75", "normal", 0, new[] { GOLD_COIN_BUTTON, GOLD_COIN_BUTTON, SILVER_COIN_BUTTON, SILVER_COIN_BUTTON })]
    [InlineData("C:100", "C:1000", "normal", 0, new[] { COPPER_COIN_ONCE_BUTTON, COPPER_COIN_MANY_BUTTON })]
    [InlineData("I:itm1:1", "I:itm1:10", "normal", 50, new[] { GACHA_TIKECT_NOT_BOX_BUTTON, GACHA_TIKECT_NOT_BOX_BUTTON })]
    [InlineData("I:itm1:1", "", "box", 10, new[] { GACHA_TICKET_BUTTON, GACHA_TICKET_MANY_BUTTON })]
    [InlineData("I:itm1:1", "", "box", 11, new[] { GACHA_TICKET_BUTTON, GACHA_TICKET_MANY_BUTTON, GACHA_TICKET_MANY_BUTTON })]
    [InlineData("X:1", "", "normal", 0, new[] { UNDEFIND })]
    public void A_step_has_a_button_for_each_way_to_pay(string one, string many, string type, int tickets, GachaButtonType[] expected)
    {
        Hold("itm1", tickets);
        var step = Step(one, many);
        // The group is built only after the tickets are held and the step is made, and the same
        // object is both listed and passed on.
        SVO.m_GachaList = [Group(step, type)];
        Assert.Equal(expected, step.m_GachaButtonTypeList(SVO.m_GachaList[0]));
    }

    /// <summary>
    /// Gold: 30 - 25 = 5 draws are left, but with a single one left the button says 10 again.
    /// Copper: 550 / 100 gives 5, no coins still give 2, and more than ten is cut to 10. Tickets:
    /// the least of those held, those left in the box and the button's own 10 or 100, so 200 held
    /// and 60 left give 60. These may go down to 1.
    /// </summary>
    [Theory]
    [InlineData(GOLD_COIN_BUTTON, "G:1", "normal", 30, 25, 0, -1, BoxSpinButtonType.ONE, 5)]
    [InlineData(GOLD_COIN_BUTTON, "G:1", "normal", 30, 29, 0, -1, BoxSpinButtonType.ONE, 10)]
    [InlineData(GOLD_COIN_BUTTON, "G:1", "normal", 30, 10, 0, -1, BoxSpinButtonType.ONE, 10)]
    [InlineData(COPPER_COIN_MANY_BUTTON, "C:100", "normal", 0, 0, 2500, -1, BoxSpinButtonType.ONE, 10)]
    [InlineData(COPPER_COIN_MANY_BUTTON, "C:100", "normal", 0, 0, 550, -1, BoxSpinButtonType.ONE, 5)]
    [InlineData(COPPER_COIN_MANY_BUTTON, "C:100", "normal", 0, 0, 5_000_000_000, -1, BoxSpinButtonType.ONE, 10)]
    [InlineData(COPPER_COIN_MANY_BUTTON, "C:100", "normal", 0, 0, 0, -1, BoxSpinButtonType.ONE, 2)]
    [InlineData(GACHA_TICKET_MANY_BUTTON, "I:itm1:1", "box", -1, 0, 30, 8, BoxSpinButtonType.TEN, 8)]
    [InlineData(GACHA_TICKET_MANY_BUTTON, "I:itm1:1", "box", -1, 0, 200, 60, BoxSpinButtonType.TEN, 10)]
    [InlineData(GACHA_TICKET_MANY_BUTTON, "I:itm1:1", "box", -1, 0, 200, 60, BoxSpinButtonType.HUNDRED, 60)]
    [InlineData(GACHA_TICKET_MANY_BUTTON, "I:itm1:1", "box", -1, 0, 2, 60, BoxSpinButtonType.HUNDRED, 2)]
    [InlineData(GACHA_TICKET_MANY_BUTTON, "I:itm1:1", "box", -1, 0, 2, 1, BoxSpinButtonType.TEN, 1)]
    public void A_button_for_many_stands_for_what_money_limits_and_box_allow(GachaButtonType type, string price,
        string kind, int limit, int used, long held, int left, BoxSpinButtonType button, int expected)
    {
        SVO.user_data.copper_coin = held;
        // The same number serves as coins and as tickets, so each row sets only one. The cap keeps
        // five billion within an int.
        Hold("itm1", (int)Math.Min(held, 1000));
        var step = Step(price);
        Assert.Equal(expected, GachaUtil.RoundSpinCount(type, Group(step, kind, limit, used), step, left, button));
    }

    /// <summary>
    /// A draw is dropped when its last step is over, unless it is a box, or when all its times are
    /// used and no reset time is given. Without max_time the count of 29 does not matter.
    /// </summary>
    [Theory]
    [InlineData("""{"gacha_type":"normal","is_end_last_step":true}""", false)]
    [InlineData("""{"gacha_type":"box","is_end_last_step":true}""", true)]
    [InlineData("""{"gacha_type":"normal","max_time":30,"term_times":30}""", false)]
    [InlineData("""{"gacha_type":"normal","max_time":30,"term_times":30,"term_reset_time":1}""", true)]
    [InlineData("""{"gacha_type":"normal","max_time":30,"term_times":29}""", true)]
    [InlineData("""{"gacha_type":"normal","term_times":29}""", true)]
    public void What_is_used_up_for_good_is_not_offered(string entry, bool isListed)
    {
        // The result goes into SVO.m_GachaList, which the constructor has emptied, so a count of 1
        // can only be this entry.
        GachaProxy.GachaListDeserialize(Answer.Of($$"""{"gacha_control":[{{entry}}]}"""), usual);
        Assert.Equal(isListed, SVO.m_GachaList.Count == 1);
    }
}
