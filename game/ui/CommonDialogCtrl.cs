namespace Tomoshibi;

public partial class CommonDialogCtrl : Component
{
    public void CloseRq() { }
}
