using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class battle_buff_mast_Proxy : StaticProxy<battle_buff_mast_Proxy, battle_buff_mast_VOs, battle_buff_mast_VO>
{
}
