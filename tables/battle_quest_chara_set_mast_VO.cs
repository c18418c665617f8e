namespace Tomoshibi.Tables;

/// <summary>Who takes somebody's place in a quest.</summary>
public sealed class battle_quest_chara_set_mast_VO
{
    public string chapter_id = "";
    public string quest_id = "";
    public string base_chara_id = "";
    public string replace_chara_id = "";
}
