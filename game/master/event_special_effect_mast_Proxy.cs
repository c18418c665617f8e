using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class event_special_effect_mast_Proxy : StaticProxy<event_special_effect_mast_Proxy, event_special_effect_mast_VOs, event_special_effect_mast_VO>
{
}
