/*
 * Sets twelve rectangles of four sizes down at one point through NumberRoom and checks that they
 * stay on the canvas and apart; each place found joins the list that the next search has to avoid.
 */
using System.Numerics;
using Tomoshibi.Engine;

namespace Tomoshibi.Tests.Battle;

public sealed class NumberRoomTests
{
    static readonly Vector2 canvas = new(1334f, 750f);

    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(650f, 40f)]
    [InlineData(-300f, 360f)]
    public void Many_blows_at_one_place_are_all_read(float x, float y)
    {
        // Small and large ones in turn, every second one with a word above it.
        Rect[] kinds = [new(-26f, -6f, 52f, 24f), new(-115f, -62f, 230f, 110f), new(-56f, -21f, 112f, 39f), new(-66f, -36f, 132f, 84f)];
        var taken = new List<Rect>();
        for (var i = 0; i < 12; i++)
        {
            var extent = kinds[i % kinds.Length];
            taken.Add(NumberRoom.At(extent, NumberRoom.Find(extent, new(x, y), canvas, taken)));
        }
        // Zero is the middle of the canvas: half of 1334 is 667, half of 750 is 375.
        Assert.All(taken, one => Assert.True(one.X >= -667.1f && one.XMax <= 667.1f && one.YMax <= 375f, $"{one} lies outside"));
        for (var i = 0; i < taken.Count; i++)
            Assert.DoesNotContain(taken[..i],
                other => Overlap(taken[i].X, taken[i].XMax, other.X, other.XMax) && Overlap(taken[i].Y, taken[i].YMax, other.Y, other.YMax));
    }

    /// <summary>
    /// Edges may touch: 0 to 10 and 10 to 20 share 0, which isn't more than 0.1.
    /// </summary>
    static bool Overlap(float from, float to, float otherFrom, float otherTo) => Math.Min(to, otherTo) - Math.Max(from, otherFrom) > 0.1f;
}
