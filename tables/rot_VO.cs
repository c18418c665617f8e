namespace Tomoshibi.Tables;

/// <summary>How an action turns and shifts its actor.</summary>
public sealed class rot_VO
{
    public string chara_id = "";
    public int id;
    public float end_time;
    public int type; // ones: kind of rotation; tens: what the angles mean
    public float angle_y;
    public float angle_z;
    public float x;
    public float y;
    public float z;
    public float angle_x;
    public int reset;
}
