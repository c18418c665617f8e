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
        var counts = request.Player.Get<ItemBox>().Counts;
        return new()
        {
            ["item"] = new JsonArray([.. request.Server.Masters.Rows<item_mast_VO>().OrderBy(static row => row.no)
                .Where(row => counts.GetValueOrDefault(row.item_id) > 0)
                .Select(row => Describe(request.Server.Masters, row.item_id, "cnt", counts[row.item_id]))]),
        };
    }

    /// <summary>A small bottle gives some action points, a large one as many as there is room for.</summary>
    [Operation("/api/itembox/questkey")]
    static JsonObject RefillActionPoints(Request request)
    {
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
        member.Profile.ActionPoints.Points += count * (row.rarity > 20 ? member.MaxActionPoints : SmallRefill);
        member.Save();

        var item = Describe(request.Server.Masters, id, "cnt_before", held);
        item["cnt_after"] = held - count;
        return new() { ["quest_key"] = member.ActionPoints, ["item"] = item };
    }

    public static JsonObject Describe(Masters masters, string id, string count, int value) => new()
    {
        ["item_id"] = id,
        ["item_type"] = masters.Find<item_mast_VO>(row => row.item_id == id)?.item_type ?? "",
        ["param"] = 0,
        [count] = value,
    };
}
