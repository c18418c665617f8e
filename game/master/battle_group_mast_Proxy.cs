using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class battle_group_mast_Proxy : StaticProxy<battle_group_mast_Proxy, battle_group_mast_VOs, battle_group_mast_VO>
{
}
