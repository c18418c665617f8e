using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class osd_coop_coin_mast_Proxy : StaticProxy<osd_coop_coin_mast_Proxy, osd_coop_coin_mast_VOs, osd_coop_coin_mast_VO>
{
}
