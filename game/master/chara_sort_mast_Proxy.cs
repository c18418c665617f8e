using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_sort_mast_Proxy : SingletonProxy<chara_sort_mast_Proxy, chara_sort_mast_VOs, chara_sort_mast_VO>
{
}
