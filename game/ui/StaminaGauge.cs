namespace Tomoshibi;

/// <summary>Stamina as shown in the header; more than full fills a second gauge.</summary>
public readonly record struct StaminaGauge(float Main, float Overflow)
{
    public static StaminaGauge Of(int current, int max) =>
        max <= 0 ? default : new(Math.Min(1f, (float)current / max), Math.Max(0f, (float)(current - max) / max));
}
