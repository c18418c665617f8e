using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class color_Proxy : StaticProxy<color_Proxy, color_VOs, color_VO>
{
}
