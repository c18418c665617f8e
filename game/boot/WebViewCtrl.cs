namespace Tomoshibi;

public partial class WebViewCtrl : Component
{
    protected override void Awake() => SA.m_WebViewCtrl = this;

    public void SetUrl(string url) { }
    public void OpenRq() { }
    public void OpenReqWithCloseCallback(Action callback) => callback();
    public bool IsOpen() => true;
}
