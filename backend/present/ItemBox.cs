namespace Tomoshibi.Backend;

/// <summary>The items of a player.</summary>
public sealed class ItemBox
{
    public Dictionary<string, int> Counts = [];
}
