using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Credits what the store was paid for, each payment once, whatever the device claims.</summary>
static class PurchaseOperations
{
    [Operation("/api/purchase/sync")]
    static JsonObject Sync(Request request)
    {
        var store = request.Server.Store;
        var member = new Members(request);
        var before = member.Purse.Gold;
        member.Purse.Gold += StoreOperations.Collect(store, request.Player.Id).Sum(static product => product.Coins);
        member.Save();

        var answer = new JsonObject { ["gold_coin"] = new JsonObject { ["gold_coin_before"] = before, ["gold_coin_after"] = member.Purse.Gold }, ["item_got"] = new JsonArray() };
        if (request.Data.ContainsKey("glimmet_item_id"))
            answer["purchase_count"] = PlatformPlayer.Read(store, request.Player.Id)?.Payments.Count(payment => payment.Product == request.Number("glimmet_item_id")) ?? 0;
        return answer;
    }
}
