/*
 * Describes one chapter, whose chapter_id the rows of battle_quest_mast_VO name in their own key.
 */
namespace Tomoshibi.Tables;

/// <summary>A chapter.</summary>
public sealed class battle_chapter_mast_VO
{
    [Key] public string chapter_id = "";
    public string chapter_no = "";
    public string chapter_name = "";
    public string chapter_desc = "";
    public string webview_url = "";
    public int game_version;
    public int tab_number;
}
