namespace Tomoshibi;

public partial class BattleDebugCoopStart : Component
{
}
