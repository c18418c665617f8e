namespace Tomoshibi.Tables;

/// <summary>
/// One segment of an action: its animations, and the rows of the other action tables that go with it.
/// A negative reference means the row's own id; "null" means none.
/// </summary>
public sealed class motion_VO
{
    public string chara_id = "";
    public int id;
    public float end_time; // -1: until the action ends; so in all action tables
    public string anime_id = "";
    public string anime_id2 = "";
    public float anime_speed;
    public float anime2_z_offset;
    public int anime_loop;
    public int chain_id;
    public int move_id;
    public int attack_id;
    public int effect_id;
    public int charge_loop_effect_id;
    public int charge_effect_id;
    public int se_id;
    public int invalid;
    public string invalid_param = "";
    public string characteristic = "";
}
