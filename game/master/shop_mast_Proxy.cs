using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class shop_mast_Proxy : StaticProxy<shop_mast_Proxy, shop_mast_VOs, shop_mast_VO>
{
}
