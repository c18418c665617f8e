namespace Tomoshibi.Tables;

/// <summary>An area of the illustration that can be touched.</summary>
public sealed class chara_touch_rect_mast_VO
{
    [Key, IdOf<chara_mast_VO>, IdOf<chara_mast_VO>(nameof(chara_mast_VO.costume_id))] public string chara_id = "";
    [Key] public uint area_no;
    public List<int> area_rect = []; // x, y, width, height
    [IdOf<chara_voice_mast_VO>(nameof(chara_voice_mast_VO.voice_id))] public List<string> voice_id = [];
}
