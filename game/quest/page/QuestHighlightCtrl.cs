using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// Decides which quest the player goes on with: the last one of the story, else the one begun last. Its object is the glow around that row.
/// </summary>
public sealed class QuestHighlightCtrl : Component
{
    const int SAVEID_COUNT = 3;
    /// <summary>The tab of the first story.</summary>
    const int FirstStory = (int)QuestTabCtrl.MainPartCategory.FIRST_MAIN;

    [Wired] Node m_QuestLook = null!, m_BannerLook = null!;
    QuestHighlight? m_QuestHighlight;
    bool m_OpenHighlighted;

    /// <summary>Its chapter.</summary>
    public QuestListVO? m_QuestListVO { get; private set; }

    public void Init()
    {
        m_QuestHighlight = null;
        m_QuestListVO = null;
        if (GetLastNormalQuestPartVO() is { quests: [.., var chapter] } part
            && chapter.quest.Values.Select(static list => list.LastOrDefault())
                .FirstOrDefault(static quest => quest is { m_QuestClearType: not QuestClearType.CLEARED }) is { } next)
            Choose(part.part_no, chapter, next.quest_id);
        else
            LoadHighlightedQuest();
    }

    static QuestPartVO? GetLastNormalQuestPartVO() =>
        SVO.main_quests.FindLast(static part => QuestTabCtrl.CategoryOf(part) == FirstStory) ?? SVO.main_quests.LastOrDefault();

    void LoadHighlightedQuest()
    {
        var saved = PlayerPrefsEx.GetString(OutGameConst.key_HighlightQuest, "").Split(':');
        if (saved.Length >= SAVEID_COUNT && int.TryParse(saved[0], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var partNo)
            && SVO.main_quests.Find(part => part.part_no == partNo)?.quests.FindLast(chapter => chapter.chapter_id == saved[1]) is { } chapter)
            Choose(partNo, chapter, saved[2]);
    }

    void Choose(int partNo, QuestListVO chapter, string questId)
    {
        m_QuestListVO = chapter;
        m_QuestHighlight = new(partNo, chapter.chapter_id, questId, Node);
    }

    public QuestHighlight? GetQuestHighlight() => m_QuestHighlight;

    /// <summary>A quest of the first story was begun.</summary>
    public static void SaveHighlightedQuest(int partNo, string chapterId, string questId)
    {
        PlayerPrefsEx.SetString(OutGameConst.key_HighlightQuest, string.Create(CultureInfo.InvariantCulture, $"{partNo}:{chapterId}:{questId}"));
        PlayerPrefsEx.Save();
    }

    public bool IsNeedToOpenHighlightedQuest(int selectedPartNo) => m_OpenHighlighted && m_QuestHighlight?.m_PartNo == selectedPartNo;
    public void SetOpenHighlightedQuest(bool flag) => m_OpenHighlighted = flag;

    /// <summary>Plates of quests are pointed, banners of chapters and parts are not.</summary>
    protected override void OnParentChanged()
    {
        m_QuestLook.Active = Node.Parent!.Get<QuestLineCtrl>() != null;
        m_BannerLook.Active = !m_QuestLook.Active;
    }
}
