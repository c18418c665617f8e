namespace Tomoshibi;

public partial class ChangeViewLoadingCtrl : Component
{
}
