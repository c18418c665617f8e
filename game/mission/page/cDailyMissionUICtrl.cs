/*
 * Joins the parts of the page: SlidingList moves the rows in and out and is served every frame,
 * while AchievementInsertion brings the next step of a series. Init stores the category, tab and
 * event id that InitCategory and InitBanner read, so it comes before them. UpdateList fills
 * m_Entries, and the rows, the empty notice and the button for receiving everything all follow
 * from that list. Click callbacks reach a row only when it is filled, so they have to be set
 * before the list is.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// The missions page on the screen: categories, the banner that chooses a list,
/// its rows, and the button that receives all of it. It decides nothing: its scene asks.
/// </summary>
public sealed partial class cDailyMissionUICtrl : Component, ISlidingList, IInfiniteScrollSetup
{
    [Wired] Node m_HeaderRectTransform = null!;
    [Wired] Animator m_ThisAnimator = null!;
    /// <summary>Of the list alone, which fades when all of it was received.</summary>
    [Wired] CanvasGroup m_CanvasGroup = null!;
    [Wired(Optional = true)] float m_FadeTime = 0.5f;
    [Wired] InfiniteScroll m_DailyMissionContentInfiniteScroll = null!;
    [Wired] ScrollView m_DailyMissionContentScrollRect = null!;
    [Wired] Node m_NoMissionGO = null!;
    /// <summary>Under the tabs, where rows leave.</summary>
    [Wired] Node m_ScrollAlphaTop = null!;
    [Wired] Text m_NoMissionGOText = null!;
    [Wired] ButtonCtrl m_ReceiveAllMissionButton = null!;
    [Wired] DailyMissionCategoryTabCtrl m_DailyMissionCategoryTabCtrl = null!;
    [Wired] MissionBannerDropDownCtrl m_MissionBannerDropdownCtrl = null!;
    /// <summary>Brings the next achievement of a series.</summary>
    [Wired] cDailyMissionContentCtrl m_InsertObject = null!;
    [Wired(Optional = true)] Vector3 m_SlideSpeed = new(0f, -5f, 0f), m_InsertSpeed = new(-1.5f, 0f, 0f);

    SlidingList m_Sliding = null!;
    AchievementInsertion insertion = null!;
    bool isCreated;
    MissionCategory m_MissionCategory;
    /// <summary>
    /// Only handed on to the banners, which need it to find the start banner among those of events.
    /// </summary>
    string m_EventMissionId = "";
    Action<cDailyMissionContentCtrl>? m_OnStartButtonClickCallback, m_OnInfoButtonClickCallback;

    public Node HeaderRectTransform => m_HeaderRectTransform;
    public ButtonCtrl ReceiveAllMissionButton => m_ReceiveAllMissionButton;
    public MissionBannerDropDownCtrl Banners => m_MissionBannerDropdownCtrl;
    public eDailyMission_TabCategory CurrentTabCategory { get; private set; }

    protected override void Awake()
    {
        m_Sliding = new(m_ThisAnimator, m_DailyMissionContentInfiniteScroll, m_DailyMissionContentScrollRect, SetSlideContents);
        insertion = new(this, m_InsertObject, m_DailyMissionContentScrollRect, m_SlideSpeed, m_InsertSpeed);
        m_ReceiveAllMissionButton.SetTitle(text_mast_Proxy.Get_string("DAILY_MISSION_RECEIVE_ALL_PAGE"));
        m_NoMissionGOText.Value = text_mast_Proxy.Get_string("DAILY_MISSION_SEARCH_NOTHING");
    }

    protected override void Update() => m_Sliding.Serve();

    public void Init(MissionCategory initMissionCategory, eDailyMission_TabCategory initCategory, string eventMissionId)
    {
        (m_MissionCategory, CurrentTabCategory, m_EventMissionId) = (initMissionCategory, initCategory, eventMissionId);
        // Init can be called again to choose another start; the values above are replaced, but the
        // scroll is set up only once.
        if (isCreated)
            return;
        isCreated = true;
        // Starts with no rows. ShowEntries gives the real number later.
        m_DailyMissionContentInfiniteScroll.InitForLimited(this, m_DailyMissionContentScrollRect, 0);
    }

    public void SetTabCurrency(eDailyMission_TabCategory currentTab)
    {
        // Notes the tab and logs the view. The rows don't change until UpdateList is called.
        CurrentTabCategory = currentTab;
        SA.m_HadoopLogManager.Add("DAILY_MISSION_VIEW", "category_id", ((int)currentTab).ToString(CultureInfo.InvariantCulture));
    }

    public void InitCategory(Func<MissionCategory, bool> callback)
    {
        m_DailyMissionCategoryTabCtrl.Init(m_MissionCategory, callback);
        // The marks belong to the tabs, so they are set once the tabs have been given their
        // category.
        InitNewIcons();
    }

    public void InitBanner(Action callback)
    {
        m_MissionBannerDropdownCtrl.Init(m_MissionCategory, CurrentTabCategory, m_EventMissionId);
        m_MissionBannerDropdownCtrl.SetOptionClickCallBack(callback);
    }

    /// <summary>The categories in which something waits.</summary>
    public void InitNewIcons()
    {
        // A finished event mission marks its own category. The daily category is also marked by a
        // finished daily mission or plain achievement, as neither of these belongs to an event
        // list.
        foreach (var category in Enum.GetValues<MissionCategory>())
            m_DailyMissionCategoryTabCtrl.SetShowFlowerMark(category, ExistsClearEventMission(category)
                || category == MissionCategory.DAILY && (SVO.dailyMission_list.IsClearMission() || SVO.achievement_list.IsCleardMission()));
    }

    /// <summary>
    /// Lists under the ALL tab are left out, so a category whose only finished missions stand there
    /// counts as having none.
    /// </summary>
    public static bool ExistsClearEventMission(MissionCategory missionCategory) =>
        SVO.event_achievement_list.Exists(list => list.mission_category == missionCategory
            && list.tab_category != eDailyMission_TabCategory.ALL && list.GetShowMissionClearCount() > 0);

    /// <summary>After whatever changes what can be received.</summary>
    public void SetClearedDisplay()
    {
        InitNewIcons();
        // Works from m_Entries, so call it after the entries change. One receivable entry is
        // enough, and an empty list switches the button off.
        SetReceiveAllMissionButtonEnable(m_Entries.Exists(static entry => entry.IsReceivable));
    }

    public void SetReceiveAllMissionButtonEnable(bool enable)
    {
        m_ReceiveAllMissionButton.SetInteractive(enable);
        m_ReceiveAllMissionButton.SetTextColor(enable ? OutGameConst.ValidCollectivelyReceiveColorText : OutGameConst.InvalidCollectivelyReceiveColorText);
        m_ReceiveAllMissionButton.SetColor(enable ? OutGameConst.InvalidCollectivelyReceiveImageColor : OutGameConst.ValidCollectivelyReceiveImageColor);
    }

    public void SetOnStartButtonClickCallback(Action<cDailyMissionContentCtrl>? callback) => m_OnStartButtonClickCallback = callback;
    public void SetOnInfoButtonClickCallback(Action<cDailyMissionContentCtrl>? callback) => m_OnInfoButtonClickCallback = callback;

    public void OpenReq() => m_Sliding.OpenRq();
    public void RightOpenReq() => m_Sliding.RightOpenRq();
    public void CloseReq() => m_Sliding.CloseRq();
    public void RightCloseReq() => m_Sliding.RightCloseRq(isRowByRow: false);
    public void SetTime(float iTime) => m_Sliding.SetTime(iTime);
    public bool IsCompleteSlide() => m_Sliding.IsComplete;
    public bool IsOpen() => m_Sliding.IsOpen;
    /// <summary>
    /// The rows can leave by either side, and both count as closed.
    /// </summary>
    public bool IsClose() => m_Sliding.IsClose || m_Sliding.IsRightClose;

    /// <summary>
    /// Returns at once. The caller asks IsFadeOut until the list is gone, and the list stays
    /// invisible until ChangeImmediatelyScrollFadeIn brings it back.
    /// </summary>
    public void StartScrollFadeOut() => Tweens.Fade(m_CanvasGroup.Node, 0f, m_FadeTime, Ease.Linear);
    public bool IsFadeOut() => m_CanvasGroup.Alpha <= 0f;

    public void ChangeImmediatelyScrollFadeIn()
    {
        // The fade is stopped first; one still running would pull the alpha down again after it
        // was set.
        Tweens.Stop(m_CanvasGroup.Node);
        m_CanvasGroup.Alpha = 1f;
    }

    /// <summary>Rows that move can't be hit.</summary>
    public void UpdateButtonsInteractivity()
    {
        // The counterpart of the lock in SetSlideContents. Passing true only allows what the row's
        // own state allows, so a received mission stays off, and a row without an id gets false.
        foreach (var row in m_ContentControllers)
            row.SetButtonInteractivity(!row.m_ID.IsNullOrNullStringOrEmpty());
    }

    void SetSlideContents()
    {
        // Gives the sliding list the part of each row that it moves.
        m_Sliding.NameRows(static row => row.Get<cDailyMissionContentCtrl>()!.SlideContentCtrl);
        // The lock lasts until UpdateButtonsInteractivity is called. It doesn't touch the state
        // the row remembers.
        foreach (var row in m_ContentControllers)
            row.SetButtonInteractivity(false);
    }
}
