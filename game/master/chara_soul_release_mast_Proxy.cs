using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_soul_release_mast_Proxy : SingletonProxy<chara_soul_release_mast_Proxy, chara_soul_release_mast_VOs, chara_soul_release_mast_VO>
{
}
