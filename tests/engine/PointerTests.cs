/*
 * Sends fingers across a canvas and checks which elements hear of them, in which order, and what
 * scroll views and sliders make of it. Touch feeds one event and runs one frame; Drag is a row of
 * such touches that leaves the finger down. Element makes square images as targets, and the two
 * listeners write what they hear into one shared list, so a test can compare the whole sequence as
 * text. Positions are counted from the middle of the window.
 */
namespace Tomoshibi.Tests;

public sealed class PointerTests : Stage
{
    readonly Node canvas;
    readonly List<string> events = [];

    public PointerTests()
    {
        canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        // This setting is static and one of the tests leaves it on, so it is put back before each
        // test.
        Pointers.MultiTouch = false;
        Step();
    }

    /// <summary>A row in a list: the tap is the row's, the drag is the list's, and then the row gets no click.</summary>
    [Theory]
    [InlineData(6f, "row down, list before, row up, row click")]
    [InlineData(40f, "row down, list before, row up, list begin, list drag, list drag, list end")]
    public void A_drag_goes_to_the_parent_that_wants_it(float distance, string expected)
    {
        var list = Element("list", canvas, 400);
        list.Node.Add<DragListener>().Events = events;
        var row = Element("row", list.Node, 200);
        row.Node.Add<TapListener>().Events = events;

        // Seven pixels are still a tap, 40 are a drag. The list hears of a possible drag right at
        // the press, and when the drag begins the row gets its up first and no click.
        Touch(TouchPhase.Began, 0);
        Touch(TouchPhase.Moved, distance);
        Touch(TouchPhase.Moved, distance + 1);
        Touch(TouchPhase.Ended, distance + 1);
        Assert.Equal(expected, string.Join(", ", events));
    }

    [Fact]
    public void Only_the_front_element_that_takes_touches_is_reached()
    {
        var (back, front) = (Element("back", canvas, 400), Element("front", canvas, 200));
        // The nested canvas comes last among the siblings, but its order of -1 puts it behind
        // them. Assignment targets are evaluated from left to right, so Get finds the canvas that
        // Add has just made.
        var nested = new Node("Nested", canvas);
        (nested.Add<Canvas>().OverridesOrder, nested.Get<Canvas>()!.SortingOrder) = (true, -1);
        var behind = Element("behind", nested, 300);
        var middle = Window.Size / 2f;
        Assert.Equal([front, back, behind], Pointers.Under(middle));

        front.TakesTouches = false;
        back.Node.Add<CanvasGroup>().BlocksTouches = false;
        Assert.Equal([behind], Pointers.Under(middle));
        // At 170 the point is outside the element behind, which reaches 150, and inside the back
        // one, which reaches 200 but is blocked by its group.
        Assert.Empty(Pointers.Under(middle + new Vector2(170, 0)));

        nested.SizeDelta = new(10, 10);
        nested.Add<Mask>();
        // A point at 50 is within the element behind, but the mask cuts its touches down to 5 on
        // either side.
        Assert.Empty(Pointers.Under(middle + new Vector2(50, 0)));
    }

    /// <summary>Also through a camera that looks from the side, and on a canvas that stands in the world.</summary>
    [Theory]
    [InlineData(CanvasMode.Overlay, true)]
    [InlineData(CanvasMode.Camera, true)]
    [InlineData(CanvasMode.Camera, false)]
    [InlineData(CanvasMode.World, false)]
    public void An_element_is_touched_where_it_is_seen(CanvasMode mode, bool flat)
    {
        var camera = new Node("Camera").Add<Camera>();
        (camera.IsFlat, camera.Node.LocalPosition, camera.Node.LocalEulerAngles) = (flat, new(120, 60, -900), new(5, 12, 0));
        var plane = canvas.Get<Canvas>()!;
        (plane.Mode, plane.Camera, plane.PlaneDistance) = (mode, camera, 300f);
        if (mode == CanvasMode.World)
            canvas.LocalEulerAngles = new(0, 30, 0);
        var small = Element("small", canvas, 20);
        small.Node.AnchoredPosition = new(210, -130);
        // The turn tells a real hit test from one with an upright frame: 9 x 1.3 = 11.7 along the
        // turned side is outside the half width of 10, yet still inside the upright frame around
        // the square, which reaches about 14.
        small.Node.LocalEulerAngles = new(0, 0, 45);
        Step();

        var seen = plane.ToScreen(small.Node.Position);
        var edge = plane.ToScreen(small.Node.TransformPoint(new(9, 0, 0)));
        Assert.Equal([small], Pointers.Under(seen));
        Assert.Equal([small], Pointers.Under(edge));
        Assert.Empty(Pointers.Under(seen + (edge - seen) * 1.3f));
    }

