namespace Tomoshibi.Tables;

/// <summary>A spoken line, from a trust level on.</summary>
public sealed class chara_voice_mast_VO
{
    [Key, IdOf<chara_mast_VO>, IdOf<chara_mast_VO>(nameof(chara_mast_VO.costume_id))] public string chara_id = ""; // voice key or costume
    [Key] public string voice_id = "";
    [Key] public uint trust_level;
    [Key] public uint no;
    public string message = "";
    public int emotion;
    [IdOf<chara_anime_mast_VO>(nameof(chara_anime_mast_VO.face))] public uint emote_id; // the face
    public uint apple_flg; // 0: hidden while the review switch is on
}
