namespace Tomoshibi.Tables;

/// <summary>One of the voices that a key may play.</summary>
public sealed class voice_group_VO
{
    public string chara_id = "";
    public string voice_key = "";
    public string voice_id = ""; // "(voice_path)" stands for the speaker's own folder
}
