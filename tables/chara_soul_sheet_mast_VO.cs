namespace Tomoshibi.Tables;

/// <summary>A sheet of souls that a person can release.</summary>
public sealed class chara_soul_sheet_mast_VO
{
    public string chara_id = "";
    public uint sheet_id; // from 1; 4 is the special sheet
    public string sheet_name = "";
    public uint release_sheet_rank;
    public uint release_sheet_rank_soul_point;
    public uint release_sheet_level;
    public uint release_sheet_level_soul_point;
    public string soul_id = ""; // joined by ","
    public string comp_item_info = "";
    public string comp_soul_id = "";
}
