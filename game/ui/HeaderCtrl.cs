namespace Tomoshibi;

public partial class HeaderCtrl : Component
{
    public void ResetParent() { }
}
