namespace Tomoshibi;

public partial class CharaLeftDebugCtrl : Component
{
}
