namespace Tomoshibi.Content.Sounds;

/// <summary>A resonant filter whose frequency may move with every sample.</summary>
struct Filter
{
    float first, second, frequency, slope;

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

    void Step(float input, float wanted, float damping, out float band, out float low)
    {
        if (wanted != frequency)
        {
            frequency = wanted;
            slope = MathF.Tan(MathF.PI * Math.Clamp(wanted, 5f, Recording.Rate * 0.45f) / Recording.Rate);
        }
        var a = 1f / (1f + slope * (slope + damping));
        var rest = input - second;
        band = a * first + slope * a * rest;
        low = second + slope * band;
        first = 2f * band - first;
        second = 2f * low - second;
    }
}
