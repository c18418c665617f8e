namespace Tomoshibi;

public partial class EventChapterListVO
{
}
