/*
 * Takes a price from a player's purse and items. Each part is subtracted first and then judged by
 * whether the result is below zero; Save and Set come after the last part, so a refusal leaves
 * before either.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class Payment
{
    /// <summary>Takes all of it, or refuses and takes nothing. Returns what is left of each item.</summary>
    public static JsonArray Take(Request request, IEnumerable<Reward> price, string refusal)
    {
        var member = new Members(request);
        var items = request.Player.Get<ItemBox>();
        var left = new JsonArray();
        foreach (var part in price)
        {
            // Subtracting at once lets parts of one kind add up: 50 silver against 30 and 30 goes
            // to 20, then to -10, and is refused. Accessories, people and titles can't pay.
            var isPaid = part.Kind switch
            {
                'G' => (member.Purse.Gold -= part.Count) >= 0,
                'S' => (member.Purse.Silver -= part.Count) >= 0,
                'C' => (member.Purse.Copper -= part.Count) >= 0,
                'E' => (member.Purse.Tickets -= part.Count) >= 0,
                'I' => (items.Counts[part.Id] = items.Counts.GetValueOrDefault(part.Id) - part.Count) >= 0,
                _ => false,
            };
            if (!isPaid)
                throw new Refusal(refusal);
            if (part.Kind == 'I')
                left.Add(new JsonObject { ["item_id"] = part.Id, ["cnt_after"] = items.Counts[part.Id] });
        }
        member.Save();
        request.Player.Set(items);
        return left;
    }
}
