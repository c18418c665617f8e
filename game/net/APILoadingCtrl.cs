namespace Tomoshibi;

public partial class APILoadingCtrl : Component
{
    public void CloseRq() { }
    public bool IsProcessing() => false;
}
