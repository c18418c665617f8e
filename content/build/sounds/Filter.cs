/*
 * Splits a signal into low, band and high parts, one sample per call. Low, Band and High all go
 * through Step, which moves the filter's memory on, so each signal needs its own Filter, called
 * once per sample and in order.
 */
namespace Tomoshibi.Content.Sounds;

/// <summary>A resonant filter whose frequency may move with every sample.</summary>
struct Filter
{
    /// <summary>
    /// The first two are the memory between samples; the others keep the last settings and what was
    /// computed from them.
    /// </summary>
    float first, second, frequency, damping, slope, share;

    public float Low(float input, float frequency, float resonance = 0.7f)
    {
        Step(input, frequency, 1f / resonance, out _, out var low);
        return low;
    }

    /// <summary>As loud at its frequency as the input is there.</summary>
    public float Band(float input, float frequency, float resonance)
    {
        Step(input, frequency, 1f / resonance, out var band, out _);
        return band / resonance;
    }

    public float High(float input, float frequency, float resonance = 0.7f)
    {
        Step(input, frequency, 1f / resonance, out var band, out var low);
        return input - band / resonance - low;
    }

    void Step(float input, float wanted, float wantedDamping, out float band, out float low)
    {
        // The tangent is costly, so it is computed only when a setting changes. A new filter has
        // damping 0, which no finite resonance gives, so its first sample gets here.
        if (wanted != frequency || wantedDamping != damping)
        {
            (frequency, damping) = (wanted, wantedDamping);
            // The tangent runs off to infinity at half the rate, hence the upper limit.
            slope = MathF.Tan(MathF.PI * Math.Clamp(wanted, 5f, Recording.Rate * 0.45f) / Recording.Rate);
            share = 1f / (1f + slope * (slope + damping));
        }
        var rest = input - second;
        band = share * first + slope * share * rest;
        low = second + slope * band;
        first = 2f * band - first;
        second = 2f * low - second;
    }
}
