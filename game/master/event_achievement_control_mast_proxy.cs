/*
 * Finds an achievement control row by event_achievement_control_id, the column that KeyOf names as
 * the key, and hands out the whole table as well; either result may be null.
 */
namespace Tomoshibi;

public sealed class event_achievement_control_mast_proxy
    : StaticProxy<event_achievement_control_mast_proxy, event_achievement_control_mast_VOs, event_achievement_control_mast_VO>
{
    public static event_achievement_control_mast_VOs? Get_event_achievement_control_mast_VOs() => Asset;

    protected override string KeyOf(event_achievement_control_mast_VO row) => row.event_achievement_control_id;

    public static event_achievement_control_mast_VO? GetEventAchivementControlMastFromEventAchievementControlId(string a_event_achievement_control_id) =>
        Find(a_event_achievement_control_id);
}
