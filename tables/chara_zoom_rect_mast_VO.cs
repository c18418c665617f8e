namespace Tomoshibi.Tables;

/// <summary>An area of the enlarged illustration that can be touched.</summary>
public sealed class chara_zoom_rect_mast_VO
{
    public string chara_id = "";
    public uint area_no;
    public List<int> area_rect = []; // x, y, width, height
    public List<int> point_center = [];
    public List<string> voice_id = [];
}
