using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Levels that are reached by experience in all: each takes <paramref name="Step"/> more than the one before.</summary>
public readonly record struct Levels(long Step)
{
    public long StartOf(int level) => Step * level * (level - 1) / 2;

    public int Of(long exp, int highest)
    {
        var level = 1;
        while (level < highest && StartOf(level + 1) <= exp)
            level++;
        return level;
    }

    /// <summary>Where the level begins and where the next does; at the highest only the first.</summary>
    public JsonArray Table(int level, int highest) => level >= highest ? [StartOf(level)] : [StartOf(level), StartOf(level + 1)];

    /// <summary>For gauges that run through several levels: the first two frame the level before, the last two the level after.</summary>
    public JsonArray Table(int before, int after, int highest) =>
        before >= highest ? [StartOf(before)] : [.. Enumerable.Range(before, after - before + 2).Select(StartOf).Select(static start => (JsonNode)start)];
}
