/*
 * Registers itself in SA for callers to reach; its other methods do nothing.
 */
namespace Tomoshibi;

public partial class CommonMenuCtrl : Component
{
    protected override void Awake() => SA.m_CommonMenuCtrl = this;

    public void Init() { }
    public void SetCallbackClose(Action? callbackClose) { }
    public void CloseRq() { }
    public void LoadCommonWebView(string key) { }
}
