/*
 * Gives an effect row of an action, which motion_VO refers to by its effect_id, a negative one
 * meaning the row's own id. An end_time of -1 lasts until the action ends.
 */
namespace Tomoshibi.Tables;

/// <summary>An effect that an action shows, or a command to camera, stage or screen.</summary>
public sealed class effect_VO
{
    public string chara_id = "";
    public int id;
    public float end_time;
    public float type;
    public string effect_id = "";
    public string effect_param = "";
    public string anime_id = "";
    public float anime_speed;
    public float offset_time;
    public float anime_time;
    public int turn_type;
    public int start_mode;
    public float x;
    public float y;
    public float z;
    public float angle_x;
    public float angle_y;
    public float angle_z;
    /// <summary>
    /// The scales have no initial value, so a row that leaves them out keeps 0, not 1.
    /// </summary>
    public float scale_x;
    public float scale_y;
    public float scale_z;
    public float color_r;
    public float color_g;
    public float color_b;
    public float color_a;
}
