/*
 * Finds a character's effect by scanning for chara_id and effect_id together; the first match
 * wins, null without one.
 */
namespace Tomoshibi;

public sealed class chara_effect_mast_Proxy : StaticProxy<chara_effect_mast_Proxy, chara_effect_mast_VOs, chara_effect_mast_VO>
{
    public static chara_effect_mast_VO? Get_chara_effect_mast_VO(string chara_id, int effect_id) =>
        Find((chara_id, effect_id), static (row, key) => row.chara_id == key.chara_id && row.effect_id == key.effect_id);
}
