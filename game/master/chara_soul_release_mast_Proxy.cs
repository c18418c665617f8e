/*
 * Leads from a soul_id to its release row, whose soul_type chara_soul_mast_Proxy looks up; gives
 * null during a reload.
 */
namespace Tomoshibi;

public sealed class chara_soul_release_mast_Proxy : SingletonProxy<chara_soul_release_mast_Proxy, chara_soul_release_mast_VOs, chara_soul_release_mast_VO>
{
    protected override string KeyOf(chara_soul_release_mast_VO row) => row.soul_id;

    public static chara_soul_release_mast_VO? Get_chara_soul_release_mast_VO_From_soul_id(string soul_id) => Find(soul_id);
}
