namespace Tomoshibi;

public partial class SendPresentDebugCtrl : Component
{
}
