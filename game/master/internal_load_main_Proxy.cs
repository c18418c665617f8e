using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class internal_load_main_Proxy : BuiltInProxy<internal_load_main_Proxy, load_main_mast_VOs, load_main_mast_VO>
{
}
