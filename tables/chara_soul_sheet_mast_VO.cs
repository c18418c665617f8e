namespace Tomoshibi.Tables;

/// <summary>A sheet of souls that a person can release.</summary>
public sealed class chara_soul_sheet_mast_VO
{
    [Key, IdOf<chara_mast_VO>] public string chara_id = "";
    [Key] public uint sheet_id; // from 1; 4 is the special sheet
    public string sheet_name = "";
    public uint release_sheet_rank;
    public uint release_sheet_rank_soul_point;
    public uint release_sheet_level;
    public uint release_sheet_level_soul_point;
    [IdOf<chara_soul_release_mast_VO>] public string soul_id = ""; // joined by ","
    [ItemInfo] public string comp_item_info = "";
    [IdOf<chara_soul_release_mast_VO>] public string comp_soul_id = "";
}
