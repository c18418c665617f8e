/*
 * Finds a character's loading information by chara_id, the key from KeyOf, and exposes the whole
 * table, which may be null.
 */
namespace Tomoshibi;

public sealed class internal_chara_info_load_Proxy : BuiltInProxy<internal_chara_info_load_Proxy, chara_info_load_mast_VOs, chara_info_load_mast_VO>
{
    public static chara_info_load_mast_VOs? Get_loading_tips_mast_VOs() => Asset;

    protected override string KeyOf(chara_info_load_mast_VO row) => row.chara_id;

    public static chara_info_load_mast_VO? GetByCharaId(string charaId) => Find(charaId);
}
