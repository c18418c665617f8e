namespace Tomoshibi;

/// <summary>How the player tilts the device. Where it has no gyroscope, the pointer leads the view instead: it looks to where the pointer is.</summary>
public sealed class TiltInput
{
    /// <summary>Sum of the rates from the middle of the window to its edge.</summary>
    const float Reach = 26f;
    const float Following = 0.12f;

    readonly Vector2 rest = Input.MousePosition;
    Vector2 given;

    /// <summary>Turn about each axis since the last frame.</summary>
    public Vector3 Read(float threshold)
    {
        if (Input.HasGyroscope)
        {
            var turn = Input.Rotation;
            return new(Above(turn.X, threshold), Above(turn.Y, threshold), turn.Z);
        }
        if (Input.MousePosition == rest && given == Vector2.Zero)
            return default;
        var place = Vector2.Clamp(Input.MousePosition / Window.Size * 2f - Vector2.One, -Vector2.One, Vector2.One) * Reach;
        var step = (place - given) * Following;
        step = new(Above(step.X, threshold), Above(step.Y, threshold));
        given += step;
        return new(-step.Y, step.X, 0f);
    }

    static float Above(float value, float threshold) => MathF.Abs(value) < threshold ? 0f : value;
}
