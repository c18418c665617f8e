namespace Tomoshibi.Tables;

/// <summary>How many coins an action costs whom it hits; id -1 stands for every action of its owner.</summary>
public sealed class pvp_motion_coin_lost_mast_VO
{
    [Key, IdOf<chara_mast_VO>, IdOf<accessory_mast_VO>, IdOf<motion_VO>(nameof(motion_VO.chara_id))] public string chara_id = "";
    [Key] public int id;
    public float lost_rate;
}
