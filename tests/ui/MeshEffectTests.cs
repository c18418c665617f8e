/*
 * Checks effects that rewrite the mesh of a picture or text: outlines, gradients, thinner borders
 * and coloured spans, besides an object that drifts around the view. Picture builds a small mesh,
 * the effect's Modify changes it in place, and the tests compare corners and colours by their
 * position in the vertex list. That makes the order of quads, and of corners within a quad, part
 * of what is checked.
 */
using System.Reflection;

namespace Tomoshibi.Tests;

public sealed class MeshEffectTests : Stage
{
    /// <summary>
    /// Modify is not public, so it is fetched once from the base class and invoked on whichever
    /// effect is tested.
    /// </summary>
    static readonly MethodInfo modify = typeof(MeshEffect).GetMethod("Modify", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>
    /// Makes quads 10 high side by side, with their edges at the given lines: four lines give three
    /// quads.
    /// </summary>
    static QuadMesh Picture(Color color, params float[] lines)
    {
        var mesh = new QuadMesh();
        for (var i = 1; i < lines.Length; i++)
            mesh.AddPicture(new(lines[i - 1], 0f, lines[i] - lines[i - 1], 10f), new(0f, 0f, 1f, 1f), color);
        return mesh;
    }

    static T On<T>(string screen) where T : class => Copy("gallery/texts").Find(screen)!.Get<T>()!;

    /// <summary>
    /// There is one copy for each whole-number offset inside the circle, without the centre: radius
    /// 1.5 also reaches the diagonals, 4 + 4 = 8. A radius below 1 reaches none and leaves the
    /// picture alone.
    /// </summary>
    [Theory]
    [InlineData(-1f, 0)]
    [InlineData(0.5f, 0)]
    [InlineData(1f, 4)]
    [InlineData(1.5f, 8)]
    [InlineData(2f, 12)]
    [InlineData(2.5f, 20)]
    [InlineData(4f, 48)]
    public void An_outline_is_copies_inside_a_circle_under_the_picture(float radius, int copies)
    {
        var outline = new Node("lined").Add<UiOutline2D>();
        outline.SetRadius(radius);
        outline.Color = Color.FromBytes(10, 20, 30, 128);
        var mesh = Picture(Color.FromBytes(255, 255, 255, 101), 0f, 10f);
        modify.Invoke(outline, [mesh]);

        Assert.Equal(((copies + 1) * 4, (copies + 1) * 6), (mesh.Vertices.Count, mesh.Triangles.Count));
        // The picture itself comes last and unchanged, so it is drawn over its outline.
        Assert.Equal(Picture(Color.FromBytes(255, 255, 255, 101), 0f, 10f).Vertices, mesh.Vertices[^4..]);
        Assert.Equal(mesh.Vertices.Count - 1, mesh.Triangles.Max());
        // The outline's alpha is multiplied by the picture's: 128 × 101 / 255 is 50 in whole
        // numbers.
        if (copies > 0)
            Assert.Equal(Color.FromBytes(10, 20, 30, 128 * 101 / 255), mesh.Vertices[0].Color);
        if (copies == 4)
            Assert.Equal([new(0, -1, 0), new(-1, 0, 0), new(1, 0, 0), new(0, 1, 0)], Enumerable.Range(0, 4).Select(block => mesh.Vertices[block * 4].Position));
    }

    /// <summary>
    /// The alpha of the groups counts twice. Two groups at 0.5 make 0.25, squared 0.0625, and 255 ×
    /// 0.0625 gives 15; with the outer one ignored, 0.5 squared gives 63.
    /// </summary>
    [Theory]
    [InlineData(false, 0.5f, 15)]
    [InlineData(true, 0.5f, 63)]
    public void An_outline_fades_faster_than_the_groups_around_it(bool nearIgnoresOuter, float alpha, int expected)
    {
        var outer = new Node("outer").Add<CanvasGroup>();
        var near = new Node("near", outer.Node).Add<CanvasGroup>();
        near.IgnoresParentGroups = nearIgnoresOuter;
        var outline = new Node("lined", near.Node).Add<UiOutline2D>();
        Step();
        outer.Alpha = alpha;
        near.Alpha = alpha;
        Assert.Equal(Color.FromBytes(255, 0, 0, (byte)expected), outline.Color);

        // Under a new parent the old groups no longer count, and the full colour is back.
        outline.Node.SetParent(new Node("page").Add<CanvasGroup>().Node);
        Assert.Equal(Color.FromBytes(255, 0, 0), outline.Color);
    }

    /// <summary>Which corners of a quad get the first colour.</summary>
    [Theory]
    [InlineData(typeof(Image), true, "..##")]
    [InlineData(typeof(Image), false, ".##.")]
    [InlineData(typeof(Text), true, "#..#")]
    [InlineData(typeof(Text), false, "##..")]
    public void A_gradient_knows_pictures_from_characters(Type graphic, bool isHorizontal, string expected)
    {
        var node = new Node("coloured");
        node.Add(graphic);
        var gradient = node.Add<UiGradation2D>();
        gradient.IsHorizontal = isHorizontal;
        var mesh = Picture(Color.White, 0f, 10f);
        modify.Invoke(gradient, [mesh]);
        // Writes # for a corner with the first colour, in vertex order. The same direction gives
        // other patterns for Text than for Image, so the effect has to know what it colours.
        Assert.Equal(expected, string.Concat(mesh.Vertices.Select(corner => corner.Color == gradient.ColorLeft ? '#' : '.')));
        Assert.Equal(Color.FromBytes(128, 64, 0), UiGradation2D.MulColor(Color.FromBytes(255, 128, 0), Color.FromBytes(128, 128, 128)));
    }

    [Fact]
    public void Borders_get_thinner_within_the_same_outline()
    {
        var sliced = Picture(Color.White, 0f, 10f, 90f, 100f);
        var plain = Picture(Color.White, 0f, 10f);
        var point = Picture(Color.White, 5f, 5f);
        foreach (var mesh in new[] { sliced, plain, point })
            modify.Invoke(On<UiSliceScaleCtrl>("Thin"), [mesh]);
        // The borders of 10 shrink to 5 while the outer edges stay at 0 and 100. A single quad
        // draws together in its middle at 5, and one without width stays where it is.
        Assert.Equal([0f, 5f, 95f, 100f], sliced.Vertices.Select(corner => corner.Position.X).Distinct());
        Assert.Equal([5f], plain.Vertices.Select(corner => corner.Position.X).Distinct());
        Assert.Equal([5f], point.Vertices.Select(corner => corner.Position.X).Distinct());
    }

    /// <summary>The upper edge takes the base colour, the lower one the gradient, and each span has its own outline.</summary>
    [Fact]
    public void Spans_of_a_flowing_text_have_their_colours()
    {
        var text = On<TextAlphaSendCtrl>("Flowing");
        text.Initialize();
        text.SetText("灯火旅");
        // The span covers the second character only, with red as base, green as outline and blue
        // as gradient.
        text.SetColor(new(2, 2, "#FF0000", "#00FF00", "#0000FF"));
        text.EndSending();
        var mesh = Picture(Color.White, 0f, 1f, 2f, 3f);
        modify.Invoke(text, [mesh]);

        Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);
        // Twelve outline copies and the text make 13 layers of three characters with four corners
        // each.
        Assert.Equal(13 * 12, mesh.Vertices.Count);
        // The last twelve corners are the text. This range takes the last corner of the first
        // character, all four of the second and the first of the third, so a colour spilling over
        // would show. The next line takes the same range in the first outline copy.
        Assert.Equal([Color.White, red, red, blue, blue, Color.White], mesh.Vertices[^9..^3].Select(corner => corner.Color));
        Assert.Equal([text.Color, green, green, green, green, text.Color], mesh.Vertices[3..9].Select(corner => corner.Color));
    }

    [Fact]
    public void What_drifts_out_of_the_view_comes_in_again_at_the_other_side()
    {
        var camera = new Node("Camera").Add<Camera>();
        camera.Node.LocalPosition = new(0, 0, -100);
        var heart = new Node("Heart").Add<MoveObj>();
        // The width of the view in world units at the heart's distance of 100.
        var width = camera.ViewToWorld(new(1, 0.5f, 100)).X - camera.ViewToWorld(new(0, 0.5f, 100)).X;
        // This is 0.5 + 0.89 = 1.39 across the view. A move of 0.02 leads to 1.41, and the heart
        // must then stand at -0.4 with its height unchanged.
        heart.Node.Position = new(width * 0.89f, 40f, 0f);
        heart.SetMovePower(width * 0.02f, 0f, 0f);
        Step();
        Assert.Equal(-0.4f, camera.WorldToView(heart.Node.Position).X, 3);
        Assert.Equal(40f, heart.Node.Position.Y, 2);
    }
}
