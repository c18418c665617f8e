using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class buff_cap_mast_Proxy : StaticProxy<buff_cap_mast_Proxy, buff_cap_mast_VOs, buff_cap_mast_VO>
{
}
