using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class event_control_mast_Proxy : StaticProxy<event_control_mast_Proxy, event_control_mast_VOs, event_control_mast_VO>
{
}
