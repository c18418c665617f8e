namespace Tomoshibi;

public partial class CommonCanvasCtrl : Component
{
    public static readonly Vector2 IPHONEX_OFFSET_MIN;
    public static readonly Vector2 IPHONEX_OFFSET_MAX;

    public void SetActiveTouchMask(bool isActive) { }
    public void SetFade2DOut() { }
}
