/*
 * Keeps the list of mission banners and which one is chosen. Init rebuilds the banners from SVO,
 * settles the choice and starts a routine that loads the pictures; the drop-down is set once they
 * are there. The choice is made of category, tab and event id together, and the base class reads
 * it through Current and Choices. SetMissionCategory changes all three from outside, while Take
 * changes only tab and event id when a banner is picked. The static counts work from SVO alone and
 * need no instance.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Chooses which list of missions is shown: the banner of the present one, which moves up and opens the others of its category.</summary>
public sealed class MissionBannerDropDownCtrl : BannerDropDownCtrl<MissionBannerData>
{
    public const string PictureFolder = "Server_Asset/Mission/Banner";

    /// <summary>For all missions of a category, by its number.</summary>
    [Wired] Sprite[] m_AllBannerSprire = [];

    readonly List<MissionBannerData> m_MissionBannerData = [];
    ServerPictures pictures = null!;
    Action? m_OptionClickAction;

    /// <summary>
    /// False from Init until the sprites are assigned and the drop-down is set.
    /// </summary>
    public bool IsLoadCompleted { get; private set; }
    /// <summary>Addresses that gave no picture; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList => pictures.Errors;
    /// <summary>
    /// Together with the next two this names the choice. They must change together, since Current
    /// finds a banner only if all three match.
    /// </summary>
    public MissionCategory CurrentMissionCategory { get; private set; }
    public eDailyMission_TabCategory CurrentTabCategory { get; private set; } = eDailyMission_TabCategory.ALL;
    public string CurrentEventAchiveCtrlID { get; private set; } = "";

    /// <summary>
    /// Only the present category is offered, which is why Take can leave the category as it is.
    /// </summary>
    protected override IEnumerable<MissionBannerData> Choices => m_MissionBannerData.Where(banner => banner.missionCategory == CurrentMissionCategory);
    protected override MissionBannerData? Current =>
        m_MissionBannerData.Find(banner => banner.Is(CurrentMissionCategory, CurrentTabCategory, CurrentEventAchiveCtrlID));
    protected override Sprite? PictureOf(MissionBannerData banner) => banner.sprite;
    /// <summary>
    /// An event whose list is gone counts as 0.
    /// </summary>
    protected override int CountOf(MissionBannerData banner) =>
        GetCleardMissionCount(banner.missionCategory, banner.category, banner.eventAchievementControlId);

    protected override void Awake()
    {
        base.Awake();
        // Init and ErrorUrlList use this object, so Awake must have run before either.
        pictures = new(PictureFolder, m_NonSprite);
        m_SelectText.Value = text_mast_Proxy.Get_string("DAILY_MISSION_SELECT_TEXT");
    }

    /// <summary>Without a list of that kind, all missions of the first category are shown.</summary>
    public void Init(MissionCategory initMissionCate, eDailyMission_TabCategory initTabCate, string initEventAchiveCtrlID)
    {
        IsLoadCompleted = false;
        ErrorUrlList.Clear();
        CreateBannerData();
        if (m_MissionBannerData.Exists(banner => banner.Is(initMissionCate, initTabCate, initEventAchiveCtrlID)))
            (CurrentMissionCategory, CurrentTabCategory, CurrentEventAchiveCtrlID) = (initMissionCate, initTabCate, initEventAchiveCtrlID);
        else
            (CurrentMissionCategory, CurrentTabCategory, CurrentEventAchiveCtrlID) = (MissionCategory.DAILY, eDailyMission_TabCategory.ALL, "");
        OnCompleteCancelMove();
        StartRoutine(LoadBannerForWeb());
    }

    public void SetOptionClickCallBack(Action? callBack) => m_OptionClickAction = callBack;

    /// <summary>
    /// Unlike Init, this keeps the category when the wanted list is missing and falls back to all
    /// of its missions. The three values are set first because Current reads them for the check.
    /// </summary>
    public void SetMissionCategory(MissionCategory missionCate, eDailyMission_TabCategory tabCate, string eventID)
    {
        (CurrentMissionCategory, CurrentTabCategory, CurrentEventAchiveCtrlID) = (missionCate, tabCate, eventID);
        // The event may have ended since it was shown.
        if (Current is null)
            (CurrentTabCategory, CurrentEventAchiveCtrlID) = (eDailyMission_TabCategory.ALL, "");
        UpdateClearedMissionCount();
        SetDropDown();
    }

    public void UpdateClearedMissionCount() => ShowCount();

    /// <summary>What can be received of a list, as it is shown.</summary>
    public static int GetCleardMissionCount(MissionCategory missionCategory, eDailyMission_TabCategory tabCategory, string eventID) => tabCategory switch
    {
        eDailyMission_TabCategory.DAILY_MISSION => SVO.dailyMission_list.GetClearedCount(),
        eDailyMission_TabCategory.ACHIEVEMENT => SVO.achievement_list.GetShowMissionClearCount(),
        eDailyMission_TabCategory.EVENT_MISSION =>
            SVO.event_achievement_list.Find(list => list.event_achievement_control_id == eventID)?.GetShowMissionClearCount() ?? 0,
        eDailyMission_TabCategory.ALL => GetCleardALLMissionCount(missionCategory),
        _ => 0,
    };

    /// <summary>
    /// Daily missions and achievements belong to the first category only. With 2 daily, 3
    /// achievements and 1 in a daily event, that category gives 6; another category counts just its
    /// own event lists. Lists whose tab is ALL are left out of the sum.
    /// </summary>
    public static int GetCleardALLMissionCount(MissionCategory missionCategory) =>
        (missionCategory == MissionCategory.DAILY ? SVO.dailyMission_list.GetClearedCount() + SVO.achievement_list.GetShowMissionClearCount() : 0)
        + SVO.event_achievement_list.Where(list => list.mission_category == missionCategory && list.tab_category != eDailyMission_TabCategory.ALL)
            .Sum(static list => list.GetShowMissionClearCount());

    void CreateBannerData()
    {
        m_MissionBannerData.Clear();
        // Splits the lists in two; a side without any gives an empty sequence. The order of adding
        // is the order in which Choices yields them: the banner for all, daily missions,
        // achievements, then the rest.
        var all = SVO.event_achievement_list.ToLookup(static list => list.tab_category == eDailyMission_TabCategory.ALL);
        m_MissionBannerData.AddRange(all[true].Select(Banner));
        m_MissionBannerData.Add(new(null, eDailyMission_TabCategory.DAILY_MISSION, MissionCategory.DAILY));
        m_MissionBannerData.Add(new(SVO.achievement_list, eDailyMission_TabCategory.ACHIEVEMENT, MissionCategory.DAILY));
        m_MissionBannerData.AddRange(all[false].Select(Banner));

        static MissionBannerData Banner(AchievementListVO list) => new(list, list.tab_category, list.mission_category);
    }

    IEnumerator LoadBannerForWeb()
    {
        // Banners without an address are not asked for. The routine waits here, so sprites are
        // assigned only after loading ends.
        yield return pictures.Load(m_MissionBannerData.Where(static banner => banner.imageUrl.Length > 0)
            .Select(static banner => (banner.PictureId, banner.imageUrl)));
        // A banner for all missions takes its wired sprite by category number, or the substitute
        // if that place is missing or empty. The others are looked up by the same PictureId they
        // were loaded under.
        foreach (var banner in m_MissionBannerData)
            banner.sprite = banner.category == eDailyMission_TabCategory.ALL
                ? m_AllBannerSprire.ElementAtOrDefault((int)banner.missionCategory) ?? m_NonSprite
                : pictures[banner.PictureId];
        SetDropDown();
        IsLoadCompleted = true;
    }

    protected override void Take(MissionBannerData banner)
    {
        (CurrentTabCategory, CurrentEventAchiveCtrlID) = (banner.category, banner.eventAchievementControlId);
        // Called after the new choice is stored, so the callback can read it from the properties.
        m_OptionClickAction?.Invoke();
    }
}
