namespace Tomoshibi.Tables;

/// <summary>A spoken line, from a trust level on.</summary>
public sealed class chara_voice_mast_VO
{
    public string chara_id = ""; // voice key or costume
    public string voice_id = "";
    public uint trust_level;
    public uint no;
    public string message = "";
    public int emotion;
    public uint emote_id; // the face
    public uint apple_flg; // 0: hidden while the review switch is on
}
