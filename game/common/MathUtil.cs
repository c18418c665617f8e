namespace Tomoshibi;

public static class MathUtil
{
    /// <summary>The rest of a division, with the sign of <paramref name="max"/>.</summary>
    public static float Rounding(float value, float max) => value - MathF.Floor(value / max) * max;

    /// <summary>Equal but for the rounding of single precision.</summary>
    public static bool IsNear(float a, float b) => MathF.Abs(b - a) < Math.Max(0.000001f * Math.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8f);

    public static float ToDegrees(float radians) => radians * 57.29578f;

    /// <summary>The same direction between -180 and 180 degrees.</summary>
    public static float HalfTurn(float degrees) => MathF.IEEERemainder(degrees, 360f);

    public static int RoundDown(int num, int digit)
    {
        var unit = (int)MathF.Pow(10f, digit);
        return num / unit * unit;
    }

    public static int GetPageNum(int count, int perPage) => count == 0 ? 1 : (count + perPage - 1) / perPage;
}
