namespace Tomoshibi.Tables;

/// <summary>A reward for the points of a contest.</summary>
public sealed class event_point_reward_pvp_mast_VO
{
    [Key] public string event_id = "";
    [Key] public ulong event_point;
    [ItemInfo] public string item_info = "";
}
