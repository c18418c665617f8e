/*
 * Feeds touches to the viewer's input area and checks which callbacks answer. The constructor
 * builds a canvas with an area of 800 by 500 and lets the tap, double tap and release callbacks
 * write into one list, whose order the tests compare. Multi-touch is a static switch, so the
 * constructor turns it on and Dispose turns it off again.
 */
namespace Tomoshibi.Tests;

public sealed class ViewerInputTests : Stage
{
    readonly CharacterViewInputCtrl area;
    readonly List<string> heard = [];

    public ViewerInputTests()
    {
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var node = new Node("Area", canvas) { SizeDelta = new(800, 500) };
        node.Add<Image>();
        area = node.Add<CharacterViewInputCtrl>();
        area.Init(null);
        area.SetClickCallback(_ => heard.Add("tap"));
        area.SetDoubleClickCallback(() => heard.Add("double"));
        area.SetPointerUpCallback(_ => heard.Add("up"));
        Pointers.MultiTouch = true;
        Step();
    }

    public override void Dispose()
    {
        Pointers.MultiTouch = false;
        base.Dispose();
    }

    /// <summary>
    /// Takes x in canvas units from the middle of the window and scales it to pixels: in a window
    /// twice as high as the canvas, 40 becomes 80. The step afterwards gives each phase a frame of
    /// its own.
    /// </summary>
    static void Feed(TouchPhase phase, float x, int finger = 0)
    {
        Input.FeedTouch(finger, Window.Size / 2f + new Vector2(x, 0) * (Window.Size.Y / Window.CanvasHeight), phase);
        Step();
    }

    static void Tap()
    {
        Feed(TouchPhase.Began, 0);
        Feed(TouchPhase.Ended, 0);
    }

    /// <summary>
    /// A single tap is held back until no second one can follow. After 2 steps the second still
    /// joins the first, after 12 the first has already been reported.
    /// </summary>
    [Theory]
    [InlineData(2, "up up double")]
    [InlineData(12, "up tap up tap")]
    public void Two_taps_are_one_double_tap_only_when_they_follow_at_once(int pause, string expected)
    {
        Tap();
        Step(pause);
        Tap();
        Step(12);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_drag_moves_and_is_no_tap()
    {
        var way = Vector2.Zero;
        // Starts away from zero, so that the later check proves a resting finger reports a move of
        // zero.
        var last = Vector2.One;
        area.SetMoveCallback(move => way += last = move);
        Feed(TouchPhase.Began, 0);
        Feed(TouchPhase.Moved, 40);
        Feed(TouchPhase.Moved, 100);
        Assert.True(area.m_OnDrag);
        Step(4);
        Assert.Equal(Vector2.Zero, last);
        Feed(TouchPhase.Ended, 100);
        Step(12);
        Assert.Equal(("up", 0.2f), (string.Join(' ', heard), MathF.Round(way.X, 3)));
        Tap();
        Step(12);
        Assert.Equal("up up tap", string.Join(' ', heard));
    }

    /// <summary>Fingers that move apart count negative: the person grows. Nobody was tapped.</summary>
    [Theory]
    [InlineData(100, 200, -0.5f)]
    [InlineData(200, 100, 0.25f)]
    public void Two_fingers_pinch(float from, float to, float expected)
    {
        // The amount is half the change relative to the earlier distance: 100 to 200 gives -100 /
        // 100 / 2 = -0.5, and 200 to 100 gives 100 / 200 / 2 = 0.25.
        var pinched = 0f;
        area.SetScaleCallback(amount => pinched += amount);
        // Fed without a step, so both fingers land in the same frame.
        Input.FeedTouch(0, Window.Size / 2f, TouchPhase.Began);
        Feed(TouchPhase.Began, from, 1);
        Feed(TouchPhase.Moved, to, 1);
        Step();
        Assert.Equal(expected, pinched, 2);
        Feed(TouchPhase.Ended, to, 1);
        Feed(TouchPhase.Ended, 0);
        Step(12);
        Assert.Equal("up up", string.Join(' ', heard));
    }
}
