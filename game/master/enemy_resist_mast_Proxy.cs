using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class enemy_resist_mast_Proxy : SingletonProxy<enemy_resist_mast_Proxy, enemy_resist_mast_VOs, enemy_resist_mast_VO>
{
}
