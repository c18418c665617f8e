namespace Tomoshibi.Tables;

/// <summary>What an action hits, and what the hit does.</summary>
public sealed class attack_VO
{
    public string chara_id = "";
    public int id;
    public float end_time; // -10 to -15: no segment but a variant of the row before
    public float power;
    public float const_power;
    public float critical;
    [IdOf<battle_buff_mast_VO>] public string buff = "";
    public float buff_param;
    public float buff_time;
    public string characteristic = "";
    public int region;
    public int shape_type;
    public float shape_x;
    public float shape_y;
    public float shape_z;
    public float size_x;
    public float size_y;
    public float size_z;
    public int max_hit_num;
    public int damage_motion;
    public int damage_return;
    public float damage_time;
    public float damage_move_x;
    public float damage_move_y;
    public float damage_move_z;
    public float hit_stop_time; // below zero: stops the target only
    public float chara_vib;
    public string hit_effect = "";
    public float hit_effect_angle;
    public string hit_se = "";
    public float pitch;
    public float camera_vib;
    public float camera_vib_time;
    public int buff_param_type;
    public string attack_elements = "";
}
