namespace Tomoshibi.Tables;

/// <summary>How strong an attack is in a race.</summary>
public sealed class pvp_motion_power_rate_mast_VO
{
    [Key, IdOf<attack_VO>(nameof(attack_VO.chara_id))] public string chara_id = "";
    [Key] public int id;
    public float power_rate;
    public float damage_rate;
}
