using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class battle_chapter_mast_Proxy : SingletonProxy<battle_chapter_mast_Proxy, battle_chapter_mast_VOs, battle_chapter_mast_VO>
{
}
