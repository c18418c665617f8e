namespace Tomoshibi;

public partial class QuestRegisterResponseVO
{
}
