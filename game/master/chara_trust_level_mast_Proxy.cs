using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_trust_level_mast_Proxy : StaticProxy<chara_trust_level_mast_Proxy, chara_trust_level_mast_VOs, chara_trust_level_mast_VO>
{
}
