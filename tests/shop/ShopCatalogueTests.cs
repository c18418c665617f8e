/*
 * Feeds hand-made server answers to the shop's value objects and checks what they sort, drop and
 * look up. The lists live in static fields of SVO, which the recommendation lookup reads too, so
 * the class belongs to the "stage" collection, whose tests xUnit doesn't run side by side. Dispose
 * puts empty lists back for whoever comes next.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class ShopCatalogueTests : IDisposable
{
    public void Dispose()
    {
        SVO.shop_iap_list = new();
        SVO.shop_item_list = new();
        SVO.m_ShopBannerList.Clear();
    }

    static Dictionary<string, object?> Products(params (int Id, int Group, int Limit, int Bought, int Price)[] products) => new()
    {
        ["products"] = products.Select(static product => (object?)new Dictionary<string, object?>
        {
            ["id"] = (long)product.Id, ["group_key"] = (long)product.Group, ["buy_limit"] = (long)product.Limit,
            ["bought_quantity"] = (long)product.Bought, ["price"] = (long)product.Price, ["unique_key"] = "k" + product.Id,
        }).ToList(),
    };

    [Fact]
    public void Products_stand_by_group_limit_and_price_and_what_is_used_up_is_gone()
    {
        var shop = new ShopItemListVO(Products((1, 500, 0, 0, 10), (2, 400, 0, 0, 10), (3, 499, 3, 2, 90),
            (4, 199, 0, 0, 50), (5, 300, 0, 0, 20), (6, 100, 3, 3, 1), (7, 200, 1, 0, 10), (8, 500, 0, 0, 10)),
            ShopItemListVO.ViewType.IapItem);
        // The groups come out as 300, 199, 499, 400, 200, 500, 500, so their plain number is not
        // the order. Products 1 and 8 are alike but for their id and keep their places; 6 is gone
        // with 3 of 3 bought.
        Assert.Equal([5, 4, 3, 2, 7, 1, 8], shop.IapList!.Select(static product => product.id));
        Assert.False(shop.IsRegisterBirthDay);
        Assert.Equal(50, shop.GetVoById(4)!.price);
        Assert.Null(shop.GetVoById(6));
    }

    [Fact]
    public void Goods_without_a_row_are_left_out_and_a_recommended_id_is_found_in_both_lists()
    {
        using var tables = MasterTables.AsWritten();
        Dictionary<string, object?> Good(string id, int category, object? price, long end) => new()
        {
            ["goods_id"] = id, ["display_category"] = (long)category, ["price"] = price, ["validation_to_time"] = end,
        };
        // An end exactly at LimitTime means no end at all: the item, one second earlier, has
        // is_validation true, the costume false.
        var limit = new DateTimeOffset(SVO.LimitTime, TimeSpan.Zero).ToUnixTimeMilliseconds();
        SVO.shop_item_list = new(new()
        {
            ["shop"] = new List<object?>
            {
                Good("g0001", 1, new Dictionary<string, object?> { ["G"] = 30L }, limit - 1000),
                Good("g0001", 2, null, limit), Good("nobody", 1, null, 0), Good("g0002", 3, null, 0)
            },
        }, ShopItemListVO.ViewType.Normal);
        var item = Assert.Single(SVO.shop_item_list.ItemList!);
        var costume = Assert.Single(SVO.shop_item_list.CostumeList!);
        Assert.Equal(("itm30001", 1, 30, 0, true), (item.item_id, item.item_count, item.gold_price, item.silver_price, item.is_validation));
        Assert.Equal((0, false), (costume.gold_price, costume.is_validation));

        SVO.shop_iap_list = new(Products((9, 0, 0, 0, 1)), ShopItemListVO.ViewType.IapItem);
        // The paid products must be set before this, since k9 is looked up among them. "?" matches
        // nothing and drops out, while g0001 stands in both lists and so yields two entries.
        SVO.shop_item_list.DeserializeRecommended(
            new() { List = [new() { product_id = "k9", is_glimmet_unique_key = true }, new() { product_id = "?" }, new() { product_id = "g0001" }] });
        Assert.Equal([SVO.shop_iap_list.IapList![0], item, costume], SVO.shop_item_list.RecommendedList);
    }

    /// <summary>
    /// ALL prefers the banner with 5 to its like with 1, and passes over the 9, which belongs to
    /// the gold coins.
    /// </summary>
    [Theory]
    [InlineData(SQ_ShopCtrl.SHOP_TRANSITION_TYPE.ALL, "新しい")]
    [InlineData(SQ_ShopCtrl.SHOP_TRANSITION_TYPE.IAP, "金貨")]
    [InlineData(SQ_ShopCtrl.SHOP_TRANSITION_TYPE.NOT_TRANSITION, "")]
    public void The_first_word_of_the_shop(SQ_ShopCtrl.SHOP_TRANSITION_TYPE type, string text) =>
        Assert.Equal(text, ShopBannerVO.GetSortedListFirstText([new(2, 2, "金貨", "", 9), new(1, 1, "古い", "", 1), new(1, 1, "新しい", "", 5)], type));
}
