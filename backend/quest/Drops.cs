using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>What lies in the boxes of a battle.</summary>
static class Drops
{
    const int Boxes = 3;

    /// <summary>Materials; the better ones lie in silver and golden boxes.</summary>
    public static List<(int Box, Reward Reward)> Possible(Masters masters) =>
        [.. masters.Rows<item_mast_VO>().Where(static row => row.item_type == "mat").Select(static row => (Box: (int)row.rarity / 10, Reward: new Reward('I', row.item_id, 1))).Where(static drop => drop.Box is >= 1 and <= 3)];

    public static List<(int Box, Reward Reward)> Draw(Request request)
    {
        var possible = Possible(request.Server.Masters);
        var drawn = new List<(int, Reward)>();
        for (var i = 0; i < Boxes; i++)
        {
            var box = request.Random.Next(100) switch { < 70 => 1, < 95 => 2, _ => 3 };
            if (possible.FindAll(drop => drop.Box == box) is { Count: > 0 } choice)
                drawn.Add(choice[request.Random.Next(choice.Count)]);
        }
        return drawn;
    }
}
