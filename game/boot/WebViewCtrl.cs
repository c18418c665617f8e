/*
 * Counts as open for a few frames after OpenRq: asked at frame 100, IsOpen holds through frame
 * 105.
 */
namespace Tomoshibi;

public partial class WebViewCtrl : Component
{
    /// <summary>
    /// Lies before frame 0, so nothing is open at the start.
    /// </summary>
    int openUntil = -1;

    protected override void Awake() => SA.m_WebViewCtrl = this;

    public void SetUrl(string url) { }
    public void OpenRq() => openUntil = Clock.FrameCount + 5;
    public void OpenReqWithCloseCallback(Action callback) => callback();
    public bool IsOpen() => Clock.FrameCount <= openUntil;
}
