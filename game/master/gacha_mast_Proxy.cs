/*
 * Finds a gacha by gacha_id, the key from KeyOf, and exposes the whole table.
 */
namespace Tomoshibi;

public sealed class gacha_mast_Proxy : StaticProxy<gacha_mast_Proxy, gacha_mast_VOs, gacha_mast_VO>
{
    public static gacha_mast_VOs? Get_gacha_mast_VOs() => Asset;

    protected override string KeyOf(gacha_mast_VO row) => row.gacha_id;

    public static gacha_mast_VO? GetGachaMasterFromID(string gacha_id) => Find(gacha_id);
}
