/*
 * Converts between angles in degrees and quaternions, and builds a rotation from a direction. Of
 * may return other angles than ToRotation got, though for the same turn: (100, 0, 0) comes back as
 * (80, 180, 180).
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Turns as three angles in degrees, applied about z, then x, then y.</summary>
public static class Angles
{
    const float ToRadians = MathF.PI / 180f;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 Of(Quaternion rotation)
    {
        var q = Quaternion.Normalize(rotation);
        // Rounding can push the value just past 1, where Asin gives NaN.
        var sine = Math.Clamp(2f * (q.W * q.X - q.Y * q.Z), -1f, 1f);
        float x = MathF.Asin(sine), y, z;
        // With x near 90 or -90, y and z turn about the same axis, so y takes the whole turn.
        if (MathF.Abs(sine) > 0.99999f)
        {
            y = 2f * MathF.Atan2(q.Y, q.W);
            z = 0f;
        }
        else
        {
            y = MathF.Atan2(2f * (q.X * q.Z + q.W * q.Y), 1f - 2f * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2f * (q.X * q.Y + q.W * q.Z), 1f - 2f * (q.X * q.X + q.Z * q.Z));
        }
        return new(Positive(x), Positive(y), Positive(z));
    }

    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        // When forward is parallel to up the cross product vanishes, so another sideways axis is
        // taken.
        x = x.LengthSquared() < 1e-12f ? Vector3.Normalize(Vector3.Cross(Vector3.UnitZ, z) + new Vector3(1e-6f, 0, 0)) : Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    static float Positive(float radians)
    {
        var degrees = radians / ToRadians;
        // -90 becomes 270, but a rounding error like -0.00001 becomes 0, not almost 360.
        return degrees < -0.00005f ? degrees + 360f : Math.Max(0f, degrees);
    }
}
