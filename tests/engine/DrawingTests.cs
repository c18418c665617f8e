/*
 * Sets up small scenes in an offscreen window and compares the colours at chosen points with
 * values worked out beforehand. The constructor opens the window and makes the canvas; Square puts
 * a coloured element on it, Picture runs one frame and captures it, and At turns a canvas point
 * into a pixel. The window opens with 667 by 375 pixels and two canvas units make a pixel, so the
 * canvas is about 1334 by 750 units. A change to a node shows in the next Picture, not in one
 * already taken.
 */
namespace Tomoshibi.Tests;

/// <summary>Draws where nobody looks and reads the colours back.</summary>
public sealed class DrawingTests : Stage
{
    static readonly Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1), white = Color.White;

    readonly Node canvas;

    /// <summary>
    /// The test framework makes a new instance for every test case, so window and canvas aren't
    /// carried over from one to the next.
    /// </summary>
    public DrawingTests()
    {
        Window.Open("test", 667, 375, offscreen: true);
        canvas = new Node("Canvas");
        canvas.Add<Canvas>();
    }

    public override void Dispose()
    {
        Window.Close();
        base.Dispose();
    }

    /// <summary>Red and green below, blue and white above.</summary>
    static Sprite Quarters() => new(Texture.FromPixels(2, 2, [0, 0, 255, 255, 255, 255, 255, 255, 255, 0, 0, 255, 0, 255, 0, 255]));

    /// <summary>
    /// Place and size are in canvas units around the parent's middle: a width of 100 covers 50
    /// pixels.
    /// </summary>
    static Image Square(Node parent, float x, float y, float width, float height, Color color)
    {
        var image = new Node("Square", parent) { AnchoredPosition = new(x, y), SizeDelta = new(width, height) }.Add<Image>();
        image.Color = color;
        return image;
    }

    /// <summary>
    /// The frame has to run before the capture, because changes to the nodes reach the picture with
    /// it.
    /// </summary>
    static Texture Picture()
    {
        Frame.Run(1f / 30f);
        return Display.CaptureTexture();
    }

    /// <summary>The colour at a point of the canvas, counted from its middle.</summary>
    static Color At(Texture picture, float x, float y) => picture.ColorAt((int)(picture.Width / 2f + x / 2f), (int)(picture.Height / 2f + y / 2f));

    /// <summary>
    /// The step leads from the middle into each quarter, so it must stay below half the shown size:
    /// 40 for a picture 100 wide.
    /// </summary>
    static void AssertQuarters(Texture picture, float x, float y, float step)
    {
        Assert.Equal(red, At(picture, x - step, y - step));
        Assert.Equal(green, At(picture, x + step, y - step));
        Assert.Equal(blue, At(picture, x - step, y + step));
        Assert.Equal(white, At(picture, x + step, y + step));
    }

    /// <summary>Large pictures are put together from squares that need blending and squares that don't.</summary>
    [Fact]
    public void A_large_picture_with_holes_shows_what_is_behind_it_and_no_seams()
    {
        const int size = 512;
        Color Drawn(int x, int y) => x < 200 ? red : x < 300 ? green with { A = 0.5f } : Color.Clear;
        var bytes = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            // Blue isn't written, as no colour drawn here has any. The alpha of 0.5 is rounded
            // from 127.5 to 128, where a plain cast would give 127.
            var color = Drawn(i % size, i / size);
            (bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 3]) = ((byte)(color.R * 255f), (byte)(color.G * 255f), (byte)MathF.Round(color.A * 255f));
        }
        var front = new Node("Front").Add<SpriteRenderer>();
        front.Sprite = new(Texture.FromPixels(size, size, bytes));
        // Puts the picture over the blue ground, which is made after it.
        front.SortingOrder = 1;
        var back = new Node("Back").Add<SpriteRenderer>();
        back.Sprite = new(Texture.White);
        back.Color = blue;
        back.Node.LocalScale = new(2000);
        new Node("Camera").Add<Camera>();

        var picture = Picture();
        for (var x = 2; x < size - 2; x += 3)
            for (var y = 2; y < size - 2; y += 31)
            {
                // The picture is shown at half size, so near 200 and 300 neighbouring colours may
                // run together, and these columns prove nothing.
                if (x is > 192 and < 208 or > 292 and < 308)
                    continue;
                // Turns pixel numbers into units around the middle: x = 2 gives 2 - 256 + 0.5 =
                // -253.5.
                var color = At(picture, x - size / 2f + 0.5f, y - size / 2f + 0.5f);
                // Half green over blue should give (0, 0.5, 0.5). Where nothing was drawn, the
                // pattern fails and the plain blue is expected.
                var expected = Drawn(x, y) is { A: > 0f } over ? Color.Lerp(blue, over with { A = 1f }, over.A) : blue;
                Assert.True(MathF.Abs(color.R - expected.R) + MathF.Abs(color.G - expected.G) + MathF.Abs(color.B - expected.B) < 0.02f,
                    $"{x},{y}: {color} instead of {expected}");
            }
    }

    [Fact]
    public void A_picture_stands_upright_on_every_way_to_the_screen()
    {
        Square(canvas, -400, 0, 100, 100, white).Sprite = Quarters();
        // The negative width mirrors the picture: red and green below change sides, which the last
        // check looks for.
        Square(canvas, -200, 0, -100, 100, white).Sprite = Quarters();

        var inWorld = new Node("Sprite").Add<SpriteRenderer>();
        inWorld.Sprite = Quarters();
        inWorld.Node.LocalScale = new(50);
        new Node("Camera").Add<Camera>();

        var small = new Node("Small").Add<Camera>();
        // The third way leads through a texture: this camera draws the sprite into it, and an
        // element of the canvas shows the result.
        small.Target = new(200, 200);
        small.FlatSize = 100;
        new Node("Shown", canvas) { AnchoredPosition = new(200, 0), SizeDelta = new(200, 200) }.Add<RawImage>().Source = small.Target;

        var picture = Picture();
        AssertQuarters(picture, -400, 0, 40);
        AssertQuarters(picture, 0, 0, 40);
        AssertQuarters(picture, 200, 0, 40);
        Assert.Equal((green, red), (At(picture, -240, -40), At(picture, -160, -40)));
    }

    /// <summary>Paint of (0.5, 0.5, 0.5) over (0.8, 0.4, 0.2), in whole percent.</summary>
    [Theory]
    [InlineData(Blend.Alpha, 1f, 50, 50, 50)]
    [InlineData(Blend.Alpha, 0.5f, 65, 45, 35)]
    [InlineData(Blend.Add, 1f, 100, 90, 70)]
    [InlineData(Blend.Subtract, 1f, 30, 0, 0)]
    [InlineData(Blend.Multiply, 1f, 40, 20, 10)]
    [InlineData(Blend.Multiply, 0.5f, 60, 30, 15)]
    [InlineData(Blend.Multiply2, 1f, 80, 40, 20)]
    [InlineData(Blend.Multiply2, 0.5f, 80, 40, 20)]
    [InlineData(Blend.Negative, 1f, 20, 60, 80)]
    [InlineData(Blend.Negative, 0.5f, 50, 50, 50)]
    [InlineData(Blend.Monochrome, 1f, 50, 50, 50)]
    [InlineData(Blend.Sepia, 1f, 53, 44, 33)]
    public void Each_blend_meets_what_is_behind(Blend blend, float alpha, int r, int g, int b)
    {
        // Red comes out as follows. Alpha at 0.5 gives 0.5 * 0.5 + 0.5 * 0.8 = 0.65. Add gives
        // 1.3, cut to 1. Subtract gives 0.8 - 0.5 = 0.3, and the other two parts stop at 0.
        // Multiply at 0.5 lies halfway between 0.8 and 0.4. Multiply2 doubles the product, so grey
        // paint of 0.5 leaves the ground as it is. Negative turns 0.8 into 0.2.
        Square(canvas, 0, 0, 200, 200, new(0.8f, 0.4f, 0.2f));
        Square(canvas, 0, 0, 100, 100, new(0.5f, 0.5f, 0.5f, alpha)).Material = Material.Find($"Blend/{blend}");
        var color = At(Picture(), 0, 0);
        Assert.Equal((r, g, b), (Percent(color.R), Percent(color.G), Percent(color.B)));

        // Whole percent hide the steps of 8-bit colours: 127/255 and 128/255 both give 50.
        static int Percent(float part) => (int)MathF.Round(part * 100);
    }

    [Theory]
    [InlineData(true, 0f, false)]
    [InlineData(true, 20f, false)]
    [InlineData(false, 0f, false)]
    [InlineData(false, 20f, true)]
    public void A_mask_limits_what_is_below_it_and_nothing_else(bool byRectangle, float turn, bool nested)
    {
        var parent = canvas;
        if (nested)
        {
            // The outer mask is blue and three times as wide as the inner one, so where the inner
            // one cuts, blue must show here instead of black.
            parent = Square(canvas, 0, 0, 300, 300, blue).Node;
            parent.Add<Mask>().ByRectangle = false;
        }
        var mask = Square(parent, 0, 0, 100, 100, blue);
        mask.Sprite = new(Texture.FromPixels(1, 1, [255, 255, 255, 255]));
        mask.Node.LocalEulerAngles = new(0, 0, turn);
        mask.Node.Add<Mask>().ByRectangle = byRectangle;
        // The strip is six times as wide as the mask, which has to cut off both its ends.
        Square(mask.Node, 0, 0, 600, 30, red);
        // A sibling of the masks, drawn after them: it must come out at its full width.
        Square(canvas, 0, 150, 600, 30, green);

        var picture = Picture();
        Assert.Equal(red, At(picture, 30, 10));
        // The point lies on the strip's line but outside the inner mask. Turned by 20 degrees, the
        // strip passes x = 100 at a height of 100 * tan(20°), about 36.
        Assert.Equal(nested ? blue : Color.Black, At(picture, 100, turn == 0 ? 0 : 36));
        Assert.Equal(green, At(picture, 250, 150));
    }

    /// <summary>What a picture without holes hides is not drawn at all; the least gap, and it is seen again.</summary>
    [Theory]
    [InlineData(1400, 1f, false)]
    [InlineData(1000, 1f, true)]
    [InlineData(1400, 0.5f, true)]
    public void A_full_cover_hides_what_is_behind(float width, float alpha, bool seen)
    {
        new Node("Camera").Add<Camera>().Background = green;
        var sprite = new Node("Sprite").Add<SpriteRenderer>();
        (sprite.Sprite, sprite.Color, sprite.Node.LocalScale) = (new(Texture.White), red, new(1400));
        // A width of 1400 covers the canvas, while 1000 ends at -500 and leaves the point at -600
        // open. At half opacity red still comes through with 0.5, above the limit of 0.4.
        Square(canvas, 0, 0, width, 800, new(0, 0, 1, alpha));
        Assert.Equal(seen, At(Picture(), -600, 0).R > 0.4f);
    }

    /// <summary>Red light on green ground: without its colour it still adds to the ground, also after it was given something else to show.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Lights_whose_colour_is_switched_off_stay_lights(bool isCloud)
    {
        Square(canvas, 0, 0, 1400, 800, green);
        var node = new Node("Light", canvas);
        BlendRenderer light = isCloud ? node.Add<ParticleSystem>() : node.Add<Skeleton>();
        // The colour is switched off here and again whenever new materials are made, as the figure
        // or effect set further down may bring new ones.
        SwitchOff(light.OwnMaterials);
        light.MaterialsMade += SwitchOff;
        if (light is ParticleSystem cloud)
        {
            // One particle that stands still in the middle for 9 seconds, so the point read below
            // is lit in the captured frame.
            ParticleEffect.Define("test/light",
                "<effect><source picture='dot' blend='Add' bursts='0: 1' life='9' speed='0' size='200' colors='0: #FF0000'/></effect>");
            cloud.Effect = "test/light";
        }
        else if (light is Skeleton skeleton)
        {
            // The light hangs in the second slot, whose blend is Add; the first slot has nothing
            // in it.
            skeleton.Figure = new(new()
            {
                UnitsPerPixel = 1f,
                Regions = [new("any", 0, 0, 1, 1)],
                Bones = [new("root", "")],
                Slots = [new("back", "root"), new("light", "root", "lit", Blend.Add)],
                Skins = [new("default", [new("light", "lit", "any", 0, 0, 200, 200)])],
            }, Texture.FromPixels(1, 1, [255, 0, 0, 255]));
        }

        var seen = At(Picture(), 0, 0);
        // Pure red turned to grey is about 0.3 in each part. Added to green this gives (0.3, 1.3,
        // 0.3), with the middle cut to 1. A light that had lost its blend would cover the green
        // instead.
        Assert.Equal((0.3f, 1f, 0.3f), (MathF.Round(seen.R, 1), MathF.Round(seen.G, 1), MathF.Round(seen.B, 1)));

        static void SwitchOff(Material[] materials) => Array.ForEach(materials, material => material.Shader = Shader.Find("Sprites/Monochrome")!);
    }

    /// <summary>Two houses from one template: one of them turns grey.</summary>
    [Fact]
    public void A_mesh_changes_its_own_materials_only()
    {
        var house = new Node("House").Add<MeshRenderer>();
        house.Materials.AddRange([new(Shader.Find("Unlit/Texture")!), new(Shader.Find("Unlit/Texture")!)]);
        var other = Node.Copy(house.Node, null).Get<MeshRenderer>()!;
        // Asking for OwnMaterials parts the copy from its template: from then on the copy's
        // Materials holds the same objects as OwnMaterials, and the house keeps its shader.
        other.OwnMaterials[1].Shader = Shader.Find("Unlit/Monochrome")!;
        Assert.Equal(("Unlit/Monochrome", "Unlit/Texture"), (other.Materials[1].Shader.Name, house.Materials[1].Shader.Name));
        Assert.Same(other.Materials[1], other.OwnMaterials[1]);
    }

    [Fact]
    public void Canvases_and_renderers_keep_their_order()
    {
        new Node("Camera").Add<Camera>();
        (string Layer, int Order, Color Color)[] sprites = [("FrontUI", -5, blue), ("Default", 7, green), ("Default", -1, red)];
        for (var i = 0; i < sprites.Length; i++)
        {
            var sprite = new Node("Sprite").Add<SpriteRenderer>();
            sprite.Sprite = new(Texture.White);
            // The sizes are 200 x 50, 150 x 100 and 100 x 150. At height 0 the three overlap, at
            // 40 the first no longer reaches, and at 65 the last is left alone.
            sprite.Node.LocalScale = new(200 - i * 50, 50 + i * 50, 1);
            (sprite.SortingLayer, sprite.SortingOrder, sprite.Color) = sprites[i];
        }
        var picture = Picture();
        // The layer counts before the order: FrontUI at -5 lies over Default at 7.
        Assert.Equal((blue, green, red), (At(picture, 0, 0), At(picture, 0, 40), At(picture, 0, 65)));

        // It comes before the red square in the tree and would lie below it; its own order of 1
        // has to lift it above.
        var later = new Node("Later", canvas) { SizeDelta = new(40, 40) };
        (later.Add<Canvas>().OverridesOrder, later.Get<Canvas>()!.SortingOrder) = (true, 1);
        Square(later, 0, 0, 20, 20, green);
        Square(canvas, 0, 0, 40, 40, red);
        picture = Picture();
        Assert.Equal((green, red), (At(picture, 0, 0), At(picture, 15, 0)));
        // Hides the canvas with its red square, while the later canvas opts out of its parent's
        // opacity. Beside the green, the blue sprite comes into view.
        canvas.Add<CanvasGroup>().Alpha = 0f;
        later.Add<CanvasGroup>().IgnoresParentGroups = true;
        picture = Picture();
        Assert.Equal((green, blue), (At(picture, 0, 0), At(picture, 15, 0)));
    }

    /// <summary>A figure on one screen never comes over another that lies above it.</summary>
    [Fact]
    public void What_lies_below_an_overlay_stays_in_it()
    {
        new Node("Camera").Add<Camera>();
        Square(canvas, 0, 0, 60, 60, red);
        // Its layer and order count within its own canvas: it covers the red square, but the
        // second canvas, with order 1, still lies over it. Half the widths are 30, 20 and 10
        // units, hence the points at 25, 15 and 0.
        var figure = new Node("Figure", canvas).Add<SpriteRenderer>();
        (figure.Sprite, figure.Color, figure.SortingLayer, figure.SortingOrder) = (new(Texture.White), green, "FrontUI", 5);
        figure.Node.LocalScale = new(40);
        var above = new Node("Above");
        above.Add<Canvas>().SortingOrder = 1;
        Square(above, 0, 0, 20, 20, blue);
        var picture = Picture();
        Assert.Equal((blue, green, red), (At(picture, 0, 0), At(picture, 15, 0), At(picture, 25, 0)));
    }

    /// <summary>An element is seen and found at the same point, however its canvas is shown.</summary>
    [Theory]
    [InlineData(CanvasMode.Overlay, true)]
    [InlineData(CanvasMode.Camera, true)]
    [InlineData(CanvasMode.Camera, false)]
    public void A_canvas_fills_the_picture_in_every_mode(CanvasMode mode, bool flat)
    {
        var camera = new Node("Camera").Add<Camera>();
        (camera.IsFlat, camera.FlatSize) = (flat, 12);
        // The camera stands off the middle and is turned on three axes, and a canvas shown through
        // it has to fill the picture all the same.
        camera.Node.LocalPosition = new(30, -7, 5);
        camera.Node.LocalEulerAngles = new(20, 50, 10);
        var own = canvas.Get<Canvas>()!;
        (own.Mode, own.Camera, own.PlaneDistance) = (mode, camera, 40);
        // Fixed to the upper right corner and 40 units, or 20 pixels, wide: it covers x from 647
        // to 667 and y from 355 to 375, counted from below, with its middle at (657, 365).
        var corner = new Node("Corner", canvas) { AnchorMin = Vector2.One, AnchorMax = Vector2.One, AnchoredPosition = new(-20, -20), SizeDelta = new(40, 40) };
        corner.Add<Image>().Color = red;

        var picture = Picture();
        Assert.Equal((red, Color.Black), (picture.ColorAt(665, 373), picture.ColorAt(640, 373)));
        var screen = own.ToScreen(corner.Position);
        Assert.True(Vector2.Distance(new(657, 365), screen) < 0.6f, screen.ToString());
        // Five pixels to the right are ten units on the canvas, measured from the element's
        // middle.
        Assert.True(own.ToLocal(corner, screen + new Vector2(5, 0)) is { } local && Vector2.Distance(local, new(10, 0)) < 0.1f);
        Assert.Equal([corner.Get<Image>()!], Pointers.Under(new(665, 373)));
        Assert.Empty(Pointers.Under(new(640, 373)));

        // The canvas isn't on the layer UI yet, so it drops out of the camera's picture. An
        // overlay doesn't depend on the camera's layers and stays.
        camera.Layers = ["UI"];
        Assert.Equal(mode == CanvasMode.Overlay ? red : Color.Black, Picture().ColorAt(665, 373));
        canvas.Layer = "UI";
        Assert.Equal(red, Picture().ColorAt(665, 373));
    }

    /// <summary>Where a camera says that a point is seen, it is seen; and from there a ray finds back.</summary>
    [Theory]
    [InlineData(false, 0f, 0f)]
    [InlineData(false, 30f, -20f)]
    [InlineData(true, 0f, 0f)]
    [InlineData(true, 30f, -20f)]
    public void World_and_screen_agree(bool flat, float pitch, float yaw)
    {
        var camera = new Node("Camera").Add<Camera>();
        (camera.IsFlat, camera.FlatSize, camera.View) = (flat, 4, new(0.25f, 0, 0.75f, 1));
        camera.Node.LocalPosition = new(1, 2, -8);
        camera.Node.LocalEulerAngles = new(pitch, yaw, 0);
        // The point is given in the camera's own axes, 9 ahead of it. However the camera is
        // turned, the depth on the screen must therefore be 9.
        var target = camera.Node.TransformPoint(new(1.5f, -1, 9));
        var dot = new Node("Dot").Add<SpriteRenderer>();
        (dot.Sprite, dot.Color) = (new(Texture.White), red);
        (dot.Node.Position, dot.Node.Rotation, dot.Node.LocalScale) = (target, camera.Node.Rotation, new(0.3f));
        // The ray is tested against colliders, not pictures, so the dot needs one to be found.
        dot.Node.Add<BoxCollider>();

        var screen = camera.WorldToScreen(target);
        Assert.Equal(9f, screen.Z, 3);
        Assert.Equal(red, Picture().ColorAt((int)screen.X, (int)screen.Y));
        Assert.True(Vector3.Distance(target, camera.ScreenToWorld(screen)) < 0.01f);
        var (origin, direction) = camera.ScreenToRay(new(screen.X, screen.Y));
        Assert.Equal(dot.Node, Collider.Cast(origin, direction)?.Node);
        Assert.Null(Collider.Cast(origin, -direction));
    }

    /// <summary>Points in the unit square around the middle that a quarter-filled picture shows and hides.</summary>
    [Theory]
    [InlineData(FillWay.Horizontal, 0, true, -40, 0, -20, 0)]
    [InlineData(FillWay.Horizontal, 1, true, 40, 0, 20, 0)]
    [InlineData(FillWay.Vertical, 1, true, 0, 40, 0, 20)]
    [InlineData(FillWay.Radial90, 0, true, -45, 40, 40, -45)]
    [InlineData(FillWay.Radial90, 0, false, 40, -45, -45, 40)]
    [InlineData(FillWay.Radial180, 2, true, 40, 40, -40, 40)]
    [InlineData(FillWay.Radial360, 0, true, -20, -30, 20, -30)]
    [InlineData(FillWay.Radial360, 2, false, -20, 30, 20, 30)]
    public void A_fill_grows_from_its_origin(FillWay way, int origin, bool clockwise, float shownX, float shownY, float hiddenX, float hiddenY)
    {
        // The square reaches 50 units each way. A quarter from the left fills -50 to -25, so -40
        // is shown and -20 is not. For Radial90 a quarter is 22.5 degrees around a corner, for
        // Radial180 45 degrees around the middle of an edge, for Radial360 90 degrees around the
        // centre.
        var image = Square(canvas, 0, 0, 100, 100, red);
        (image.Kind, image.FillWay, image.FillOrigin, image.FillClockwise, image.FillAmount) = (ImageKind.Filled, way, origin, clockwise, 0.25f);
        var picture = Picture();
        Assert.Equal((red, Color.Black), (At(picture, shownX, shownY), At(picture, hiddenX, hiddenY)));
    }

    [Fact]
    public void A_nine_slice_keeps_its_borders()
    {
        var image = Square(canvas, 0, 0, 200, 100, white);
        // Nine pixels in a row: three red, three green, three blue.
        byte[] pixels = [.. Enumerable.Range(0, 9)
            .SelectMany(i => (byte[])[(byte)(i < 3 ? 255 : 0), (byte)(i / 3 == 1 ? 255 : 0), (byte)(i > 5 ? 255 : 0), 255])];
        // Three border pixels at 0.15 pixels per unit take 3 / 0.15 = 20 units, so red ends at
        // -80. Stretched evenly it would reach to about -33, and the point at -40 tells the two
        // apart.
        image.Sprite = new(Texture.FromPixels(9, 1, pixels), border: new(3, 0, 3, 0), pixelsPerUnit: 0.15f);
        image.Kind = ImageKind.Sliced;
        var picture = Picture();
        Assert.Equal((red, green, blue), (At(picture, -96, 0), At(picture, 0, 0), At(picture, 96, 0)));
        Assert.Equal((red, green), (At(picture, -85, 0), At(picture, -40, 0)));

        (image.Kind, image.FillAmount) = (ImageKind.Filled, 0.6f);
        // A fill of 0.6 ends at -100 + 0.6 * 200 = 20, so the point at 25 is empty. Green at -40
        // shows that the borders hold in a filled picture too.
        picture = Picture();
        Assert.Equal((red, green, Color.Black), (At(picture, -85, 0), At(picture, -40, 0), At(picture, 25, 0)));
    }

    [Fact]
    public void Pictures_survive_the_window_and_bad_files_are_none()
    {
        var file = Texture.FromPixels(2, 1, [255, 0, 0, 255, 0, 255, 0, 255]).EncodePng();
        // A file that lacks its last 8 bytes gives null, with no half picture and no exception.
        Assert.Null(Texture.Decode(file.AsSpan(0, file.Length - 8)));
        Assert.Null(Texture.Decode(new byte[200]));
        Square(canvas, 0, 0, 100, 100, white).Sprite = new(Texture.Decode(file)!);
        // The second pass draws the same texture in a new window, where it has to appear without
        // being decoded again.
        for (var i = 0; i < 2; i++)
        {
            var picture = Picture();
            Assert.Equal((red, green), (At(picture, -45, 0), At(picture, 45, 0)));
            Window.Close();
            Window.Open("again", 1400, 400, offscreen: true);
            // Asked for 1400 by 400, a ratio of 3.5, the window must still come out narrower than
            // two to one.
            Assert.True(Window.Size.X < 2 * Window.Size.Y);
        }
    }

    [Fact]
    public void What_moves_is_there_in_every_picture()
    {
        // Four resting layers, half clear, lie under the mover. It shifts by 10 units a frame and
        // must stand at its new place in the very next picture.
        for (var i = 0; i < 4; i++)
            Square(canvas, 0, 0, 1400, 700, new(0f, 0f, 1f, 0.5f));
        var mover = Square(canvas, 0, 0, 50, 50, white);
        for (var x = 0; x < 300; x += 10)
        {
            mover.Node.AnchoredPosition = new(x, 0);
            Assert.Equal(white, At(Picture(), x, 0));
        }
    }

    /// <summary>What rests is painted once and kept. Whatever changes then, the picture is the one that a new window would show.</summary>
    [Fact]
    public void A_kept_picture_never_grows_old()
    {
        var camera = new Node("Camera").Add<Camera>();
        var painted = Texture.FromPixels(1, 1, [0, 0, 200, 200]);
        var material = new Material(Shader.Find("Effects/InRectangle")!);
        material.Set("_Rect", new Vector4(0, 0, 300, 300));
        var layers = Enumerable.Range(0, 6).Select(i => Square(canvas, i * 5, 0, 1400, 700 - i * 60, new(0.1f * i, 0.5f, 0.9f, 0.4f))).ToArray();
        layers[1].Sprite = new(painted);
        layers[2].Material = material;
        var inTexture = new Node("Inner").Add<Camera>();
        (inTexture.Target, inTexture.Background) = (new(50, 50), red);
        new Node("Shown", canvas) { AnchoredPosition = new(-300, 0), SizeDelta = new(100, 100) }.Add<RawImage>().Source = inTexture.Target;
        var mask = layers[4].Node.Add<Mask>();
        Square(layers[4].Node, 0, 0, 2000, 40, green);
        var mover = Square(canvas, 0, 0, 50, 50, white);

        // None of the changes is undone, so each one meets the scene that the earlier ones left.
        // The empty one at the end checks a scene in which just the mover had moved.
        Action[] changes =
        [
            () => layers[0].Color = red,
            () => painted.SetPixels(0, 0, 1, 1, [200, 200, 0, 255]),
            () => material.Set("_Rect", new Vector4(0, 0, 100, 100)),
            () => inTexture.Background = blue,
            () => mask.Enabled = false,
            () => layers[3].Node.MoveToFront(),
            () => layers[5].Node.Active = false,
            () => camera.Background = green,
            () => mover.Node.MoveToBack(),
            () => { },
        ];
        foreach (var change in changes)
        {
            // For 25 frames nothing but the mover shifts, so whatever rests can be painted once
            // and kept before the change comes.
            for (var i = 0; i < 25; i++)
            {
                mover.Node.AnchoredPosition = new(i * 10, 0);
                Frame.Run(1f / 30f);
            }
            change();
            var kept = Picture().EncodePng();
            Window.Close();
            // A new window of the same size has nothing kept from before, so its picture is the
            // measure. Comparing the encoded files lets a single differing pixel fail the test.
            Window.Open("fresh", 667, 375, offscreen: true);
            Assert.Equal(Picture().EncodePng(), kept);
        }
    }

    sealed class BrokenEffect : MeshEffect
    {
        /// <summary>
        /// Throws while the mesh is being changed, and so within the frame that draws the square.
        /// </summary>
        protected override void Modify(QuadMesh mesh) => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_fault_while_drawing_costs_one_picture()
    {
        var square = Square(canvas, 0, 0, 300, 300, red);
        Frame.Run(1f / 30f);
        square.Color = green;
        square.Node.Add<BrokenEffect>();
        Frame.Run(1f / 30f);
        // Frame.Run itself must not throw; the fault has to turn up among the failures, and just
        // once.
        Assert.Single(TakeFailures());
        // The effect is still attached, yet the next picture shows the square in the colour it got
        // before the fault.
        Assert.Equal(green, At(Picture(), 0, 0));
    }

    [Fact]
    public void A_quiet_frame_makes_no_garbage()
    {
        new Node("Camera").Add<Camera>();
        for (var i = 0; i < 50; i++)
            Square(canvas, i * 10 - 250, 0, 8, 200, i % 2 == 0 ? red : green).Material = i % 5 == 0 ? Material.Find("UI/Monochrome") : null;
        new Node("Text", canvas) { SizeDelta = new(300, 60) }.Add<Text>().Value = "灯火";
        // The first frames may allocate while text, materials and kept pictures are set up, so
        // counting begins after 60 of them.
        for (var i = 0; i < 60; i++)
            Frame.Run(1f / 30f);
        // Counts what this thread allocates; garbage made on other threads doesn't show here.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
            Frame.Run(1f / 30f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Whoever_is_hidden_leaves_no_picture_behind()
    {
        var person = new Node("Person").Add<IllustrationPlayer>();
        person.Illustration = new(new()
        {
            Regions = [new("Coat", 0, 0, 1, 1)], Layers = [new() { Name = "Coat", Region = "Coat", X = -50f, Y = -50f, Width = 100f, Height = 100f }],
        }, Texture.White);
        // The source is fetched once. The same picture must turn empty when the person is hidden
        // and fill again when they return.
        new Node("View", canvas) { SizeDelta = new(1024f, 1024f) }.Add<RawImage>().Source = person.Picture;
        Assert.Equal(white, At(Picture(), 0, 0));
        person.Node.Active = false;
        Assert.Equal(Color.Black, At(Picture(), 0, 0));
        person.Node.Active = true;
        Assert.Equal(white, At(Picture(), 0, 0));
    }
}
