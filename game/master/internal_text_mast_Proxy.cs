using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class internal_text_mast_Proxy : BuiltInProxy<internal_text_mast_Proxy, internal_text_mast_VOs, internal_text_mast_VO>
{
}
