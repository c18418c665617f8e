using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>A store that takes no money: purchases go through, unless the server is told how the next one ends.</summary>
public static class StoreOperations
{
    /// <summary>A limit of 0 is none. The group names the picture of what comes with the coins.</summary>
    public sealed record Product(int Id, string Name, int Price, int Coins, int Limit = 0, int Group = 0, string Bonus = "");

    public static readonly IReadOnlyList<Product> Products =
    [
        new(101, "金貨 60枚", 120, 60), new(102, "金貨 320枚", 610, 320), new(103, "金貨 660枚", 1220, 660),
        new(104, "金貨 1400枚", 2440, 1400), new(105, "金貨 3600枚", 6100, 3600), new(201, "旅じたくの金貨 500枚", 480, 500, Limit: 1, Group: 501, Bonus: "I:itm50001:3"),
    ];

    /// <summary>What the player has paid for and not been given yet. Whoever asks gives it to him in the same breath.</summary>
    public static IReadOnlyList<Product> Collect(Store store, long playerId)
    {
        if (PlatformPlayer.Read(store, playerId) is not { } player)
            return [];
        var due = player.Payments.Where(static payment => !payment.IsCredited)
            .Select(static payment => Products.First(product => product.Id == payment.Product)).ToList();
        player.Payments = player.Payments.ConvertAll(static payment => payment with { IsCredited = true });
        player.Write(store, playerId);
        return due;
    }

    [PlatformOperation]
    static JsonObject GlimmetPaymentGetProducts(PlatformRequest request)
    {
        var player = request.Player;
        return new()
        {
            ["products"] = new JsonArray([.. Products.Select(product => new JsonObject
            {
                ["id"] = product.Id, ["name"] = product.Name, ["description"] = "旅の役に立つ金貨です。", ["label"] = product.Coins, ["price"] = product.Price,
                ["buy_limit"] = product.Limit, ["bought_quantity"] = Bought(player, product),
                ["group_key"] = product.Group, ["closed_at"] = 0, ["unique_key"] = $"gold{product.Coins}",
            })]),
            ["player_birthday"] = player.BirthYear == 0 ? null : $"{player.BirthYear:D4}-{player.BirthMonth:D2}",
        };
    }

    [PlatformOperation]
    static JsonObject GlimmetPaymentPurchase(PlatformRequest request)
    {
        var player = request.Player;
        var id = request.Number("productId");
        if (Products.FirstOrDefault(product => product.Id == id) is not { } product
            || request.Number("quantity") != 1 || product.Limit > 0 && Bought(player, product) >= product.Limit)
            throw new PlatformRefusal(404, "PRODUCT_NOT_FOUND");
        if (player.Aborted.Count > 0)
            throw new PlatformRefusal(409, "PRODUCT_TRANSACTION_EXISTS");
        RefuseOverLimit(request, player, product);

        var ending = request.Server.NextPurchase;
        request.Server.NextPurchase = PurchaseEnding.Succeeds;
        switch (ending)
        {
            case PurchaseEnding.Fails: throw new PlatformRefusal(500, "STORE_SERVER_ERROR");
            case PurchaseEnding.IsCancelled: throw new PlatformRefusal(400, "PURCHASE_CANCELED");
            case PurchaseEnding.StopsHalfway:
                player.Aborted.Add(id);
                request.Save(player);
                return new PlatformRefusal(500, "STORE_SERVER_ERROR").Report();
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
        return new() { ["success"] = Ids(aborted) };
    }

    [PlatformOperation]
    static JsonObject GlimmetPaymentGetPayments(PlatformRequest request) => new()
    {
        ["payments"] = new JsonArray([.. request.Player.Payments.AsEnumerable().Reverse().Take(30)
            .Select(static payment => new JsonObject { ["product_id"] = payment.Product, ["state"] = payment.State, ["time"] = payment.Time })]),
        ["cursor"] = "",
    };

    /// <summary>The young may spend only so much a month.</summary>
    static void RefuseOverLimit(PlatformRequest request, PlatformPlayer player, Product product)
    {
        var today = request.Now.ToOffset(TimeSpan.FromHours(9));
        var age = player.BirthYear == 0 ? 0 : today.Year - player.BirthYear - (today.Month < player.BirthMonth ? 1 : 0);
        var limit = age <= 15 ? 5000 : age < 20 ? 20000 : int.MaxValue;
        var month = new DateTimeOffset(today.Year, today.Month, 1, 0, 0, 0, today.Offset).ToUnixTimeMilliseconds();
        var spent = player.Payments.Where(payment => payment.Time >= month).Sum(static payment => Products.First(known => known.Id == payment.Product).Price);
        if (spent + product.Price > limit)
            throw new PlatformRefusal(400, "MONTHLY_TOTAL_AMOUNT_OVER", new() { ["age"] = age, ["payment_limit_yen"] = limit });
    }

    static int Bought(PlatformPlayer player, Product product) => player.Payments.Count(payment => payment.Product == product.Id);

    static void Pay(PlatformRequest request, PlatformPlayer player, int id)
    {
        player.Payments.Add(new(id, "SUCCESS", request.Now.ToUnixTimeMilliseconds()));
        request.Save(player);
    }

    static JsonArray Ids(IEnumerable<int> ids) => new([.. ids.Select(static id => new JsonObject { ["product_id"] = id })]);
}
