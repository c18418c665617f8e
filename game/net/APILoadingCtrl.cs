namespace Tomoshibi;

public partial class APILoadingCtrl : Component
{
}
