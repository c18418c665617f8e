namespace Tomoshibi;

/// <summary>Decides which quest the player goes on with: the last one of the story, else the one that was begun last.</summary>
public sealed class QuestHighlightCtrl : Component
{
    QuestHighlight? m_QuestHighlight;
    bool m_OpenHighlighted;

    /// <summary>Its chapter.</summary>
    public QuestListVO? m_QuestListVO { get; private set; }

    public void Init() => m_QuestHighlight = null;
    public QuestHighlight? GetQuestHighlight() => m_QuestHighlight;
    public void SaveHighlightedQuest(int partNo, string chapterId, string questId) => _ = Node;
    public bool IsNeedToOpenHighlightedQuest(int selectedPartNo) => m_OpenHighlighted && m_QuestHighlight?.m_PartNo == selectedPartNo;
    public void SetOpenHighlightedQuest(bool flag) => m_OpenHighlighted = flag;
}
