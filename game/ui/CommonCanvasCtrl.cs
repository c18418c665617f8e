namespace Tomoshibi;

public partial class CommonCanvasCtrl : Component
{
    protected override void Awake() => SA.m_CommonCanvasCtrl = this;

    public static readonly Vector2 IPHONEX_OFFSET_MIN;
    public static readonly Vector2 IPHONEX_OFFSET_MAX;

    public void SetActiveTouchMask(bool isActive) { }
    public void SetFade2DOut() { }
}
