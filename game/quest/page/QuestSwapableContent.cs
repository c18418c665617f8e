namespace Tomoshibi;

/// <summary>An object of the chapters' list: it stands for a chapter or for a quest.</summary>
public sealed class QuestSwapableContent : Component
{
    [Wired] QuestChapterCtrl m_ChapterContent = null!;
    [Wired] QuestLineCtrl m_QuestContent = null!;
    [Wired] SlideContentCtrl m_SlideCtrl = null!;

    public enum CONTENT { CHAPTER, QUEST, NONE }

    public QuestChapterCtrl ChapterContent => m_ChapterContent;
    public QuestLineCtrl QuestContent => m_QuestContent;
    public SlideContentCtrl GetSlideContent() => m_SlideCtrl;

    public void SetEnabledContent(CONTENT content)
    {
        m_ChapterContent.Node.Active = m_ChapterContent.Enabled = content == CONTENT.CHAPTER;
        m_QuestContent.Node.Active = m_QuestContent.Enabled = content == CONTENT.QUEST;
    }
}
