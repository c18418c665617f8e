namespace Tomoshibi;

public static class AccessoryUtil
{
    /// <summary>How much of the level is done: as a part of the bar, and in numbers.</summary>
    public static void GetExpBarParam(AccessoryVO accessory, out float maskRate, out long expNow, out long expNext)
    {
        (maskRate, expNow, expNext) = (0f, 0, 0);
        switch (accessory.exp_table)
        {
            case [_]:
                maskRate = 1f;
                break;
            case [var start, var next, ..] when next > start:
                expNext = next - start;
                expNow = Math.Min(accessory.exp - start, expNext);
                maskRate = (float)expNow / (float)expNext;
                break;
        }
    }
}
