namespace Tomoshibi;

public partial class CommonDialogCtrl : Component
{
}
