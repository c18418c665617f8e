namespace Tomoshibi.Tables;

/// <summary>The leader skill from a level on, which is 1 and rises with the threads for it; a person's rows ascend.</summary>
public sealed class chara_leader_skill_level_mast_VO
{
    [Key, IdOf<chara_mast_VO>] public string chara_id = "";
    [Key] public uint chara_rank;
    public string leader_skill_name = "";
    public string leader_skill_desc = "";
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string buff_id = "";
    public float buff_param;
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string buff_id2 = "";
    public float buff_param2;
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string buff_id3 = "";
    public float buff_param3;
}
