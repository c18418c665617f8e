namespace Tomoshibi;

public partial class SetAccessoryLevelDebugMenuCtrl : Component
{
}
