namespace Tomoshibi;

public partial class PhotonNetworkCtrl : Component
{
    protected override void Awake() => SA.m_PhotonNetworkCtrl = this;

    public void Disconnect(Action? successCallback) { }
}
