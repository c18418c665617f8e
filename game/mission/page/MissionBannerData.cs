namespace Tomoshibi;

/// <summary>A list of missions that can be chosen, and the banner that stands for it.</summary>
public sealed class MissionBannerData(AchievementListVO? list, eDailyMission_TabCategory category, MissionCategory missionCategory)
{
    const string DAILY_MISSION_BANNER_NAME = "mission_daily", ACHIEVEMENT_BANNER_NAME = "mission_achievement";

    public eDailyMission_TabCategory category { get; } = category;
    public MissionCategory missionCategory { get; } = missionCategory;
    /// <summary>Empty for what belongs to no event.</summary>
    public string eventAchievementControlId { get; } = category == eDailyMission_TabCategory.EVENT_MISSION ? list?.event_achievement_control_id ?? "" : "";
    public string imageUrl { get; } = list?.banner_image_url ?? SVO.dailyMission_list.banner_image_url;
    public Sprite? sprite { get; set; }
    /// <summary>Names its picture among those of the server.</summary>
    public string PictureId => category switch
    {
        eDailyMission_TabCategory.DAILY_MISSION => DAILY_MISSION_BANNER_NAME,
        eDailyMission_TabCategory.ACHIEVEMENT => ACHIEVEMENT_BANNER_NAME,
        _ => eventAchievementControlId,
    };

    public bool Is(MissionCategory mission, eDailyMission_TabCategory tab, string eventId) =>
        missionCategory == mission && category == tab && eventAchievementControlId == eventId;
}
