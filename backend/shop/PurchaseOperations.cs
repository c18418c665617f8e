/*
 * Collects the player's paid products from the store, adds their coins and bonus rewards to one
 * Grants, and answers with the gold before and after and the items given.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Credits what the store was paid for, each payment once, whatever the device claims.</summary>
static class PurchaseOperations
{
    [Operation("/api/purchase/sync")]
    static JsonObject Sync(Request request)
    {
        var store = request.Server.Store;
        var grants = new Grants(request);
        var before = grants.Purse.Gold;
        var held = request.Player.Get<ItemBox>().Counts;
        foreach (var product in StoreOperations.Collect(store, request.Player.Id))
        {
            grants.Purse.Gold += product.Coins;
            grants.Give(Reward.Read(product.Bonus));
        }
        var answer = new JsonObject { ["gold_coin"] = new JsonObject { ["gold_coin_before"] = before, ["gold_coin_after"] = grants.Purse.Gold } };
        grants.Tell(answer);
        // Tell has to run first, since it puts item_got into the answer. An item missing from the
        // earlier counts gets 0.
        foreach (var item in answer["item_got"]!.AsArray())
            item!["cnt_before"] = held.GetValueOrDefault((string)item["item_id"]!);
        // Told only when the request names a product; a player without a platform record counts as
        // 0 payments.
        if (request.Data.ContainsKey("glimmet_item_id"))
            answer["purchase_count"] = PlatformPlayer.Read(store, request.Player.Id)
                ?.Payments.Count(payment => payment.Product == request.Number("glimmet_item_id")) ?? 0;
        return answer;
    }
}
