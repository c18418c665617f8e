/*
 * Finds a gacha group by gacha_group_id, the key from KeyOf, and exposes the whole table, which
 * may be null.
 */
namespace Tomoshibi;

public sealed class gacha_group_mast_proxy : StaticProxy<gacha_group_mast_proxy, gacha_group_mast_VOs, gacha_group_mast_VO>
{
    public static gacha_group_mast_VOs? Get_gacha_group_mast_VOs() => Asset;

    protected override string KeyOf(gacha_group_mast_VO row) => row.gacha_group_id;

    public static gacha_group_mast_VO? GetGachaGroupMasterFromID(string gacha_group_id) => Find(gacha_group_id);
}
