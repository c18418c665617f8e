using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_bgm_mast_Proxy : StaticProxy<chara_bgm_mast_Proxy, chara_bgm_mast_VOs, chara_bgm_mast_VO>
{
}
