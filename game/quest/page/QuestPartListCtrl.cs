using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>The parts of the story, each with a banner that the server names.</summary>
public sealed class QuestPartListCtrl : QuestBaseListCtrl, IInfiniteScrollSetup
{
    [Wired] QuestTabCtrl m_QuestTabCtrl = null!;
    [Wired(Optional = true)] float SCROLL_OFFSET_MAX_WITH_TAB = -110f;
    [Wired(Optional = true)] float SCROLL_OFFSET_MIN_WITH_TAB = 60f;
    ServerPictures banners = null!;
    Action? m_OnPartClickCallback;
    List<QuestPartVO> m_QuestPartVOList = [];
    QuestHighlight? m_QuestHighlight;
    Node? m_HighlightedObject;
    bool m_IsTabActive = true;

    public bool m_IsLoadCompletedWebImage { get; private set; }
    /// <summary>Banners that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList => banners.Errors;
    /// <summary>The part tapped last.</summary>
    public int SelectPartNo { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        banners = new("Server_Asset/Event/NormalQuestPartButton", m_NonSprite);
    }

    /// <summary>Fetches the banners that are missing.</summary>
    public void Init(bool isTabActive)
    {
        SelectPartNo = 0;
        m_IsTabActive = isTabActive;
        if (!m_IsCreateList)
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
        m_IsCreateList = true;
        m_IsLoadCompletedWebImage = false;
        banners.Errors.Clear();
        StartRoutine(LoadBanners());
    }

    IEnumerator LoadBanners()
    {
        yield return StartRoutine(banners.Load(SVO.main_quests.Select(static part => (IdOf(part), part.part_image_url))));
        m_IsLoadCompletedWebImage = true;
    }

    static string IdOf(QuestPartVO part) => part.part_no.ToString(CultureInfo.InvariantCulture);

    public void InitTab(Action<int> onClickTabCallback)
    {
        m_QuestTabCtrl.Init(OutGameConst.CHAPTER_CATEGORY_NORMAL, SVO.m_SelectPardTabCategory, onClickTabCallback);
        m_QuestTabCtrl.Node.Active = m_IsTabActive;
    }

    public void SetOnPartClickCallback(Action callback) => m_OnPartClickCallback = callback;
    public void OnChangeSelectedTab(int index) => m_QuestTabCtrl.ChangeSelectedTab(index);

    /// <param name="category">The tab whose parts are listed.</param>
    public void UpdateList(int category, QuestHighlight? questHighlight)
    {
        m_QuestHighlight = questHighlight;
        var tab = m_QuestTabCtrl.GetSelectTabNumber(category);
        m_QuestPartVOList = SVO.main_quests.FindAll(part => QuestTabCtrl.CategoryOf(part) == tab);
        ShowRows(this, m_QuestPartVOList.Count);
        m_Sliding.SetOffsets(SCROLL_OFFSET_MIN_WITH_TAB, SCROLL_OFFSET_MAX_WITH_TAB);
        m_QuestTabCtrl.Node.Active = m_IsTabActive;
        if (questHighlight is null)
            return;
        m_Sliding.ScrollTo(m_QuestPartVOList.FindIndex(part => part.part_no == questHighlight.m_PartNo), m_QuestPartVOList.Count);
        m_Sliding.Bound(questHighlight);
    }

    public override void CloseRq(bool moveTab)
    {
        MoveWithFrame(m_QuestTabCtrl.Node, moveTab);
        base.CloseRq(moveTab);
    }

    protected override void SetSlideContents() => m_Sliding.NameRows(static row => row.Get<QuestPartCtrl>()!.GetSlideContent());

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        if (m_QuestPartVOList.Count == 0)
            return;
        var row = obj.Get<QuestPartCtrl>()!;
        var part = m_QuestPartVOList.ElementAtOrDefault(itemIndex);
        if (part is null)
            row.GetSlideContent().SetForceFinish();
        obj.Active = part is not null;
        if (part is null)
            return;
        row.Set(part.part_no, banners[IdOf(part)], OnPartClickCallback);
        m_HighlightedObject = m_QuestHighlight?.Mark(row.GetSlideContent().Node, part.part_no == m_QuestHighlight.m_PartNo, m_HighlightedObject);
    }

    void OnPartClickCallback(int partNo)
    {
        SelectPartNo = partNo;
        m_OnPartClickCallback?.Invoke();
    }
}
