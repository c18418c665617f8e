/*
 * Links gacha controls with items and can be searched from either side; both searches use
 * predicates and return one row, even if several match.
 */
namespace Tomoshibi;

public sealed class gacha_exchange_bridge_mast_Proxy
    : StaticProxy<gacha_exchange_bridge_mast_Proxy, gacha_exchange_bridge_mast_VOs, gacha_exchange_bridge_mast_VO>
{
    public static gacha_exchange_bridge_mast_VO? GetMastByGachaControlID(string gacha_control_id) =>
        Find(gacha_control_id, static (row, id) => row.gacha_control_id == id);

    public static gacha_exchange_bridge_mast_VO? GetMastByItemID(string item_id) => Find(item_id, static (row, id) => row.item_id == id);
}
