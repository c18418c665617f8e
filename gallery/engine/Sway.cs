namespace Tomoshibi.Gallery;

/// <summary>Swings an object about its pivot, as hanging things do.</summary>
sealed class Sway : Component
{
    public float Degrees { get; set; } = 3f;
    public float Seconds { get; set; } = 3f;
    public float Phase { get; set; }

    protected override void Update() =>
        Node.LocalEulerAngles = new(0, 0, MathF.Sin((Clock.Time / Seconds + Phase) * MathF.Tau) * Degrees);
}
