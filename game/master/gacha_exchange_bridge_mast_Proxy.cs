using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class gacha_exchange_bridge_mast_Proxy : StaticProxy<gacha_exchange_bridge_mast_Proxy, gacha_exchange_bridge_mast_VOs, gacha_exchange_bridge_mast_VO>
{
}
