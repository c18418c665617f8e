using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class rot_Proxy : StaticProxy<rot_Proxy, rot_VOs, rot_VO>
{
}
