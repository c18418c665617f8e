/*
 * Turns the payments kept in platform_player into gold coins. Sync reads the owner's whole list,
 * credits what lies beyond the stored count, saves purse and count, and answers with the gold
 * before and after.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Credits what the store was paid for, each payment once, whatever the device claims.</summary>
static class PurchaseOperations
{
    sealed class Credited
    {
        /// <summary>
        /// Entries gone through so far, whatever their state, so it is a position in the list: at
        /// 3, with 5 payments now, only the last two are looked at.
        /// </summary>
        public int Payments;
    }

    [Operation("/api/purchase/sync")]
    static JsonObject Sync(Request request)
    {
        var member = new Members(request);
        var credited = request.Player.Get<Credited>();
        var payments = PaymentsOf(request);
        var before = member.Purse.Gold;
        foreach (var payment in payments.Skip(credited.Payments).Where(static payment => payment.State == "SUCCESS"))
            member.Purse.Gold += Array.Find(StoreOperations.Products, product => product.Id == payment.Product)?.Coins ?? 0;
        credited.Payments = payments.Count;
        member.Save();
        request.Player.Set(credited);

        var answer = new JsonObject { ["gold_coin"] = new JsonObject { ["gold_coin_before"] = before, ["gold_coin_after"] = member.Purse.Gold }, ["item_got"] = new JsonArray() };
        if (request.Data.ContainsKey("glimmet_item_id"))
            answer["purchase_count"] = payments.Count(payment => payment.Product == request.Number("glimmet_item_id"));
        return answer;
    }

    static List<PlatformPlayer.Payment> PaymentsOf(Request request)
    {
        var owner = request.Server.Store.One("SELECT token FROM account WHERE id = $0", request.Player.Id);
        // The account's token has to be a number here, as it is the key of platform_player.
        // Without a row there are no payments.
        return request.Server.Store.One("SELECT json FROM platform_player WHERE id = $0", Convert.ToInt64(owner, CultureInfo.InvariantCulture)) is string json
            ? JsonSerializer.Deserialize<PlatformPlayer>(json, Store.Json)!.Payments
            : [];
    }
}
