namespace Tomoshibi;

public partial class CharaFatigueDebugCtrl : Component
{
}
