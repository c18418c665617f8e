using System.Collections;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Chooses which list of missions is shown: the banner of the present one, which moves up and opens the others of its category.</summary>
public sealed class MissionBannerDropDownCtrl : Component
{
    const string DAILY_MISSION_BANNER_NAME = "mission_daily", ACHIEVEMENT_BANNER_NAME = "mission_achievement", PictureFolder = "Server_Asset/Mission/Banner";
    const float dropdownMaxYPosition = 171.5f, BannerHeight = 84f, MoveTime = 0.1f;

    [Wired] PravostDropDown m_Dropdown = null!;
    /// <summary>How much of the present list can be received.</summary>
    [Wired] NewCtrl m_NewCtrl = null!;
    [Wired] Node m_MissionSelect = null!;
    [Wired] Text m_MissionSlectText = null!;
    /// <summary>For all missions of a category, by its number.</summary>
    [Wired] Sprite[] m_AllBannerSprire = [];
    [Wired] Sprite m_NonSprite = null!;
    /// <summary>Stands for the caption while it moves back.</summary>
    [Wired] Image m_Image = null!;
    [Wired] Node m_ClickLockImage = null!;

    readonly List<MissionBannerData> m_MissionBannerData = [];
    ServerPictures pictures = null!;
    Vector3 m_DropdownDefultPosition;
    float m_DropdownMoveYPosition = dropdownMaxYPosition;
    Action? m_OptionClickAction;

    public bool IsLoadCompleted { get; private set; }
    /// <summary>Addresses that gave no picture; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList => pictures.Errors;
    public MissionCategory CurrentMissionCategory { get; private set; }
    public eDailyMission_TabCategory CurrentTabCategory { get; private set; } = eDailyMission_TabCategory.ALL;
    public string CurrentEventAchiveCtrlID { get; private set; } = "";
    /// <summary>While something else is under way, a tap does nothing.</summary>
    public Func<bool>? MayOpen { get; set; }
    /// <summary>The list is open or on its way.</summary>
    public bool IsBusy => m_Dropdown.IsOpen || m_ClickLockImage.Active;

    IEnumerable<MissionBannerData> Choices => m_MissionBannerData.Where(banner => banner.missionCategory == CurrentMissionCategory);
    MissionBannerData? Current => m_MissionBannerData.Find(banner => banner.Is(CurrentMissionCategory, CurrentTabCategory, CurrentEventAchiveCtrlID));

    protected override void Awake()
    {
        pictures = new(PictureFolder, m_NonSprite);
        m_DropdownDefultPosition = m_Dropdown.Node.LocalPosition;
        m_Dropdown.OnPointerClickEvent = _ => DropDownOnClick();
        // "Back" does it, which also comes when nothing is selected.
        m_Dropdown.OnCancelEvent = static () => { };
        m_MissionSlectText.Value = text_mast_Proxy.Get_string("DAILY_MISSION_SELECT_TEXT");
    }

