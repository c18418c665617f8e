namespace Tomoshibi;

public partial class QuestRegisterBattleVO
{
}
