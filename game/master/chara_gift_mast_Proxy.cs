using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_gift_mast_Proxy : StaticProxy<chara_gift_mast_Proxy, chara_gift_mast_VOs, chara_gift_mast_VO>
{
}
