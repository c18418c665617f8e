namespace Tomoshibi.Tables;

/// <summary>A face that the viewer offers; a person's first row is the default.</summary>
public sealed class chara_emote_mast_VO
{
    [Key, IdOf<chara_mast_VO>, IdOf<chara_mast_VO>(nameof(chara_mast_VO.costume_id))] public string chara_id = "";
    [Key] public uint face;
    public uint emote_type;
    public string name = "";
    public string face_name = "";
    public string sub_face_name = "";
    public string voice_no = "";
    public bool talk_flg;
    public string sub_face_name2 = "";
}
