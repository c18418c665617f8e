namespace Tomoshibi;

public static class LerpUtil
{
    /// <summary>Counted in single precision, like the gauges that show it.</summary>
    public static long Lerp(float r, long start, long end) => (long)(start + (float)(end - start) * r);
}
