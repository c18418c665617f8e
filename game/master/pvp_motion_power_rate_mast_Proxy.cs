using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class pvp_motion_power_rate_mast_Proxy : StaticProxy<pvp_motion_power_rate_mast_Proxy, pvp_motion_power_rate_mast_VOs, pvp_motion_power_rate_mast_VO>
{
}
