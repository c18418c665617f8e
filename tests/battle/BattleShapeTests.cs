/*
 * Checks the geometry of attacks without a battle: how numbers become a BattleShape, and which
 * bodies such a shape touches. Shape builds one from text, Touch asks BattleCollisionUtil with a
 * fixed body size, and Describe turns one into text to compare. Reach is the size of the shape
 * plus the body's radius, so most cases lie in pairs just inside and just outside that sum.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

/// <summary>What attacks reach. A body stands at the given place, 0.4 in radius and a metre high unless said otherwise.</summary>
public sealed class BattleShapeTests
{
    /// <summary>
    /// The height is not among the three numbers but follows from the type: 100 for 204, 0.4 for
    /// 212. For 10200 the first number is the width and, halved, also the offset: 3 gives 3 and
    /// 1.5. Types 201 and -1 ignore all three.
    /// </summary>
    [Theory]
    [InlineData(10200, 3f, 1f, 0f, "FRONT_RECT 1.5 3/0.4/1 W")]
    [InlineData(204, 1f, 2f, 3f, "FRONT_RECT 1 2/100/3")]
    [InlineData(0, 0.5f, 2f, 1f, "CIRCLE 0.5 2/2.4/1")]
    [InlineData(201, 1f, 2f, 3f, "ABS_RECT 0 0/0/0")]
    [InlineData(212, 1f, 2f, 3f, "TARGET_FRONT_RECT 1 2/0.4/3")]
    [InlineData(-1, 1f, 2f, 3f, "EXTERN 0 0/0/0")]
    public void Three_numbers_make_a_flat_shape(int type, float p1, float p2, float p3, string shape) =>
        Assert.Equal(shape, Describe(new((ATTACK_SHAPE)type, p1, p2, p3)));

    /// <summary>
    /// The first three numbers are the offset, the others width, height and depth. Type 0 drops the
    /// sizes. For the fan the fourth number is its angle, so the width is taken from the last one,
    /// 6.
    /// </summary>
    [Theory]
    [InlineData(303, "CIRCLE 1 4/5/6")]
    [InlineData(203, "FRONT_RECT 1 4/5/6")]
    [InlineData(0, "CIRCLE 1 0/0/0")]
    [InlineData(105, "FAN_ANGLE3D 1 6/5/6")]
    public void Six_numbers_make_a_shape_in_space(int type, string shape) => Assert.Equal(shape, Describe(new((ATTACK_SHAPE)type, 1f, 2f, 3f, 4f, 5f, 6f)));

    /// <summary>
    /// Ball: 2 + 0.4 = 2.4 lies between 2.39 and 2.41. A sign of -1 mirrors the offset, so a ball
    /// at 1 moves to -1, out of reach of 2.3. A body rises from its place, so at 2.1 it stands
    /// above the ball's top at 2. Fan: 15 degrees over the edge is 0.26 aside at distance 1, less
    /// than 0.4, but 0.65 at distance 2.5. Box: 1 + 1 + 0.4 along X, 0.5 + 0.4 along Z.
    /// </summary>
    [Theory]
    // A ball of radius 2 touches a body at its edge, not behind it.
    [InlineData("303 0 0.5 0 2 2 2", 2.39f, 0f, 0f, 1, true)]
    [InlineData("303 0 0.5 0 2 2 2", 2.41f, 0f, 0f, 1, false)]
    [InlineData("303 1 0.5 0 1 1 1", 2.3f, 0f, 0f, 1, true)]
    [InlineData("303 1 0.5 0 1 1 1", 2.3f, 0f, 0f, -1, false)]
    [InlineData("303 0 0 0 2 2 2", 0f, 1.5f, 0f, 1, true)]
    [InlineData("303 0 0 0 2 2 2", 0f, 2.1f, 0f, 1, false)]
    // A ring has a hole.
    [InlineData("1 0 0 0 3 3 3", 0f, 0f, 0f, 1, false)]
    [InlineData("1 0 0 0 3 3 3", 2.9f, 0f, 0f, 1, true)]
    // A fan of 45 degrees to either side: over the edge a body counts as far as it reaches.
    [InlineData("105 0 0 0 45 2 3", 1f, 0f, 1f, 1, true)]
    [InlineData("105 0 0 0 45 2 3", 0.5f, 0f, 0.866f, 1, true)]
    [InlineData("105 0 0 0 45 2 3", 1.25f, 0f, 2.165f, 1, false)]
    [InlineData("105 0 0 0 45 2 3", -0.1f, 0f, 0.1f, 1, false)]
    [InlineData("105 0 0 0 45 2 3", -1f, 0f, 1f, -1, true)]
    // A box, and one that stands in the world.
    [InlineData("203 1 0 0 1 1 0.5", 2.39f, 0f, 0.89f, 1, true)]
    [InlineData("203 1 0 0 1 1 0.5", 2.39f, 0f, 0.91f, 1, false)]
    // Whoever sweeps a place without moving strikes there only.
    [InlineData("413 0 0 0 1 1 1", 1.39f, 0f, 0f, 1, true)]
    [InlineData("413 0 0 0 1 1 1", 9f, 0f, 0f, 1, false)]
    public void Shapes_reach_bodies(string shape, float x, float y, float z, int sign, bool isHit) =>
        Assert.Equal(isHit, Touch(Shape(shape), new(x, y, z), default, default, sign).IsHit);

    [Fact]
    public void A_sweep_covers_the_way_since_the_last_blow()
    {
        var swept = Shape("413 0 0 0 0.5 1 0.5");
        // The blow went from X -6 to 0 and the body stands halfway. Half a unit of depth and 0.4
        // of body reach 0.9 to the side, so 0.8 is hit and 1 is not.
        Assert.True(Touch(swept, new(-3f, 0f, 0.8f), default, new(-6f, 0f, 0f), 1).IsHit);
        Assert.False(Touch(swept, new(-3f, 0f, 1f), default, new(-6f, 0f, 0f), 1).IsHit);
    }

    /// <summary>
    /// Along X the ball covers 0 to 2 and the body 1.6 to 2.4. They share 1.6 to 2, whose middle is
    /// 1.8.
    /// </summary>
    [Fact]
    public void A_hit_lies_in_the_middle_of_what_both_cover() =>
        Assert.Equal(new Vector3(1.8f, 0.5f, 0f), Touch(Shape("303 1 0.5 0 1 0.5 1"), new(2f, 0f, 0f), default, default, 1).Pos, Near);

    /// <summary>
    /// The wall is a square from 0 to 2. Crossing means cutting its border: a line wholly inside
    /// does not count, nor does one along an edge. The distance is squared and measured to the
    /// point (1, 0), so a line at height 3 gives 9.
    /// </summary>
    [Theory]
    [InlineData(-1f, 1f, 3f, 1f, true, 1f)]
    [InlineData(0.5f, 1f, 1.5f, 1f, false, 1f)]
    [InlineData(-1f, 3f, 3f, 3f, false, 9f)]
    [InlineData(-1f, 0f, 3f, 0f, false, 0f)] // along an edge
    public void Lines_cross_walls(float x1, float y1, float x2, float y2, bool isCrossing, float squaredDistance)
    {
        Assert.Equal(isCrossing, BattleCollisionUtil.LineToRectCollision(new(x1, y1), new(x2, y2), new(0f, 0f, 2f, 2f)));
        Assert.Equal(squaredDistance, BattleCollisionUtil.GetRangeLineToPoint(new(x1, y1), new(x2, y2), new(1f, 0f)), 0.0001f);
    }

    static BattleShape Shape(string text)
    {
        // The type comes first, then the offset in X, Y and Z, then width, height and depth; all
        // seven are needed.
        var numbers = text.Split(' ').Select(static number => float.Parse(number, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
        return new((ATTACK_SHAPE)numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5], numbers[6]);
    }

    /// <summary>
    /// The body has radius 0.4 and half a height of 0.5. With center and last at the same place, a
    /// sweeping shape has no way to cover.
    /// </summary>
    static BattleCollisionUtil.CheckInRangeResult Touch(BattleShape shape, Vector3 body, Vector3 center, Vector3 last, int sign) =>
        BattleCollisionUtil.CheckInRangeWithPoint(null, body, 0.4f, 0.5f, shape, center, last, sign, null);

    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.0001f;

    static string Describe(BattleShape shape) =>
        FormattableString.Invariant($"{shape.ShapeType} {shape.OffsetX} {shape.Width}/{shape.Height}/{shape.Depth}{(shape.IsWSide ? " W" : "")}");
}
