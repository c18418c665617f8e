using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class se_Proxy : StaticProxy<se_Proxy, se_VOs, se_VO>
{
}
