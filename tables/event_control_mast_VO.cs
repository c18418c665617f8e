namespace Tomoshibi.Tables;

/// <summary>An event with its chapters and its gacha.</summary>
public sealed class event_control_mast_VO
{
    public string event_id = "";
    public string chapter_id = ""; // joined by ","
    public string event_type = "";
    public string webview_url = "";
    public string gacha_control_id = "";
    public string event_name = "";
    public int sub_category;
}
