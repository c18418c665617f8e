namespace Tomoshibi;

/// <summary>The daily missions of one day.</summary>
public sealed class DailyMissionListVO
{
    /// <summary>When the next day begins, in Unix milliseconds.</summary>
    public long to_time { get; set; }
    public string banner_image_url { get; set; } = "";
    public long moddt { get; set; }
    public long last_moddt { get; set; }
    public List<DailyMissionVO> mission_list { get; set; } = [];

    /// <summary>A moment after its end, when the server has surely seen it too.</summary>
    public bool IsOver => to_time > 0 && TimeUtil.GetNowUnixTimeStamp() >= to_time + 1000;

    public int GetClearedCount() => mission_list.Count(static mission => mission.IsReceivable);
    public List<string> GetCleardMissionIdList() =>
        [.. mission_list.Where(static mission => mission.IsReceivable).Select(static mission => mission.daily_mission_id)];
    public bool IsClearMission() => mission_list.Exists(static mission => mission.IsReceivable);
}
