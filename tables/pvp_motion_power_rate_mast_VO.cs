namespace Tomoshibi.Tables;

/// <summary>How strong an attack is in a race.</summary>
public sealed class pvp_motion_power_rate_mast_VO
{
    public string chara_id = "";
    public int id;
    public float power_rate;
    public float damage_rate;
}
