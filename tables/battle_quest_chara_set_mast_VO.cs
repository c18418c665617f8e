namespace Tomoshibi.Tables;

/// <summary>Who takes somebody's place in a quest.</summary>
public sealed class battle_quest_chara_set_mast_VO
{
    [Key] public string chapter_id = "";
    [Key] public string quest_id = "";
    [Key, IdOf<chara_mast_VO>] public string base_chara_id = "";
    [IdOf<chara_mast_VO>] public string replace_chara_id = "";
}
