using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class effect_Proxy : StaticProxy<effect_Proxy, effect_VOs, effect_VO>
{
}
