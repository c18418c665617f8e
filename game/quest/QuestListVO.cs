namespace Tomoshibi;

public partial class QuestListVO
{
}
