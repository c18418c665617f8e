namespace Tomoshibi;

public partial class SwitchServerDebugMenuCtrl : Component
{
}
