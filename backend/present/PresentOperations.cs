/*
 * Shows a player's present box and its history, takes presents out, and sells accessories straight
 * from the box. Presents holds the box and moves what was taken or sold into the history, while
 * Grants gives the rewards. Both ways of receiving meet in one Receive, and both lists go through
 * Page. The loops only change what was loaded; it is stored after them, through Presents.Save and
 * then Grants.Tell or Members.Save.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

static class PresentOperations
{
    const int MostAtOnce = 50;

    [Operation("/api/presentbox/list")]
    static JsonObject List(Request request)
    {
        var presents = new Presents(request);
        var kind = request.Data.ContainsKey("present_type") ? request.Text("present_type") : null;
        // New presents are added at the end, so reversing puts the newest first. The history needs
        // no reversing, because Open inserts at its front.
        return Page(request, presents, presents.Waiting.Where(present => kind is null || presents.KindOf(present) == kind).Reverse());
    }

    [Operation("/api/presentbox/histlist")]
    static JsonObject History(Request request)
    {
        var presents = new Presents(request);
        return Page(request, presents, presents.Opened);
    }

    [Operation("/api/presentbox/receive")]
    static JsonObject Receive(Request request) => Receive(request, Ids(request));

    /// <summary>
    /// Takes the first fifty waiting, which are those added earliest; the rest needs another call.
    /// </summary>
    [Operation("/api/presentbox/receiveall")]
    static JsonObject ReceiveAll(Request request) => Receive(request, [.. new Presents(request).Waiting.Take(MostAtOnce).Select(static present => present.Id)]);

    /// <summary>What finds no room stays in the box.</summary>
    static JsonObject Receive(Request request, long[] ids)
    {
        var presents = new Presents(request);
        var grants = new Grants(request);
        var (done, failed, got) = (new JsonArray(), new JsonArray(), new JsonArray());
        foreach (var id in ids)
        {
            // Another device was quicker, or an answer got lost.
            if (presents.Opened.Any(opened => opened.Id == id))
            {
                // Told as a success but without a reward in the answer, so asking again doesn't
                // give twice. This works as long as the present is still in the history.
                done.Add(id);
                continue;
            }
            // An expired present isn't found either, as Presents drops those when it is made. One
            // reward without room fails the whole present, so nothing is given in part.
            if (presents.Find(id) is not { } present || !Reward.Read(present.Reward).TrueForAll(grants.HasRoomFor))
            {
                failed.Add(id);
                continue;
            }
            foreach (var entry in Reward.Read(present.Reward).SelectMany(reward => grants.Give(reward)))
                got.Add(entry);
            presents.Open(present);
            done.Add(id);
        }
        presents.Save();

        // The message goes by the first failed id alone: if that present can't be found it speaks
        // of a missing one, otherwise of a lack of room, whatever the later ids failed for.
        var answer = new JsonObject
        {
            ["success_present_id"] = done,
            ["fail_present_id"] = failed,
            ["message"] = failed.Count == 0 ? "" : presents.Find((long)failed[0]!) is null ? "もう箱にないものがありました。" : "荷物がいっぱいで、受けとれないものがありました。",
            ["present"] = got,
        };
        // Does more than fill in the answer: it also stores what the grants changed, so it can't
        // be left out.
        grants.Tell(answer);
        return answer;
    }

    /// <summary>Accessories can be sold without being taken out.</summary>
    [Operation("/api/presentbox/sale")]
    static JsonObject Sell(Request request)
    {
        var presents = new Presents(request);
        var member = new Members(request);
        var (copper, tickets) = (member.Purse.Copper, member.Purse.Tickets);
        foreach (var id in Ids(request))
        {
            // One id that can't be sold refuses the whole sale, before either Save is reached.
            var present = presents.Find(id) ?? throw new Refusal("errors.parameter.invalid");
            // Presents.Add writes a single reward into each present, and accessories with a count
            // of 1, so the first entry is all of it and one price is enough.
            var reward = Reward.Read(present.Reward)[0];
            if (reward.Kind != 'A' || request.Server.Masters.Find<accessory_mast_VO>(row => row.accessory_id == reward.Id) is not { } row)
                throw new Refusal("errors.parameter.invalid");
            member.Purse.Copper += row.sell_price;
            member.Purse.Tickets += row.sell_exchange_ticket;
            presents.Open(present, sold: true);
        }
        presents.Save();
        member.Save();
        return new()
        {
            ["copper_coin_before"] = copper,
            ["copper_coin_after"] = member.Purse.Copper,
            ["exchange_ticket_before"] = tickets,
            ["exchange_ticket_after"] = member.Purse.Tickets,
        };
    }

    /// <summary>All of it, or as many as asked for from a place counted from 1.</summary>
    static JsonObject Page(Request request, Presents presents, IEnumerable<Present> all)
    {
        var list = all.ToList();
        // With 12 presents, a range_from of 11 and a count of 5 skip 10 and return the last 2,
        // while total_count stays 12. Clamping to the length also keeps the casts to int below in
        // range.
        var from = request.Data.ContainsKey("range_from") ? Math.Clamp(request.Number("range_from") - 1, 0, list.Count) : 0;
        var count = request.Data.ContainsKey("count") ? Math.Clamp(request.Number("count"), 0, list.Count) : list.Count;
        return new()
        {
            ["total_count"] = list.Count,
            ["present"] = new JsonArray([.. list.Skip((int)from).Take((int)count).Select(presents.Describe)]),
        };
    }

    /// <summary>
    /// Accepts 1 to 50 whole numbers, and a single entry of another sort refuses them all. Doubles
    /// are dropped; in a sale the second would no longer be found and would refuse everything.
    /// </summary>
    static long[] Ids(Request request) =>
        request.Data["present_id"] is JsonArray { Count: > 0 and <= MostAtOnce } array
        && array.All(static id => id is JsonValue value && value.TryGetValue<long>(out _))
            ? [.. array.Select(static id => id!.GetValue<long>()).Distinct()]
            : throw new Refusal("errors.parameter.invalid");
}
