/*
 * Describes goods by goods_id: an item, a count, a stock and the texts.
 */
namespace Tomoshibi.Tables;

/// <summary>Goods of the shop.</summary>
public sealed class shop_mast_VO
{
    [Key] public string goods_id = "";
    [ItemInfo] public string item_info = "";
    public uint goods_num;
    public string name = "";
    public string desc = "";
    public int stock_num;
}
