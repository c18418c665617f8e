namespace Tomoshibi;

/// <summary>A list of achievements, in which each series shows only the steps that matter now.</summary>
public sealed class AchievementListVO
{
    [Answered] public string banner_image_url { get; set; } = "";
    [Answered] public long moddt { get; set; }
    public long last_moddt { get; set; }
    [Answered] public string event_achievement_control_id { get; set; } = "";
    [Answered] public string event_id { get; set; } = "";
    [Answered] public long disp_end { get; set; }
    [Answered] public MissionCategory mission_category { get; set; } = MissionCategory.DAILY;
    public eDailyMission_TabCategory tab_category { get; set; } = eDailyMission_TabCategory.EVENT_MISSION;
    /// <summary>As the server sends them: each series together, its levels ascending.</summary>
    public List<AchievementVO> list { get; set; } = [];
    public List<AchievementVO>? sort_list { get; set; }

    public int GetClearedCount() => list.Count(static achievement => achievement.IsReceivable);
    public List<string> GetCleardMissionIdList() =>
        [.. list.Where(static achievement => achievement.IsReceivable).Select(static achievement => achievement.achievement_id)];
    public bool IsCleardMission() => list.Exists(static achievement => achievement.IsReceivable);

    /// <summary>Without the steps that hide behind their series.</summary>
    public int GetShowMissionClearCount() => GetSortAchieveList(false).Count(static achievement => achievement.IsReceivable);

    public void ResetSortList() => sort_list = null;

    public List<AchievementVO> GetSortAchieveList(bool isReset)
    {
        if (sort_list is null || isReset)
            sort_list = GetSortedAchieveList();
        return sort_list;
    }

    /// <summary>
    /// What can be received, what is under way, what is done. Of a series the first open step stands for all that follow;
    /// if it can be received, the next ones hang on it.
    /// </summary>
    public List<AchievementVO> GetSortedAchieveList()
    {
        List<AchievementVO> clear = [], normal = [], taken = [];
        AchievementVO? previous = null;
        foreach (var achievement in list)
        {
            if (previous is not null && !previous.IsReceived && IsNextStep(previous, achievement))
            {
                if (!previous.IsAchieved)
                    continue;
                previous.next_achievement_vo = achievement;
            }
            else
                AddAchievementVoListSeparation(clear, normal, taken, achievement);
            previous = achievement;
        }
        return [.. clear, .. normal, .. taken];
    }

    public void AddAchievementVoListSeparation(List<AchievementVO> clear, List<AchievementVO> normal, List<AchievementVO> taken, AchievementVO achieveVO) =>
        (achieveVO.IsReceived ? taken : achieveVO.IsAchieved ? clear : normal).Add(achieveVO);

    static bool IsNextStep(AchievementVO previous, AchievementVO achievement) =>
        achievement_mast_proxy.GetById(previous.achievement_id) is { } before && achievement_mast_proxy.GetById(achievement.achievement_id) is { } row
        && row.level != 1 && row.achievement_category == before.achievement_category && row.achievement_category_num == before.achievement_category_num;
}
