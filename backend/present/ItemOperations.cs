/*
 * Lists a player's items and turns refill items into action points. How many are held comes from
 * the ItemBox, and the type and rarity from the item's row in the masters. Describe builds the
 * form of an item for both operations and for Grants; its caller chooses the name of the field
 * that holds the number.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

static class ItemOperations
{
    const string Refill = "que";
    const int SmallRefill = 30;

    [Operation("/api/itembox/list")]
    static JsonObject List(Request request)
    {
        var (counts, member) = (request.Player.Get<ItemBox>().Counts, new Members(request));
        // Goes through the rows and not through the box, so the order is that of the table, and
        // items at zero or without a row are left out.
        return new()
        {
            ["item"] = new JsonArray([.. request.Server.Masters.Rows<item_mast_VO>().OrderBy(static row => row.no)
                .Where(row => counts.GetValueOrDefault(row.item_id) > 0)
                .Select(row => Describe(request.Server.Masters, member, row.item_id, "cnt", counts[row.item_id]))]),
        };
    }

    /// <summary>A small bottle gives some action points, a large one as many as there is room for.</summary>
    [Operation("/api/itembox/questkey")]
    static JsonObject RefillActionPoints(Request request)
    {
        // Clamped before the cast so that a huge number can't wrap; zero and less become 0 and are
        // refused below.
        var (id, count) = (request.Text("item_id"), (int)Math.Clamp(request.Number("cnt"), 0, int.MaxValue));
        var items = request.Player.Get<ItemBox>();
        var held = items.Counts.GetValueOrDefault(id);
        if (request.Server.Masters.Find<item_mast_VO>(row => row.item_id == id) is not { item_type: Refill } row || count < 1)
            throw new Refusal("errors.parameter.invalid");
        if (held < count)
            throw new Refusal("errors.itembox.shortitem");

        items.Counts[id] = held - count;
        request.Player.Set(items);
        var member = new Members(request);
        // Two items of rarity 20 or less add 2 * 30 = 60; above 20, each adds the member's
        // MaxActionPoints.
        member.Profile.ActionPoints.Points += count * RefillOf(row, member);
        member.Save();

        // Holding 5 and using 2 gives a cnt_before of 5 and a cnt_after of 3.
        var item = Describe(request.Server.Masters, member, id, "cnt_before", held);
        item["cnt_after"] = held - count;
        return new() { ["quest_key"] = member.ActionPoints, ["item"] = item };
    }

    public static JsonObject Describe(Masters masters, Members member, string id, string count, int value)
    {
        // An id without a row still gets a form, with an empty type and a param of 0.
        var row = masters.Find<item_mast_VO>(row => row.item_id == id);
        return new()
        {
            ["item_id"] = id,
            ["item_type"] = row?.item_type == Refill ? "quest_key" : row?.item_type ?? "",
            ["param"] = row is null ? 0 : RefillOf(row, member),
            [count] = value,
        };
    }

    /// <summary>How many action points one of them brings.</summary>
    static int RefillOf(item_mast_VO row, Members member) => row.item_type != Refill ? 0 : row.rarity > 20 ? member.MaxActionPoints : SmallRefill;
}
