using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_emote_mast_Proxy : StaticProxy<chara_emote_mast_Proxy, chara_emote_mast_VOs, chara_emote_mast_VO>
{
}
