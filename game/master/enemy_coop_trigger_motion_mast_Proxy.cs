using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class enemy_coop_trigger_motion_mast_Proxy : SingletonProxy<enemy_coop_trigger_motion_mast_Proxy, enemy_coop_trigger_motion_mast_VOs, enemy_coop_trigger_motion_mast_VO>
{
}
