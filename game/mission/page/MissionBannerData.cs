namespace Tomoshibi;

/// <summary>A list of missions that can be chosen, and the banner that stands for it.</summary>
public sealed class MissionBannerData(AchievementListVO? list, eDailyMission_TabCategory category, MissionCategory missionCategory)
{
    public eDailyMission_TabCategory category { get; } = category;
    public MissionCategory missionCategory { get; } = missionCategory;
    /// <summary>Empty for what belongs to no event.</summary>
    public string eventAchievementControlId { get; } = category == eDailyMission_TabCategory.EVENT_MISSION ? list?.event_achievement_control_id ?? "" : "";
    public string imageUrl { get; } = list?.banner_image_url ?? SVO.dailyMission_list.banner_image_url;
    public Sprite? sprite { get; set; }

    public bool Is(MissionCategory mission, eDailyMission_TabCategory tab, string eventId) => missionCategory == mission && category == tab && eventAchievementControlId == eventId;
}
