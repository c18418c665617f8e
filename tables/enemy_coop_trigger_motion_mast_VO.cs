namespace Tomoshibi.Tables;

/// <summary>Which actions of an enemy its fellow players are told about; the two lists run in parallel.</summary>
public sealed class enemy_coop_trigger_motion_mast_VO
{
    [Key] public string enemy_id = "";
    public List<int> motion_id = [];
    public List<int> trigger_type = [];
}
