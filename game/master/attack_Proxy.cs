using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class attack_Proxy : StaticProxy<attack_Proxy, attack_VOs, attack_VO>
{
}
