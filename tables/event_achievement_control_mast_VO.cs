namespace Tomoshibi.Tables;

/// <summary>A mission set of an event.</summary>
public sealed class event_achievement_control_mast_VO
{
    [Key] public string event_achievement_control_id = "";
    public string title = "";
    [IdOf<event_control_mast_VO>] public string relation_event_id = "";
}
