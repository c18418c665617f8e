namespace Tomoshibi;

public partial class BattleDebugParam
{
}
