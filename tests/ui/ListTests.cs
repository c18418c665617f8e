/*
 * Checks lists that show many rows with few objects, by moving an object that left the view to the
 * other end and asking for its new row. The constructor builds a view 500 high with its content,
 * and SetUp adds a pattern and starts the list with a Source, which remembers the row each object
 * was last given. Tests then set the content's position, call RefreshItemList or Step, and compare
 * the rows asked for or the places of the objects. Follow writes those requests down as text.
 */
namespace Tomoshibi.Tests;

public sealed class ListTests : Stage
{
    readonly ScrollView view;
    readonly Node content;

    public ListTests()
    {
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var window = new Node("View", canvas) { SizeDelta = new(400, 500) };
        // Anchor and pivot are at the top, so a positive Y of the content is the distance
        // scrolled, and rows stand at negative Y inside it.
        content = new Node("Content", window) { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1f) };
        view = window.Add<ScrollView>();
        Step();
    }

    /// <summary>What the list asks for when it stands at one place after the other.</summary>
    [Theory]
    [InlineData("250", "9")]
    [InlineData("350", "9 10")]
    [InlineData("350, 199", "9 10 | 1")]
    [InlineData("-1", "-1")]
    [InlineData("200, 0", "")]
    [InlineData("350, 0", "9 10 | 1 0")]
    public void A_row_that_left_the_view_comes_in_at_the_other_end(string places, string expected)
    {
        // The objects start with rows 0 to 8. At 350 rows 0 and 1 have been given up for 9 and 10;
        // back at 199 only row 1 returns, and row 0 follows at 0.
        var list = List<InfiniteScroll>(100, rows: 1000);
        Assert.Equal(expected, Follow(list, places));
    }

    /// <summary>
    /// Five lines of four cells start with 0 to 19. At 770 the first line is 770 / 120 = 6, so the
    /// cells must hold 24 to 43: twenty requests, none of them twice, though the jump passes
    /// several lines.
    /// </summary>
    [Theory]
    [InlineData("130", "20 21 22 23")]
    [InlineData("130, 0", "20 21 22 23 | 3 2 1 0")]
    [InlineData("-0.00005", "")]
    [InlineData("770", "40 41 42 43 24 25 26 27 28 29 30 31 32 33 34 35 36 37 38 39")]
    public void A_grid_moves_whole_lines_and_fills_each_cell_once(string places, string expected)
    {
        var list = content.Add<SmallGrid>();
        SetUp(list, 120, 1000);
        Assert.Equal(expected, Follow(list, places));
    }

    /// <summary>Whatever way led there, each object stands where its row belongs and the whole view is filled.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_any_jump_the_view_shows_its_rows(bool isGrid)
    {
        var list = isGrid ? content.Add<SmallGrid>() : content.Add<InfiniteScroll>();
        var source = SetUp(list, 96.7f, 10_000);
        var (pitch, side) = (list.ItemScale, list.SubAxisItemCount);
        foreach (var place in (float[])[3, 5_000, 4_700, 900_000, 899_000, 120_000.5f, 60, 0])
        {
            // The jumps go far beyond the objects at hand and in both directions, so moving one
            // line at a time from the old place is not the only case.
            content.AnchoredPosition = new(0, place);
            list.RefreshItemList();
            // A line is the row divided by the cells beside each other; for the plain list that is
            // the row itself.
            var lines = list.m_ItemList.Select(item => source.Rows[item] / side).Distinct().Order().ToArray();
            Assert.All(list.m_ItemList, item => Assert.Equal(-(source.Rows[item] / side) * pitch, item.AnchoredPosition.Y, 1f));
            // The grid has only five lines of 96.7. With nearly one of them scrolled out, 4 × 96.7
            // = 386.8 remain, hence 380 here instead of the whole 500.
            Assert.True(lines[0] * pitch <= place && (lines[^1] + 1) * pitch >= place + (isGrid ? 380 : 500), $"{place}: {string.Join(' ', lines)}");
        }
    }

    [Fact]
    public void Scrolling_makes_no_garbage()
    {
        var list = List<InfiniteScroll>(100, rows: 10_000);
        // Takes the place of the Source, whose growing list of requests would itself allocate.
        list.onUpdateItem = static (_, _) => { };
        void Fly(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                content.AnchoredPosition = new(0, i * 130f);
                list.RefreshItemList();
            }
        }
        // A first flight lets one-time allocations happen before the count starts. Each frame
        // moves 130, more than a row, so objects change rows all the time.
        Fly(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Fly(5000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// A second set-up with fewer rows must keep the objects, hide those it does not need and go
    /// back to the top.
    /// </summary>
    [Fact]
    public void Another_set_up_takes_the_same_objects_to_the_start()
    {
        var grid = content.Add<SmallGrid>();
        SetUp(grid, 120, 1000);
        var driver = content.Add<Cells>();
        (driver.Grid, driver.View) = (grid, view);
        driver.InitForLimited(1000, true);
        content.AnchoredPosition = new(0, 5000);
        Step();

        driver.InitForLimited(10, true);
        Assert.Equal(0f, grid.AnchoredPosition);
        // Ten rows in fours need three lines. The twenty objects remain, the pattern being the
        // child taken off the count, and ten of them are active.
        Assert.Equal(3 * 120f, content.Size.Y);
        Assert.Equal(20, content.Children.Count - 1);
        Assert.Equal(10, content.Children.Count(child => child.Active));
        Assert.Equal(Vector2.Zero, grid.m_ItemList[0].AnchoredPosition);
    }

    [Fact]
    public void Rows_of_any_height_follow_each_other_without_a_gap()
    {
        // Heights repeat as 60, 100, 140, 180, 220. Their average of 140 gives the total of 100 ×
        // 140 used below. Abs keeps the remainder from going negative for rows before the start.
        static float HeightOf(int row) => 60 + Math.Abs(row) % 5 * 40;
        var list = content.Add<DiffItemSizeInfiniteScroll>();
        list.MaxViewContentNum = 100;
        var source = SetUp(list, 80, 100, (row, item) => item.SizeDelta = new(0, HeightOf(row)));
        list.UpdateList(source, content, 100 * 140f, true);
        // The list is updated over several frames; as many as it has objects, and two more, must
        // be enough.
        Step(list.m_ItemList.Count + 2);
        Assert.True(list.IsUpdatedItemList);

        // The scroll view is off while the loop places the content by hand.
        view.Enabled = false;
        foreach (var place in (float[])[300, 2000, 9000, 4000, 100, 0])
        {
            content.AnchoredPosition = new(0, place);
            Step();
            // The list of objects runs from top to bottom, and the top of the view must lie
            // between the first and the third.
            Assert.InRange(place, -list.ItemPos(list.m_ItemList[0]), -list.ItemPos(list.m_ItemList[2]));
            // A row begins where the heights before it end: row 3 at -(60 + 100 + 140) = -300.
            Assert.All(list.m_ItemList, item => Assert.Equal(-Enumerable.Range(0, source.Rows[item]).Sum(HeightOf), list.ItemPos(item)));
        }
    }

    T List<T>(float height, int rows) where T : InfiniteScroll, new()
    {
        var list = content.Add<T>();
        SetUp(list, height, rows);
        return list;
    }

    /// <summary>
    /// Starts the list and forgets the requests made meanwhile, so Asked holds only later ones.
    /// Rows is kept, as it tells what the objects show from the beginning.
    /// </summary>
    Source SetUp(InfiniteScroll list, float height, int rows, Action<int, Node>? fill = null)
    {
        var pattern = new Node("Pattern", content) { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 1), SizeDelta = new(80, height) };
        list.m_ItemBase = pattern;
        var source = new Source(list, fill);
        list.InitForLimited(source, view, rows);
        source.Asked.Clear();
        return source;
    }

    /// <summary>
    /// Visits the places in turn and joins the rows asked for, in their order. It replaces the
    /// Source's callback, so its Rows stand still from here on. Places that asked for nothing are
    /// left out of the text.
    /// </summary>
    string Follow(InfiniteScroll list, string places)
    {
        var steps = new List<string>();
        var asked = new List<int>();
        list.onUpdateItem = (row, _) => asked.Add(row);
        foreach (var place in places.Split(", "))
        {
            asked.Clear();
            content.AnchoredPosition = new(0, float.Parse(place, System.Globalization.CultureInfo.InvariantCulture));
            list.RefreshItemList();
            steps.Add(string.Join(' ', asked));
        }
        return string.Join(" | ", steps.Where(step => step != ""));
    }

    /// <summary>
    /// Five lines of four cells, the twenty objects the expectations above count on.
    /// </summary>
    sealed class SmallGrid : TwoAxisInfiniteScroll
    {
        public override int SubAxisItemCount => 4;
        protected override void Awake() => SetInstantateCount(5);
    }

    /// <summary>
    /// Opens the inherited fields to the test, which has to set both before InitForLimited.
    /// </summary>
    sealed class Cells : GridLayoutInfiniteScroll
    {
        public TwoAxisInfiniteScroll Grid { set => m_TwoAxisInfiniteScroll = value; }
        public ScrollView View { set => m_ScrollRect = value; }
    }

    sealed class Source(InfiniteScroll list, Action<int, Node>? fill) : IInfiniteScrollSetup
    {
        public readonly List<int> Asked = [];
        public readonly Dictionary<Node, int> Rows = [];

        public void OnPostSetupItems() => list.onUpdateItem = OnUpdateItem;

        public void OnUpdateItem(int itemIndex, Node obj)
        {
            Asked.Add(itemIndex);
            // Overwrites the former row, so an object that moved is known by its latest one only.
            Rows[obj] = itemIndex;
            fill?.Invoke(itemIndex, obj);
        }
    }
}
