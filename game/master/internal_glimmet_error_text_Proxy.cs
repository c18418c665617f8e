using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class internal_glimmet_error_text_Proxy : BuiltInProxy<internal_glimmet_error_text_Proxy, glimmet_error_text_mast_VOs, glimmet_error_text_mast_VO>
{
}
