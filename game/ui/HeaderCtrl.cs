namespace Tomoshibi;

public partial class HeaderCtrl : Component
{
    protected override void Awake() => SA.m_HeaderCtrl = this;

    public void ResetParent() { }
}
