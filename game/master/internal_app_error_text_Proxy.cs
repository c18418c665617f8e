using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class internal_app_error_text_Proxy : BuiltInProxy<internal_app_error_text_Proxy, app_error_text_mast_VOs, app_error_text_mast_VO>
{
}
