namespace Tomoshibi;

/// <summary>What a row of the list stands for: one of both.</summary>
public readonly record struct MissionEntry(DailyMissionVO? Daily, AchievementVO? Achievement)
{
    public string Id => Daily?.daily_mission_id ?? Achievement?.achievement_id ?? "";
    public bool IsReceivable => Daily?.IsReceivable ?? Achievement?.IsReceivable == true;
    public bool IsReceived => Daily is { } daily ? daily.clear_state == eDailyMissionContentClearState.RECEIVED : Achievement?.IsReceived == true;

    /// <summary>The next time its list is made, it stands among those that are done.</summary>
    public void MarkAsReceived()
    {
        var now = TimeUtil.GetNowUnixTimeStamp();
        if (Daily is { } daily)
        {
            daily.UpdateReceiveDt(now);
            daily.clear_state = eDailyMissionContentClearState.RECEIVED;
        }
        Achievement?.UpdateIncentiveReceiveDt(now);
    }
}
