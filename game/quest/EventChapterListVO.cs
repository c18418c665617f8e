namespace Tomoshibi;

public partial class EventChapterListVO
{
    public string event_id = "";
    public bool IsAllQuestClear() => true;
}
