/*
 * Finds a character's special skill level row by chara_id, the column that KeyOf names as the key;
 * null without a match.
 */
namespace Tomoshibi;

public sealed class chara_special_skill_level_mast_Proxy
    : StaticProxy<chara_special_skill_level_mast_Proxy, chara_special_skill_level_mast_VOs, chara_special_skill_level_mast_VO>
{
    protected override string KeyOf(chara_special_skill_level_mast_VO row) => row.chara_id;

    public static chara_special_skill_level_mast_VO? Get_chara_special_skill_level_mast_VO_From_chara_id(string chara_id) => Find(chara_id);
}
