using Tomoshibi.Backend;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server.</summary>
public sealed class ShopServerTests : Stage
{
    /// <summary>An account with 100 gold, 1,000 silver and 60,000 copper coins; what it has left after one purchase.</summary>
    [Theory]
    [InlineData("g0001", "S", 2, "", "100 800 60000")]
    [InlineData("g0001", "G", 2, "", "80 1000 60000")]
    [InlineData("g0003", "C", 3, "", "100 1000 0")]
    [InlineData("g0005", "C", 5, "", "100 1000 45000")]
    [InlineData("g0005", "C", 6, "errors.shop.overlimit", "100 1000 60000")]
    [InlineData("g0002", "S", 4, "errors.itembox.shortitem", "100 1000 60000")]
    [InlineData("g0002", "G", 4, "errors.member.shortgoldcoin", "100 1000 60000")]
    [InlineData("g0005", "G", 1, "errors.parameter.invalid", "100 1000 60000")]
    [InlineData("g0001", "S", -1, "errors.parameter.invalid", "100 1000 60000")]
    [InlineData("g9999", "S", 1, "errors.parameter.invalid", "100 1000 60000")]
    [InlineData("g0007", "C", 1, "errors.shop.overlimit", "100 1000 60000")] // the player has it already
    public void A_purchase_costs_what_the_shelf_says(string goods, string coin, int count, string refusal, string left)
    {
        using var session = new PlayerSession();
        var player = new Player(session.Server.Store, 1);
        player.Set(new Purse { Gold = 100, Silver = 1_000, Copper = 60_000 });
        session.Until(ShopProxy.Buy(goods, coin, count), refusal.Length > 0 ? refusal : null);
        Assert.Equal(left, player.Get<Purse>() is var purse ? $"{purse.Gold} {purse.Silver} {purse.Copper}" : "");
    }

    /// <summary>The table names an article, and the server's list its price; without one the shop passes it over.</summary>
    [Fact]
    public void Every_article_of_the_table_has_a_price()
    {
        using var session = new PlayerSession();
        session.Until(ShopProxy.List());
        var shelf = SVO.shop_item_list.ItemList!.Concat(SVO.shop_item_list.CostumeList!).Select(static good => good.goods_id);
        Assert.Empty(session.Server.Masters.Rows<shop_mast_VO>().Select(static row => row.goods_id).Except(shelf));
    }

    /// <summary>Whoever saw the festival's price pays it, also a moment after the festival.</summary>
    [Fact]
    public void A_price_that_was_told_holds()
    {
        var time = new SetClock("2026-05-17 18:59:00");
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        var player = new Player(session.Server.Store, 1);
        player.Set(new Purse { Silver = 540 });
        session.Until(ShopProxy.List());
        var bottle = SVO.shop_item_list.ItemList!.Find(static good => good.goods_id == "g0002")!;
        Assert.Equal((240, 300, true), (bottle.silver_price, bottle.silver_original_price, bottle.is_discount));
        time.Time = time.Time.AddMinutes(2);
        session.Until(ShopProxy.Buy("g0002", "S", 1));
        session.Until(ShopProxy.List());
        session.Until(ShopProxy.Buy("g0002", "S", 1));
        Assert.Equal(0, player.Get<Purse>().Silver);
    }
}
