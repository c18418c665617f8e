namespace Tomoshibi;

public partial class BattleDebugMenuCtrl : Component
{
}
