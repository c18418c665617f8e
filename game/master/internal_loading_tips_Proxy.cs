using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class internal_loading_tips_Proxy : BuiltInProxy<internal_loading_tips_Proxy, loading_tips_mast_VOs, loading_tips_mast_VO>
{
}
