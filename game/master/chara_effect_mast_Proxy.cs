using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_effect_mast_Proxy : StaticProxy<chara_effect_mast_Proxy, chara_effect_mast_VOs, chara_effect_mast_VO>
{
}
