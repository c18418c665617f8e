namespace Tomoshibi;

public partial class EventChapterListVO
{
    public string event_id = "";

    public bool IsAllQuestClear() => true;
    public bool IsExistQuestListByChapterId(string chapterId) => false;
    public QuestListVO? GetQuestListVOByChapterId(string chapterId) => null;
}
