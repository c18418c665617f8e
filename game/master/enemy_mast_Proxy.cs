using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class enemy_mast_Proxy : SingletonProxy<enemy_mast_Proxy, enemy_mast_VOs, enemy_mast_VO>
{
}
