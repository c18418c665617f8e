/*
 * Checks where rows, grids and lists put their children inside one box of 100 x 60, which is built
 * anew for each test case. Tests add a layout to the box, fill it through Child, and let either
 * Step or Layouts.Now do the work before they read places and sizes. The last two tests look at
 * what happens between layouts: moved children are left alone, and a settled tree costs no memory.
 */
namespace Tomoshibi.Tests;

public sealed class LayoutTests : Stage
{
    readonly Node box;

    public LayoutTests() => box = new("Box") { SizeDelta = new(100, 60) };

    /// <summary>Three children of 20 x 10; the answer is each one's left edge and width, counted from the box's left.</summary>
    [Theory]
    [InlineData(TextPlace.UpperLeft, 0, false, false, "0+20 20+20 40+20")]
    [InlineData(TextPlace.MiddleCenter, -5, false, false, "25+20 40+20 55+20")]
    [InlineData(TextPlace.LowerRight, 10, false, false, "20+20 50+20 80+20")]
    [InlineData(TextPlace.UpperLeft, 5, false, true, "0+20 35+20 70+20")]
    [InlineData(TextPlace.UpperLeft, 5, true, true, "0+30 35+30 70+30")]
    [InlineData(TextPlace.UpperLeft, 50, true, false, "0+0 50+0 100+0")]
    [InlineData(TextPlace.MiddleCenter, 50, false, false, "-30+20 40+20 110+20")]
    public void A_row_spreads_its_children(TextPlace align, float spacing, bool controls, bool expands, string expected)
    {
        // Spare width decides the results. With spacing 5 and expansion, 100 - 60 - 10 leaves 30,
        // so slots are 30 wide and start at 0, 35 and 70. With spacing 50 in the middle, the row
        // needs 160 and sticks out by 30 on both sides.
        var row = box.Add<HorizontalLayout>();
        (row.Align, row.Spacing, row.ControlsWidth, row.ExpandsWidth) = (align, spacing, controls, expands);
        for (var i = 0; i < 3; i++)
            Child(20, 10);
        Step();

        // Places are measured from middle to middle, so half the box is added and half the child
        // taken away.
        Assert.Equal(expected, string.Join(' ', box.Children.Select(child => $"{child.LocalPosition.X + 50 - child.Size.X / 2}+{child.Size.X}")));
    }

    [Theory]
    [InlineData(0, false, "0,0 35,0 70,0 0,25")]
    [InlineData(2, false, "0,0 35,0 0,25 35,25")]
    [InlineData(0, true, "0,0 0,25 35,0 35,25")]
    [InlineData(3, true, "0,0 0,25 0,50 35,0")]
    public void A_grid_fills_lines(int count, bool downward, string expected)
    {
        // Count 0 means as many as fit: three across (3 x 30 + 2 x 5 = 100), but two down, as
        // three need 70 of 60. A count of 3 is obeyed even so, and the third cell starts at 50.
        var grid = box.Add<GridLayout>();
        (grid.CellSize, grid.Spacing, grid.Count, grid.FillsDownward) = (new(30, 20), new(5, 5), count, downward);
        for (var i = 0; i < 4; i++)
            Child(1, 1);
        Layouts.Now(box);

        Assert.Equal(expected, string.Join(' ', box.Children.Select(child => $"{child.LocalPosition.X + 35},{15 - 10 + 25 - child.LocalPosition.Y - 10}")));
    }

    /// <summary>A list of messages: each as wide as the list, as high as its text, and the list as high as all of them.</summary>
    [Fact]
    public void Heights_follow_from_the_widths_that_the_layout_gives()
    {
        // Padding leaves 80 of the 100 in width, room for eight characters of size 10. The
        // messages of 8 and 12 characters thus take one and two lines.
        var list = box.Add<VerticalLayout>();
        (list.ControlsWidth, list.ControlsHeight, list.ExpandsWidth, list.Padding) = (true, true, true, new Vector4(10, 0, 10, 5));
        box.Add<ContentFitter>().FitsHeight = true;
        foreach (var message in new[] { "あいうえおかきく", "あいうえおかきくけこさし" })
        {
            var text = Child(0, 0).Add<Text>();
            text.Size = 10;
            text.Value = message;
        }
        Layouts.Now(box);
        Assert.Equal(5 + 3 * 12.5f, box.Size.Y, 0.01f);

        // Ten characters no longer fit in one line, so this message grows to two and the list must
        // follow.
        box.Children[0].Get<Text>()!.Value += "けこ";
        Step();
        Assert.Equal(5 + 4 * 12.5f, box.Size.Y, 0.01f);
    }

    [Fact]
    public void A_moved_child_stays_until_something_changes()
    {
        box.Add<HorizontalLayout>();
        var (first, second) = (Child(20, 10), Child(20, 10));
        Step();
        // The row had put the second child's middle at 30. A Step by itself must not pull it back
        // from 37; hiding the first child does, and moves it to 10.
        second.AnchoredPosition += new Vector2(7, 0);
        Step();
        Assert.Equal(37f, second.AnchoredPosition.X);
        first.Active = false;
        Step();
        Assert.Equal(10f, second.AnchoredPosition.X);
    }

    [Fact]
    public void Nothing_is_allocated_at_rest()
    {
        for (var i = 0; i < 20; i++)
        {
            var row = new Node("Row", box).Add<HorizontalLayout>();
            row.ControlsWidth = true;
            for (var j = 0; j < 10; j++)
                new Node("Text", row.Node).Add<Text>().Value = "灯火";
        }
        // Lets the first layout and its allocations pass before the count starts.
        Step(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(10);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    Node Child(float width, float height) => new("Child", box) { SizeDelta = new(width, height) };
}
