namespace Tomoshibi;

public partial class HeaderCtrl : Component
{
    protected override void Awake() => SA.m_HeaderCtrl = this;

    public void ResetParent() { }
    public void SetActiveUiObject(bool isActive) { }
    public void SetActiveCommonObject(bool isActive) { }
    public void UpdateGoldCoin() { }
}
