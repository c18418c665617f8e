/*
 * Lists a character's leader skill level rows by scanning the table; they keep the table's order
 * and aren't sorted by level.
 */
namespace Tomoshibi;

public sealed class chara_leader_skill_level_mast_Proxy
    : StaticProxy<chara_leader_skill_level_mast_Proxy, chara_leader_skill_level_mast_VOs, chara_leader_skill_level_mast_VO>
{
    public static List<chara_leader_skill_level_mast_VO> Get_chara_leader_skill_level_mast_VOs_From_chara_id(string chara_id) =>
        FindAll(chara_id, static (row, id) => row.chara_id == id);
}
