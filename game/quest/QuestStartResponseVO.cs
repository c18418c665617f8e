namespace Tomoshibi;

public partial class QuestStartResponseVO
{
}
