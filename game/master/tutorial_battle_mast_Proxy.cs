using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class tutorial_battle_mast_Proxy : StaticProxy<tutorial_battle_mast_Proxy, tutorial_battle_mast_VOs, tutorial_battle_mast_VO>
{
}
