using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class request_type_mast_Proxy : SingletonProxy<request_type_mast_Proxy, request_type_mast_VOs, request_type_mast_VO>
{
}
