using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class daily_mission_mast_proxy : SingletonProxy<daily_mission_mast_proxy, daily_mission_mast_VOs, daily_mission_mast_VO>
{
}
