/*
 * Finds events by event_id through the key, or by chapter through a predicate. chapter_id is a
 * comma-separated list whose parts must match exactly: in "c1,c12" the id "c12" is found but "c2"
 * is not.
 */
namespace Tomoshibi;

public sealed class event_control_mast_Proxy : StaticProxy<event_control_mast_Proxy, event_control_mast_VOs, event_control_mast_VO>
{
    public static event_control_mast_VOs? Get_event_control_mast_VOs() => Asset;

    protected override string KeyOf(event_control_mast_VO row) => row.event_id;

    public static event_control_mast_VO? GetEventControlMastFromEventId(string a_event_id) => Find(a_event_id);

    /// <summary>A chapter that two events list belongs to the first of them.</summary>
    public static event_control_mast_VO? GetEventControlMastFromChapterId(string a_chapter_id) =>
        Find(a_chapter_id, static (row, id) => row.chapter_id.Split(',').Contains(id));
}
