using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class recommended_force_mast_Proxy : StaticProxy<recommended_force_mast_Proxy, recommended_force_mast_VOs, recommended_force_mast_VO>
{
}
