/*
 * Lists the story's parts of one tab, with banners kept under the part's number. Init starts the
 * loading, InitTab builds the tabs, and UpdateList picks the parts of the selected tab, whose rows
 * Fill then sets up. A tap sets SelectPartNo and then calls a callback without arguments, so the
 * listener reads the number from the property.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The parts of the story, each with a banner that the server names.</summary>
public sealed class QuestPartListCtrl : QuestBannerListCtrl
{
    [Wired(Optional = true)] float SCROLL_OFFSET_MAX_WITH_TAB = -110f;
    [Wired(Optional = true)] float SCROLL_OFFSET_MIN_WITH_TAB = 60f;
    Action? m_OnPartClickCallback;
    List<QuestPartVO> m_QuestPartVOList = [];
    QuestHighlight? m_QuestHighlight;
    Node? m_HighlightedObject;
    bool m_IsTabActive = true;

    /// <summary>The part tapped last.</summary>
    public int SelectPartNo { get; private set; }

    protected override string BannerFolder => "Server_Asset/Event/NormalQuestPartButton";
    protected override IEnumerable<(string Id, string Address)> Wanted => SVO.main_quests.Select(static part => (IdOf(part), part.part_image_url));
    protected override int RowCount => m_QuestPartVOList.Count;

    public void Init(bool isTabActive)
    {
        SelectPartNo = 0;
        m_IsTabActive = isTabActive;
        LoadBanners();
    }

    /// <summary>
    /// Wanted and Fill share this key; if they differed, a part's banner would not be found.
    /// </summary>
    static string IdOf(QuestPartVO part) => part.part_no.ToString(CultureInfo.InvariantCulture);

    public void InitTab(Action<int> onClickTabCallback)
    {
        m_QuestTabCtrl.Init(OutGameConst.CHAPTER_CATEGORY_NORMAL, SVO.m_SelectPardTabCategory, onClickTabCallback);
        m_QuestTabCtrl.Node.Active = m_IsTabActive;
    }

    public void SetOnPartClickCallback(Action callback) => m_OnPartClickCallback = callback;

    /// <param name="category">The tab whose parts are listed.</param>
    public void UpdateList(int category, QuestHighlight? questHighlight)
    {
        // Stored before the rows are shown, because Fill reads it.
        m_QuestHighlight = questHighlight;
        // Turns the tab's position into its category: if only categories 1 and 3 have parts,
        // position 1 gives 3. A position beyond the tabs gives 0, the category of parts without a
        // regular tab.
        var tab = m_QuestTabCtrl.GetSelectTabNumber(category);
        m_QuestPartVOList = SVO.main_quests.FindAll(part => QuestTabCtrl.CategoryOf(part) == tab);
        ShowRows(this, m_QuestPartVOList.Count);
        m_Sliding.SetOffsets(SCROLL_OFFSET_MIN_WITH_TAB, SCROLL_OFFSET_MAX_WITH_TAB);
        m_QuestTabCtrl.Node.Active = m_IsTabActive;
        if (questHighlight is null)
            return;
        m_Sliding.SetScrollPosition(m_QuestPartVOList.FindIndex(part => part.part_no == questHighlight.m_PartNo), m_QuestPartVOList.Count);
        questHighlight.SetAlphaMaskRect(m_Sliding);
    }

    protected override SlideContentCtrl SlideOf(Node row) => row.Get<QuestPartCtrl>()!.GetSlideContent();

    protected override void Fill(int index, Node row)
    {
        var part = m_QuestPartVOList[index];
        row.Get<QuestPartCtrl>()!.Set(part.part_no, m_Banners[IdOf(part)], OnPartClickCallback);
        // The object highlighted so far is handed in, and what comes back is kept for the next
        // row.
        m_HighlightedObject = m_QuestHighlight?.SetHighlightedContent(SlideOf(row).Node, part.part_no == m_QuestHighlight.m_PartNo, m_HighlightedObject);
    }

    void OnPartClickCallback(int partNo)
    {
        SelectPartNo = partNo;
        m_OnPartClickCallback?.Invoke();
    }
}