    protected override void OnDestroy() => SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Cancel);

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
        m_MissionSelect.Active = true;
        m_ClickLockImage.Active = m_Image.Node.Active = false;
        UpdateClearedMissionCount();
        StartRoutine(LoadBannerForWeb());
    }

    public void SetOptionClickCallBack(Action? callBack) => m_OptionClickAction = callBack;

    public void SetMissionCategory(MissionCategory missionCate, eDailyMission_TabCategory tabCate, string eventID)
    {
        (CurrentMissionCategory, CurrentTabCategory, CurrentEventAchiveCtrlID) = (missionCate, tabCate, eventID);
        UpdateClearedMissionCount();
        SetDropDown();
    }

    public void UpdateClearedMissionCount() => m_NewCtrl.Set(GetCleardMissionCount(CurrentMissionCategory, CurrentTabCategory, CurrentEventAchiveCtrlID));

    /// <summary>What can be received of a list, as it is shown.</summary>
    public static int GetCleardMissionCount(MissionCategory missionCategory, eDailyMission_TabCategory tabCategory, string eventID) => tabCategory switch
    {
        eDailyMission_TabCategory.DAILY_MISSION => SVO.dailyMission_list.GetClearedCount(),
        eDailyMission_TabCategory.ACHIEVEMENT => SVO.achievement_list.GetShowMissionClearCount(),
        eDailyMission_TabCategory.EVENT_MISSION => SVO.event_achievement_list.Find(list => list.event_achievement_control_id == eventID)?.GetShowMissionClearCount() ?? 0,
        eDailyMission_TabCategory.ALL => GetCleardALLMissionCount(missionCategory),
        _ => 0,
    };

    public static int GetCleardALLMissionCount(MissionCategory missionCategory) =>
        (missionCategory == MissionCategory.DAILY ? SVO.dailyMission_list.GetClearedCount() + SVO.achievement_list.GetShowMissionClearCount() : 0)
        + SVO.event_achievement_list.Where(list => list.mission_category == missionCategory && list.tab_category != eDailyMission_TabCategory.ALL).Sum(static list => list.GetShowMissionClearCount());

    void CreateBannerData()
    {
        m_MissionBannerData.Clear();
        var all = SVO.event_achievement_list.ToLookup(static list => list.tab_category == eDailyMission_TabCategory.ALL);
        m_MissionBannerData.AddRange(all[true].Select(Banner));
        m_MissionBannerData.Add(new(null, eDailyMission_TabCategory.DAILY_MISSION, MissionCategory.DAILY));
        m_MissionBannerData.Add(new(SVO.achievement_list, eDailyMission_TabCategory.ACHIEVEMENT, MissionCategory.DAILY));
        m_MissionBannerData.AddRange(all[false].Select(Banner));

        static MissionBannerData Banner(AchievementListVO list) => new(list, list.tab_category, list.mission_category);
    }

    IEnumerator LoadBannerForWeb()
    {
        yield return pictures.Load(m_MissionBannerData.Where(static banner => banner.imageUrl.Length > 0).Select(static banner => (IdOf(banner), banner.imageUrl)));
        foreach (var banner in m_MissionBannerData)
            banner.sprite = banner.category == eDailyMission_TabCategory.ALL ? m_AllBannerSprire.ElementAtOrDefault((int)banner.missionCategory) ?? m_NonSprite : pictures[IdOf(banner)];
        SetDropDown();
        IsLoadCompleted = true;
    }

    static string IdOf(MissionBannerData banner) => banner.category switch
    {
        eDailyMission_TabCategory.DAILY_MISSION => DAILY_MISSION_BANNER_NAME,
        eDailyMission_TabCategory.ACHIEVEMENT => ACHIEVEMENT_BANNER_NAME,
        _ => banner.eventAchievementControlId,
    };

    void SetDropDown()
    {
        var choices = Choices.ToList();
        m_Dropdown.Options = choices.ConvertAll(static banner => new DropdownOption { Picture = banner.sprite });
        m_Dropdown.Value = Math.Max(choices.FindIndex(banner => ReferenceEquals(banner, Current)), 0);
        m_Dropdown.ShowValue();
        m_DropdownMoveYPosition = Math.Min(m_DropdownDefultPosition.Y + choices.Count * BannerHeight, dropdownMaxYPosition);
    }

    /// <summary>It moves up to make room for the list below itself.</summary>
    void DropDownOnClick()
    {
        if (IsBusy || !IsLoadCompleted || MayOpen?.Invoke() == false)
            return;
        m_ClickLockImage.Active = true;
        m_MissionSelect.Active = false;
        m_NewCtrl.Node.Active = false;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(Cancel);
        Tweens.Move(m_Dropdown.Node, m_DropdownDefultPosition with { Y = m_DropdownMoveYPosition }, MoveTime, ended: OnCompleteMove);
    }

    void OnCompleteMove()
    {
        m_ClickLockImage.Active = false;
        m_Dropdown.Show();
        foreach (var (row, banner) in m_Dropdown.GetItems().Where(static row => row.Active).Zip(Choices))
        {
            var data = row.Get<PravostDropDownData>()!;
            (data.Category, data.EventID) = ((int)banner.category, banner.eventAchievementControlId);
            data.SetCount(GetCleardMissionCount(banner.missionCategory, banner.category, banner.eventAchievementControlId));
            row.Get<Toggle>()!.ValueChanged += _ => Choose(banner);
        }
        m_Dropdown.GetBlockerObject()!.Get<Button>()!.Clicked = Cancel;
    }

    void Choose(MissionBannerData banner)
    {
        var isSame = ReferenceEquals(banner, Current);
        DropDownOnClose();
        SA.m_SoundManagerCtrl.PlayCommonSE(isSame ? COMMON_SE_CANCEL : COMMON_SE_OK);
        (CurrentTabCategory, CurrentEventAchiveCtrlID) = (banner.category, banner.eventAchievementControlId);
        m_OptionClickAction?.Invoke();
    }

    void Cancel()
    {
        if (m_ClickLockImage.Active)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        DropDownOnClose();
    }

    void DropDownOnClose()
    {
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Cancel);
        m_ClickLockImage.Active = true;
        m_Dropdown.Hide();
        m_Image.Sprite = Current?.sprite ?? m_NonSprite;
        m_Image.Node.Active = true;
        Tweens.Move(m_Dropdown.Node, m_DropdownDefultPosition, MoveTime, ended: OnCompleteCancelMove);
    }

    void OnCompleteCancelMove()
    {
        m_ClickLockImage.Active = m_Image.Node.Active = false;
        m_MissionSelect.Active = true;
        UpdateClearedMissionCount();
    }
}
