using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class item_mast_Proxy : StaticProxy<item_mast_Proxy, item_mast_VOs, item_mast_VO>
{
}
