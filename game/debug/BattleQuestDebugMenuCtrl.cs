namespace Tomoshibi;

public partial class BattleQuestDebugMenuCtrl : Component
{
}
