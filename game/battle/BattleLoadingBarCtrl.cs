namespace Tomoshibi;

public partial class BattleLoadingBarCtrl : Component
{
}
