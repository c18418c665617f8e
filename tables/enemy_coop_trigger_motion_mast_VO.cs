namespace Tomoshibi.Tables;

/// <summary>Which actions of an enemy its fellow players are told about; the two lists run in parallel.</summary>
public sealed class enemy_coop_trigger_motion_mast_VO
{
    [Key, IdOf<enemy_mast_VO>, IdOf<enemy_mast_VO>(nameof(enemy_mast_VO.motion_id))] public string enemy_id = "";
    public List<int> motion_id = [];
    public List<int> trigger_type = [];
}
