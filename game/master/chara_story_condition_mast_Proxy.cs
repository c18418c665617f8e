using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_story_condition_mast_Proxy : StaticProxy<chara_story_condition_mast_Proxy, chara_story_condition_mast_VOs, chara_story_condition_mast_VO>
{
}
