namespace Tomoshibi.Tables;

/// <summary>What a trust level brings.</summary>
public sealed class chara_trust_level_mast_VO
{
    [Key] public uint trust_level;
    public string incentive_type = ""; // "item" marks an item
    public string message = "";
    [Key] public string table_type = "";
}
