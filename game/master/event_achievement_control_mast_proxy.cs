using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class event_achievement_control_mast_proxy : StaticProxy<event_achievement_control_mast_proxy, event_achievement_control_mast_VOs, event_achievement_control_mast_VO>
{
}
