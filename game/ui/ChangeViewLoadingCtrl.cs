namespace Tomoshibi;

public partial class ChangeViewLoadingCtrl : Component
{
    public bool IsOpen() => false;
    public void OpenRq(Action? callbackFinished) => callbackFinished?.Invoke();
}
