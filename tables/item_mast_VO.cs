namespace Tomoshibi.Tables;

/// <summary>A thing that the player can own.</summary>
public sealed class item_mast_VO
{
    [Key] public string item_id = "";
    public uint rarity;
    public string item_type = "";
    public string icon_type = "";
    public uint element_type;
    public string name = "";
    public string description = "";
    public int display_flg;
    public int no; // display order
}
