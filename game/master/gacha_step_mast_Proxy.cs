using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class gacha_step_mast_Proxy : StaticProxy<gacha_step_mast_Proxy, gacha_step_mast_VOs, gacha_step_mast_VO>
{
}
