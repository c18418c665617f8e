namespace Tomoshibi.Engine;

/// <summary>The shapes behind <see cref="Ease"/>: share of the way at a share of the time.</summary>
static class Curves
{
    const float Back = 1.70158f;

    /// <summary>Starts at 0 and ends at exactly 1, except <see cref="Ease.Punch"/>, which comes back to 0.</summary>
    internal static float At(Ease ease, float t)
    {
        if (t <= 0f)
            return 0f;
        if (t >= 1f)
            return ease == Ease.Punch ? 0f : 1f;
        return ease switch
        {
            Ease.Linear => t,
            Ease.Spring => 1f - MathF.Cos(t * 4.5f * MathF.PI) * MathF.Pow(1f - t, 2f) * MathF.Exp(-3f * t),
            Ease.Punch => MathF.Sin(t * 6f * MathF.PI) * MathF.Exp(-5f * t) * (1f - t),
            // The others come in threes: in, out, in and out.
            _ => ((int)(ease < Ease.Linear ? ease : ease - 2) % 3) switch
            {
                0 => In(ease, t),
                1 => 1f - In(ease - 1, 1f - t),
                _ => t < 0.5f ? InHalf(ease - 2, t * 2f) / 2f : 1f - InHalf(ease - 2, 2f - t * 2f) / 2f,
            },
        };
    }

    static float In(Ease ease, float t) => ease switch
    {
        Ease.EaseInQuad => t * t,
        Ease.EaseInCubic => t * t * t,
        Ease.EaseInQuart => t * t * t * t,
        Ease.EaseInQuint => t * t * t * t * t,
        Ease.EaseInSine => 1f - MathF.Cos(t * MathF.PI / 2f),
        Ease.EaseInExpo => MathF.Pow(2f, 10f * (t - 1f)),
        Ease.EaseInCirc => 1f - MathF.Sqrt(1f - t * t),
        Ease.EaseInBounce => 1f - Bounce(1f - t),
        Ease.EaseInBack => t * t * ((Back + 1f) * t - Back),
        Ease.EaseInElastic => Elastic(t, 0.3f),
        _ => t,
    };

    /// <summary>Curves that overshoot do so more strongly when there are two halves.</summary>
    static float InHalf(Ease ease, float t) => ease switch
    {
        Ease.EaseInBack => t * t * ((Back * 1.525f + 1f) * t - Back * 1.525f),
        Ease.EaseInElastic => Elastic(t, 0.45f),
        _ => In(ease, t),
    };

    static float Elastic(float t, float period) => -MathF.Pow(2f, 10f * (t - 1f)) * MathF.Sin((t - 1f - period / 4f) * 2f * MathF.PI / period);

    static float Bounce(float t)
    {
        const float Strength = 7.5625f, Width = 2.75f;
        if (t < 1f / Width)
            return Strength * t * t;
        if (t < 2f / Width)
            return Strength * (t -= 1.5f / Width) * t + 0.75f;
        if (t < 2.5f / Width)
            return Strength * (t -= 2.25f / Width) * t + 0.9375f;
        return Strength * (t -= 2.625f / Width) * t + 0.984375f;
    }
}
