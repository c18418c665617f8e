namespace Tomoshibi;

public partial class TipLoadingCtrl : Component
{
    public void CloseRq() { }
}
