namespace Tomoshibi.Backend;

/// <summary>How often a player took each offer in the present week.</summary>
public sealed class ExchangeBook
{
    public int Week;
    public Dictionary<string, int> Taken = [];
}
