namespace Tomoshibi;

public partial class PhotonNetworkCtrl : Component
{
    public void Disconnect(Action? successCallback) { }
}
