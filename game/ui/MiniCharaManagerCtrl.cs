namespace Tomoshibi;

public partial class MiniCharaManagerCtrl : Component
{
    public static MiniCharaManagerCtrl? Instance { get; private set; }
    public void OnChangeSQ() { }
}
