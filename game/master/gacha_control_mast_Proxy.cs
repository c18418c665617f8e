using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class gacha_control_mast_Proxy : StaticProxy<gacha_control_mast_Proxy, gacha_control_mast_VOs, gacha_control_mast_VO>
{
}
