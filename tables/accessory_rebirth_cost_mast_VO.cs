namespace Tomoshibi.Tables;

/// <summary>The price of a limit-over for each material.</summary>
public sealed class accessory_rebirth_cost_mast_VO
{
    [Key] public uint rarity;
    [Key] public uint limit_over_count;
    public uint rebirth_cost;
}
