using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class gacha_mast_Proxy : StaticProxy<gacha_mast_Proxy, gacha_mast_VOs, gacha_mast_VO>
{
}
