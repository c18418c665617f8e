namespace Tomoshibi;

/// <summary>A frame at the right edge whose contents slide in and out one after the other.</summary>
public abstract class AccessorySlideMenu : SlidingFrame
{
    public const string FRAME_IN_NAME = "FrameInAnchorRight", FRAME_IN_LOOP_NAME = "FrameInLoopAnchorRight";
    public const string FRAME_OUT_NAME = "FrameOutAnchorRight", FRAME_OUT_LOOP_NAME = "FrameOutLoop";

    [Wired(Optional = true)] protected List<SlideContentCtrl> m_SlideContents = [];

    public bool m_IsCompleteSlide => HaveRowsArrived();

    protected override List<SlideContentCtrl> Rows => m_SlideContents;
    protected override (string, string, string, string) Names => (FRAME_IN_NAME, FRAME_IN_LOOP_NAME, FRAME_OUT_NAME, FRAME_OUT_LOOP_NAME);

    public void AllDestroyGameObjectAndCtrl() { }
}
