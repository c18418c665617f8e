using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class pvp_motion_coin_lost_mast_Proxy : StaticProxy<pvp_motion_coin_lost_mast_Proxy, pvp_motion_coin_lost_mast_VOs, pvp_motion_coin_lost_mast_VO>
{
}
