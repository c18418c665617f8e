namespace Tomoshibi;

public partial class QuestPartVO
{
}
