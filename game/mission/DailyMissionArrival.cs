using System.Collections;

namespace Tomoshibi;

/// <summary>What the missions open with.</summary>
static class DailyMissionArrival
{
    /// <param name="type">"daily", "achievement" or "event".</param>
    /// <param name="eventId">For "event", whose missions.</param>
    public static SQ List(string type, string eventId = "") => SVO.Ask(SQ.DAILY_MISSION, new() { ["mission_type"] = type, ["event_id"] = eventId });

    [Arrival(SQ.DAILY_MISSION)]
    static IEnumerator? Arrive(string list = "", string of = "")
    {
        if (list.Length > 0)
            List(list, of);
        return null;
    }
}
