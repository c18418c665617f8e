using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chain_Proxy : StaticProxy<chain_Proxy, chain_VOs, chain_VO>
{
}
