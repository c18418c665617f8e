using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_voice_mast_Proxy : StaticProxy<chara_voice_mast_Proxy, chara_voice_mast_VOs, chara_voice_mast_VO>
{
}
