using System.Collections;

namespace Tomoshibi;

/// <summary>The events that run, each with a banner that the server names.</summary>
public sealed class QuestEventListCtrl : QuestBaseListCtrl, IInfiniteScrollSetup
{
    static readonly List<string> EVENT_CATEGORY_TYPES =
    [
        OutGameConst.EVENT_TYPE_SCENARIO_EVENT, OutGameConst.EVENT_TYPE_CHARA_EVENT, OutGameConst.EVENT_TYPE_MARATHON_EVENT, OutGameConst.EVENT_TYPE_HIGHLEVEL_EVENT,
        OutGameConst.EVENT_TYPE_LEVELUP_EVENT, OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT, OutGameConst.EVENT_TYPE_SPECIAL, OutGameConst.EVENT_TYPE_CHALLENGE_EVENT,
        OutGameConst.EVENT_TYPE_GUEST, OutGameConst.EVENT_TYPE_EXP_TRAINING_EVENT, OutGameConst.EVENT_TYPE_PVP, OutGameConst.EVENT_TYPE_PVP2,
    ];
    static readonly List<string> MULTIPLAYER_CATEGORY_TYPES = [OutGameConst.EVENT_TYPE_COOP];
    static readonly List<string> TRAINING_CATEGORY_TYPES = [OutGameConst.EVENT_TYPE_ACCESSORY_TRIAL_EVENT, OutGameConst.EVENT_TYPE_TRAINING];

    [Wired] QuestTabCtrl m_QuestTabCtrl = null!;
    [Wired(Optional = true)] float SCROLL_OFFSET_MAX_DEFAULT = -100f, SCROLL_OFFSET_MAX_WITH_TAB = -110f, SCROLL_OFFSET_MIN_DEFAULT, SCROLL_OFFSET_MIN_WITH_TAB = 60f;
    ServerPictures banners = null!;
    Action? m_OnEventBannerClickCallback;
    List<EventChapterListVO> m_EventListVO = [];
    int m_Category, m_SubCategory;

    public bool m_IsLoadCompletedWebImage { get; set; }
    /// <summary>Banners that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList => banners.Errors;
    /// <summary>The first chapter of the event tapped last.</summary>
    public QuestListVO? m_SelectQuestListVO { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        banners = new("Server_Asset/Event/Chapter", m_NonSprite);
    }

    /// <summary>Fetches the banners that are missing.</summary>
    public void Init()
    {
        if (!m_IsCreateList)
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
        m_IsCreateList = true;
        m_IsLoadCompletedWebImage = false;
        banners.Errors.Clear();
        StartRoutine(LoadBanners());
    }

    IEnumerator LoadBanners()
    {
        yield return StartRoutine(banners.Load(SVO.event_chapters.Select(static entry => (entry.event_id, entry.chapter_image_url))));
        m_IsLoadCompletedWebImage = true;
    }

    public void InitTab(Action<int> onClickTabCallback)
    {
        if (SVO.m_SelectEventTabSubCategory == (int)QuestTabCtrl.SubCategory.RETURNING_EVENT && !OutGameUtility.IsExistsReturningEvent())
            SVO.m_SelectEventTabSubCategory = (int)QuestTabCtrl.SubCategory.EVENT;
        m_QuestTabCtrl.Init(OutGameConst.CHAPTER_CATEGORY_EVENT, SVO.m_SelectEventTabSubCategory, onClickTabCallback);
    }

    public void SetOnEventBannerClickCallback(Action callback) => m_OnEventBannerClickCallback = callback;
    public void OnChangeSelectedTab(int index) => m_QuestTabCtrl.ChangeSelectedTab(index);

    /// <param name="subCategory">The tab; only the category of events has any.</param>
    public void UpdateEventList(int category, int subCategory)
    {
        if (TypesOf(category) is null)
            return;
        (m_Category, m_SubCategory) = (category, subCategory);
        var existTab = category == OutGameConst.CHAPTER_CATEGORY_EVENT;
        m_Sliding.SetOffsets(existTab ? SCROLL_OFFSET_MIN_WITH_TAB : SCROLL_OFFSET_MIN_DEFAULT, existTab ? SCROLL_OFFSET_MAX_WITH_TAB : SCROLL_OFFSET_MAX_DEFAULT);
        m_QuestTabCtrl.Node.Active = existTab;
        m_EventListVO = Listed();
        ShowRows(this, m_EventListVO.Count);
    }

    static List<string>? TypesOf(int category) => category switch
    {
        OutGameConst.CHAPTER_CATEGORY_EVENT => EVENT_CATEGORY_TYPES,
        OutGameConst.CHAPTER_CATEGORY_COOP => MULTIPLAYER_CATEGORY_TYPES,
        OutGameConst.CHAPTER_CATEGORY_TRAINING => TRAINING_CATEGORY_TYPES,
        _ => null,
    };

    /// <summary>What belongs into the list now, the latest event first.</summary>
    List<EventChapterListVO> Listed() =>
    [
        .. SVO.event_chapters.Where(entry => TypesOf(m_Category)?.Contains(entry.event_type) == true && entry.IsInEventTime()
            && (m_Category != OutGameConst.CHAPTER_CATEGORY_EVENT || event_control_mast_Proxy.GetEventControlMastFromEventId(entry.event_id)?.sub_category == m_SubCategory))
            .OrderByDescending(static entry => IdNumber.Of(entry.event_id, letters: 2)),
    ];

    /// <summary>An event has begun or ended since the list was filled.</summary>
    public bool IsNeedRefresh() => !Listed().Select(static entry => entry.event_id).SequenceEqual(m_EventListVO.Select(static entry => entry.event_id));

    public void UpdateViewedEventIds(int selectedCategoryID, List<string> viewedEventIds)
    {
        if (selectedCategoryID == OutGameConst.CHAPTER_CATEGORY_EVENT)
            m_QuestTabCtrl.UpdateFlowerMark(EVENT_CATEGORY_TYPES, viewedEventIds);
    }

    /// <summary>The story's when no list has such events.</summary>
    public static int GetCategoryByEventType(string eventType) =>
        Enumerable.Range(OutGameConst.CHAPTER_CATEGORY_EVENT, 3).FirstOrDefault(category => TypesOf(category)!.Contains(eventType));

    public override void CloseRq(bool moveTab)
    {
        MoveWithFrame(m_QuestTabCtrl.Node, moveTab);
        base.CloseRq(moveTab);
    }

    protected override void SetSlideContents() => m_Sliding.NameRows(static row => row.Get<QuestEventCtrl>()!.GetSlideContent());

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        if (m_EventListVO.Count == 0)
            return;
        var row = obj.Get<QuestEventCtrl>()!;
        var entry = m_EventListVO.ElementAtOrDefault(itemIndex);
        if (entry is null)
            row.GetSlideContent().SetForceFinish();
        obj.Active = entry is not null;
        if (entry is not null)
            row.Set(itemIndex, entry, banners[entry.event_id], OnEventBannerClickCallback);
    }

    void OnEventBannerClickCallback(int index, QuestListVO questListVO)
    {
        m_SelectQuestListVO = questListVO;
        m_OnEventBannerClickCallback?.Invoke();
    }
}
