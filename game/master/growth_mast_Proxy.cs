using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class growth_mast_Proxy : SingletonProxy<growth_mast_Proxy, growth_mast_VOs, growth_mast_VO>
{
}
