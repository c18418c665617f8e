namespace Tomoshibi.Backend;

/// <summary>A box that a player draws from until the next one is opened.</summary>
public sealed class GachaBox
{
    public int Resets;
    /// <summary>How many of each prize are out.</summary>
    public Dictionary<uint, int> Drawn = [];

    public int DrawnOf(uint prize) => Drawn.GetValueOrDefault(prize);
}
