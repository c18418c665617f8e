namespace Tomoshibi;

public partial class TipLoadingCtrl : Component
{
    protected override void Awake() => SA.m_TipLoadingCtrl = this;

    public void CloseRq() { }
}
