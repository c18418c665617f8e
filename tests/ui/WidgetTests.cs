/*
 * Checks the common widgets: buttons, tabs, badge, pages, ticker, backgrounds, sliding rows and
 * the dropdown. The constructor makes a canvas and runs one frame, and templates are copied
 * beneath it so that layout has something to measure against. Most tests call the pointer or drag
 * handlers directly and let frames pass with Step before they look. The canvas measures 1334 by
 * 750, which explains many of the expected numbers.
 */
namespace Tomoshibi.Tests;

public sealed class WidgetTests : Stage
{
    /// <summary>
    /// The item tests release after 3 or 20 frames, one on either side of this limit.
    /// </summary>
    const int FramesToHold = 15;

    readonly Node canvas;

    public WidgetTests()
    {
        canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        Step();
    }

    Node Copy(string template) => Copy(template, canvas);

    /// <summary>What one finger does to an item: down, some frames with a move, up, and a click if it is still there.</summary>
    [Theory]
    [InlineData(3, 0f, true, true, "up tap")]
    [InlineData(20, 0f, true, true, "hold up")]
    [InlineData(20, 0f, false, true, "hold up")]
    [InlineData(3, 0f, false, true, "up")]
    [InlineData(20, 19f, true, true, "hold up")]
    [InlineData(20, 20f, true, true, "up tap")]
    [InlineData(20, 0f, true, false, "hold")]
    [InlineData(3, 0f, true, false, "")]
    public void An_item_is_tapped_or_held_and_never_both(int frames, float move, bool ends, bool isInteractive, string expected)
    {
        var button = Copy("common/item_button").Get<LongPressButtonCtrl>()!;
        var heard = new List<string>();
        button.SetOnPointerClickCallback(() => heard.Add("tap"));
        button.SetOnPointerLongPressCallback(() => heard.Add("hold"));
        button.SetOnPointerUpCallback(() => heard.Add("up"));
        button.SetInteractive(isInteractive);

        var finger = new PointerEvent();
        button.OnPointerDown(finger);
        // The event object is shared with the button, which has to notice the move by itself, as
        // no drag handler is called.
        finger.Position += new Vector2(move, 0f);
        Step(frames);
        button.OnPointerUp(finger);
        if (ends)
            button.OnPointerClick(finger);
        // Waiting longer than a hold after the release shows that no late hold follows, and gives
        // the button time to return to its full scale.
        Step(FramesToHold + 5);
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Equal(Vector3.One, button.Node.LocalScale);
    }

