namespace Tomoshibi;

public partial class cSendNoticeDebugCtrl : Component
{
}
