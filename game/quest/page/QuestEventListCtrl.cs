/*
 * Lists the running events of one category, filtered by tab where there are tabs. UpdateEventList
 * stores category and tab, collects the matching events in m_EventListVO and shows that many rows;
 * Fill then gives a row its event and banner. A tap stores the event's first chapter and then
 * calls a callback without arguments, which finds the choice in m_SelectQuestListVO. The chosen
 * tab is kept in SVO, and the callback and InitTab have to be set up separately from the list.
 */
namespace Tomoshibi;

/// <summary>The events that run, each with a banner that the server names.</summary>
public sealed class QuestEventListCtrl : QuestBannerListCtrl
{
    /// <summary>
    /// These three lists decide both what a category shows and what GetCategoryByEventType answers.
    /// A type stands in one list only; a type in none is shown nowhere and yields 0.
    /// </summary>
    static readonly List<string> EVENT_CATEGORY_TYPES =
    [
        OutGameConst.EVENT_TYPE_SCENARIO_EVENT, OutGameConst.EVENT_TYPE_CHARA_EVENT, OutGameConst.EVENT_TYPE_MARATHON_EVENT,
        OutGameConst.EVENT_TYPE_HIGHLEVEL_EVENT, OutGameConst.EVENT_TYPE_LEVELUP_EVENT, OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT,
        OutGameConst.EVENT_TYPE_SPECIAL, OutGameConst.EVENT_TYPE_CHALLENGE_EVENT, OutGameConst.EVENT_TYPE_GUEST,
        OutGameConst.EVENT_TYPE_EXP_TRAINING_EVENT, OutGameConst.EVENT_TYPE_PVP, OutGameConst.EVENT_TYPE_PVP2,
    ];
    static readonly List<string> MULTIPLAYER_CATEGORY_TYPES = [OutGameConst.EVENT_TYPE_COOP];
    static readonly List<string> TRAINING_CATEGORY_TYPES = [OutGameConst.EVENT_TYPE_ACCESSORY_TRIAL_EVENT, OutGameConst.EVENT_TYPE_TRAINING];

    [Wired(Optional = true)] float SCROLL_OFFSET_MAX_DEFAULT = -100f,
        SCROLL_OFFSET_MAX_WITH_TAB = -110f, SCROLL_OFFSET_MIN_DEFAULT, SCROLL_OFFSET_MIN_WITH_TAB = 60f;
    Action? m_OnEventBannerClickCallback;
    /// <summary>
    /// What was listed at the last fill. IsNeedRefresh collects the events afresh and compares id
    /// and end time in order, so a start, an end or a moved end time counts as a change.
    /// </summary>
    List<EventChapterListVO> m_EventListVO = [];
    int m_Category, m_SubCategory;

    /// <summary>The first chapter of the event tapped last.</summary>
    public QuestListVO? m_SelectQuestListVO { get; private set; }

    protected override string BannerFolder => "Server_Asset/Event/Chapter";
    /// <summary>
    /// Asks for the banners of all events in SVO, whatever their category or time, so changing the
    /// tab needs no other set of banners.
    /// </summary>
    protected override IEnumerable<(string Id, string Address)> Wanted => SVO.event_chapters.Select(static entry => (entry.event_id, entry.chapter_image_url));
    protected override int RowCount => m_EventListVO.Count;

    public void Init() => LoadBanners();

    public void InitTab(Action<int> onClickTabCallback)
    {
        // The remembered tab may be that of returning events when none exist any more. It is set
        // back to the ordinary one before the tabs are built from it.
        if (SVO.m_SelectEventTabSubCategory == (int)QuestTabCtrl.SubCategory.RETURNING_EVENT && !OutGameUtility.IsExistsReturningEvent())
            SVO.m_SelectEventTabSubCategory = (int)QuestTabCtrl.SubCategory.EVENT;
        m_QuestTabCtrl.Init(OutGameConst.CHAPTER_CATEGORY_EVENT, SVO.m_SelectEventTabSubCategory, onClickTabCallback);
    }

    public void SetOnEventBannerClickCallback(Action callback) => m_OnEventBannerClickCallback = callback;

    /// <param name="subCategory">The tab; only the category of events has any.</param>
    public void UpdateEventList(int category, int subCategory)
    {
        // A category without a type list leaves the rows, tabs and offsets as they were.
        if (TypesOf(category) is null)
            return;
        (m_Category, m_SubCategory) = (category, subCategory);
        var existTab = category == OutGameConst.CHAPTER_CATEGORY_EVENT;
        // The tabs need room: the offsets go from -100 and 0 to -110 and 60 unless they have been
        // wired otherwise.
        m_Sliding.SetOffsets(existTab ? SCROLL_OFFSET_MIN_WITH_TAB : SCROLL_OFFSET_MIN_DEFAULT,
            existTab ? SCROLL_OFFSET_MAX_WITH_TAB : SCROLL_OFFSET_MAX_DEFAULT);
        m_QuestTabCtrl.Node.Active = existTab;
        // Relies on the category and tab stored above. In the event category an event also needs a
        // control entry whose sub_category equals the tab; without that entry it is left out.
        m_EventListVO = Listed();
        ShowRows(this, m_EventListVO.Count);
    }

    /// <summary>
    /// GetCategoryByEventType tries three consecutive numbers from CHAPTER_CATEGORY_EVENT on and
    /// expects a list for each, so these constants must stay consecutive and keep their branches.
    /// </summary>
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
            && (m_Category != OutGameConst.CHAPTER_CATEGORY_EVENT
                || event_control_mast_Proxy.GetEventControlMastFromEventId(entry.event_id)?.sub_category == m_SubCategory))
            .OrderByDescending(static entry => IdNumber.Of(entry.event_id, letters: 2)),
    ];

    /// <summary>An event has begun or ended since the list was filled.</summary>
    public bool IsNeedRefresh() =>
        !Listed().Select(static entry => (entry.event_id, entry.to_time)).SequenceEqual(m_EventListVO.Select(static entry => (entry.event_id, entry.to_time)));

    public void UpdateViewedEventIds(int selectedCategoryID, List<string> viewedEventIds)
    {
        // Marks belong to the tabs, and those are shown for the event category only.
        if (selectedCategoryID == OutGameConst.CHAPTER_CATEGORY_EVENT)
            m_QuestTabCtrl.UpdateFlowerMark(EVENT_CATEGORY_TYPES, viewedEventIds);
    }

    /// <summary>The story's when no list has such events.</summary>
    public static int GetCategoryByEventType(string eventType) =>
        Enumerable.Range(OutGameConst.CHAPTER_CATEGORY_EVENT, 3).FirstOrDefault(category => TypesOf(category)!.Contains(eventType));

    protected override SlideContentCtrl SlideOf(Node row) => row.Get<QuestEventCtrl>()!.GetSlideContent();

    /// <summary>
    /// The index must lie within m_EventListVO, whose size RowCount reports; the banner is looked
    /// up by event id, not by index.
    /// </summary>
    protected override void Fill(int index, Node row) =>
        row.Get<QuestEventCtrl>()!.Set(index, m_EventListVO[index], m_Banners[m_EventListVO[index].event_id], OnEventBannerClickCallback);

    void OnEventBannerClickCallback(int index, QuestListVO questListVO)
    {
        // Stored before the callback runs, because the listener gets no argument and has to read
        // it from the property.
        m_SelectQuestListVO = questListVO;
        m_OnEventBannerClickCallback?.Invoke();
    }
}
