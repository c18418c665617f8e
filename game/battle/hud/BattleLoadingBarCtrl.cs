namespace Tomoshibi;

public partial class BattleLoadingBarCtrl : Component
{
    protected override void Awake() => SA.m_BattleLoadingBarCtrl = this;
}