    /// <summary>What a press hides or destroys hears no more of the finger, and nothing breaks.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_element_may_vanish_under_the_finger(bool destroyed)
    {
        var row = Element("row", canvas, 200);
        row.Node.Add<TapListener>().Events = events;
        Touch(TouchPhase.Began, 0);
        if (destroyed)
            EngineObject.Destroy(row.Node);
        else
            row.Node.Active = false;
        // The finger is still down, but its target is gone: neither an up nor a click may follow.
        Touch(TouchPhase.Moved, 30);
        Touch(TouchPhase.Ended, 30);
        Assert.Equal(["row down"], events);
    }

    /// <summary>Half a second later a tap there is meant for it; in a fight every tap is.</summary>
    [Theory]
    [InlineData(false, "front down, front up, front click, back down, back up, back click")]
    [InlineData(true, "front down, front up, front click, back down, back up, back click, back down, back up, back click")]
    public void A_double_tap_does_not_reach_what_the_first_tap_uncovers(bool isFight, string expected)
    {
        canvas.Get<Canvas>()!.TakesFastTaps = isFight;
        var (back, front) = (Element("back", canvas, 400), Element("front", canvas, 200));
        back.Node.Add<TapListener>().Events = front.Node.Add<TapListener>().Events = events;
        // The first round taps the front element and hides it. The second taps the back one right
        // after, which counts only with TakesFastTaps, and then waits 15 frames, half a second.
        // The tap after the loop counts in both cases.
        foreach (var wait in new[] { 1, 15 })
        {
            Touch(TouchPhase.Began, 0);
            Touch(TouchPhase.Ended, 0);
            front.Node.Active = false;
            Step(wait);
        }
        Touch(TouchPhase.Began, 0);
        Touch(TouchPhase.Ended, 0);
        Assert.Equal(expected, string.Join(", ", events));
    }

    [Fact]
    public void A_second_finger_counts_only_when_the_game_wants_it()
    {
        var row = Element("row", canvas, 200);
        row.Node.Add<TapListener>().Events = events;
        // Without MultiTouch the second finger leaves no trace. With it, both fingers get their
        // own down, up and click on the same row, and the dash parts the two rounds.
        foreach (var multi in new[] { false, true })
        {
            Pointers.MultiTouch = multi;
            Touch(TouchPhase.Began, 0);
            Touch(TouchPhase.Began, 10, finger: 1);
            Touch(TouchPhase.Ended, 10, finger: 1);
            Touch(TouchPhase.Ended, 0);
            events.Add("-");
        }
        Assert.Equal("row down, row up, row click, -, row down, row down, row up, row click, row up, row click, -", string.Join(", ", events));
    }

    [Fact]
    public void A_list_stretches_at_its_end_comes_back_and_flies_on_after_a_flick()
    {
        var view = Element("view", canvas, 300).Node.Add<ScrollView>();
        // Content of 900 in a view of 300, hung from its top edge, can scroll from 0 to 600; a
        // normalized 1 is the top.
        view.Content = new Node("Content", view.Node) { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1f), SizeDelta = new(0, 900) };
        Step();
        Assert.Equal(1f, view.NormalizedPosition.Y);

