/*
 * Chooses the face of the shop scene by setting SVO.m_TransformShopToExchange, which SQ_ShopCtrl
 * reads from its Awake on; both ways in lead to SQ.SHOP.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>The shop and the exchange counter are one scene.</summary>
static class ShopArrival
{
    public static SQ Shop() => Open(isExchange: false);
    public static SQ Exchange() => Open(isExchange: true);

    [Arrival(SQ.SHOP)]
    static IEnumerator? Arrive(bool exchange = false)
    {
        Open(exchange);
        return null;
    }

    static SQ Open(bool isExchange)
    {
        SVO.m_TransformShopToExchange = isExchange;
        return SQ.SHOP;
    }
}
