/*
 * Answers what the login bonus table says of a sheet: its names, its campaign texts and the reward
 * cell of each day. The lookups go through Row, and an unknown sheet gives empty text and not
 * null, so CountOf can split a cell without checking it first. The table and its loading belong to
 * login_bonus_mast_Proxy, and nothing is stored here.
 */
namespace Tomoshibi;

public static partial class MemberProxy
{
    public static login_bonus_mast_VOs? m_login_bonus_mast_VOs => login_bonus_mast_Proxy.Asset;
    public static bool m_tIsLoadFinish => login_bonus_mast_Proxy.m_tIsLoadFinish;

    public static void mfLoadAsync() => login_bonus_mast_Proxy.mfLoadAsync();
    public static bool mfIsLoadFinish() => login_bonus_mast_Proxy.mfIsLoadFinish();
    public static void Make() { }

    /// <summary>
    /// Empty both when the sheet is unknown and when its row has no name.
    /// </summary>
    public static string GetLoginBonusName(string sheet_id) => Row(sheet_id)?.bonus_name ?? "";
    public static string GetLoginBonusCampaignName(string sheet_id) => Row(sheet_id)?.campaign_name ?? "";
    public static string GetLoginBonusCampaignDesc(string sheet_id) => Row(sheet_id)?.campaign_desc ?? "";

    /// <summary>The cell of a day from 1 to 7.</summary>
    public static string GetLoginBonusItemInfo(string sheet_id, int day) => Row(sheet_id) is not { } row ? "" : day switch
    {
        1 => row.item_info_day1,
        2 => row.item_info_day2,
        3 => row.item_info_day3,
        4 => row.item_info_day4,
        5 => row.item_info_day5,
        6 => row.item_info_day6,
        7 => row.item_info_day7,
        _ => "",
    };

    /// <summary>What a campaign adds on that day.</summary>
    public static string GetLoginBonusAddItemInfo(string sheet_id, int day) => Row(sheet_id) is not { } row ? "" : day switch
    {
        1 => row.add_item_info_day1,
        2 => row.add_item_info_day2,
        3 => row.add_item_info_day3,
        4 => row.add_item_info_day4,
        5 => row.add_item_info_day5,
        6 => row.add_item_info_day6,
        7 => row.add_item_info_day7,
        _ => "",
    };

    /// <summary>
    /// Null for an unknown sheet, which the callers turn into empty text.
    /// </summary>
    static login_bonus_mast_VO? Row(string sheet_id) => login_bonus_mast_Proxy.GetFromSheetId(sheet_id);
}
