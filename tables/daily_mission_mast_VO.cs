/*
 * Describes one daily mission per id: its texts, a count in times and the reward in
 * clear_item_info.
 */
namespace Tomoshibi.Tables;

/// <summary>A daily mission.</summary>
public sealed class daily_mission_mast_VO
{
    [Key] public string daily_mission_id = "";
    public string daily_mission_type = "";
    public string mission_name = "";
    public string complete_cinditon = "";
    public uint times;
    [ItemInfo] public string clear_item_info = ""; // reward info
}
