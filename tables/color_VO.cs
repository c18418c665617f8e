namespace Tomoshibi.Tables;

/// <summary>How an action tints its actor.</summary>
public sealed class color_VO
{
    public string chara_id = "";
    public int id;
    public float end_time;
    public int target_anim;
    public float fade_time;
    public float r;
    public float g;
    public float b;
    public float a;
}
