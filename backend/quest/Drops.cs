using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>What lies in the boxes of a battle.</summary>
static class Drops
{
    public const int Boxes = 3;
    const int Golden = 3;

    /// <summary>Materials; the better ones lie in silver and golden boxes. What only an event has is not among them.</summary>
    public static List<(int Box, Reward Reward)> Possible(Masters masters) =>
        [.. masters.Rows<item_mast_VO>().Where(static row => row.item_type == "mat" && !Events.IsFind(row.item_id))
            .Select(static row => (Box: (int)row.rarity / 10, Reward: new Reward('I', row.item_id, 1))).Where(static drop => drop.Box is >= 1 and <= 3)];

    /// <summary>What can lie in the boxes of a chapter's quests: an event puts its own things into the plain ones.</summary>
    public static List<(int Box, Reward Reward)> In(Request request, string chapter)
    {
        var masters = request.Server.Masters;
        if (chapter is Quests.Practice or Quests.Prologue
            || Events.IsPractice(masters, chapter) || Events.IsTrial(masters, chapter) || Events.IsRace(masters, chapter))
            return [];
        var everywhere = Possible(masters);
        return Events.FindOf(request, chapter) is { } own ? [(1, own), .. everywhere.Where(drop => drop.Box > 1)] : everywhere;
    }

    /// <summary>A reward with the box that it lay in, in the form of the answers.</summary>
    public static IEnumerable<JsonNode> Give(Reward reward, int box, Grants grants)
    {
        foreach (var told in grants.Give(reward))
        {
            told["box_rarity"] = box;
            yield return told;
        }
    }

    /// <summary>Three missions that pay the same fill one box.</summary>
    public static IEnumerable<Reward> Gather(IEnumerable<Reward> rewards) =>
        rewards.GroupBy(static reward => (reward.Kind, reward.Id)).Select(static same => same.First() with { Count = same.Sum(static reward => reward.Count) });

    /// <summary>What a first victory and the missions pay is found in golden boxes of its own, so that nobody misses it.</summary>
    public static JsonNode Wrap(JsonNode? gift)
    {
        var wrapped = gift!.DeepClone();
        wrapped["box_rarity"] = Golden;
        return wrapped;
    }

    /// <param name="leader">Each point of his luck, as pages show it, makes better boxes likelier by a fifth of a per cent.</param>
    public static List<(int Box, Reward Reward)> Draw(Request request, string chapter, int count, string leader)
    {
        var characters = new Characters(request);
        var luck = characters.Find(leader) is { } person ? characters.LuckOf(person) / 50f : 0f;
        var possible = In(request, chapter);
        var drawn = new List<(int, Reward)>();
        for (var i = 0; i < count; i++)
        {
            var box = (100f * request.Random.NextSingle() + luck) switch { < 67f => 1, < 94f => 2, _ => 3 };
            if (possible.FindAll(drop => drop.Box == box) is { Count: > 0 } choice)
                drawn.Add(choice[request.Random.Next(choice.Count)]);
        }
        return drawn;
    }
}
