using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_anime_mast_Proxy : StaticProxy<chara_anime_mast_Proxy, chara_anime_mast_VOs, chara_anime_mast_VO>
{
}
