/*
 * Finds the difficulty rows of a quest by scanning the table, since it takes chapter, quest and
 * difficulty together to name a row.
 */
namespace Tomoshibi;

public sealed class battle_quest_dificality_mast_Proxy
    : SingletonProxy<battle_quest_dificality_mast_Proxy, battle_quest_dificality_mast_VOs, battle_quest_dificality_mast_VO>
{
    /// <summary>
    /// The area id is compared with the row's chapter_id; the first match wins, and null means
    /// there is none.
    /// </summary>
    public static battle_quest_dificality_mast_VO? Get_battle_quest_dificality_VO_From_id(string a_area_id, string a_quest_id, int dificality) =>
        Find((a_area_id, a_quest_id, dificality), static (row, key) =>
            row.chapter_id == key.a_area_id && row.quest_id == key.a_quest_id && row.dificality == key.dificality);

    public static List<battle_quest_dificality_mast_VO> Get_battle_quest_dificality_VOs(string a_area_id, string a_quest_id) =>
        FindAll((a_area_id, a_quest_id), static (row, key) => row.chapter_id == key.a_area_id && row.quest_id == key.a_quest_id);
}
