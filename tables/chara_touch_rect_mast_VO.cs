namespace Tomoshibi.Tables;

/// <summary>An area of the illustration that can be touched.</summary>
public sealed class chara_touch_rect_mast_VO
{
    public string chara_id = "";
    public uint area_no;
    public List<int> area_rect = []; // x, y, width, height
    public List<string> voice_id = [];
}
