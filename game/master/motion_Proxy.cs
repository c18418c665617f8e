using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class motion_Proxy : StaticProxy<motion_Proxy, motion_VOs, motion_VO>
{
}
