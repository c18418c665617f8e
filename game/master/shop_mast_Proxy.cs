/*
 * Names the goods id as the key of a row, so that a shop item is found by it.
 */
namespace Tomoshibi;

public sealed class shop_mast_Proxy : StaticProxy<shop_mast_Proxy, shop_mast_VOs, shop_mast_VO>
{
    public static shop_mast_VOs? Get_shop_mast_VOs() => Asset;

    protected override string KeyOf(shop_mast_VO row) => row.goods_id;

    public static shop_mast_VO? GetItemMasterFromGoodsId(string a_GoodsId) => Find(a_GoodsId);
}
