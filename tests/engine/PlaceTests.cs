/*
 * Checks the geometry of Node: rectangles that hang on their parent's anchors, turns, and places
 * kept or given up under a new parent. The tests build small trees and read the results directly,
 * without running a frame. Most comparisons of turned places go through AssertNear, but the
 * quarter turns have to be exact.
 */
namespace Tomoshibi.Tests;

public sealed class PlaceTests : Stage
{
    /// <summary>
    /// The size is the distance between the anchors plus the size delta; the pivot then sits at its
    /// place between the anchors, moved by the position. In the last row 400 - 500 gives a width of
    /// -100, which is not cut to zero, and the left edge is at -200 + 5 = -195.
    /// </summary>
    [Theory]
    // anchors, pivot, at, size delta => lower left corner and size in a parent of 400 x 200 around its middle
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 10f, 20f, 100f, 50f, -40f, -5f, 100f, 50f)]
    [InlineData(0f, 0f, 1f, 1f, 0.5f, 0f, 0f, -20f, -10f, -190f, -95f, 380f, 190f)]
    [InlineData(1f, 1f, 1f, 1f, 1f, -10f, -10f, 40f, 40f, 150f, 50f, 40f, 40f)]
    [InlineData(0f, 0.5f, 1f, 0.5f, 0f, 5f, 0f, -500f, 30f, -195f, 0f, -100f, 30f)]
    public void A_rectangle_follows_its_anchors(
        float minX, float minY, float maxX, float maxY, float pivot, float atX, float atY, float wide, float high,
        float x, float y, float width, float height)
    {
        var parent = new Node("parent") { SizeDelta = new(400, 200) };
        var child = new Node("child", parent)
        {
            AnchorMin = new(minX, minY), AnchorMax = new(maxX, maxY), Pivot = new(pivot),
            AnchoredPosition = new(atX, atY), SizeDelta = new(wide, high),
        };

        var corner = child.TransformPoint(new(child.Rect.Min, 0));
        Assert.Equal((x, y, width, height), (corner.X, corner.Y, child.Size.X, child.Size.Y));

        // Shrinking the parent and growing it again must bring the child back to the same numbers,
        // with no drift.
        parent.SizeDelta = new(200, 100);
        parent.SizeDelta = new(400, 200);
        Assert.Equal(new Vector3(x, y, 0), child.TransformPoint(new(child.Rect.Min, 0)));
    }

    [Fact]
    public void Offsets_are_the_corners_distances_from_the_anchors()
    {
        var parent = new Node("parent") { SizeDelta = new(400, 200) };
        var child = new Node("child", parent) { AnchorMin = default, AnchorMax = Vector2.One, Pivot = new(0.25f, 1f) };
        // Setting one corner must not move the other, whatever the pivot. The width is 400 - 10 -
        // 30 = 360, the height 200 - 20 - 40 = 140.
        child.OffsetMin = new(10, 20);
        child.OffsetMax = new(-30, -40);

        Assert.Equal((new Vector2(10, 20), new Vector2(-30, -40)), (child.OffsetMin, child.OffsetMax));
        Assert.Equal(new Vector2(360, 140), child.Size);
    }

    /// <summary>Whatever the window cuts is distorted on some devices when its edges only almost are.</summary>
    [Theory]
    [InlineData(90f)]
    [InlineData(-90f)]
    [InlineData(180f)]
    public void Edges_are_exactly_upright_after_quarter_turns(float degrees)
    {
        var turned = new Node("turned") { LocalEulerAngles = new(0, 0, degrees) };
        var edge = turned.TransformPoint(new(900, 0, 0)) - turned.TransformPoint(new(-900, 0, 0));
        // Compared without tolerance on purpose: the cosine of a quarter turn in float is about
        // -0.00000004, and over this edge of 1800 that would already show.
        Assert.Equal(0f, degrees == 180f ? edge.Y : edge.X);
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(-2f)]
    public void A_new_parent_leaves_the_place_in_the_world_or_in_the_parent(float scaleX)
    {
        // The old parent is turned by 90 degrees, so the child's 10 to the right become 10 upward,
        // and it stands at (100, 10, 3) in the world.
        var old = new Node("old") { LocalPosition = new(100, 0, 3), LocalEulerAngles = new(0, 0, 90) };
        var parent = new Node("new") { LocalPosition = new(7, 8, 9), LocalScale = new(scaleX, 2, 1), LocalEulerAngles = new(0, 0, 30) };
        var child = new Node("child", old) { LocalPosition = new(10, 0, 0) };
        var before = child.Position;

        child.SetParent(parent);
        AssertNear(before, child.Position);
        // The child's own scale has to undo that of the new parent, also when -2 mirrors it.
        AssertNear(new(1, 1, 1), child.WorldScale);

        child.SetParent(old);
        AssertNear(new(10, 0, 0), child.LocalPosition);
        // Here the local numbers stay and the place in the world changes.
        child.SetParent(parent, keepWorldPlace: false);
        AssertNear(new(10, 0, 0), child.LocalPosition);
    }

    [Theory]
    [InlineData(30f, 0f, 0f)]
    [InlineData(10f, 200f, 300f)]
    [InlineData(0f, 0f, 359f)]
    public void Turns_read_back_as_they_were_set(float x, float y, float z)
    {
        // Angles come back between 0 and 360: 359 must not turn into -1.
        var node = new Node { LocalEulerAngles = new(x, y, z) };
        Assert.Equal([x, y, z], new[] { node.LocalEulerAngles.X, node.LocalEulerAngles.Y, node.LocalEulerAngles.Z }, (a, b) => MathF.Abs(a - b) < 0.01f);
    }

    static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 0.01f, $"expected {expected}, not {actual}");
}
