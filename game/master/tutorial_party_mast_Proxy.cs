using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class tutorial_party_mast_Proxy : StaticProxy<tutorial_party_mast_Proxy, tutorial_party_mast_VOs, tutorial_party_mast_VO>
{
}
