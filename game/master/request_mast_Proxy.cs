using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class request_mast_Proxy : SingletonProxy<request_mast_Proxy, request_mast_VOs, request_mast_VO>
{
}
