namespace Tomoshibi.Tables;

/// <summary>A person who has a special effect in an event.</summary>
public sealed class event_special_effect_mast_VO
{
    [Key, IdOf<event_control_mast_VO>] public string event_id = "";
    [Key, IdOf<chara_mast_VO>] public string chara_id = "";
    [IdOf<item_mast_VO>] public string item_id = "";
    public uint drop_rate;
    public uint incident_rate;
    public uint pointup_rate;
}
