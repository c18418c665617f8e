namespace Tomoshibi;

public partial class CoopDebugMenuCtrl : Component
{
}
