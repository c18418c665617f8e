namespace Tomoshibi;

public partial class InputEffectCtrl : Component
{
    protected override void Awake() => SA.m_InputEffectCtrl = this;
}
