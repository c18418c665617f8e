namespace Tomoshibi.Tables;

/// <summary>A reward for the points of an event.</summary>
public sealed class event_point_reward_mast_VO
{
    public string event_id = "";
    public ulong event_point;
    public string item_info = "";
}
