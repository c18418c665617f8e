/*
 * Finds an exchange ticket row by item_id, the key from KeyOf, and exposes the whole table, which
 * may be null.
 */
namespace Tomoshibi;

public sealed class exchange_ticket_mast_Proxy : StaticProxy<exchange_ticket_mast_Proxy, exchange_ticket_mast_VOs, exchange_ticket_mast_VO>
{
    public static exchange_ticket_mast_VOs? GetVOs() => Asset;

    protected override string KeyOf(exchange_ticket_mast_VO row) => row.item_id;

    public static exchange_ticket_mast_VO? GetMasterFromID(string itemId) => Find(itemId);
}
