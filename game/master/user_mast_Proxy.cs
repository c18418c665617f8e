using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class user_mast_Proxy : StaticProxy<user_mast_Proxy, member_rank_mast_VOs, member_rank_mast_VO>
{
}
