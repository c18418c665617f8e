namespace Tomoshibi;

public partial class CommonMenuCtrl : Component
{
    public void SetCallbackClose(Action? callbackClose) { }
    public void CloseRq() { }
}
