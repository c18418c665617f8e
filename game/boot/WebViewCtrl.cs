namespace Tomoshibi;

public partial class WebViewCtrl : Component
{
    protected override void Awake() => SA.m_WebViewCtrl = this;
}
