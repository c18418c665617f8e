/*
 * Init builds one banner per mission list and starts Load, which fetches the pictures and then
 * sets up the endless strip and its arrows. From then on Update turns the position of the selector
 * into m_CurrentIndex, and the two Current properties read their answers from the banner at that
 * index. They need a filled list, so Init has to run before either is read. IsLoadCompleted tells
 * when the strip itself can be used.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>The lists of missions as a strip of banners without end, instead of a list that opens.</summary>
public sealed class cDailyMissionBannerScrollerCtrl : Component, IInfiniteScrollSetup
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] ButtonCtrl m_ArrowLeftButton = null!, m_ArrowRightButton = null!;
    [Wired] Sprite m_NonSprite = null!;

    readonly List<MissionBannerData> banners = [];
    ServerPictures pictures = null!;
    Action? m_BeginDrag;
    int m_CurrentIndex;
    bool wasDragging;

    public bool IsLoadCompleted { get; private set; }
    public eDailyMission_TabCategory CurrentTabCategory => banners[m_CurrentIndex].category;
    public string CurrentEventAchievementControlId => banners[m_CurrentIndex].eventAchievementControlId;

    protected override void Awake() => pictures = new(MissionBannerDropDownCtrl.PictureFolder, m_NonSprite);

    public void SetBeginBannerDragCallback(Action? callback) => m_BeginDrag = callback;

    /// <param name="initEventMissionId">For the missions of an event, which.</param>
    public void Init(eDailyMission_TabCategory initCategory, string initEventMissionId)
    {
        // Until Load has run to its end again, Update leaves m_CurrentIndex alone, so the start
        // index chosen below is still there when the selector is given it.
        IsLoadCompleted = false;
        banners.Clear();
        banners.Add(new(null, eDailyMission_TabCategory.DAILY_MISSION, MissionCategory.DAILY));
        banners.Add(new(SVO.achievement_list, eDailyMission_TabCategory.ACHIEVEMENT, MissionCategory.DAILY));
        banners.AddRange(SVO.event_achievement_list.Select(static list =>
            new MissionBannerData(list, eDailyMission_TabCategory.EVENT_MISSION, list.mission_category)));
        // All event banners share one category, so for them the id has to match too. The daily
        // banner is at 0, the achievements at 1, and events follow from 2.
        if (banners.FindIndex(banner => banner.category == initCategory
            && (initCategory != eDailyMission_TabCategory.EVENT_MISSION || banner.eventAchievementControlId == initEventMissionId)) is >= 0 and var index)
            m_CurrentIndex = index;
        StartRoutine(Load());
    }

    public void OnPostSetupItems()
    {
        m_InfiniteScroll.onUpdateItem = OnUpdateItem;
        m_ScrollRect.Movement = banners.Count < 2 ? ScrollMovement.Elastic : ScrollMovement.Unrestricted;
    }

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        obj.Active = banners.Count > 1 || itemIndex == 0;
        // PageOf brings the item's index in the strip into the range of the banner list.
        obj.Get<cDailyMissionBannerCtrl>()!.BannerImage.Sprite = pictures[banners[ScrollSelector.PageOf(itemIndex, banners.Count)].PictureId];
    }

    protected override void Update()
    {
        if (!IsLoadCompleted || banners.Count < 2)
            return;
        // Compared with the frame before, so the callback runs once per drag and not on each frame
        // of it.
        if (m_ScrollSelector.IsDragging && !wasDragging)
            m_BeginDrag?.Invoke();
        wasDragging = m_ScrollSelector.IsDragging;
        m_CurrentIndex = ScrollSelector.PageOf(m_ScrollSelector.m_CurrentHorizontalIndex, banners.Count);
    }

    IEnumerator Load()
    {
        // Pictures come before the strip is set up, because OnUpdateItem looks them up for each
        // item. Banners without an address are not requested.
        yield return pictures.Load(banners.Where(static banner => banner.imageUrl.Length > 0).Select(static banner => (banner.PictureId, banner.imageUrl)));
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, banners.Count);
        m_ScrollSelector.InitWithInfiniteScroll(banners.Count, 1, m_ArrowLeftButton, m_ArrowRightButton, m_CurrentIndex, 0);
        m_ArrowLeftButton.SetOnPointerClickCallback(() => m_ScrollSelector.OnHorizontalPrev(false));
        m_ArrowRightButton.SetOnPointerClickCallback(() => m_ScrollSelector.OnHorizontalNext(false));
        IsLoadCompleted = true;
    }
}
