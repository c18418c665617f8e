/*
 * Keeps an angle in degrees and turns it into a point on a circle of radius 1 at height 1.
 */
namespace Tomoshibi;

/// <summary>Goes round, once in a lap.</summary>
public sealed class BattleSatellite
{
    public float LapTime { get; set; }
    public float Angle { get; set; }

    public Vector3 Current => new(MathF.Sin(Angle * (MathF.PI / 180f)), 1f, MathF.Cos(Angle * (MathF.PI / 180f)));

    public void Init(float lapTime, float startAngle) => (LapTime, Angle) = (lapTime, startAngle);

    public void Update(float deltaTime)
    {
        // A lap of 0 stands still; a lap of 4 seconds turns 45 degrees in 0.5 seconds.
        if (LapTime != 0f)
            Angle = (Angle + deltaTime / LapTime * 360f) % 360f;
    }
}
