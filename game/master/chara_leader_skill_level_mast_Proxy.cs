using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_leader_skill_level_mast_Proxy : StaticProxy<chara_leader_skill_level_mast_Proxy, chara_leader_skill_level_mast_VOs, chara_leader_skill_level_mast_VO>
{
}
