using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class enemy_ai_Proxy : StaticProxy<enemy_ai_Proxy, enemy_ai_VOs, enemy_ai_VO>
{
}
