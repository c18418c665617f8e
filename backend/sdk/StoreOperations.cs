using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>A store that takes no money: purchases go through, unless the server is told how the next one ends.</summary>
static class StoreOperations
{
    public sealed record Product(int Id, string Name, int Price, int Coins);

    public static readonly Product[] Products =
    [
        new(101, "灯り石 60個", 120, 60), new(102, "灯り石 320個", 610, 320), new(103, "灯り石 660個", 1220, 660),
        new(104, "灯り石 1400個", 2440, 1400), new(105, "灯り石 3600個", 6100, 3600),
    ];

    [PlatformOperation]
    static JsonObject GlimmetPaymentGetProducts(PlatformRequest request)
    {
        var player = request.Player;
        return new()
        {
            ["products"] = new JsonArray([.. Products.Select(static product => new JsonObject
            {
                ["id"] = product.Id, ["name"] = product.Name, ["price"] = product.Price, ["display_price"] = $"¥{product.Price:N0}",
                ["description"] = "", ["label"] = product.Coins, ["buy_limit"] = 0, ["group_key"] = 0, ["unique_key"] = $"coins_{product.Coins}", ["closed_at"] = 0,
            })]),
            ["player_birthday"] = player.BirthYear == 0 ? null : $"{player.BirthYear:D4}-{player.BirthMonth:D2}",
        };
    }

    [PlatformOperation]
    static JsonObject GlimmetPaymentPurchase(PlatformRequest request)
    {
        var id = request.Number("productId");
        if (!Array.Exists(Products, product => product.Id == id) || request.Number("quantity") != 1)
            throw new PlatformRefusal(404, "PRODUCT_NOT_FOUND");
        var player = request.Player;
        if (player.Aborted.Count > 0)
            throw new PlatformRefusal(409, "ABORTED_TRANSACTION_EXISTS");
        var ending = request.Server.NextPurchase;
        request.Server.NextPurchase = PurchaseEnding.Succeeds;
        switch (ending)
        {
            case PurchaseEnding.Fails: throw new PlatformRefusal(500, "PAYMENT_FAILED");
            case PurchaseEnding.IsCancelled: throw new PlatformRefusal(400, "PURCHASE_CANCELED");
            case PurchaseEnding.StopsHalfway:
                player.Aborted.Add(id);
                request.Save(player);
                return new() { ["stopped"] = true };
        }
        Pay(request, player, id);
        return new() { ["product_id"] = id };
    }

    [PlatformOperation]
    static JsonObject GlimmetPaymentGetPurchasingStatus(PlatformRequest request)
    {
        var aborted = request.Player.Aborted;
        return new() { ["aborted_transaction_exists"] = aborted.Count > 0, ["recoverable_products"] = Ids(aborted) };
    }

    [PlatformOperation]
    static JsonObject GlimmetPaymentRecover(PlatformRequest request)
    {
        var player = request.Player;
        var aborted = player.Aborted.ToArray();
        player.Aborted.Clear();
        foreach (var id in aborted)
            Pay(request, player, id);
        request.Save(player);
        return new() { ["success"] = Ids(aborted) };
    }

    [PlatformOperation]
    static JsonObject GlimmetPaymentGetPayments(PlatformRequest request) => new()
    {
        ["payments"] = new JsonArray([.. request.Player.Payments.AsEnumerable().Reverse().Take(30).Select(static payment => new JsonObject { ["product_id"] = payment.Product, ["state"] = payment.State, ["time"] = payment.Time })]),
        ["cursor"] = "",
    };

    static void Pay(PlatformRequest request, PlatformPlayer player, int id)
    {
        player.Payments.Add(new(id, "SUCCESS", request.Now.ToUnixTimeMilliseconds()));
        request.Save(player);
    }

    static JsonArray Ids(IEnumerable<int> ids) => new([.. ids.Select(static id => new JsonObject { ["product_id"] = id })]);
}
