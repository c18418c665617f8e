using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class battle_quest_rarity_mast_Proxy : SingletonProxy<battle_quest_rarity_mast_Proxy, battle_quest_rarity_mast_VOs, battle_quest_rarity_mast_VO>
{
}
