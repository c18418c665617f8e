namespace Tomoshibi.Tables;

/// <summary>The price of a power-up at a level.</summary>
public sealed class accessory_level_mast_VO
{
    [Key] public string exp_table_type = "";
    [Key] public uint level;
    public uint reinforce_cost;
}
