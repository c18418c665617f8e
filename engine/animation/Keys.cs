namespace Tomoshibi.Engine;

/// <summary>A value at a time in seconds; the curve leads on to the next key.</summary>
public readonly record struct ValueKey(float Time, float Value, KeyCurve Curve = KeyCurve.Linear);

/// <summary>A number that changes over time: keys in order of time; before the first and after the last it stands still.</summary>
public sealed class Keys(params ValueKey[] items)
{
    public ValueKey[] Items { get; } = items;

    public float At(float time)
    {
        var next = 0;
        while (next < Items.Length && Items[next].Time <= time)
            next++;
        if (next == 0)
            return Items.Length == 0 ? 0f : Items[0].Value;
        ref readonly var from = ref Items[next - 1];
        if (next == Items.Length)
            return from.Value;
        ref readonly var to = ref Items[next];
        return from.Value + (to.Value - from.Value) * Along(from.Curve, (time - from.Time) / (to.Time - from.Time));
    }

    /// <summary>Share of the way that is done at that share of the time.</summary>
    public static float Along(KeyCurve curve, float t) => curve switch
    {
        KeyCurve.Hold => 0f,
        KeyCurve.Smooth => t * t * (3f - 2f * t),
        KeyCurve.In => t * t,
        KeyCurve.Out => 1f - (1f - t) * (1f - t),
        KeyCurve.Over => 1f + 2.7f * MathF.Pow(t - 1f, 3f) + 1.7f * MathF.Pow(t - 1f, 2f),
        _ => t,
    };
}
