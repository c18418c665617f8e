namespace Tomoshibi.Tables;

/// <summary>A login bonus sheet of seven days.</summary>
public sealed class login_bonus_mast_VO
{
    public string sheet_id = "";
    public int order;
    public uint sheet_type;
    public string bonus_name = "";
    public string campaign_name = "";
    public string campaign_desc = "";
    public string item_info_day1 = "";
    public string item_info_day2 = "";
    public string item_info_day3 = "";
    public string item_info_day4 = "";
    public string item_info_day5 = "";
    public string item_info_day6 = "";
    public string item_info_day7 = "";
    public string add_item_info_day1 = "";
    public string add_item_info_day2 = "";
    public string add_item_info_day3 = "";
    public string add_item_info_day4 = "";
    public string add_item_info_day5 = "";
    public string add_item_info_day6 = "";
    public string add_item_info_day7 = "";
    public string sheet_group_id = "";
    public int no;
}
