using System.Globalization;
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>
/// Something to give, as the tables write it: "S:50", "I:itm10001:3".
/// Kinds are G, S and C for coins, E tickets, I items, A accessories, H people, W titles.
/// </summary>
public readonly record struct Reward(char Kind, string Id, int Count)
{
    public static List<Reward> Read(string? info) =>
        info is null or "" or "null" or "NULL" ? [] : [.. info.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(One)];

    static Reward One(string entry)
    {
        var fields = entry.Split(':');
        var coin = fields[0] is "G" or "S" or "C" or "E";
        var count = fields.ElementAtOrDefault(coin ? 1 : 2);
        return new(fields[0][0], coin ? "" : fields[1], count is null ? 1 : int.Parse(count, CultureInfo.InvariantCulture));
    }

    public override string ToString() => Id.Length == 0 ? $"{Kind}:{Count}" : $"{Kind}:{Id}:{Count}";

    /// <summary>The form that every answer has. An accessory or a person stands for one.</summary>
    public JsonObject Describe(Masters masters, bool present = false)
    {
        var id = Id;
        var form = new JsonObject { ["present"] = present, ["box_rarity"] = 1 };
        switch (Kind)
        {
            case 'G': (form["reward_type"], form["gold_coin"]) = ("gold_coin", Count); break;
            case 'S': (form["reward_type"], form["silver_coin"]) = ("silver_coin", Count); break;
            case 'C': (form["reward_type"], form["copper_coin"]) = ("copper_coin", Count); break;
            case 'E': (form["reward_type"], form["exchange_ticket"]) = ("exchange_ticket", Count); break;
            case 'A': (form["reward_type"], form["accessory_id"]) = ("accessory", Id); break;
            case 'H': (form["reward_type"], form["chara_id"]) = ("chara", Id); break;
            case 'W': (form["reward_type"], form["award_id"]) = ("award", Id); break;
            case 'I':
                (form["reward_type"], form["item_id"], form["cnt"]) = ("item", Id, Count);
                form["item_type"] = masters.Find<item_mast_VO>(row => row.item_id == id)?.item_type ?? "";
                break;
        }
        return form;
    }

    /// <summary>One entry for each accessory and person.</summary>
    public static JsonArray DescribeAll(IEnumerable<Reward> rewards, Masters masters, bool present = false) =>
        [.. rewards.SelectMany(reward => Enumerable.Range(0, reward.Kind is 'A' or 'H' ? reward.Count : 1)
            .Select(_ => (JsonNode)reward.Describe(masters, present)))];
}
