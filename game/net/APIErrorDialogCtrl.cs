namespace Tomoshibi;

public partial class APIErrorDialogCtrl : Component
{
}
