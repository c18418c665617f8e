using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class voice_group_Proxy : StaticProxy<voice_group_Proxy, voice_group_VOs, voice_group_VO>
{
}