        Drag(0, -100);
        // Pulled 100 past the end, the content gives way by only a part of that, and returns to 0
        // after release.
        Assert.InRange(view.Content.AnchoredPosition.Y, -60f, -25f);
        Touch(TouchPhase.Ended, 0, -100);
        Step(30);
        Assert.Equal(0f, view.Content.AnchoredPosition.Y, 0.01f);

        Drag(0, 100);
        var released = view.Content.AnchoredPosition.Y;
        Touch(TouchPhase.Ended, 0, 100);
        Step(60);
        // At ten pixels a frame the finger was fast enough for the content to fly on by at least
        // 30 more, though not past its end at 600.
        Assert.InRange(view.Content.AnchoredPosition.Y, released + 30f, 600f);

        view.NormalizedPosition = new(0, 0);
        Assert.Equal(600f, view.Content.AnchoredPosition.Y, 0.01f);
        // Clamped content does not stretch, so the same drag at the bottom moves nothing.
        view.Movement = ScrollMovement.Clamped;
        Drag(0, 100);
        Assert.Equal(600f, view.Content.AnchoredPosition.Y, 0.01f);
        Touch(TouchPhase.Ended, 0, 100);
    }

    [Fact]
    public void A_slider_tells_only_of_changes_and_of_the_end_of_a_drag()
    {
        var slider = Element("slider", canvas, 200).Node.Add<Slider>();
        (slider.Max, slider.WholeSteps) = (4, true);
        slider.ValueChanged += value => events.Add($"{value}");
        slider.Released += () => events.Add("released");
        // 1.2 is rounded to 1 and told; 1 is then no change; 9 is cut to the maximum and told as
        // 4.
        slider.Value = 1.2f;
        slider.Value = 1f;
        slider.Value = 9f;

        // The press in the middle sets 2, and ten moves to the left edge pass 1 and 0. Moves that
        // stay on the same step are not told.
        Drag(-100, 0);
        Touch(TouchPhase.Ended, -100);
        Assert.Equal("1, 4, 2, 1, 0, released", string.Join(", ", events));
    }

    /// <summary>
    /// The finger stays down, so that callers can look at the stretched state; they have to send
    /// the Ended themselves.
    /// </summary>
    void Drag(float right, float up)
    {
        Touch(TouchPhase.Began, 0);
        for (var i = 1; i <= 10; i++)
            Touch(TouchPhase.Moved, right * i / 10f, up * i / 10f);
    }

    static void Touch(TouchPhase phase, float right, float up = 0f, int finger = 0)
    {
        Input.FeedTouch(finger, Window.Size / 2f + new Vector2(right, up), phase);
        // A frame after every event keeps two of them from falling into one frame.
        Step();
    }

    static Image Element(string name, Node parent, float size) => new Node(name, parent) { SizeDelta = new(size, size) }.Add<Image>();

    /// <summary>
    /// Tests replace Events with their own list, so that several listeners write into one sequence.
    /// </summary>
    sealed class TapListener : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public List<string> Events = [];
        public void OnPointerDown(PointerEvent pointer) => Events.Add($"{Name} down");
        public void OnPointerUp(PointerEvent pointer) => Events.Add($"{Name} up");
        public void OnPointerClick(PointerEvent pointer) => Events.Add($"{Name} click");
    }

    /// <summary>
    /// Without an interface for presses, this listener leaves them to the row and takes only the
    /// drag.
    /// </summary>
    sealed class DragListener : Component, IBeforeDrag, IBeginDrag, IDrag, IEndDrag
    {
        public List<string> Events = [];
        public void OnBeforeDrag(PointerEvent pointer) => Events.Add($"{Name} before");
        public void OnBeginDrag(PointerEvent pointer) => Events.Add($"{Name} begin");
        public void OnDrag(PointerEvent pointer) => Events.Add($"{Name} drag");
        public void OnEndDrag(PointerEvent pointer) => Events.Add($"{Name} end");
    }
}
