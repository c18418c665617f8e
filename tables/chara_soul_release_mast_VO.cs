namespace Tomoshibi.Tables;

/// <summary>A soul with the conditions of its release.</summary>
public sealed class chara_soul_release_mast_VO
{
    [Key] public string soul_id = "";
    public string soul_name = "";
    public string soul_desc = "";
    [IdOf<chara_soul_mast_VO>] public string soul_type = "";
    public uint release_rank;
    public uint release_level;
    [ItemInfo(IsPrice = true)] public string item_info = "";
}
