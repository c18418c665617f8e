namespace Tomoshibi.Tables;

/// <summary>How an actor moves during a segment.</summary>
public sealed class move_VO
{
    public string chara_id = "";
    public int id;
    public float end_time; // -2 to -5: the actor's damage time, on the ground, in the air, thrown up
    public int shape_type; // order type, order, target and shape: O_OO_TT_SSSS
    public float shape_x;
    public float shape_y;
    public float shape_z;
    public float size_x;
    public float size_y;
    public float size_z;
    public float x;
    public float y;
    public float z;
    public int type;
    public string param = "";
    public int through;
    public int return_type;
    public int shape_filter;
    public string characteristic = "";
}
