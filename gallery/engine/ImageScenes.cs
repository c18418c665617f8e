/*
 * Two small drawn pictures, a lantern and a framed plate, are shown in every way an image can use
 * its area. Images sets out slicing, tiling, mirroring, aspect and rotation side by side, and
 * Fills builds a table with one row for each FillWay. Both draw their sprites once and reuse them,
 * so the differences come from the settings of each image.
 */
namespace Tomoshibi.Gallery;

static class ImageScenes
{
    static Sprite Lantern() => Sketch.Draw(80, 100, canvas =>
    {
        canvas.Fill("M16 20 Q40 6 64 20 L70 72 Q40 94 10 72Z", Sketch.Gold);
        canvas.Line("M16 20 Q40 6 64 20 L70 72 Q40 94 10 72Z", "#8A5312", 3);
        canvas.Fill("M40 34 C55 48 50 66 40 68 C30 66 25 48 40 34Z", "#FFF7D8");
    });

    /// <summary>
    /// The rounded corners end 20 pixels from the edge, within the border of 24, so slicing
    /// stretches only straight edges and the middle. A larger rounding would need a larger border.
    /// </summary>
    static Sprite Plate() => Sketch.Draw(96, 96, canvas =>
    {
        canvas.Fill("M20 3H76Q93 3 93 20V76Q93 93 76 93H20Q3 93 3 76V20Q3 3 20 3Z", Sketch.Navy);
        canvas.Line("M20 3H76Q93 3 93 20V76Q93 93 76 93H20Q3 93 3 76V20Q3 3 20 3Z", Sketch.Gold, 4);
    }, border: new(24));

    /// <summary>Nine-slice, tiled, mirrored and negative sizes.</summary>
    [GalleryScene]
    static void Images()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var lantern = Lantern();
        var plate = Plate();
        Build.Label(canvas, "そのまま", -520, 300);
        Build.Image(canvas, lantern, -520, 200);
        Build.Label(canvas, "左右反転", -360, 300);
        // The negative width mirrors the lantern at its normal size of 80.
        Build.Image(canvas, lantern, -360, 200, -80);
        Build.Label(canvas, "九分割", 0, 300);
        // The smallest plate is 60 wide, still more than the 48 that its two borders take
        // together.
        foreach (var (x, width, height) in new[] { (-160f, 60f, 60f), (0f, 160f, 96f), (300f, 360f, 150f) })
            Build.Image(canvas, plate, x, 200, width, height).Kind = ImageKind.Sliced;
        Build.Label(canvas, "敷き詰め", -400, 80);
        Build.Image(canvas, lantern, -400, -40, 400, 180).Kind = ImageKind.Tiled;
        Build.Image(canvas, plate, 60, -40, 420, 180).Kind = ImageKind.Tiled;
        Build.Label(canvas, "比率を守る", 450, 80);
        // A dark box of the same size lies behind, to show the area that the lantern leaves free:
        // 80 by 100 fitted into 260 by 120 becomes 96 by 120.
        Build.Image(canvas, null, 450, -40, 260, 120).Color = Color.FromBytes(0x0B, 0x0F, 0x22);
        Build.Image(canvas, lantern, 450, -40, 260, 120).KeepsAspect = true;
        Build.Label(canvas, "回転と拡大", -400, -190);
        // Angle and size grow together, from 0 degrees at 0.5 to 330 degrees at 1.38.
        for (var i = 0; i < 12; i++)
        {
            var image = Build.Image(canvas, lantern, -550 + i * 100, -280);
            image.Node.LocalEulerAngles = new(0, 0, i * 30);
            image.Node.LocalScale = new(0.5f + i * 0.08f);
        }
    }

    /// <summary>Every way to fill, growing.</summary>
    [GalleryScene]
    static void Fills()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var plate = Plate();
        // The rows follow the enum, so a new FillWay appears by itself, 140 below the last row.
        var ways = Enum.GetValues<FillWay>();
        for (var row = 0; row < ways.Length; row++)
            for (var column = 0; column < 8; column++)
            {
                var (x, y) = (-490 + column * 140, 280 - row * 140);
                Build.Image(canvas, null, x, y, 110, 110).Color = Color.FromBytes(0x0B, 0x0F, 0x22, 160);
                var image = Build.Image(canvas, plate, x, y, 110, 110);
                image.Kind = ImageKind.Filled;
                image.FillWay = ways[row];
                // Columns go in pairs: both have the same origin, 0 to 3, and the first turns
                // clockwise, the second against it. Column 5 has origin 2, runs counterclockwise
                // and is filled to 0.55.
                image.FillOrigin = column / 2;
                image.FillClockwise = column % 2 == 0;
                image.FillAmount = 0.1f + 0.09f * column;
            }
    }
}
