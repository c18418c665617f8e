using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class battle_quest_mission_reward_mast_Proxy : StaticProxy<battle_quest_mission_reward_mast_Proxy, battle_quest_mission_reward_mast_VOs, battle_quest_mission_reward_mast_VO>
{
}
