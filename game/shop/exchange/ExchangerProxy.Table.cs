/*
 * Passes loading and lookups of the offer table on to exchange_mast_Proxy, so that callers need
 * only ExchangerProxy; no row is kept here.
 */
namespace Tomoshibi;

public static partial class ExchangerProxy
{
    public static exchange_mast_VOs? m_exchange_mast_VOs => exchange_mast_Proxy.Asset;

    public static void mfLoadAsync() => exchange_mast_Proxy.mfLoadAsync();
    public static bool mfIsLoadFinish() => exchange_mast_Proxy.mfIsLoadFinish();

    public static exchange_mast_VO? Get_exchange_mast_VO(string exchange_id) => exchange_mast_Proxy.GetFromId(exchange_id);
}
