/*
 * Turns the frame with the layout and stretches it in the turned ones, so that it still covers the
 * window.
 */
namespace Tomoshibi;

/// <summary>The frame around the viewer; it always fills the window.</summary>
public sealed class CharacterViewBGCtrl : CharacterViewUIAnimationBase
{
    public override void Init()
    {
        base.Init();
        var size = Node.Size;
        // A frame of 1600 by 900 is scaled to 900 by 1600, which a quarter turn lays over 1600 by
        // 900.
        m_VerticalScale = new(size.Y / size.X, size.X / size.Y, 1f);
    }

    public override void HorizontalAnimation()
    {
        HorizontalScale();
        HorizontalRotate();
    }

    public override void RightVerticalAnimation()
    {
        VerticalScale();
        RightVerticalRotate();
    }

    public override void LeftVerticalAnimation()
    {
        VerticalScale();
        LeftVerticalRotate();
    }
}
