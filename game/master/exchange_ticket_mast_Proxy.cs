using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class exchange_ticket_mast_Proxy : StaticProxy<exchange_ticket_mast_Proxy, exchange_ticket_mast_VOs, exchange_ticket_mast_VO>
{
}
