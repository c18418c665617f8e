namespace Tomoshibi;

public partial class PhotonNetworkCtrl : Component
{
}
