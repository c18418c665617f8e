using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class gacha_group_mast_proxy : StaticProxy<gacha_group_mast_proxy, gacha_group_mast_VOs, gacha_group_mast_VO>
{
}
