/*
 * Tests a segment against an axis-aligned box by looking for a separating axis: first the box's
 * three axes, then their cross products with the segment.
 */
namespace Tomoshibi;

public static class BoundsExtension
{
    /// <summary>A segment meets a box that is given by its centre and half its size.</summary>
    public static bool IntersectSegment(Vector3 center, Vector3 extents, Vector3 p0, Vector3 p1)
    {
        var m = (p0 + p1) * 0.5f;
        var d = p1 - m;
        m -= center;
        var ad = Vector3.Abs(d);
        // Touching counts: with half size 1 and X from 1 to 3, 2 > 1 + 1 is false.
        if (MathF.Abs(m.X) > extents.X + ad.X || MathF.Abs(m.Y) > extents.Y + ad.Y || MathF.Abs(m.Z) > extents.Z + ad.Z)
            return false;

        ad += new Vector3(float.Epsilon);
        return !(MathF.Abs(m.Y * d.Z - m.Z * d.Y) > extents.Y * ad.Z + extents.Z * ad.Y)
            && !(MathF.Abs(m.Z * d.X - m.X * d.Z) > extents.X * ad.Z + extents.Z * ad.X)
            && !(MathF.Abs(m.X * d.Y - m.Y * d.X) > extents.X * ad.Y + extents.Y * ad.X);
    }
}
