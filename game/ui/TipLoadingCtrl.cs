namespace Tomoshibi;

public partial class TipLoadingCtrl : Component
{
}
