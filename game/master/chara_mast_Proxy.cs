using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_mast_Proxy : SingletonProxy<chara_mast_Proxy, chara_mast_VOs, chara_mast_VO>
{
}
