namespace Tomoshibi;

public partial class DebugMenuCtrl : Component
{
}
