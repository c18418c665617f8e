namespace Tomoshibi;

public partial class ChangeViewLoadingCtrl : Component
{
    protected override void Awake() => SA.m_ChangeViewLoadingCtrl = this;

    public bool IsOpen() => false;
    public void OpenRq(Action? callbackFinished) => callbackFinished?.Invoke();
    public void CloseRq(Action? callbackFinished) => callbackFinished?.Invoke();
}
