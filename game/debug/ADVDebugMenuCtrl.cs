namespace Tomoshibi;

public partial class ADVDebugMenuCtrl : Component
{
}
