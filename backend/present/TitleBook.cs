namespace Tomoshibi.Backend;

/// <summary>The titles that a player may wear.</summary>
public sealed class TitleBook
{
    public HashSet<string> Owned = [];
    /// <summary>Unix milliseconds; those of the first saves have none.</summary>
    public Dictionary<string, long> Times = [];

    public void Add(string id, DateTimeOffset now)
    {
        if (Owned.Add(id))
            Times[id] = now.ToUnixTimeMilliseconds();
    }
}
