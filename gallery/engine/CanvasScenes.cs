/*
 * Clipping, group opacity and drawing order are shown with simple discs and stripes. In Masks the
 * local functions Rectangle and Picture make a node with a mask, and whatever is placed under that
 * node is cut by it. GroupsAndOrder relies on the node tree as well: opacity passes from a group
 * to its children, while nested canvases state their own order.
 */
namespace Tomoshibi.Gallery;

static class CanvasScenes
{
    /// <summary>
    /// A radius of 78 leaves 2 pixels free around the disc, so its smooth edge is not cut off.
    /// </summary>
    static Sprite Disc(string colors) => Sketch.Draw(160, 160, canvas => canvas.Circle(80, 80, 78, colors));

    static Sprite Stripes() => Sketch.Draw(200, 200, canvas =>
    {
        // Ten bands of 20 fill the height of 200; band 3 runs from 60 to 80 and is red.
        for (var i = 0; i < 10; i++)
            canvas.Fill($"M0 {i * 20}H200V{i * 20 + 20}H0Z", i % 2 == 0 ? "#FFDF8E" : "#C93A2B");
    });

    /// <summary>Masks by rectangle, upright and turned, by picture, and one inside the other.</summary>
    [GalleryScene]
    static void Masks()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var stripes = Stripes();
        Build.Label(canvas, "四角", -480, 240);
        Rectangle(-480, 0);
        Build.Label(canvas, "回した四角", -160, 240);
        Rectangle(-160, 20);
        Build.Label(canvas, "絵の形", 160, 240);
        var picture = Picture(canvas, 160, 100, Disc("#2C375F"));
        Build.Image(picture, stripes, 30, 30);
        Build.Label(canvas, "重ねて", 480, 240);
        var outer = Picture(canvas, 480, 100, Disc("#2C375F"));
        Build.Image(outer, stripes, 0, 0);
        // A child of the outer disc that reaches over its edge, so the stripes inside must pass
        // both masks and show only where the discs overlap.
        var inner = Picture(outer, 50, 40, Disc("#8BE3B4 #2E9A6D"));
        Build.Image(inner, stripes, 0, 0).Node.LocalEulerAngles = new(0, 0, 90);
        Build.Image(canvas, Disc(Sketch.Gold), 0, -200, 80, 80);

        // The stripes are 200 wide in a square of 160 and set off by 30, so they overrun it and
        // the cut is visible. Turning the node turns mask and content together.
        void Rectangle(float x, float turn)
        {
            var node = Build.Place(canvas, "Mask", x, 100, 160, 160);
            node.LocalEulerAngles = new(0, 0, turn);
            node.Add<Image>().Color = Color.FromBytes(0x0B, 0x0F, 0x22);
            node.Add<Mask>();
            Build.Image(node, stripes, 30, 30);
        }

        // Switches the mask from the node's rectangle to the shape of the image. The returned node
        // is the parent for what should be masked.
        static Node Picture(Node parent, float x, float y, Sprite shape)
        {
            var image = Build.Image(parent, shape, x, y);
            image.Node.Add<Mask>().ByRectangle = false;
            return image.Node;
        }
    }

    /// <summary>Groups with opacity, one that ignores those around it, and canvases with their own order.</summary>
    [GalleryScene]
    static void GroupsAndOrder()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var (gold, ember, navy) = (Disc(Sketch.Gold), Disc(Sketch.Ember), Disc(Sketch.Navy));
        for (var i = 0; i < 4; i++)
        {
            var group = Build.Place(canvas, "Group", -480 + i * 320, 180, 200, 200);
            // The four groups get 1, 0.75, 0.5 and 0.25.
            group.Add<CanvasGroup>().Alpha = 1f - i * 0.25f;
            Build.Image(group, gold, -40, 0);
            Build.Image(group, ember, 40, 0);
            var own = Build.Place(group, "Own", 0, -60, 100, 100);
            // The small disc sits inside the group but keeps full opacity, even where the group is
            // at 0.25.
            own.Add<CanvasGroup>().IgnoresParentGroups = true;
            Build.Image(own, navy, 0, 0, 60, 60);
            Build.Label(canvas, $"{1f - i * 0.25f}", -480 + i * 320, 50, 24);
        }
        (string Name, int Order)[] orders = [("3", 3), ("1", 1), ("2", 2), ("-1", -1)];
        // Neighbours are 120 apart and 160 wide, so they overlap by 40. They are added as 3, 1, 2,
        // -1, which differs from their sorting order, so the overlaps show that SortingOrder
        // decides and not the order of adding.
        foreach (var (index, (name, order)) in orders.Index())
        {
            var nested = Build.Place(canvas, name, -240 + index * 120, -200, 160, 160);
            var own = nested.Add<Canvas>();
            own.OverridesOrder = true;
            own.SortingOrder = order;
            Build.Image(nested, index % 2 == 0 ? gold : ember, 0, 0);
            Build.Label(nested, name, 0, 0, 40);
        }
    }
}