    [Fact]
    public void An_item_may_look_disabled_from_the_start()
    {
        // Under an inactive parent the button has not come to life when its colour is set. The
        // look must survive both the activation and a later press.
        var hidden = new Node("Hidden", canvas) { Active = false };
        var button = Copy<LongPressButtonCtrl>("common/item_button", hidden);
        button.SetDisableColor(true);
        hidden.Active = true;
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f), button.Get<Image>()!.Color);
        button.OnPointerDown(new());
        button.OnPointerUp(new());
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f), button.Get<Image>()!.Color);
        // Fading cuts off fractions: 51 * 0.5 = 25.5 becomes 25.
        Assert.Equal(Color.FromBytes(100, 50, 25), LongPressButtonCtrl.CreateColor32Fade(Color.FromBytes(200, 100, 51), 0.5f));
    }

    /// <summary>
    /// Three tabs are wide when there are enough of them. At either end the group shifts inward, so
    /// choosing 0 or 4 of five still gives three.
    /// </summary>
    [Theory]
    [InlineData(5, 0, "www..")]
    [InlineData(5, 2, ".www.")]
    [InlineData(5, 4, "..www")]
    [InlineData(2, 1, "ww")]
    public void The_open_tab_and_its_neighbours_are_wide(int count, int chosen, string expected)
    {
        var tabs = Copy("common/tabs_wide").Get<ExpandTabListCtrl>()!;
        // A second Init on the same list must not leave more tabs than asked for.
        for (var times = 0; times < 2; times++)
            tabs.Init([.. Enumerable.Repeat("灯", count)], chosen, null, true);
        Assert.Equal(expected, string.Concat(tabs.TabList.Select(tab => tab.RectTransform.Size.X > 150f ? 'w' : '.')));
    }

    [Fact]
    public void A_tap_on_a_tab_asks_the_owner_who_chooses()
    {
        var tabs = Copy("common/tabs").Get<CommonTabListBaseCtrl>()!;
        var asked = new List<int>();
        tabs.Init(["一", "二", "三"], 1, asked.Add);
        var row = tabs.Node.GetAll<CommonTabButtonCtrl>();
        foreach (var tab in row)
            tab.OnPointerClick(new());
        // The chosen tab, 1, does not ask again. The owner here just notes the index, so the
        // choice has not moved and tab 1 is still the one that is not interactive.
        Assert.Equal([0, 2], asked);
        Assert.Equal([true, false, true], row.Select(tab => tab.Interactive));
    }

    [Theory]
    [InlineData(0, false, "")]
    [InlineData(99, true, "99")]
    [InlineData(100, true, "99+")]
    public void A_badge_counts_to_99(int count, bool isShown, string text)
    {
        var badge = Copy("common/badge").Get<NewCtrl>()!;
        badge.Set(count);
        Assert.Equal(isShown, badge.Node.Active);
        // The badge of zero is inactive, so its text is found only when inactive nodes are
        // searched too.
        Assert.Equal(text, badge.GetInChildren<Text>(withInactive: true)!.Value);
    }

    /// <summary>Where the pages come to rest after arrows (&gt; &lt;, with a loop » «) or slow drags by parts of a page.</summary>
    [Theory]
    [InlineData(5, 0, ">", 1)]
    [InlineData(5, 4, ">", 4)]
    [InlineData(5, 4, "»", 0)]
    [InlineData(5, 0, "«", 4)]
    [InlineData(5, 1, "0.3", 2)]
    [InlineData(5, 1, "0.1", 1)]
    [InlineData(5, 1, "0", 1)]
    [InlineData(5, 1, "-0.3", 0)]
    [InlineData(4, 2, "-0.1", 2)]
    [InlineData(1, 0, ">", 0)]
    [InlineData(1, 0, "0.3", 0)]
    public void Pages_rest_on_a_whole_one(int count, int start, string move, int expected)
    {
        var pages = Copy("common/pages");
        var (selector, view) = (pages.Get<ScrollSelector>()!, pages.Get<ScrollView>()!);
        view.Content!.SetSize(width: 640 * count);
        selector.Init(count, 1, null, null, start, 0);
        selector.SetSrcHIndex();
        Assert.Equal(-640f * start, view.Content.AnchoredPosition.X, 1f);

        // Whatever parses as a number is a drag, "0" included; the rest are arrows. The invariant
        // culture keeps the point a decimal sign on any machine.
        if (float.TryParse(move, System.Globalization.CultureInfo.InvariantCulture, out var part))
        {
            // Twenty frames between begin and end make the drag slow, so distance decides and not
            // speed. A positive part moves the content left, towards the next page.
            selector.OnBeginDrag(new());
            Step(20);
            view.Content.AnchoredPosition -= new Vector2(part * 640f, 0f);
            selector.OnEndDrag(new());
        }
        else if (move is ">" or "»")
            selector.OnHorizontalNext(move == "»");
        else
            selector.OnHorizontalPrev(move == "«");
        Step(40);
        Assert.Equal(expected, selector.m_CurrentHorizontalIndex);
        Assert.Equal(-640f * expected, view.Content.AnchoredPosition.X, 1f);
        // A flag left standing would mean that the selector still thinks it is on its way.
        Assert.False(selector.moving || selector.isScrollMove);
    }

    [Fact]
    public void Dots_know_the_page_they_begin_with()
    {
        var dots = Copy("common/pager").Get<Pager>()!;
        dots.SetPlaySEFlag(false);
        dots.Init(5, 2);
        var lit = dots.Node.GetAll<Pointer>().ConvertAll(static dot => dot.Get<Image>()!.Sprite);
        Assert.Equal(2, dots.currentIndex);
        // The lit dot is known by having another sprite than the first dot, which works because
        // the first page is not the open one.
        Assert.Equal([false, false, true, false, false], lit.Select(sprite => !ReferenceEquals(sprite, lit[0])));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Some_part_of_a_long_line_of_news_is_always_seen(int direction)
    {
        var ticker = Copy("common/ticker").Get<ScrollLoopTextCtrl>()!;
        ticker.m_ScrollDirection = direction;
        // Fifty characters are too long for the window, so the text has to scroll; the line break
        // at the end is part of the input.
        ticker.Setup(new string('灯', 50) + "\r\n");
        Step(62);
        Assert.True(ticker.IsScrollText);
        var texts = ticker.Node.GetAll<Text>();
        var width = texts[0].Node.Size.X;
        for (var frame = 0; frame < 1300; frame++)
        {
            Step();
            // A text is in sight when it begins before 750 and ends after 0. One of them must be
            // so in every single frame, which leaves no gap between one pass and the next.
            Assert.Contains(texts, text => text.Node.AnchoredPosition.X < 750f && text.Node.AnchoredPosition.X + width > 0f);
        }
    }

    /// <summary>
    /// The area handed in is 44 lower than the screen. The 4:3 row follows it, 1536 - 44 = 1492,
    /// while the 2:1 rows reach the full top and keep free the sides and the bottom instead. Left
    /// and right mirror each other: 0.055 and 1 - 0.055.
    /// </summary>
    [Theory]
    [InlineData(SVO.ScreenAspect.Ratio2To1, 2000, 1000, 0.055f, 0.055f, 0.945f, 1f)]
    [InlineData(SVO.ScreenAspect.Ratio2To1, 2333, 1000, 0.0514f, 0.055f, 0.9486f, 1f)]
    [InlineData(SVO.ScreenAspect.Ratio4To3, 2048, 1536, 0f, 0f, 1f, 1492f / 1536f)]
    public void Long_screens_keep_their_edges_free(SVO.ScreenAspect aspect, int width, int height, float left, float bottom, float right, float top)
    {
        var anchor = SetCanvasBounds.SafeAreaAnchorOf(aspect, new(0, 0, width, height - 44), new(width, height));
        Assert.Equal((left, bottom, right, top), (MathF.Round(anchor.X, 4), MathF.Round(anchor.Y, 4), MathF.Round(anchor.XMax, 4), anchor.YMax));
    }

    [Fact]
    public void A_background_covers_the_canvas_wherever_it_hangs()
    {
        var panel = new Node("Panel", canvas) { AnchoredPosition = new(100, 50), SizeDelta = new(300, 200) };
        var (all, high) = (new Node("All", panel), new Node("High", panel) { SizeDelta = new(40, 40) });
        ResetCanvasBounds.ResetRectTransformToScreenSize(all, 4);
        ResetCanvasBounds.ResetRectTransformToScreenHeight(high, -25);
        // The second argument is added to the canvas size: 1334 + 4 by 750 + 4. The panel's own
        // offset and size must not show in the result.
        Assert.Equal((new Vector2(1338, 754), canvas.Position), (all.Size, all.Position));
        // Height alone changes here, 750 - 25 = 725, and the width of 40 stays. The node moves
        // down by half of 25, cut to 12.
        Assert.Equal((new Vector2(40, 725), canvas.Position.Y - 12), (high.Size, high.Position.Y));

        var alone = new Node("Alone") { SizeDelta = new(10, 10) };
        // Without a canvas above it there is nothing to measure, so the node keeps its size.
        ResetCanvasBounds.ResetRectTransformToScreenSize(alone, 4);
        Assert.Equal(new Vector2(10, 10), alone.Size);
    }

    /// <summary>
    /// An x of 0.6 comes out as 0.6 * 1.5 = 0.9, and -0.8 as -1.2, while 0.55 is too weak and gives
    /// zero. Movement along y never reaches the result.
    /// </summary>
    [Theory]
    [InlineData(0.6f, 0.2f, 0.9f)]
    [InlineData(0.55f, 0f, 0f)]
    [InlineData(-0.8f, 0f, -1.2f)]
    public void Only_a_real_shake_counts(float x, float y, float expected)
    {
        var device = canvas.Add<AccelerometerInputCtrl>();
        // The first reading is the device at rest, made before the shaken one; its result is not
        // needed.
        device.GetShakeVelocity(new(0, 0, -1));
        var speed = device.GetShakeVelocity(new(x, y, -1));
        Assert.Equal(expected, speed.X, 1e-5f);
        Assert.Equal((0f, 0f), (speed.Y, speed.Z));
    }

    /// <summary>Later rows take longer to come and less to go.</summary>
    [Fact]
    public void A_row_slides_in_to_its_place_and_out_of_it()
    {
        var row = new Node("Row", canvas) { AnchoredPosition = new(10, 20) };
        var slide = row.Add<SlideContentCtrl>();
        slide.SlideInSetUp(3);
        slide.SlideOutSetUp(3);
        slide.OnStartSlide();
        // The time is set by hand and two frames follow. For row 3 the end of the slide lies
        // between these two settings, 0.38 and 0.4.
        slide.SetTime(0.38f);
        Step(2);
        Assert.False(slide.IsFInish());
        slide.SetTime(0.4f);
        Step(2);
        Assert.True(slide.IsFInish());
        Assert.Equal(new Vector2(10, 20), row.AnchoredPosition);

        // Row 20 has already finished going out at 0.1.
        slide.SlideOutSetUp(20);
        slide.OnStartSlide();
        slide.SetTime(0.1f);
        Step(2);
        Assert.True(slide.IsFInish());
    }

    /// <summary>Also in the moment in which its screen is made.</summary>
    [Theory]
    [InlineData(ResetCanvasBounds.SET_MODE.NON, 10f)]
    [InlineData(ResetCanvasBounds.SET_MODE.SET_AWAKE, 1334f)]
    [InlineData(ResetCanvasBounds.SET_MODE.SET_START, 1334f)]
    [InlineData(ResetCanvasBounds.SET_MODE.SET_AWAKE_IPHONE_X_MODE_ONLY, 10f)]
    public void A_background_is_large_from_its_first_frame(ResetCanvasBounds.SET_MODE mode, float expected)
    {
        // The screen is held while it is built, so the mode is set before the component wakes on
        // Release. One frame later the size must be right, whether the mode acts on awake or on
        // start.
        var screen = Node.CreateHeld("Screen");
        screen.Add<Canvas>();
        var back = new Node("Back", screen) { SizeDelta = new(10, 10) };
        back.Add<ResetCanvasBounds>().m_SetMode = mode;
        screen.Release();
        Step();
        Assert.Equal(expected, back.Size.X, 0.01f);
    }

    /// <summary>Three banners that go round: to the left of the first stands the last.</summary>
    [Fact]
    public void Endless_pages_have_a_neighbour_on_both_sides()
    {
        var pages = Copy("common/pages");
        var view = pages.Get<ScrollView>()!;
        var list = view.Content!.Add<InfiniteScroll>();
        list.direction = InfiniteScroll.Direction.Horizontal;
        list.SetInstantateCount(4);
        list.m_ItemBase = new Node("Banner", view.Content)
        {
            AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), Pivot = new(0, 0.5f), SizeDelta = new(640, 200)
        };
        var banners = new Banners(list, view);
        // Direction, number of nodes and the item to copy are set before this call. Banners
        // supplies the hooks, and lets the view scroll past its ends.
        list.InitForLimited(banners, view, 3);
        var selector = pages.Get<ScrollSelector>()!;
        selector.InitWithInfiniteScroll(3, 1, pages.Find("Left")!.Get<ButtonCtrl>(), pages.Find("Right")!.Get<ButtonCtrl>(), 0, 0);
        // The index runs on below zero and does not wrap to 0..2; four steps back are more than
        // one full round of three.
        for (var page = -1; page > -5; page--)
        {
            selector.OnHorizontalPrev(false);
            // A second tap while the page is still moving must not count: two calls, one page.
            selector.OnHorizontalPrev(false);
            Step(40);
            Assert.Equal(page, selector.m_CurrentHorizontalIndex);
            // The banner's place plus the list's offset is zero when it stands at the left edge of
            // the view. An index that the list never filled would throw in the lookup.
            Assert.Equal(0f, banners.Shown[page].AnchoredPosition.X + list.AnchoredPosition, 1f);
            Assert.True(pages.Find("Left")!.Active && pages.Find("Right")!.Active);
        }
    }

    sealed class Banners(InfiniteScroll list, ScrollView view) : IInfiniteScrollSetup
    {
        public readonly Dictionary<int, Node> Shown = [];

        public void OnPostSetupItems()
        {
            list.onUpdateItem = OnUpdateItem;
            view.Movement = ScrollMovement.Unrestricted;
        }

        /// <summary>
        /// Keeps the latest node given for an index, since the list may hand the same node out
        /// again for another one.
        /// </summary>
        public void OnUpdateItem(int itemIndex, Node obj) => Shown[itemIndex] = obj;
    }

    [Fact]
    public void An_owner_can_take_over_what_a_choice_does()
    {
        var choice = Copy("common/dropdown").Get<PravostDropDown>()!;
        choice.Options.AddRange(["一", "二"]);
        var taken = 0;
        // A click handler replaces the opening: the list stays shut and there is no blocker.
        choice.OnPointerClickEvent = _ => taken++;
        choice.OnPointerClick(new());
        Assert.Equal((1, false), (taken, choice.IsOpen));
        Assert.Null(choice.GetBlockerObject());

        choice.OnPointerClickEvent = null;
        // A cancel handler takes over in the same way, so the list is still open after OnCancel.
        choice.OnCancelEvent = () => taken++;
        choice.OnPointerClick(new());
        choice.OnCancel();
        Assert.Equal((2, true), (taken, choice.IsOpen));
        Assert.Equal((2, 2), (choice.GetItems().Count, choice.GetItems<PravostDropDownData>().Count));
        Assert.NotNull(choice.GetBlockerObject());
        var list = choice.GetScrollRect()!;
        // With two options the view is as high as its content, so there is nothing to scroll.
        Assert.Equal(list.Content!.Size.Y, list.View!.Size.Y, 0.01f);
    }
}
