/*
 * Tells which characters a quest swaps for others. KeyOf isn't overridden, so each call scans the
 * table for chapter and quest together.
 */
namespace Tomoshibi;

public sealed class battle_quest_chara_set_mast_Proxy
    : SingletonProxy<battle_quest_chara_set_mast_Proxy, battle_quest_chara_set_mast_VOs, battle_quest_chara_set_mast_VO>
{
    /// <summary>
    /// A new list in table order, empty when the quest swaps nobody or the table isn't loaded.
    /// </summary>
    public static List<battle_quest_chara_set_mast_VO> Get(string chapter_id, string quest_id) =>
        FindAll((chapter_id, quest_id), static (row, key) => row.chapter_id == key.chapter_id && row.quest_id == key.quest_id);

    /// <summary>Who takes the character's place in the quest; the character itself when nobody does.</summary>
    public static string GetChangeCharaId(string chapter_id, string quest_id, string chara_id) =>
        Find((chapter_id, quest_id, chara_id), static (row, key) =>
            row.chapter_id == key.chapter_id && row.quest_id == key.quest_id && row.base_chara_id == key.chara_id)?.replace_chara_id ?? chara_id;
}
