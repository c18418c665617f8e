namespace Tomoshibi;

/// <summary>Something that the player receives.</summary>
public abstract class RewardBase
{
    public string? chest_id { get; set; }
    public abstract string reward_type { get; set; }
    public abstract bool present { get; set; }
    public abstract int box_rarity { get; set; }
}
