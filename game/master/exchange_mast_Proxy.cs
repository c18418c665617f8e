/*
 * Finds an exchange row by id, the key from KeyOf, or null.
 */
namespace Tomoshibi;

sealed class exchange_mast_Proxy : StaticProxy<exchange_mast_Proxy, exchange_mast_VOs, exchange_mast_VO>
{
    protected override string KeyOf(exchange_mast_VO row) => row.id;

    public static exchange_mast_VO? GetFromId(string id) => Find(id);
}
