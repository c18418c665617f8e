using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class move_Proxy : StaticProxy<move_Proxy, move_VOs, move_VO>
{
}
