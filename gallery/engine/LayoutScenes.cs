/*
 * Layout components arrange numbered cards and speech bubbles, so positions come from the settings
 * of the parent and not from the children. Box makes the dark areas that hold a layout, and Card
 * fills them with children whose size matters only where the layout does not set it. The rows
 * differ in spacing, alignment and control of width; two grids and a column of bubbles that grow
 * with their text follow.
 */
namespace Tomoshibi.Gallery;

static class LayoutScenes
{
    static readonly string[] colors = ["#FFDF8E", "#FF8A5C", "#8EC7FF", "#A6E3A1", "#D9A6FF"];

    /// <summary>Rows, columns and grids, and speech that makes its own bubble.</summary>
    [GalleryScene]
    static void LayoutGroups()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        // Moves down by 76 for each row, which leaves 12 between boxes of 64.
        var y = 290f;
        foreach (var (label, spacing, controls, expands, align) in new[]
        {
            ("そのまま", 10f, false, false, TextPlace.MiddleLeft),
            ("中央", 10f, false, false, TextPlace.MiddleCenter),
            ("重ねる", -24f, false, false, TextPlace.MiddleRight),
            ("散らす", 0f, false, true, TextPlace.MiddleCenter),
            ("満たす", 10f, true, true, TextPlace.MiddleCenter),
        })
        {
            Build.Label(canvas, label, -570, y).Node.SizeDelta = new(120, 40);
            var row = Box(canvas, -290, y, 420, 64).Add<HorizontalLayout>();
            (row.Spacing, row.ControlsWidth, row.ExpandsWidth, row.Align, row.Padding) = (spacing, controls, expands, align, new(8));
            // The cards are 40 to 64 wide, 260 together. With four gaps of 10 and the padding they
            // take 316 of 420, and the rest is what alignment or expansion has to share out.
            for (var i = 0; i < 5; i++)
                Card(row.Node, i, 40 + i * 6, 48);
            y -= 76f;
        }

        var grid = Box(canvas, 110, 214, 300, 216).Add<GridLayout>();
        (grid.CellSize, grid.Spacing, grid.Padding, grid.Align) = (new(62, 62), new(8), new(8), TextPlace.UpperCenter);
        // Size zero is enough, as the grid gives each card its CellSize.
        for (var i = 0; i < 10; i++)
            Card(grid.Node, i, 0, 0);
        var downward = Box(canvas, 450, 214, 300, 216).Add<GridLayout>();
        (downward.CellSize, downward.Spacing, downward.Count, downward.FillsDownward, downward.Align) = (new(62, 62), new(8), 3, true, TextPlace.MiddleCenter);
        for (var i = 0; i < 10; i++)
            Card(downward.Node, i, 0, 0);

        var talk = Box(canvas, 280, -110, 640, 400).Add<VerticalLayout>();
        (talk.Spacing, talk.Padding, talk.Align) = (14, new(16), TextPlace.UpperLeft);
        foreach (var words in new[] { "おはよう。", "灯台の火が消えたって、ほんとう？", "うん。だから、きみの力を借りたいんだ。\n夜になる前に、丘の上まで行こう。" })
        {
            var bubble = new Node("Bubble", talk.Node);
            bubble.Add<Image>().Color = Color.FromBytes(0xFF, 0xF8, 0xE8);
            // The size travels outwards: the layout measures the text and adds its padding, the
            // fitter gives that size to the bubble, and the column stacks the bubbles. Without the
            // fitter the background would not follow the words.
            var inside = bubble.Add<HorizontalLayout>();
            (inside.Padding, inside.ControlsWidth, inside.ControlsHeight) = (new(18, 10, 18, 10), true, true);
            var fitter = bubble.Add<ContentFitter>();
            (fitter.FitsWidth, fitter.FitsHeight) = (true, true);
            var text = new Node("Text", bubble).Add<Text>();
            (text.Value, text.Size, text.Color, text.Place) = (words, 26, Color.FromBytes(0x22, 0x2B, 0x4A), TextPlace.MiddleLeft);
        }
    }

    static Node Box(Node parent, float x, float y, float width, float height)
    {
        var box = Build.Place(parent, "Box", x, y, width, height);
        box.Add<Image>().Color = Color.FromBytes(0x0B, 0x0F, 0x22, 150);
        return box;
    }

    /// <summary>
    /// Placed at 0, 0 because the parent's layout decides the position.
    /// </summary>
    static void Card(Node parent, int index, float width, float height)
    {
        var card = Build.Place(parent, $"Card {index}", 0, 0, width, height);
        // Colours repeat after five: card 7 gets the third one.
        Color.TryParse(colors[index % colors.Length], out var color);
        card.Add<Image>().Color = color;
        var number = Build.Fill(card, "Number").Add<Text>();
        (number.Value, number.Color, number.OverflowsWidth) = ($"{index + 1}", Color.FromBytes(0x22, 0x2B, 0x4A), true);
        // Counts where the layout controls the width, as in the last row: there the minimums of 30
        // to 70 replace the width given above.
        card.Add<LayoutElement>().MinWidth = 30 + index * 10;
    }
}
