/*
 * Holds a sheet as one row, with a column for each day instead of a row. Code that goes by day
 * number has to map it to a field, and an eighth day would need new fields here.
 */
namespace Tomoshibi.Tables;

/// <summary>A login bonus sheet of seven days.</summary>
public sealed class login_bonus_mast_VO
{
    [Key] public string sheet_id = "";
    public int order;
    public uint sheet_type;
    public string bonus_name = "";
    public string campaign_name = "";
    public string campaign_desc = "";
    [ItemInfo] public string item_info_day1 = "";
    [ItemInfo] public string item_info_day2 = "";
    [ItemInfo] public string item_info_day3 = "";
    [ItemInfo] public string item_info_day4 = "";
    [ItemInfo] public string item_info_day5 = "";
    [ItemInfo] public string item_info_day6 = "";
    [ItemInfo] public string item_info_day7 = "";
    /// <summary>
    /// Runs parallel to item_info_day1, so a day can name two rewards; the same number at the end
    /// ties them together.
    /// </summary>
    [ItemInfo] public string add_item_info_day1 = "";
    [ItemInfo] public string add_item_info_day2 = "";
    [ItemInfo] public string add_item_info_day3 = "";
    [ItemInfo] public string add_item_info_day4 = "";
    [ItemInfo] public string add_item_info_day5 = "";
    [ItemInfo] public string add_item_info_day6 = "";
    [ItemInfo] public string add_item_info_day7 = "";
    public string sheet_group_id = "";
    public int no;
}
