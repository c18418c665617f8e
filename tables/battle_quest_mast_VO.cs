/*
 * Describes one quest, keyed by chapter and quest id together, so a quest id needs its chapter to
 * be found.
 */
namespace Tomoshibi.Tables;

/// <summary>A quest of a chapter.</summary>
public sealed class battle_quest_mast_VO
{
    /// <summary>
    /// Both part of the key and a reference to the chapter's own row.
    /// </summary>
    [Key, IdOf<battle_chapter_mast_VO>] public string chapter_id = "";
    [Key] public string quest_id = "";
    public string quest_name = "";
    public string quest_desc = "";
    public List<string> scenario_id = [];
    public int is_helper;
    public int tutorial_progress;
    public string battle_type = "";
    public int limit_chara_type_group;
    [IdOf<chara_mast_VO>] public string is_use_guest_chara = "";
    public List<int> recommend_characteristic = [];
    public int auto_flag;
}
