using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class internal_chara_info_load_Proxy : BuiltInProxy<internal_chara_info_load_Proxy, chara_info_load_mast_VOs, chara_info_load_mast_VO>
{
}
