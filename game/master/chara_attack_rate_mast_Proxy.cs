using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_attack_rate_mast_Proxy : SingletonProxy<chara_attack_rate_mast_Proxy, chara_attack_rate_mast_VOs, chara_attack_rate_mast_VO>
{
}
