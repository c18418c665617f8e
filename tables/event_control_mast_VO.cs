namespace Tomoshibi.Tables;

/// <summary>An event with its chapters and its gacha.</summary>
public sealed class event_control_mast_VO
{
    [Key] public string event_id = "";
    [IdOf<battle_chapter_mast_VO>(nameof(battle_chapter_mast_VO.chapter_id))] public string chapter_id = ""; // joined by ","
    public string event_type = "";
    public string webview_url = "";
    [IdOf<gacha_control_mast_VO>] public string gacha_control_id = "";
    public string event_name = "";
    public int sub_category;
}
