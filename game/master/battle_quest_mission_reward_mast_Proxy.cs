/*
 * Lists the mission rewards of a quest at one difficulty by scanning the table; the list is new,
 * in table order, and empty when nothing matches.
 */
namespace Tomoshibi;

public sealed class battle_quest_mission_reward_mast_Proxy
    : StaticProxy<battle_quest_mission_reward_mast_Proxy, battle_quest_mission_reward_mast_VOs, battle_quest_mission_reward_mast_VO>
{
    public static List<battle_quest_mission_reward_mast_VO> Get_VO_list_From_id(string a_chapter_id, string a_quest_id, int a_dificality) =>
        FindAll((a_chapter_id, a_quest_id, a_dificality), static (row, key) =>
            row.chapter_id == key.a_chapter_id && row.quest_id == key.a_quest_id && row.dificality == key.a_dificality);
}
