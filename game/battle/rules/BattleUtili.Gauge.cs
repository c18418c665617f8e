namespace Tomoshibi;

public static partial class BattleUtili
{
    /// <summary>What a gauge of several units shows: whole ones, and how full the next one is.</summary>
    public readonly record struct UpdateGaugeResult(float rate, int count, bool isCountChange);

    const float GaugeStep = 0.1f;

    /// <summary>A gauge falls at once and climbs a tenth of a unit at a time.</summary>
    public static UpdateGaugeResult UpdateGauge(float countRate, int oldCount, float oldRate, int maxCount)
    {
        var rate = countRate >= maxCount ? 1f : Fraction(countRate);
        var count = MathUtil.IsNear(countRate, maxCount) ? maxCount : (int)countRate;
        var shown = oldCount + Fraction(oldRate);
        if (oldCount >= 0 && countRate - shown > GaugeStep)
        {
            shown += GaugeStep;
            count = (int)shown;
            rate = count == maxCount ? 1f : Fraction(shown);
        }
        return new(rate, count, count > oldCount);
    }

    static float Fraction(float value) => value - MathF.Truncate(value);
}
