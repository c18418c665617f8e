namespace Tomoshibi;

public partial class CharaExpDebugMenuCtrl : Component
{
}
