namespace Tomoshibi;

public partial class QuestVO
{
}
