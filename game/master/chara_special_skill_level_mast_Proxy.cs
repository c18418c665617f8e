using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_special_skill_level_mast_Proxy : StaticProxy<chara_special_skill_level_mast_Proxy, chara_special_skill_level_mast_VOs, chara_special_skill_level_mast_VO>
{
}
