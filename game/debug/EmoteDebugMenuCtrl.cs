namespace Tomoshibi;

public partial class EmoteDebugMenuCtrl : Component
{
}
