/*
 * Finds quest missions by mission_type_id through the base class's index; during a reload the old
 * rows go on answering.
 */
namespace Tomoshibi;

public sealed class battle_quest_mission_mast_Proxy : StaticProxy<battle_quest_mission_mast_Proxy, battle_quest_mission_mast_VOs, battle_quest_mission_mast_VO>
{
    public static battle_quest_mission_mast_VO? Get_VO_From_id(string a_mission_type_id) => Find(a_mission_type_id);

    protected override string KeyOf(battle_quest_mission_mast_VO row) => row.mission_type_id;
}
