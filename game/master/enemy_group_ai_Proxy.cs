using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class enemy_group_ai_Proxy : StaticProxy<enemy_group_ai_Proxy, enemy_group_ai_VOs, enemy_group_ai_VO>
{
}
