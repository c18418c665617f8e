namespace Tomoshibi.Backend;

/// <summary>How often a player bought each of the goods of which there are only so many, and when the prices were last told.</summary>
public sealed class ShopBook
{
    public Dictionary<string, int> Bought = [];
    public DateTimeOffset Told;
}
