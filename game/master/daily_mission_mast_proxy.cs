/*
 * Finds a daily mission by daily_mission_id, the key from KeyOf, and exposes the whole table,
 * which may be null.
 */
namespace Tomoshibi;

public sealed class daily_mission_mast_proxy : SingletonProxy<daily_mission_mast_proxy, daily_mission_mast_VOs, daily_mission_mast_VO>
{
    public static daily_mission_mast_VOs? Daily_Mission_Mast_VOs => Asset;

    protected override string KeyOf(daily_mission_mast_VO row) => row.daily_mission_id;

    public static daily_mission_mast_VO? Get_Daily_Mission_VO_From_ID(string daily_mission_id) => Find(daily_mission_id);
}
