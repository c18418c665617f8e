using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class compatibility_mast_Proxy : StaticProxy<compatibility_mast_Proxy, compatibility_mast_VOs, compatibility_mast_VO>
{
}
