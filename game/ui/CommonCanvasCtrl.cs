namespace Tomoshibi;

public partial class CommonCanvasCtrl : Component
{
    public void SetActiveTouchMask(bool isActive) { }
    public void SetFade2DOut() { }
}
