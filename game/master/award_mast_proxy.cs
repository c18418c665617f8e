using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class award_mast_proxy : StaticProxy<award_mast_proxy, award_mast_VOs, award_mast_VO>
{
}
